/*
 * Binds the bag's buttons and carries out what they do to the selected item. Fixed buttons are
 * bound once in BindActions, while BuildActionRow makes a foldable row that depends on the item's
 * record. Clicks that concern the item go through WithSelected, which looks it up again at that
 * moment, so buttons need not remember an item. The handlers then check their own conditions and
 * send a notification, some after asking the player first.
 */
#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/define/NoviceTrigger.h"
#include "config/records/CommerceShopPo.h"
#include "config/records/NewItemPo.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ComposeProxy.h"
#include "features/bag/ItemRoutes.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/parcel/ParcelDetails.h"
#include "features/bag/parcel/ParcelMediator.h"
#include "features/bag/parcel/ParcelUse.h"
#include "features/equipment/EquipmentDecomposeProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/MountNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/shop/CommerceViewProxy.h"
#include "features/shop/ShopNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void ParcelMediator::BindActions() {
  Click(view->ArrangementBtn, [this] { BtnArrangementOnClick(); });
  Click(view->SellOrDecomposeBtn, BtnSellOrDecomposeOnClick);
  Click(view->ClearOutBtn, [] { SendNotification(NotificationConstant::SELLORDECOMPOSE_OPEN); });
  Click(view->Explain->Btn_Equip, [this] { WithSelected(BtnEquipOnClick); });
  Click(view->Explain->Btn_User, [this] {
    // Checked before the item is looked up: right after a used-up item has given way to another, a
    // further click must not use the new one.
    if (gaveWay_.Refuses()) return;
    // The node two levels above the page goes along as the place that a later count dialog is
    // given.
    WithSelected([this](const auto& item) { ParcelUse::Dispatch(item, view->Node().Parent()->Parent()); });
  });
}

// It starts folded, behind the button "more".
void ParcelMediator::BuildActionRow() {
  constexpr int kBestBreakable = 7;
  struct Action {
    std::string label;
    bool offered;
    ItemAction act;
  };
  const auto po = Find<NewItemPo>(itemVo->itemId);
  const bool isEquipment = po->type == CommonEnum::ItemType::Equipment;
  // Merging needs an item that is not equipment, whose maximum is other than 1, and which the
  // store says can merge.
  const bool merges = !isEquipment && po->max != 1 && ItemProxy::Instance()->CanMerge(po->id);
  // Equipment of quality 1 to 7 can be broken, if its sub-type allows it; 0 and 8 both fall
  // outside.
  const bool breaks = isEquipment && po->quality >= 1 && po->quality <= kBestBreakable &&
                      EquipmentDecomposeProxy::IsCanDecomposeBySubType(po->subType);
  const Action actions[] = {
      {Localized(22500162), merges, [](const auto& item) { ItemMessageProxy::ArrangeItem(item->itemId); }},
      {Localized(22500163), po->isMaterial != 0,
       [](const auto& item) { ComposeProxy::Instance().JumpComposeByItemId(item->itemId); }},
      {Localized(22500164), po->commercePrice > 0, BtnChambersale},
      {Localized(22500166), po->canDiscard != 0,
       [](const auto& item) { SendNotification(NotificationConstant::DISCARD_CONFIRM_VIEW, item->index); }},
      {Localized(22500167), breaks, BtnDecompose},
      {"出售", isEquipment && po->recoverPrice > 0, BtnSale},
      {Localized(22500171), true,
       [this](const auto& item) {
         // This button is visible just while the row is unfolded, so the toggle folds it before
         // the sources open.
         BtnMore();
         OpenSources(item->itemId);
       }},
  };

  std::string offered;
  // The joined labels serve as a fingerprint of the row. An item that can be discarded but has no
  // other special action gives the labels of 22500166 and 22500171, one after the other.
  for (const Action& action : actions) offered += action.offered ? action.label : "";
  // With the same labels the old buttons stay, folded or not. That works even for another item,
  // because they hold an action and read the selection at the click.
  if (std::exchange(offered_, offered) == offered) return;

  SceneNodeUtility::removeAllChild(view->Explain->ListBtnParent);
  // Has to be added first, since BtnMore knows it by index 0 and toggles the rest.
  const auto more = AddActionButton(Localized(22500172));
  more->SetActive(true);
  more->Find("Image")->SetActive(true);
  Click(more, [this] { BtnMore(); });
  for (const Action& action : actions) {
    if (action.offered) Click(AddActionButton(action.label), [this, act = action.act] { WithSelected(act); });
  }
}

// Hidden, as its template.
Ref<SceneNode> ParcelMediator::AddActionButton(std::string_view label) const {
  // The copy keeps the template's hidden state, so the caller decides whether to show it; the
  // button "more" is shown at once, the others wait for BtnMore.
  const auto button = SceneNode::Copy(RefTo(&view->btnLeftTemplate->Node()), view->Explain->ListBtnParent);
  button->Find("Text")->Get<Text>()->SetText(label);
  return button;
}

void ParcelMediator::BtnMore() const {
  // One function both folds and unfolds: each call turns the image by half a circle and flips the
  // visibility of the remaining buttons.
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

void ParcelMediator::BtnArrangementOnClick() const {
  ItemMessageProxy::ArrangeItem(ItemMessageProxy::kAllItems);
  refreshCells();
  // Shown before it is filled, as SetQuickUsePanel returns early for a hidden panel.
  ShowPart(view->quickUsePanel, true);
  SetQuickUsePanel();
}

void ParcelMediator::BtnSellOrDecomposeOnClick() {
  SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::ClickButtonOneKeyDispose);
  SendNotification(NotificationConstant::SHOW_EQUIPMENT_DECOMPOSE_VIEW);
}

// Equipment is put on in the role's window.
void ParcelMediator::BtnEquipOnClick(const Ptr<ItemVO>& item) {
  namespace N = NotificationConstant;
  const auto po = Find<NewItemPo>(item->itemId);
  // Soul stones are handled before the clan check and leave the bag open; their slot is passed on
  // as text.
  if (po->type == CommonEnum::ItemType::SoulStone) {
    return SendNotification(N::OPEN_SOULSTONE_SOMEONE_TAB, 0, std::to_string(item->index));
  }
  if (!PowerProxy::IsOfOwnClan(*po)) return Tip(22500176);
  SendNotification(N::BAGPACK_CLOSE);
  SendNotification(N::ROLE_ATTRIBUTE_TAB_SHOW);
  SendNotification(N::EQUIPMENT_LIST_OPEN_TYPE, item->subType);
}

void ParcelMediator::BtnDecompose(const Ptr<ItemVO>& item) {
  namespace N = NotificationConstant;
  constexpr int kBestUnasked = 3;
  if (item->locked == 1) return Tip(21800789);
  // Quality 3 is broken without a question, quality 4 and above asks first. A locked item has been
  // turned away before this.
  const bool ask = Find<NewItemPo>(item->itemId)->quality > kBestUnasked;
  SendNotification(ask ? N::DECOMPOSESCARD_CONFIRM_VIEW : N::SEND_BREAK_ITEM, item->index);
}

// What was asked about may have left its slot when the answer comes.
void ParcelMediator::BtnSale(const Ptr<ItemVO>& item) {
  const auto po = Find<NewItemPo>(item->itemId);
  const auto copper = Find<NewItemPo>(ResourcePointType::COPPER);
  AskFirst("出售", Format("是否出售{0}，得{1}{2}？", po->name(), po->recoverPrice, copper->name()), [item] {
    // Time passes between question and answer, so the item is looked up again and the slot is
    // taken from the fresh result.
    const auto now = ItemProxy::Instance()->Unmoved(item);
    if (!now) return Tip(ItemRoutes::kGoneTip);
    SendNotification(NotificationConstant::SEND_SELL_ITEM, now->index);
  });
}

void ParcelMediator::BtnLock() const {
  WithSelected([this](const auto& item) {
    BtnMore();
    SendNotification(NotificationConstant::SEND_EQUIPMENT_LOCK, item->index);
  });
}

void ParcelMediator::BtnUnLock() const {
  WithSelected([this](const auto& item) {
    BtnMore();
    SendNotification(NotificationConstant::SEND_EQUIPMENT_UNLOCK, item->index);
  });
}

void ParcelMediator::BtnStallsale() const {
  // The item itself is not passed on, but the stall still opens just when the selection is where
  // it was.
  WithSelected([](const auto&) { SendNotification(NotificationConstant::STALL_SHELVESVIEW_OPEN); });
}

// The whole stack, as far as the chamber still takes it today.
void ParcelMediator::BtnChambersale(const Ptr<ItemVO>& item) {
  const auto shop = CommerceViewProxy::Instance();
  const auto goods = CommerceViewProxy::GetPOByItemID(item->itemId);
  // An item unknown to the chamber gets price 0, so the check below also keeps goods from being
  // used when it is null. The 64-bit type lets the product with the count exceed the range of int.
  const std::int64_t price = goods ? shop->GetDataByID(goods->id).m_iPrice : 0;
  if (item->locked != 0 || price <= 0) return PopTips::ShowPopTips("商会不收购此物品");
  // With 50 in the stack and 20 left in the limit, 20 are offered; at a price of 3 the question
  // names 60. A limitType of 0 offers the whole stack.
  const int count = goods->limitType != 0 ? std::min(item->num, shop->GetLeftNumID(false, goods->id)) : item->num;
  if (count <= 0) return PopTips::ShowPopTips("商会今日已收满此物品");
  AskFirst(Localized(22500164),
           Format("是否将{0}×{1}售予商会，得{2}{3}？", Find<NewItemPo>(item->itemId)->name(), count, price * count,
                  Find<NewItemPo>(goods->resourceType)->name()),
           [=] {
             // Sends the shop's id and the count that was asked about, so no slot is needed here.
             SendNotification(NotificationConstant::COMMERCETOTALVIEW_SEND_SELL, List<int>{goods->id, count});
           });
}

}  // namespace G
