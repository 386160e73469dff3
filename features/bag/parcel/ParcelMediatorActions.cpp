#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/bag/ComposeProxy.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/bag/parcel/ParcelMediator.h"
#include "features/bag/parcel/ParcelUse.h"
#include "features/equipment/EquipmentDecomposeProxy.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void ParcelMediator::BindActions() {
  Click(view->ArrangementBtn, [this] { BtnArrangementOnClick(); });
  Click(view->SellOrDecomposeBtn, BtnSellOrDecomposeOnClick);
  Click(view->Explain->Btn_Equip, [this] { WithSelected(BtnEquipOnClick); });
  Click(view->Explain->Btn_User, [this] {
    WithSelected([this](const auto& item) { ParcelUse::Dispatch(item, view->Node().Parent()->Parent()); });
  });
}

// It starts folded, behind the button "more".
void ParcelMediator::BuildActionRow() {
  constexpr int kBestBreakable = 7;
  struct Action {
    int textId;
    bool offered;
    ItemAction act;
  };
  const auto po = Find<NewItemPo>(itemVo->itemId);
  const bool isEquipment = po->type == CommonEnum::ItemType::Equipment;
  const bool merges = !isEquipment && po->max != 1 && ItemProxy::Instance()->CanMerge(po->id);
  const bool breaks = isEquipment && po->quality >= 1 && po->quality <= kBestBreakable &&
                      EquipmentDecomposeProxy::IsCanDecomposeBySubType(po->subType);
  const Action actions[] = {
      {22500162, merges, [](const auto& item) { ItemMessageProxy::ArrangeItem(item->itemId); }},
      {22500163, po->isMaterial != 0,
       [](const auto& item) { ComposeProxy::Instance().JumpComposeByItemId(item->itemId); }},
      {22500164, po->commercePrice > 0, [](const auto&) {}},  // the chamber of commerce buys nothing
      {22500166, po->canDiscard != 0,
       [](const auto& item) { SendNotification(NotificationConstant::DISCARD_CONFIRM_VIEW, item->index); }},
      {22500167, breaks, BtnDecompose},
      {22500171, true,
       [this](const auto& item) {
         BtnMore();
         OpenSources(item->itemId);
       }},
  };

  SceneNodeUtility::removeAllChild(view->Explain->ListBtnParent);
  const auto more = AddActionButton(22500172);
  more->SetActive(true);
  more->Find("Image")->SetActive(true);
  Click(more, [this] { BtnMore(); });
  for (const Action& action : actions) {
    if (action.offered) Click(AddActionButton(action.textId), [this, act = action.act] { WithSelected(act); });
  }
}

// Hidden, as its template.
Ref<SceneNode> ParcelMediator::AddActionButton(int textId) const {
  const auto button = SceneNode::Copy(RefTo(&view->btnLeftTemplate->Node()), view->Explain->ListBtnParent);
  Localize(button->Find("Text")->Get<Text>(), textId);
  return button;
}

void ParcelMediator::BtnMore() const {
  for (const auto& button : view->Explain->ListBtnParent->Children()) {
    if (button->Index() == 0) {
      button->Find("Image")->Transform().Turn({0, 0, 180});
    } else {
      button->SetActive(!button->Active());
    }
  }
}

// While the server makes many changes the pane isn't told, and its item may have left the slot.
void ParcelMediator::WithSelected(const ItemAction& act) const {
  if (const auto item = ItemProxy::Instance()->Unmoved(itemVo)) act(item);
}

void ParcelMediator::SendSlot(std::string_view request) const {
  WithSelected([=](const auto& item) { SendNotification(request, item->index); });
}

void ParcelMediator::BtnSale() const { SendSlot(NotificationConstant::SEND_SELL_ITEM); }

void ParcelMediator::BtnLock() const {
  BtnMore();
  SendSlot(NotificationConstant::SEND_EQUIPMENT_LOCK);
}

void ParcelMediator::BtnUnLock() const {
  BtnMore();
  SendSlot(NotificationConstant::SEND_EQUIPMENT_UNLOCK);
}

void ParcelMediator::BtnStallsale() const {
  if (itemVo) SendNotification(NotificationConstant::STALL_SHELVESVIEW_OPEN);
}

void ParcelMediator::BtnArrangementOnClick() const {
  ItemMessageProxy::ArrangeItem(ItemMessageProxy::kAllItems);
  refreshCells();
  ShowPart(view->quickUsePanel, true);
  SetQuickUsePanel();
}

void ParcelMediator::BtnSellOrDecomposeOnClick() {
  constexpr int kGuide = 30;
  SendNotification(NotificationConstant::START_DO_NOVICE, kGuide);
  SendNotification(NotificationConstant::SHOW_EQUIPMENT_DECOMPOSE_VIEW);
}

// Equipment is put on in the role's window.
void ParcelMediator::BtnEquipOnClick(const Ptr<ItemVO>& item) {
  namespace N = NotificationConstant;
  const auto po = Find<NewItemPo>(item->itemId);
  if (po->type == CommonEnum::ItemType::SoulStone) {
    return SendNotification(N::OPEN_SOULSTONE_SOMEONE_TAB, ListOf(0, nullptr));
  }
  if (po->career != 0 && po->career != MyRole().clan) return Tip(22500176);
  SendNotification(N::BAGPACK_CLOSE);
  SendNotification(N::ROLE_ATTRIBUTE_TAB_SHOW);
  SendNotification(N::EQUIPMENT_LIST_OPEN_TYPE, item->subType);
}

void ParcelMediator::BtnDecompose(const Ptr<ItemVO>& item) {
  namespace N = NotificationConstant;
  constexpr int kBestUnasked = 3;
  if (item->locked == 1) return Tip(21800789);
  const bool ask = Find<NewItemPo>(item->itemId)->quality > kBestUnasked;
  SendNotification(ask ? N::DECOMPOSESCARD_CONFIRM_VIEW : N::SEND_BREAK_ITEM, item->index);
}

}  // namespace G
