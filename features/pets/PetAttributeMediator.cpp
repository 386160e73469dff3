/*
 * Runs the pet page: Show adopts it, and the list, the tabs and the model are then drawn for the
 * pet in selectedPetIndex. That field holds a pet's id, not a row, and a negative one lets
 * ShowList choose. ShowList must therefore run before the tabs and the model are drawn. Buttons
 * only send requests or notifications; the page changes when a notification comes back and leads
 * to Refresh or ShowAnew, which read PetProxy again.
 */
#include "features/pets/PetAttributeMediator.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/TorvinProxy.h"
#include "features/items/ItemNotes.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/panel/PetLoopItem.h"
#include "features/pets/widgets/PetLook.h"
#include "features/pets/widgets/PetModelView.h"
#include "framework/FindMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/NADUtils.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "ui/widgets/CommonProgressBar.h"
#include "util/DebugUtil.h"

namespace G {

void PetAttributeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(tabGroup, "HighCanvas/Toggles");
  // The iterator steps through tabs beside the names, so tabs needs a place for each of the three,
  // in this order.
  for (auto tab = tabs.begin(); const std::string tabName : {"Info", "RankUp", "StarUp"}) {
    b.Part(tab->toggle, "HighCanvas/Toggles/" + tabName);
    b.Part(tab->label, "HighCanvas/Toggles/" + tabName + "/Label");
    b.Part(tab->redPoint, "HighCanvas/Toggles/" + tabName + "/redPoint");
    b.Part(tab->panel, "HighCanvas/Panels/" + tabName);
    ++tab;
  }
  b.Rows<PetLoopItem>(petVerticalScrollRect, "HighCanvas/Loop Vertical Scroll Rect");
  b.Part(viewNotActive, "HighCanvas/Panels/Info/NotActive");
  b.Part(viewLevelUp, "HighCanvas/Panels/Info/Active");
  b.Part(viewRankUp, "HighCanvas/Panels/RankUp");
  b.Part(viewStarUp, "HighCanvas/Panels/StarUp");
  b.Part(panelName, "HighCanvas/Panels/Name");
  name.Fields(b, "HighCanvas/Panels/Name/");
  b.Part(panelSkill, "HighCanvas/Panels/Skill");
  skills.Fields(b, "HighCanvas/Panels/Skill");
  b.Part(btnReset, "HighCanvas/Panels/btnReset");
  b.Part(btnCompanions, "HighCanvas/BtnCompanions");
  b.Part(companionsDot, "HighCanvas/BtnCompanions/RedPoint");
  b.Part(arrowBotton, "HighCanvas/btnMove");
  b.Part(txtPower, "HighCanvas/PetPower/txtPetPower");
  b.Part(petModelView, "HighCanvas/PetModelMask/PetModelView");
  b.Part(effectRoot, "effectRoot");
}

void PetAttributeView::UpdatePerSecond() { companionsDot->SetActive(TorvinProxy::AnythingToDo()); }

PetAttributeMediator::PetAttributeMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = PetAttributeMediator;
  On(N::SHOW_PET_ATTRIBUTE_VIEW, &Me::Show);
  // The Live handlers whose code is here use view without a test. OnItemsChanged and
  // OnCopperChanged also renew red points while there is no page, so they aren't Live and test
  // view themselves.
  On(N::UPDATE_PET_INFO, &Me::OnPetChanged, When::Live);
  On(N::REFRESH_TEAM_POS, &Me::Refresh, When::Live);
  On(N::SEND_PET_USE_LEVEL_UP_ITEM, &Me::UsePotions);
  On(N::GET_ITEM_NAD, &Me::OnItemsChanged);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnItemRemoved);
  On(N::CURRENCY_SILVERCOIN_UPDATE, &Me::OnCopperChanged);
  On(N::PLAY_PET_UPDATE_EFFECT, &Me::PlayRankEffect, When::Live);
  On(N::CHANGE_PET_NAME, &Me::OnRenamed, When::Live);
  DataModelManager::RegisterDataModel(this);
}

void PetAttributeMediator::Reset() {
  selectedPetIndex = -1;
  selectedFunctionIndex = PetFunction::Info;
  isJump = false;
}

Ref<PetAttributeMediator> PetAttributeMediator::Instance() { return FindMediator<PetAttributeMediator>(); }

void PetAttributeMediator::OpenForToken(int petId) {
  const auto own = PetProxy::Instance().FindPlayerPet(petId);
  // A token of a pet not yet owned leads to its unlocking, one of an owned pet to its stars.
  OpenOn(petId, own && own->IsOwned() ? "starUp" : "unlock");
}

void PetAttributeMediator::OpenOn(int petId, const char* function) {
  // Must come before the notification, so that Show finds isJump set and keeps this pet.
  Instance()->Preselect(petId);
  SendNotification(NotificationConstant::PET_TAB_SHOW, GlobalPanelEnum::PetPanelIndex::Attribute, function);
}

void PetAttributeMediator::Preselect(int petId) {
  selectedPetIndex = petId;
  isJump = true;
}

Ptr<PlayerPet> PetAttributeMediator::selectedPet() const {
  return PetProxy::Instance().FindPlayerPet(selectedPetIndex);
}

void PetAttributeMediator::Show(const Ref<SceneNode>& page) {
  if (!page || !page->Get<PetAttributeView>()) return;
  if (view.Adopt(page)) Bind();
  if (!view) return;
  // The jump is used up by one showing. The next one without Preselect starts from -1 again, and
  // ShowList chooses the pet.
  if (!std::exchange(isJump, false)) selectedPetIndex = -1;
  PetProxy::SendC2SFindPetPower();
  ShowAnew();
  ShowIfOpen(RefTo(&view->btnCompanions->Node()), {OpenSystemType::OPEN_SYSTEM_PET});
  // Companions are asked for only while none are known, and the page doesn't wait for the answer.
  if (const auto companions = TorvinProxy::Instance(); companions->torvinVOList.empty()) companions->RequestHeroList();
  // Sets the dot at once rather than at the next tick.
  view->UpdatePerSecond();
  UiEffect(view->effectRoot, "Q_petBG_01");
}

void PetAttributeMediator::Bind() {
  using enum PetFunction;
  for (const PetFunction function : {Info, RankUp, StarUp}) {
    const auto toggle = view->TabOf(function).toggle;
    toggle->SetGroup(view->tabGroup);
    toggle->changed.Add([this, function](bool on) {
      // The toggle that goes off reports a change too; only the one that goes on selects a tab.
      if (on) SelectTab(function);
    });
  }
  Click(view->btnCompanions, [] { SendNotification(NotificationConstant::OPEN_TORVIN_SOMEONE_TAB, 0); });
  view->petVerticalScrollRect->moved.Add([this](Vector2) { ShowArrow(); });
  // The pet is looked up at the click, not here, so a button acts on whichever pet is selected by
  // then, and does nothing without one. The actions capture nothing, which lets them pass as plain
  // function pointers.
  const auto onPet = [this](const Ref<Button>& button, void (*act)(const Ptr<PlayerPet>&)) {
    ClickEnabled(button, [this, act] {
      if (const auto own = selectedPet()) act(own);
    });
  };
  // Activation goes by the token's item id, while rank and star go by the pet's own id.
  onPet(view->viewNotActive->btnActive, [](const auto& own) { PetProxy::SendC2SPetActive(own->pet->itemId); });
  onPet(view->viewRankUp->btnRankUp, [](const auto& own) { PetProxy::SendC2SPetUpGrade(own->pet->id); });
  onPet(view->viewStarUp->btnStarUp, [](const auto& own) { PetProxy::SendC2SPetUpStar(own->pet->id); });
  onPet(view->btnReset, [](const auto& own) { SendNotification(NotificationConstant::SHOW_PET_RESET_VIEW, own); });
}

// Unlike Refresh, this drops the cells, refills the list from the selected pet's row and renews
// the model. ShowList comes before the refill because it settles both the row and the pet.
void PetAttributeMediator::ShowAnew() {
  view->petVerticalScrollRect->ClearCells();
  const int row = ShowList();
  view->petVerticalScrollRect->RefillCells(row);
  ShowArrow();
  refreshTab();
  ShowModel();
}

// While there is more below.
void PetAttributeMediator::ShowArrow() {
  const LoopList& list = *view->petVerticalScrollRect;
  const bool fits = list.content->Rect()->Area().height <= list.ViewSize().y;
  // Content 900 high in a view of 600 shows the arrow at position 0.5 and hides it at 0.05.
  // Content 500 high hides it at both.
  view->arrowBotton->SetActive(!fits && list.Position().y >= 0.1f);
}

void PetAttributeMediator::ShowModel() {
  view->petModelView->SetPetView(selectedPetIndex, PetLook::kRenderGroup, false);
}

// Returns the row that GetPlayerPetListSort writes for the selected pet. It renews the rows but
// leaves scrolling to the caller.
int PetAttributeMediator::ShowList() {
  int row = 0;
  const auto pets = PetProxy::Instance().GetPlayerPetListSort(selectedPetIndex, row);
  // An empty list leaves the selection as it was, and the empty rows are still set.
  if (pets.empty()) {
    DebugUtil::log("宠物数量为0，配置出错", DebugUtil::INFO);
  } else if (selectedPetIndex < 0) {
    selectedPetIndex = pets.at(row)->pet->id;
  }
  view->petVerticalScrollRect->SetRows(pets);
  view->petVerticalScrollRect->RefreshCells();
  view->txtPower->SetText(PetLook::TeamPower());
  return row;
}

void PetAttributeMediator::Refresh() {
  ShowList();
  refreshTab();
}

void PetAttributeMediator::switchPet(int petId) {
  // The exchange gives back the former id: going from 3 to 5 counts as another pet, while 5 again
  // only redraws the tab. The choice is kept even without a view.
  const bool another = std::exchange(selectedPetIndex, petId) != petId;
  if (!view) return;
  if (another) {
    // The bar is reset before refreshTab shows another pet in it.
    view->viewLevelUp->sliderLvUp->ResetValue();
    PetLoopItem::UpdateSelected(*view->petVerticalScrollRect);
    ShowModel();
  }
  refreshTab();
}

void PetAttributeMediator::refreshTab() {
  using enum PetFunction;
  const auto own = selectedPet();
  if (!own) return;
  ShowPart(view->TabOf(RankUp).toggle, own->IsOwned() && PetProxy::IsSystemOpenRankUp());
  ShowPart(view->TabOf(StarUp).toggle, own->IsOwned() && PetProxy::IsSystemOpenStarUp());
  // A pet that isn't owned has only Info. SelectTab stores the tab it is given, so going back to
  // an owned pet stays on Info too.
  SelectTab(own->IsOwned() ? selectedFunctionIndex : Info);
  ShowTabRedPoints(*own);
}

void PetAttributeMediator::ShowTabRedPoints(const PlayerPet& own) {
  using enum PetFunction;
  // One dot serves both cases: levelling for an owned pet, unlocking for the others.
  view->TabOf(Info).redPoint->SetActive(own.IsOwned() ? own.CanLevelUp() : own.CanUnlock());
  view->TabOf(RankUp).redPoint->SetActive(own.CanRankUp());
  view->TabOf(StarUp).redPoint->SetActive(own.CanStarUp());
}

void PetAttributeMediator::SelectTab(PetFunction function) {
  using enum PetFunction;
  selectedFunctionIndex = function;
  for (const auto& tab : view->tabs) {
    // Tabs are told apart by address, so TabOf has to return a reference into tabs, not a copy.
    const bool selected = &tab == &view->TabOf(function);
    // Set quietly, because a reported change would call SelectTab again from within itself.
    tab.toggle->SetQuietly(selected);
    tab.label->SetColor(NADUtils::StringToColor(selected ? "#b6752fff" : "#4d5061ff"));
    tab.panel->SetActive(selected);
  }
  view->panelSkill->SetActive(function == Info);
  view->panelName->SetActive(function != Info);
  const auto own = selectedPet();
  if (!own) return;
  // Reset is offered for an owned pet that has grown, on Info and RankUp but not on StarUp.
  ShowPart(view->btnReset, function != StarUp && own->IsOwned() && own->IsGrown());
  view->name.Show(*own, own->pet->name.Text());
  switch (function) {
    case Info:
      return ShowInfo(own);
    case RankUp:
      return view->viewRankUp->Show(*own);
    case StarUp:
      return view->viewStarUp->Show(*own);
  }
}

void PetAttributeMediator::ShowInfo(const Ptr<PlayerPet>& own) {
  ShowPart(view->viewNotActive, !own->IsOwned());
  ShowPart(view->viewLevelUp, own->IsOwned());
  if (own->IsOwned()) {
    view->viewLevelUp->Show(own);
  } else {
    view->viewNotActive->Show(*own->pet);
  }
  // A pet not yet owned shows its skills at its highest star, as a preview; an owned one shows
  // them at its present star.
  view->skills.Show(own->GetPetStar(own->IsOwned() ? own->star : own->pet->maxStar));
}

void PetAttributeMediator::OnPetChanged(const List<int>& petAndKind) {
  using enum PetRefresh;
  const PetRefresh kind{petAndKind.at(1)};
  if (kind == None) return;
  if (kind == Activated || kind == Star) SendNotification(NotificationConstant::SHOW_PET_RESULT, petAndKind);
  // Only an activation draws the whole page anew. The other kinds, a new star among them, keep the
  // scroll position and the model.
  if (kind != Activated) return Refresh();
  if (PetProxy::Instance().unlockRedCount >= 1) selectedPetIndex = -1;  // on to the next that can be activated
  ShowAnew();
}

void PetAttributeMediator::UsePotions(const List<int>& itemCountAndPet) {
  // The request takes the pet first: {31, 5, 8} is sent as 8, 31, 5.
  PetProxy::SendC2SPetUpLevel(itemCountAndPet.at(2), itemCountAndPet.at(0), itemCountAndPet.at(1));
}

void PetAttributeMediator::OnItemsChanged(const ItemList& items) {
  // Items may come before the pets are set up; there is nothing to mark then.
  if (!PetProxy::Instance().isInit()) return;
  bool forPets = false;
  // The |= doesn't stop early as || would, so each item renews its red points even after one has
  // already concerned pets.
  for (const auto& item : items) forPets |= UpdateRedPoint(*item);
  if (forPets && view) Refresh();
}

bool PetAttributeMediator::UpdateRedPoint(const ItemVO& item) {
  using enum CommonEnum::PropSubType;
  auto& model = PetProxy::Instance();
  // Potions and rank items renew only the pets in the team; an empty slot is passed over.
  const auto inTeam = [&](void (*update)(PlayerPet&)) {
    for (const auto& slot : model.teamPets) {
      if (const auto own = slot->pet()) update(*own);
    }
  };
  switch (CommonEnum::PropSubType{item.subType}) {
    case PetLevelUpItem:
      inTeam(PetProxy::UpdateLevelUpRedPoint);
      return true;
    case PetRankItem:
      inTeam(PetProxy::UpdateRankUpRedPoint);
      return true;
    case PetUnlockItem:
      // The item's useValue names the one pet that the token is for, in the team or not. The
      // result is true even if that pet isn't found, so the page is still redrawn.
      if (const auto own = model.FindPlayerPet(Find<NewItemPo>(item.itemId)->useValue)) {
        PetProxy::UpdateUnlockStarUpRedPoint(*own);
      }
      return true;
    default:
      return false;
  }
}

void PetAttributeMediator::OnCopperChanged() {
  for (const auto& [id, own] : PetProxy::Instance().playerPets()) {
    // The red points of all owned pets are renewed, whether or not the page is there.
    if (own->IsOwned()) PetProxy::UpdateUnlockStarUpRedPoint(*own);
  }
  if (!view) return;
  // StarUp is redrawn in full. On the other tabs the list and the dots are enough, and the open
  // panel is left alone.
  if (selectedFunctionIndex == PetFunction::StarUp) return Refresh();
  ShowList();
  if (const auto own = selectedPet()) ShowTabRedPoints(*own);
}

void PetAttributeMediator::OnRenamed() {
  // Written straight into the head of the level-up panel, so the tab needn't be selected again.
  // The rows are redrawn even when no pet is selected.
  if (const auto own = selectedPet()) view->viewLevelUp->head.txtName->SetText(own->name());
  view->petVerticalScrollRect->RefreshCells();
}

}  // namespace G
