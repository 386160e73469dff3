/*
 * Runs the pet window with its four tabs: attributes, battle team, summoning and handbook. `Show`
 * may first pick a pet and a function for the attribute page, then opens the frame, builds the
 * tabs if it is new and selects the wanted one. The strip reports each choice to `Select`, which
 * sets the title and lets the tab host show the page. Two tables describe the tabs and their
 * pages, and a tab's number is its index in both. The panel also houses the skill tip, a separate
 * view that is hung below it.
 */
#include "features/pets/panel/PetPanelMediator.h"

#include "features/bag/BagNotes.h"
#include "features/bag/HandbookProxy.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/panel/PetSkillTipMediator.h"
#include "features/pets/summon/PetSummonMediator.h"
#include "features/pets/team/PetBattleMediator.h"
#include "features/pets/widgets/PetLook.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/widgets/NewGuideTrigger.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/tabs/TabStrip.h"
#include "util/Lists.h"

namespace G {

void PetPanelView::Fields(Binder& b) {
  TabFrameView::Fields(b);
  b.Part(petTipParent, "PetSkillTip");
}

// Both in the order of `PetPanelIndex`.
const std::array<PetPanelMediator::Tab, 4> PetPanelMediator::kTabs{{
    {22200036, PetProxy::IsSystemOpenAttribute, RedPointType::PET_ATTRBUTE},
    {22200037, PetProxy::IsSystemOpenBattle, RedPointType::PET_BATTLE},
    {17600005, PetProxy::IsSystemOpenSummon, RedPointType::PET_SUMMON},
    {21801364, [] { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_NEW_PET_HANDBOOK); },
     RedPointType::PET_HANDBOOK},
}};

const std::array<TabPage, 4> PetPanelMediator::kPages{{
    {0, PetAttributeView::kTemplate, NotificationConstant::SHOW_PET_ATTRIBUTE_VIEW},
    {1, PetBattleView::kTemplate, NotificationConstant::SHOW_PET_BATTLE_VIEW},
    {2, PetSummonView::kTemplate, NotificationConstant::SHOW_PET_SUMMON_VIEW},
    {.tab = 3,
     .path = "Template/Handbook/HandbookView",
     .shown = {NotificationConstant::SHOW_HANDBOOK_VIEW,
               [](const auto& page) {
                 // The handbook's notification carries a type next to the page, unlike those of
                 // the other three.
                 return HandbookPage{page, HandbookType::POE};
               }}},
}};

PetPanelMediator::PetPanelMediator() : WindowMediator("PET_PANEL_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::PET_TAB_SHOW, &PetPanelMediator::Show);
  On(N::PET_TAB_HIDE, &PetPanelMediator::Close);
  On(N::OPEN_PET_TIP_IN_PET_PANEL, &PetPanelMediator::ShowPetTipView, When::Live);
  On(N::UPDATE_HANDBOOK_VIEW, &PetPanelMediator::showRed, When::Live);
}

void PetPanelMediator::Show(const std::optional<GlobalPanelEnum::PetPanelIndex>& page, const Str& pet) {
  using Index = GlobalPanelEnum::PetPanelIndex;
  if (NewTaskProxy::Instance()->IsCamouflageState(true) || GeneralOperationBox::IsRunning) return;
  const Index tab = page.value_or(Index::Attribute);
  // The function counts only if the sender named the attribute page itself. A call without a page
  // lands there too, but leaves the pet and function chosen before.
  if (page && tab == Index::Attribute && !pet.Empty()) PrepareAttributePage(pet.Text());
  view.Open({.path = PetPanelView::kTemplate, .history = true}, [this, tab](PetPanelView& panel, bool fresh) {
    if (fresh) BuildTabs();
    // Done at each opening and not just for a fresh view, since a system may have been unlocked in
    // the meantime.
    OfferTabs();
    // Drops the choice of the last opening before the strip makes the new one.
    pages_.Deselect();
    TabStrip::SetSelectedByIndex(panel.cwd, static_cast<int>(tab));
  });
}

void PetPanelMediator::PrepareAttributePage(std::string_view function) {
  using enum PetFunction;
  const auto page = PetAttributeMediator::Instance();
  // Any other word, "unlock" included, leads to the info function.
  page->selectedFunctionIndex = function == "starUp" ? StarUp : function == "rankUp" ? RankUp : Info;
  if (function == "unlock" || function == "starUp") return;  // their senders name the pet
  const int petId = GetNotLockPlayerPet(page->selectedPetIndex);
  // Ends only the preparation: `Show` still opens the panel, with the tip on top of it.
  if (petId == TeamPet::kNone) return Tip(24000309);
  page->Preselect(petId);
}

int PetPanelMediator::GetNotLockPlayerPet(int selectedId) {
  auto& model = PetProxy::Instance();
  // The candidates go in by preference: the pet chosen last, the leader, the team, then the rest.
  // Should the chosen one not be owned and the leader's slot be empty, an owned pet 12 in the team
  // wins.
  PetProxy::PlayerPets candidates{model.FindPlayerPet(selectedId)};
  if (const auto leader = model.leaderPet()) candidates.push_back(leader->pet());
  for (const auto& slot : model.teamPets) candidates.push_back(slot->pet());
  for (const auto& [id, own] : model.playerPets()) candidates.push_back(own);
  // Empty slots put null pointers among the candidates, hence the first test.
  const auto found = FirstWhere(candidates, [](const auto& own) { return own && own->IsOwned(); });
  return found ? found->pet->id : TeamPet::kNone;
}

void PetPanelMediator::BuildTabs() {
  std::vector<std::string> names;
  std::vector<int> redPoints;
  // Names and red points are collected in the order of `kTabs`, so the index that the strip hands
  // back fits the tables.
  for (const Tab& tab : kTabs) {
    names.push_back(KLocalization::GetLocalString(tab.textId).Text());
    redPoints.push_back(tab.redPoint);
  }
  // Assigned before the strip gets its callback, because `Select` works on it.
  pages_ = TabHost(view, view->tabParent, kPages);
  view->BuildTabs(
      std::move(names), [this](int tab) { Select(tab); }, std::move(redPoints));
  Click(view->btnClose, [this] { Close(); });
}

void PetPanelMediator::OfferTabs() {
  view->OfferTabs([](int tab) { return kTabs.at(tab).isOpen(); });
  const auto& tabs = view->cwd->M_TabObjList;
  NewGuideTrigger::Mark(*tabs.at(static_cast<int>(GlobalPanelEnum::PetPanelIndex::Battle)), NewGuideId::PetBattleTab);
  showRed();
}

void PetPanelMediator::Select(int tab) {
  view->ShowTitleOf(tab);
  pages_.Select(tab);
}

void PetPanelMediator::showRed() {
  for (const Tab& tab : kTabs) RedPointMgr::UpdatePoint(tab.redPoint);
}

void PetPanelMediator::ShowPetTipView(const PetSkillShown& skill) {
  // Holds a copy of the skill, as it may run from the callback of `Open`, after the notification's
  // reference has ended.
  const auto show = [this, skill] {
    // The panel may have been closed while the tip was opening; there is no parent left then, so
    // the tip goes too.
    if (!view) return tip_.Close();
    BaseUIView::setParent(tip_.Node(), view->petTipParent);
    // Star and leader flag are passed on, now with the tip's node added for the receiver to fill.
    SendNotification(NotificationConstant::SHOW_PET_TIP, PetSkillShown{skill.star, skill.isLeader, tip_.Node()});
  };
  // An open tip is used again: it only gets its parent and the new skill.
  if (tip_) return show();
  tip_.Open({.path = PetSkillTipView::kTemplate, .layer = CanvasLayerOption::Temp},
            [show](BaseUIView&, bool) { show(); });
}

// `PetResultMediator` gives its model the same render group, so this clears by group and not by
// page.
void PetPanelMediator::Closed() { RenderTextureKit::GetInstance()->ClearAll(PetLook::kRenderGroup); }

}  // namespace G
