/*
 * Runs a page on which the player picks a meridian and sees one of four panels for it: a way to
 * another window, a list of replacements, study or understanding. A tap goes from the slot view
 * through SelectFunc to OnSelectSkill, then RefreshView lets PanelOfSelected choose the panel and
 * fills it. The choice is worked out anew from the slot's state, its art and replaced_, not
 * stored. Notifications about slots reload the arts and the whole page, while those about means
 * refresh only what depends on them, so an open list of replacements stays as it is.
 */
#include "features/martial/study/WuXueStudyMediator.h"

#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/widgets/RoleWuXueSlot.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "features/martial/widgets/WuXueReplacePanel.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void WuXueStudyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(skillView, "Skill");
  b.Part(buttonPanel, "Skill/ButtonArea");
  b.Part(closeButtonArea, "Skill/ButtonArea/MaskButton");
  b.Part(btnReplace, "Skill/ButtonArea/ReplaceButton");
  b.Part(btnRemove, "Skill/ButtonArea/RemoveButton");
  b.Part(leftCommonView, "WuXuePanelLeftCommonView");
  b.Part(Goto, "Goto");
  b.Part(txtGoto, "Goto/txtGoto");
  b.Part(btnGoto, "Goto/btnGoto");
  b.Part(replacePanel, "ReplacePanel");
  b.Part(study, "StudyPanel");
  b.Part(goAttribute, "Attribute");
  b.Part(understand, "UnderstandPanel");
  b.Part(effectRoot, "effectRoot");
}

void WuXueStudyView::Enabled() { effectRoot->SetActive(false); }

void WuXueStudyView::ShowPanel(Panel shown) {
  Goto->SetActive(shown == Panel::Goto);
  ShowPart(replacePanel, shown == Panel::Replace);
  ShowPart(study, shown == Panel::Study);
  ShowPart(understand, shown == Panel::Understand);
}

void WuXueStudyView::ShowButtonsBeside(const RoleWuXueSlot& slot) {
  constexpr int kFirstOnTheLeft = 6;
  // Puts the buttons 120 to the right of slots from 6 on and 120 to the left of slots 1 to 5, both
  // 42 lower in y. Slot 6 at (100, 50) puts them at (220, 8). The slot's anchored position is used
  // directly for the panel, so both must be anchored alike.
  const Vector2 offset{slot.Index >= kFirstOnTheLeft ? 120.f : -120.f, -42};
  buttonPanel->SetActive(true);
  buttonPanel->NeedRect().SetAnchored(slot.Node().Rect()->Anchored() + offset);
}

WuXueStudyMediator::WuXueStudyMediator() : WindowMediator("WUXUE_STUDY_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_WUXUE_STUDY_VIEW, &WuXueStudyMediator::ShowView);
  On(N::CLOSE_WUXUE_STUDY_VIEW, &WuXueStudyMediator::OnClose);
  On(N::CLOSE_WUXUE_UNDERSTAND_VIEW, &WuXueStudyMediator::OnClose);
  On(N::REFRESH_SET_QUICK_WUXUE_STUDY, &WuXueStudyMediator::RefreshView, When::Live);
  On(N::UPDATE_WUXUE_BAG, &WuXueStudyMediator::RefreshView, When::Live);
  On(N::REFRESH_WUXUE_SLOT_INFO, &WuXueStudyMediator::SlotsChanged);
  On(N::UPDATE_NEIGONGASSEMBLE_VIEW, &WuXueStudyMediator::SlotsChanged);
  On(N::REFRESH_WUXUE_UNDERSTAND_SPECIAL_CONSUMPTION, &WuXueStudyMediator::ChoiceChanged, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &WuXueStudyMediator::MeansChanged);
  On(N::GET_ITEM_NAD, &WuXueStudyMediator::MeansChanged);
  On(N::UPDATE_XIUWEI_LEVEL, &WuXueStudyMediator::MeansChanged);
  On(N::REFRESH_STAR_OR_XIUWEI_MASTER_VIEW, &WuXueStudyMediator::MastersChanged, When::Live);
}

void WuXueStudyMediator::ShowView(const Ref<SceneNode>& page, const Str& slot) {
  if (view.Adopt(page)) {
    // With 0, which is no meridian's number, the first selection on the new page can't pass for a
    // second tap.
    selected_ = 0;
    // Must precede the slot view's ShowView, which selects the first meridian at once and reports
    // it through the SelectFunc set here.
    AddEvent();
    view->skillView->ShowView();
  } else if (view) {
    JingMaiProxy::Instance().selectJingmaiId = selected_;  // the meridians' own page may have chosen another
    RefreshView();
  }
  if (!view || slot.Empty()) return;
  const auto& slots = view->skillView->neiGongWuXueSkills;
  const auto named = At1(slots, text::Int(slot), slots.back());
  selected_ = 0;  // no second tap, which would bring up the buttons
  view->skillView->SelectWuXue(*named);
}

void WuXueStudyMediator::AddEvent() {
  view->buttonPanel->SetActive(false);
  view->study->Bind(view->goAttribute);
  view->understand->Bind(view->effectRoot);
  view->skillView->SelectFunc = [this](const RoleWuXueSlot& slot) { OnSelectSkill(slot); };
  view->leftCommonView->ServePage(view.Node());
  Click(view->btnGoto, [] { ElfProxy::OpenUIByID(Window_ID::NEIGONGASSEMBLE); });
  Click(view->closeButtonArea, [this] { view->buttonPanel->SetActive(false); });
  Click(view->btnReplace, [this] { OnClickReplace(); });
  Click(view->btnRemove, [this] { OnClickRemove(); });
  Click(view->replacePanel->btnBack, [this] {
    // Otherwise PanelOfSelected would still find the art equal to replaced_ and open the list
    // again.
    replaced_ = {};
    RefreshView();  // news may have come while the list was open
  });
}

void WuXueStudyMediator::SlotsChanged() {
  WuXueProxy::Instance().RefreshWuXueStudyRedPoint();
  if (!view) return;
  // Loads the arts into the slots first, because RefreshView chooses its panel from the selected
  // slot's vo.
  view->skillView->RefreshView();
  RefreshView();
}

void WuXueStudyMediator::MeansChanged() {
  WuXueProxy::Instance().RefreshWuXueStudyRedPoint();
  WuXueProxy::Instance().RefreshWuXueUnderstandRedPoint();
  if (!view) return;
  view->leftCommonView->RefreshNeiLiView();
  // Study is filled only when it is the panel due. The panel of understanding needs no such test,
  // since RefreshView has given it an empty place if the art is still being studied.
  if (PanelOfSelected() == Panel::Study) view->study->Show(view->skillView->Selected());
  view->understand->RefreshConsumption();
  ShowRedPoints();
}

void WuXueStudyMediator::MastersChanged() { view->leftCommonView->RefreshMasterViews(); }

void WuXueStudyMediator::OnSelectSkill(const RoleWuXueSlot& slot) {
  // The exchange stores the new meridian and returns the old one, so the buttons appear only on a
  // second tap in a row. From 0, a tap on 3 compares 0 with 3 and just selects; the next compares
  // 3 with 3 and shows them, if the slot holds an art.
  if (std::exchange(selected_, slot.Index) == slot.Index && slot.vo) view->ShowButtonsBeside(slot);
  replaced_ = {};
  JingMaiProxy::Instance().selectJingmaiId = slot.Index;
  view->leftCommonView->RefreshJingMaiIcon(slot.Index);
  RefreshView();
}

// The order of the tests matters: an inactive meridian leads to Goto even if it holds an art, and
// RefreshView then picks another text. An art equal to replaced_ keeps the list open; once a
// different art sits in the slot, the comparison fails and the page moves on without replaced_
// being cleared.
WuXueStudyMediator::Panel WuXueStudyMediator::PanelOfSelected() const {
  const auto [art, meridian] = view->skillView->Selected();
  if (RoleWuXueSlot::GetNeiGongWuXueSlotState(meridian) == RoleWuXueSlotState::INACTIVATED) return Panel::Goto;
  if (!art || art == replaced_) return Panel::Replace;
  return WuXueProxy::Instance().CheckIsStudy(art) ? Panel::Study : Panel::Understand;
}

void WuXueStudyMediator::RefreshView() {
  const Panel panel = PanelOfSelected();
  view->ShowPanel(panel);
  if (panel == Panel::Replace) view->replacePanel->ShowReplaceList(view->skillView->Selected().art);
  if (panel == Panel::Goto) Localize(view->txtGoto, view->skillView->Selected().art ? 19910119 : 19910118);
  const PlacedArt placed = view->skillView->Selected();
  if (panel == Panel::Study) view->study->Show(placed);
  // Called for every panel, so that an art shown earlier is forgotten when understanding is not
  // due.
  view->understand->Show(panel == Panel::Understand ? placed : PlacedArt{});
  ShowRedPoints();
}

void WuXueStudyMediator::ShowRedPoints() {
  view->skillView->ShowRedPoints([](const RoleWuXueSlot& slot) {
    // A filled slot is red if its art can grow, an empty one if an art can be equipped there.
    const auto& arts = WuXueProxy::Instance();
    return slot.vo ? arts.CanGrow(slot.vo) : arts.NeiGongCanEquip(slot.Index);
  });
}

void WuXueStudyMediator::OnClickReplace() {
  view->buttonPanel->SetActive(false);
  // Remembered so that a RefreshView during browsing still comes out at the list. It is never null
  // here, as the buttons come up only beside a slot with an art.
  replaced_ = view->skillView->Selected().art;
  view->ShowPanel(Panel::Replace);
  view->replacePanel->ShowReplaceList(replaced_);
}

void WuXueStudyMediator::OnClickRemove() {
  view->buttonPanel->SetActive(false);
  // The page itself isn't changed here; it follows when a notification about the slots reaches
  // SlotsChanged.
  JingMaiProxy::C2SDownSkillInMeridian(selected_);
}

}  // namespace G
