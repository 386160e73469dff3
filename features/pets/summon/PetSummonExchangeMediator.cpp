/*
 * Runs the window in which points are traded for the token of a pet. Opening it lists the pets
 * that have a price, the selected one fills the detail panel, and the exchange button leads to a
 * confirm panel before the request is sent. The list petIds_ and selectIndex are the shared state:
 * BuildList refills the first and resets the second, and the notifications about points and level
 * redraw whichever pet is selected. A successful exchange closes the window and moves on to the
 * pet's attributes.
 */
#include "features/pets/summon/PetSummonExchangeMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetProxy.h"
#include "features/pets/summon/PetHeadItem.h"
#include "features/pets/widgets/PetLook.h"
#include "features/pets/widgets/PetModelView.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void PetSummonExchangeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(label1, "Bg/Scroll View/Viewport/Content/Label1");
  b.Part(panelPetItems1, "Bg/Scroll View/Viewport/Content/PetItems");
  b.Part(panelPetTemplate1, "Bg/Scroll View/Viewport/Content/PetItems/PetHeadItem");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Part(imgExchangeItem, "Bg/nowExchangeItem/imgExchangeItem");
  b.Part(txtExchangeNumberNow, "Bg/nowExchangeItem/txtNumber");
  b.Part(petModelView, "Bg/PetModelMask/PetModelView");
  b.Part(imgQuality, "Bg/QualityBg/Quality");
  b.Part(txtName, "Bg/QualityBg/Text");
  b.Part(panelCanExchange, "Bg/exchange");
  b.Part(imgExchangeItemNeed, "Bg/exchange/imgExchangeItem");
  b.Part(txtItemName, "Bg/exchange/txtName");
  b.Part(txtExchangeNumberNeed, "Bg/exchange/txtNumber");
  b.Part(txtLevel, "Bg/exchange/txtLevel");
  b.Part(txtCantExchange, "Bg/txtCantExchange");
  b.Part(btnExchange, "Bg/btns/btnExchange");
  b.Part(btnInfo, "Bg/btns/btnInfo");
  b.Part(panelMaxPower, "Bg/power/MaxPower");
  b.Part(txtMaxPower, "Bg/power/MaxPower/Text");
  b.Part(panelPower, "Bg/power/NowPower");
  b.Part(txtPower, "Bg/power/NowPower/Text");
  b.Part(panelConfirm, "PanelConfirm");
  b.Part(btnConfirmClose, "PanelConfirm/Bg/CommonTitle/BtnClose");
  b.Part(btnConfirm, "PanelConfirm/Bg/btnConfirm");
  b.Part(btnCancel, "PanelConfirm/Bg/btnCancel");
  b.Part(petItemCell, "PanelConfirm/Bg/ItemCell");
  b.Part(imgConfirmItem, "PanelConfirm/Bg/Panel/imgItem");
  b.Part(txtConfirmNmber, "PanelConfirm/Bg/Panel/txtNumber");
  b.Part(txtMaxStar, "PanelConfirm/Bg/Panel/txtTipMax");
}

PetSummonExchangeMediator::PetSummonExchangeMediator() : WindowMediator("PET_SUMMON_EXCHANGE_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = PetSummonExchangeMediator;
  // The handlers tagged Live use the view's widgets straight away. Show opens the view before it
  // touches them.
  On(N::SHOW_PET_SUMMON_EXCHANGE_VIEW, &Me::Show);
  On(N::CHANGE_EXCHANGE_SELECT_PET_INDEX, &Me::Select, When::Live);
  On(N::HIDE_PET_EXCHANGE_INFO_VIEW, &Me::Close);
  On(N::ELF_ClOSE_SECOND_VIEW, &Me::Close);
  On(N::REFRESH_PET_EXCHANGE_POINT, &Me::ShowSelected, When::Live);
  On(N::ROLE_ATTRIBUTE_UPDATE_LEVEL, &Me::ShowSelected, When::Live);
  On(N::EXCHANGE_PET_SUCCESS, &Me::OnExchanged);
}

// The index must belong to the current list, since at() throws beyond its end. An empty list is
// caught first and gives null.
Ptr<PlayerPet> PetSummonExchangeMediator::Selected() const {
  return petIds_.empty() ? nullptr : PetProxy::Instance().FindPlayerPet(petIds_.at(selectIndex));
}

// The clicks are bound only for a fresh view, while the list is rebuilt at each opening so that it
// follows the current offers.
void PetSummonExchangeMediator::Show() {
  view.Open({.path = PetSummonExchangeView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](PetSummonExchangeView&, bool fresh) {
              if (fresh) Bind();
              BuildList();
            });
}

void PetSummonExchangeMediator::Bind() {
  const auto dismiss = [this] { view->panelConfirm->SetActive(false); };
  dismiss();
  Click(view->btnClose, [this] { Close(); });
  // The selection is read at the tap, not at binding. ShowSelected takes this button and
  // btnExchange away when nothing is selected, which is why their handlers use Selected() without
  // a check.
  Click(view->btnInfo, [this] { PetHeadItem::Jump(Selected()->pet->id); });
  ClickEnabled(view->btnExchange, [this] { AskToConfirm(); });
  Click(view->btnConfirmClose, dismiss);
  Click(view->btnCancel, dismiss);
  view->petItemCell->onClickAction = [](const Any&) {};  // no tip over the question
}

void PetSummonExchangeMediator::BuildList() {
  petIds_.clear();
  for (const auto& pet : PetProxy::Instance().GetPetSort()) {
    // A pet is on offer only with both a resource to pay in and a positive amount; an id with an
    // amount of 0 leaves it out.
    if (pet->getItemResource.id > 0 && pet->getItemResource.num > 0) petIds_.push_back(pet->id);
  }
  for (const auto& part : {view->label1, view->panelPetItems1}) part->SetActive(!petIds_.empty());
  // Row i stands for petIds_[i]. Select relies on this same order when it marks a row and when
  // Selected looks up the pet.
  FillRows(view->panelPetItems1, RefTo(&view->panelPetTemplate1->Node()), static_cast<int>(petIds_.size()),
           [this](SceneNode& row, int i) { row.Get<PetHeadItem>()->SetPetForExchange(petIds_.at(i), i); });
  // An index kept from a longer list could point past the end of this one, so it goes back to 0.
  // With an empty list this still runs and brings up the text that nothing can be exchanged.
  Select(0);
}

// The index has to be stored before ShowSelected, which reads it through Selected().
void PetSummonExchangeMediator::Select(int index) {
  selectIndex = index;
  for (const auto& row : view->panelPetItems1->Children()) row->Get<PetHeadItem>()->SetImgOn(row->Index() == index);
  ShowSelected();
}

// An owned pet shows its present power, any other the maximum it can reach. Both texts are filled
// below, but just one of the panels is visible.
void PetSummonExchangeMediator::ShowSelected() {
  const auto own = Selected();
  view->panelCanExchange->SetActive(bool(own));
  view->txtCantExchange->SetActive(!own);
  for (const auto& button : {view->btnExchange, view->btnInfo}) ShowPart(button, bool(own));
  view->panelPower->SetActive(own && own->IsOwned());
  view->panelMaxPower->SetActive(own && !own->IsOwned());
  // The visibility above is settled for null as well; from here on a pet is needed.
  if (!own) return;
  const Pet& pet = *own->pet;
  view->petModelView->SetPetView(pet.id, PetLook::kRenderGroup, true);
  PetLook::Frame(view->imgQuality, pet);
  view->txtName->SetText(pet.name);
  view->txtPower->SetText(std::to_string(own->power));
  view->txtMaxPower->SetText(std::to_string(pet.GetMaxPower()));
  ShowPrice(pet);
}

void PetSummonExchangeMediator::ShowPrice(const Pet& pet) {
  const int pointId = pet.getItemResource.id, price = pet.getItemResource.num, level = pet.getItemLimitLv;
  const int points = ResourcePointProxy::Instance()->getPoint(pointId);
  for (const auto& image : {view->imgExchangeItem, view->imgExchangeItemNeed}) ItemIcon(image, pointId, true);
  // The tap opens the sources of the point this pet is paid in, so the handler is set again with
  // each pet shown.
  Click(view->imgExchangeItemNeed, [pointId] { OpenSources(pointId); });
  view->txtItemName->SetText(Find<NewItemPo>(pointId)->name());
  view->txtExchangeNumberNow->SetText(std::to_string(points));
  // The qualifier is needed because the member of the same name hides the free function here.
  G::ShowPrice(view->txtExchangeNumberNeed, pointId, price);
  view->txtLevel->SetText(
      Localized(24000310, RoleInfoProxy::GetRankNameByLv(level), RoleInfoProxy::GetRankLevelByLv(level)));
  // Both conditions must hold: with a price of 80, 79 points keep the button off at whatever
  // level, and 80 points still need the level.
  view->btnExchange->interactable = points >= price && MyRole().level >= level;
}

// Fills the question from the selected pet and then shows what it costs. Nothing is sent until
// btnConfirm is tapped.
void PetSummonExchangeMediator::AskToConfirm() {
  const auto own = Selected();
  const Pet& pet = *own->pet;
  view->panelConfirm->SetActive(true);
  view->petItemCell->UpdateItemCell2(pet.itemId, 1);
  ItemIcon(view->imgConfirmItem, pet.getItemResource.id, true);
  view->txtConfirmNmber->SetText(std::to_string(pet.getItemResource.num));
  view->txtMaxStar->SetActive(own->IsOwned() && own->isReachMaxStar());
  // The id is captured when the question is asked, so the request names the pet shown in it even
  // if the selection changes meanwhile.
  Click(view->btnConfirm, [this, petId = pet.id] {
    PetProxy::SendC2SPetExchange(petId);
    view->panelConfirm->SetActive(false);
  });
}

// Works from the id in the notification and not from the selection, and ignores a pet that cannot
// be found. The closing tip appears only for an owned pet that has already reached its maximum
// stars.
void PetSummonExchangeMediator::OnExchanged(int petId) {
  const auto own = PetProxy::Instance().FindPlayerPet(petId);
  if (!own) return;
  Close();
  SendNotification(NotificationConstant::HIDE_PET_SUMMON_INFO_VIEW);
  PetAttributeMediator::OpenForToken(own->pet->id);
  if (own->IsOwned() && own->isReachMaxStar()) Tip(24000306);
}

}  // namespace G
