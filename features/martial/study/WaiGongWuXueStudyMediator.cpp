/*
 * Shows the part of a page that fits the art in the selected skill slot, and feeds one of those
 * parts, the panel of understanding, through a second mediator. A selection arrives by the strip's
 * event in OnSelectSkill, which redraws the page and then notifies the second mediator, and that
 * one shows the slot's art in the panel. Each mediator keeps its own reference to the slot. The
 * panel must be handed over before the first selection and released when the page closes. Handlers
 * registered with When::Live use the view or panel untested, while the two SlotsChanged and
 * MeansChanged test it.
 */
#include "features/martial/study/WaiGongWuXueStudyMediator.h"

#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/QuestNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"

namespace G {

void WaiGongWuXueStudyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(skillsView, "Left");
  b.Part(guideNode, "Left/guide");
  b.Part(study, "Study");
  b.Part(goAttribute, "Study/Attribute");
  b.Part(Goto, "Goto");
  b.Part(btnGoto, "Goto/btnGoto");
  b.Part(underStandPanel, "Understand");
}

WaiGongWuXueStudyMediator::WaiGongWuXueStudyMediator() : WindowMediator("WAIGONG_WUXUE_STUDY_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_WAIGONG_WUXUE_STUDY_VIEW, &WaiGongWuXueStudyMediator::ShowView);
  On(N::CLOSE_WAIGONG_WUXUE_STUDY_VIEW, &WaiGongWuXueStudyMediator::OnClose);
  On(N::REFRESH_SET_QUICK_WUXUE_STUDY, &WaiGongWuXueStudyMediator::RefreshView, When::Live);
  On(N::REFRESH_WUXUE_SLOT_INFO, &WaiGongWuXueStudyMediator::SlotsChanged);
  On(N::RESOURCEPOINT_UPDATA, &WaiGongWuXueStudyMediator::MeansChanged);
  On(N::GET_ITEM_NAD, &WaiGongWuXueStudyMediator::MeansChanged);
  On(N::UPDATE_XIUWEI_LEVEL, &WaiGongWuXueStudyMediator::MeansChanged);
  On(N::AUTO_SELECT_SKILL_SLOT, &WaiGongWuXueStudyMediator::AutoSelect, When::Live);
}

void WaiGongWuXueStudyMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) InitView();
  if (!view) return;
  RefreshView();
  view->guideNode->SetActive(NewGuideProxy::Instance().IsGuideFinish(NewGuideId::OpenSkill));
}

void WaiGongWuXueStudyMediator::InitView() {
  // A slot kept from an earlier page would belong to that page's strip.
  selectWuXueSlot = {};
  SendNotification(NotificationConstant::SHOW_WAIGONG_WUXUE_UNDERSTAND_PANEL, view->underStandPanel);
  view->study->Bind(view->goAttribute);
  Click(view->btnGoto, [] { ElfProxy::OpenUIByID(Window_ID::WAIGONGASSEMBLE); });
  SkillSlotsView::onSkillSlotViewSelected.Add({view, [this](const auto& slot) { OnSelectSkill(slot); }});
  // Comes last, so that a selection raised here finds the listener added and both panels bound.
  view->skillsView->SelectChangeableSlot();
}

void WaiGongWuXueStudyMediator::OnClose() {
  // The second mediator must drop its panel here, since its Bind ignores a new panel while it
  // still holds one.
  SendNotification(NotificationConstant::CLOSE_WAIGONG_WUXUE_UNDERSTAND_PANEL);
  view.Close();
}

void WaiGongWuXueStudyMediator::SlotsChanged() {
  if (view) view->skillsView->UpdateView();
  MeansChanged();
}

// The red points are brought up to date even without a page; only the redraw needs one.
void WaiGongWuXueStudyMediator::MeansChanged() {
  RoleWuXueSlotProxy::Instance().RefreshWuXueStudyRedPoint();
  if (view) RefreshView();
}

void WaiGongWuXueStudyMediator::AutoSelect(int position) { OnSelectSkill(view->skillsView->SlotView(position)); }

void WaiGongWuXueStudyMediator::OnSelectSkill(const Ref<SkillSlotUnitView>& slot) {
  // The selection event is shared by all strips, so a slot counts only if it lies below this
  // page's node and the page is active. The null test has to stay first, as the last one
  // dereferences the slot.
  if (!slot || !view.Node()->Active() || !slot->Node().IsBelow(*view.Node())) return;
  selectWuXueSlot = slot;
  RefreshView();
  SendNotification(NotificationConstant::UPDATE_WAIGONG_UNDERSTAND_SELECTED_SKILL, slot);
}

void WaiGongWuXueStudyMediator::RefreshView() {
  const PlacedArt placed = PlacedArt::OfSlot(selectWuXueSlot);
  const bool studies = placed.art && WuXueProxy::Instance().CheckIsStudy(placed.art);
  // Exactly one of three parts shows: Goto without an art, study while CheckIsStudy holds, and
  // otherwise the panel of understanding. That panel is only switched on or off here; its content
  // comes from the other mediator.
  view->Goto->SetActive(!placed.art);
  ShowPart(view->study, studies);
  ShowPart(view->underStandPanel, placed.art && !studies);
  if (studies) view->study->Show(placed);
}

WaiGongWuXueUnderstandPMediator::WaiGongWuXueUnderstandPMediator() : Mediator("WAIGONG_WUXUE_UNDERSTAND_P_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_WAIGONG_WUXUE_UNDERSTAND_PANEL, &WaiGongWuXueUnderstandPMediator::Bind);
  On(N::UPDATE_WAIGONG_UNDERSTAND_SELECTED_SKILL, &WaiGongWuXueUnderstandPMediator::Select, When::Live);
  On(N::CLOSE_WAIGONG_WUXUE_UNDERSTAND_PANEL, &WaiGongWuXueUnderstandPMediator::Release);
  On(N::REFRESH_WUXUE_SLOT_INFO, &WaiGongWuXueUnderstandPMediator::SlotsChanged);
  // A changed choice of books only redraws the cells, because RefreshConsumption would choose the
  // copies anew over the player's pick.
  On(N::REFRESH_WUXUE_UNDERSTAND_SPECIAL_CONSUMPTION, &WaiGongWuXueUnderstandPMediator::RefreshCells, When::Live);
  On(N::RESOURCEPOINT_UPDATA, &WaiGongWuXueUnderstandPMediator::RefreshCells, When::Live);
  On(N::GET_ITEM_NAD, &WaiGongWuXueUnderstandPMediator::RefreshConsumption, When::Live);
  On(N::UPDATE_WUXUE_BAG, &WaiGongWuXueUnderstandPMediator::RefreshConsumption, When::Live);
}

Ref<SceneNode> WaiGongWuXueUnderstandPMediator::ViewNode() const {
  return panel ? RefTo(&panel->Node()) : Ref<SceneNode>();
}

void WaiGongWuXueUnderstandPMediator::Bind(const Ref<WaiGongWuXueUnderstandPanel>& given) {
  // The first panel stays until Release, so a repeated notification doesn't bind it twice.
  if (!given || panel) return;
  panel = given;
  panel->Bind(panel->effectRoot);
}

void WaiGongWuXueUnderstandPMediator::Select(const Ref<SkillSlotUnitView>& slot) {
  selectWuXueSlot = slot;
  panel->Show(PlacedArt::OfSlot(slot));
}

void WaiGongWuXueUnderstandPMediator::SlotsChanged() {
  RoleWuXueSlotProxy::Instance().RefreshWuXueStudyRedPoint();
  // The slot is the same but its art may have changed, so the art is read from it again. Release
  // keeps selectWuXueSlot, hence the test of the panel.
  if (panel) panel->Show(PlacedArt::OfSlot(selectWuXueSlot));
}

}  // namespace G
