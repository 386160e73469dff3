/*
 * Paints the battle page from PetProxy and turns taps on it into requests or notifications. Show
 * adopts the page's node and fills the list, the skills and the slots; after that each
 * notification repaints just the parts it touches. A tap that fields or removes a pet only sends a
 * request, and the page follows when REFRESH_TEAM_POS or UPDATE_PET_INFO arrives. Slots are
 * numbered from 1, and a PetBattleItem keeps no more than its number, so it reads the slot afresh
 * from the proxy at each use.
 */
#include "features/pets/team/PetBattleMediator.h"

#include "engine/widgets/LoopList.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/panel/PetLoopItem.h"
#include "features/pets/widgets/PetLook.h"
#include "features/pets/widgets/PetModelView.h"
#include "features/pets/widgets/PetSkillItem.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "framework/FindMediator.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void PetBattleItem::Fields(Binder& b) {
  b.Part(panelHavePet, "PanelHavePet");
  b.Part(petModelView, "PanelHavePet/PetModelMask/PetModelView");
  b.Part(imgQuality, "PanelHavePet/imgQuality");
  b.Part(btnRemove, "PanelHavePet/btnRemove");
  b.Part(panelCanBattle, "PanelCanBattle");
  b.Part(panelCanUnlock, "PanelCanUnlock");
  b.Part(panelNotUnlock, "PanelCantUnlock");
  b.Part(txtLevel, "PanelCantUnlock/txtLevel");
  b.Part(txtWuXue, "PanelCantUnlock/txtWuXue");
  b.Part(redPoint, "RedPoint");
  b.Part(leaderLabel, "LeaderLabel");
}

void PetBattleItem::Created() {
  namespace N = NotificationConstant;
  // Pet id 0 asks for the slot to be emptied. The handlers read `position` at the tap, so they
  // follow the number that UpdateItem last set.
  Click(btnRemove, [this] { PetProxy::SendC2SPetUpDownPos(position, 0); });
  Click(panelCanBattle, [this] { FieldStrongest(); });
  Click(panelCanUnlock, [this] {
    NoteSender::SendNotification(N::SHOW_PET_UNLOCK_POS, PetSlotLocked{Slot(), position});
  });
  // No check for a pet is made here, because UpdateItem shows this panel only while the slot holds
  // one.
  Click(panelHavePet, [this] { NoteSender::SendNotification(N::SHOW_PET_PROP_TIP_VIEW, Slot()->petId()); });
}

Ptr<TeamPet> PetBattleItem::Slot() const { return At1(PetProxy::Instance().teamPets, position); }

// Exactly one of the four panels is shown. A locked slot whose condition is met, for example, has
// no `own` and is not `outOfReach`, which leaves only panelCanUnlock.
void PetBattleItem::UpdateItem(int slotPosition) {
  position = slotPosition;
  const auto slot = Slot();
  const auto own = slot->isLock() ? nullptr : slot->pet();
  const bool outOfReach = slot->isLock() && !slot->IsAcheiveCondition();
  ShowPart(panelHavePet, bool(own));
  ShowPart(panelCanBattle, !slot->isLock() && !own);
  ShowPart(panelCanUnlock, slot->isLock() && !outOfReach);
  ShowPart(panelNotUnlock, outOfReach);
  // The label lies beside the four panels, not inside panelHavePet, so it must be switched off
  // here for a slot without a pet, before the early return.
  leaderLabel->SetActive(own && own->status() == PetStatus::Leader);
  UpdateRedPoint();
  if (outOfReach) ShowNeeds(*slot);
  if (!own) return;
  PetLook::Frame(imgQuality, *own->pet);
  petModelView->SetPetView(own->pet->id, PetLook::kRenderGroup, true);
}

void PetBattleItem::UpdateRedPoint() {
  const auto slot = Slot();
  // A locked slot answers for itself; an open one is marked only while it is empty and the proxy
  // reports a pet that could go in.
  redPoint->SetActive(slot->isLock() ? slot->UnlockRed() : !slot->pet() && PetProxy::Instance().IsPetCanBattleRed());
}

void PetBattleItem::ShowNeeds(const TeamPet& slot) {
  constexpr int kMeridians = 10;  // a slot that asks for more opens by the level alone
  txtLevel->SetText(Format("{0}解锁", RoleInfoProxy::GetRankLevelStrByLv(slot.NeedLv())));
  txtWuXue->SetText(Format("<color=#179d01>{0}脉</color>达到<color=#179d01>{1}段</color>", slot.NeedJingMaiCount(),
                           slot.NeedJingMaiLv()));
  // A count of 10 still shows the line, 11 hides it and leaves the level as the only need on
  // display.
  ShowPart(txtWuXue, slot.NeedJingMaiCount() <= kMeridians);
}

void PetBattleItem::FieldStrongest() const {
  const int petId = PetProxy::Instance().MaxPowerNormalPetId();
  // An id below 1 means that there is no pet to field, so a tip takes the place of the request.
  if (petId < 1) return Tip(24000304);
  PetProxy::SendC2SPetUpDownPos(position, petId);
}

void PetBattleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtPower, "PetPower/txtPetPower");
  b.Rows<PetLoopItemBattle>(scrollRect, "Loop Vertical Scroll Rect");
  b.Part(none, "None");
  b.EachChild(battleItems, "PetBattleItems", PetProxy::kTeamSize);
  b.Part(petLeaderSkilItem, "PanelLeader/LeaderSkill");
  b.EachChild(petPassiveSkillItem, "PanelPassive/Skills", PetProxy::kTeamSize);
  b.Part(btnReplaceLeader, "PanelPassive/btnReplaceLeader");
}

PetBattleMediator::PetBattleMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  On(N::SHOW_PET_BATTLE_VIEW, &PetBattleMediator::Show);
  // The two handlers marked When::Live use the view without a check. The red point handlers below
  // are not marked, since they have work to do while the page is closed, and they test the view
  // themselves.
  On(N::UPDATE_PET_INFO, &PetBattleMediator::OnPetChanged, When::Live);
  On(N::REFRESH_TEAM_POS, &PetBattleMediator::OnSlotChanged, When::Live);
  On(N::REFRESH_PET_BATTLE_RED_POINT, &PetBattleMediator::RefreshRedPoints);
  On({N::CURRENCY_SILVERCOIN_UPDATE, N::CURRENCY_GOLDCOIN_UPDATE, N::ROLE_ATTRIBUTE_UPDATE_LEVEL,
      N::UPDATE_NEIGONGASSEMBLE_VIEW},
     &PetBattleMediator::OnUnlockNeedChanged);
  DataModelManager::RegisterDataModel(this);
}

Ref<PetBattleMediator> PetBattleMediator::Instance() { return FindMediator<PetBattleMediator>(); }

// The page is a node handed over by the notification, not a window opened from kTemplate. If it
// can't be adopted, nothing is painted.
void PetBattleMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  if (!view) return;
  view->scrollRect->ClearCells();
  updateLeftPet();
  updateSkill();
  updatePetBattlePanel({});
  Click(view->btnReplaceLeader, [] { SendNotification(NotificationConstant::SHOW_PET_TEAM_BUILD_VIEW); });
}

void PetBattleMediator::updateLeftPet() {
  int row = 0;
  const auto pets = PetProxy::Instance().GetPlayerPetListBattleSort(selectedPetIndex, row);
  // Without a selection (-1) the first pet in sorted order becomes the selected one, before the
  // cells are refreshed. An empty list leaves -1, so the next call tries again.
  if (selectedPetIndex < 0 && !pets.empty()) selectedPetIndex = pets.front()->pet->id;
  view->scrollRect->SetRows(pets);
  view->scrollRect->RefreshCells();
  view->none->SetActive(pets.empty());
  view->txtPower->SetText(PetLook::TeamPower());
}

void PetBattleMediator::updateSkill() {
  const auto& model = PetProxy::Instance();
  const auto leader = model.leaderPet() ? model.leaderPet()->pet() : nullptr;
  ShowPart(view->petLeaderSkilItem, bool(leader));
  if (leader) view->petLeaderSkilItem->SetSkill(leader->GetNowPetStar(), true);

  // Stars are gathered without gaps: pets in slots 1, 3 and 5 fill cells 0, 1 and 2. The leader is
  // not left out, so its star is here as well as in the leader's cell.
  std::vector<Ptr<PetStar>> stars;
  for (const auto& slot : model.teamPets) {
    if (const auto own = slot->pet()) stars.push_back(own->GetNowPetStar());
  }
  FillCells(view->petPassiveSkillItem, static_cast<int>(stars.size()),
            [&](PetSkillItem& item, int i) { item.SetSkill(stars.at(i), false); });
}

void PetBattleMediator::updatePetBattlePanel(std::optional<int> position) {
  for (int at = 1; at <= PetProxy::kTeamSize; ++at) {
    if (!position || position == at) At1(view->battleItems, at)->UpdateItem(at);
  }
}

// Also works without a page: the selection is kept and the tip is requested, and only the
// highlight needs the view.
void PetBattleMediator::switchPet(int petId) {
  selectedPetIndex = petId;
  if (view) PetLoopItem::UpdateSelected(*view->scrollRect);
  SendNotification(NotificationConstant::SHOW_PET_PROP_TIP_VIEW, petId);
}

// The second number of the list is the kind of change. The pet list and the power are refreshed
// for every kind, the skills only when a star or the team has changed.
void PetBattleMediator::OnPetChanged(const List<int>& petAndKind) {
  const PetRefresh kind{petAndKind.at(1)};
  updateLeftPet();
  if (kind == PetRefresh::Star || kind == PetRefresh::Team) updateSkill();
}

void PetBattleMediator::OnSlotChanged(int position) {
  updatePetBattlePanel(position);
  updateLeftPet();
}

void PetBattleMediator::OnUnlockNeedChanged() {
  const auto& model = PetProxy::Instance();
  // Comes before the view check, because the red point must be right with the page closed, and
  // before UpdateItem, which reads each slot's UnlockRed.
  PetProxy::Instance().UpdatePosUnlockRedPoint();
  if (!view) return;
  for (int at = 1; at <= PetProxy::kTeamSize; ++at) {
    // Open slots show none of the unlock needs, so only locked ones are repainted.
    if (At1(model.teamPets, at)->isLock()) At1(view->battleItems, at)->UpdateItem(at);
  }
}

void PetBattleMediator::RefreshRedPoints() {
  if (view) {
    for (const auto& item : view->battleItems) item->UpdateRedPoint();
  }
  RedPointMgr::UpdatePoint(RedPointType::PET_BATTLE);
}

}  // namespace G
