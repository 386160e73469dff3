/*
 * Keeps the player's items in several views that share the same records: by slot, by item id, by
 * container and, for the bag, by tab. File and Unfile change these views together, so a record
 * should enter or leave the store through them. A batch is filed first while Mark notes the
 * containers touched, and AnnounceChanges then sends at most one update for each. A single removal
 * skips the marks and is announced at once. The container isn't stored with the item but follows
 * from its slot number.
 */
#include "features/items/ItemProxy.h"

#include "config/define/CommonEnum.h"
#include "config/define/SystemParamType.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/bag/BagNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/companions/TorvinProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/mounts/MountNotes.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/combat/TweenEffectController.h"

namespace G {

// Slot 1000 is still the bag, while 1001 gives 1000 / 1000 = 1, the TempBag. Subtracting 1 keeps
// the last slot of a thousand with its own container: 2000 gives 1, not 2. Slots of 0 and below
// count as Bag, and those above 6000 stay in SoulStones. The result is cast, so the order of the
// enum matters.
ItemProxy::Container ItemProxy::ContainerOf(int index) {
  constexpr int kSlots = 1000;
  return index <= kSlots ? Container::Bag : static_cast<Container>(std::min((index - 1) / kSlots, kContainers - 1));
}

// Each list has to exist from the start, since the rest of the class dereferences them without a
// check. Later they are emptied, not replaced.
ItemProxy::ItemProxy() : ModelProxy(NAME) {
  for (auto& items : containers_) items = std::vector<Ptr<ItemVO>>();
  for (auto& items : tabs_) items = std::vector<Ptr<ItemVO>>();
}

void ItemProxy::Reset() {
  ClearItems();
  // Has to follow ClearItems, which marks what it empties; otherwise the next update would
  // announce containers from before the reset.
  changed_.reset();
  IsRefresh = true;
  bagNumNoVip = storeBagNum = 0;
}

void ItemProxy::UpateItem(const ItemList& mitemList) {
  // Everything is filed before anything is announced, so a listener that reads the store sees the
  // whole batch.
  for (const auto& item : mitemList) File(item);
  AnnounceChanges();
}

void ItemProxy::DeleteItem(int index) {
  const auto item = GetItemByIndex(index);
  if (!item) return;
  // The item leaves the views before the removal is told, so listeners no longer find it. The
  // local pointer keeps the record for the notification.
  Unfile(item);
  AnnounceRemoval(item);
}

void ItemProxy::ClearItems() {
  for (const auto& items : containers_) {
    // One record is enough to mark its container. If the full list that follows has nothing for
    // that container, its update is still sent and windows show it empty.
    if (!items->empty()) Mark(items->back());
    items->clear();
  }
  for (const auto& items : tabs_) items->clear();
  bySlot_.clear();
  byId_.clear();
}

void ItemProxy::GetItem(int index, int itemCount, bool recruits) {
  auto item = GetItemByIndex(index);
  // For a gain in the temporary bag, the first stack of the same item stands in, which may lie in
  // another container.
  if (item && ContainerOf(index) == Container::TempBag) item = GetItemById(item->itemId);
  const auto po = item ? Find<NewItemPo>(item->itemId) : nullptr;
  if (!po) return;

  PopTips::ShowItems(po->id, itemCount);
  SendNotification(NotificationConstant::GET_ITEM, po);
  // Zero cells means that the size of the bag hasn't been set yet or is nothing, and then it
  // doesn't count as full.
  if (const int cells = bagNum(); cells != 0 && std::ssize(*GetParcelItemList()) == cells) Tip(21800421);
  if (const auto effects = TweenEffectController::Instance()) effects->addFlyIconList(po->id);
  // The slot passed in decides, not that of the stack found above. Slots below 1 also count as
  // Bag, hence the second test.
  if (ContainerOf(index) == Container::Bag && item->index >= 1) {
    SendNotification(NotificationConstant::GET_ITEMS, ItemGain{item, itemCount});
    if (recruits && item->subType == CommonEnum::PropSubType::Pet) RecruitIfRoom(*item);
  }
  ChatProxy::Instance()->receiveGetItemChat(item, itemCount);
}

void ItemProxy::UseritemResponse(bool result, int targetItemId) {
  SendNotification(NotificationConstant::USER_ITEM_RESPONSE, List<int>{result ? 1 : 0, targetItemId});
}

Ptr<ItemVO> ItemProxy::GetItemByIndex(int index) const {
  const auto found = bySlot_.find(index);
  return found == bySlot_.end() ? nullptr : found->second;
}

Ptr<ItemVO> ItemProxy::GetItemById(int id) const {
  const auto stacks = StacksOf(id);
  return stacks.empty() ? nullptr : stacks.front();
}

int ItemProxy::GetIndexByID(int id) const {
  const auto item = GetItemById(id);
  // kNoSlot is negative, and ContainerOf would take it for a slot of the bag, so callers should
  // compare with it first.
  return item ? item->index : kNoSlot;
}

Ptr<ItemVO> ItemProxy::Unmoved(const Ptr<ItemVO>& kept) const {
  const auto now = kept ? GetItemByIndex(kept->index) : nullptr;
  return now && IsAlike(*now, *kept) ? now : nullptr;
}

Ptr<ItemVO> ItemProxy::Follow(const Ptr<ItemVO>& kept) const {
  // The old slot is tried first, so that among several equal stacks the one in place wins over the
  // first in the bag.
  if (const auto now = Unmoved(kept)) return now;
  return FirstWhere(StacksOf(kept->itemId),
                    [&](const auto& stack) { return IsItemVoInParcel(stack) && IsAlike(*stack, *kept); });
}

Ptr<ItemVO> ItemProxy::GetParcelItemVOByID(int id) const { return FirstWhere(StacksOf(id), IsItemVoInParcel); }

ItemList ItemProxy::GetParcelItemVOListByID(int id) const {
  const auto stacks = StacksOf(id);
  if (stacks.empty()) return {};
  return Where(stacks, IsItemVoInParcel);
}

int ItemProxy::GetParcelItemNumByID(int id) const {
  int held = 0;
  for (const auto& stack : StacksOf(id)) {
    if (IsItemVoInParcel(stack)) held += stack->num;
  }
  // A currency has no stacks in the bag, so a sum of 0 falls back to its balance.
  return held > 0 ? held : ResourcePointProxy::Instance()->getPoint(id);
}

ItemList ItemProxy::getParcelItemBySubType(int subType) const {
  return InBag([=](const ItemVO& item) { return item.subType == subType; });
}

ItemList ItemProxy::getChatShowItemList() const {
  // Copies the vector, so that adding the bag's items doesn't change the store's list of worn
  // equipment.
  auto items = *getRoleEquip();
  std::ranges::copy(*GetParcelItemList(), std::back_inserter(items));
  return items;
}

ItemList ItemProxy::GetparcelItemListByType(int type) const { return At1(tabs_, type, nullptr); }

int ItemProxy::bagNum() const {
  const auto vip = VipProxy::Instance();
  return bagNumNoVip + (vip ? vip->GetCurVipFunctionCount(VipSVO::Function::ParcelExtra) : 0);
}

bool ItemProxy::canPutinBackpack(int number, bool isTip) const {
  // Signed on purpose of the comparison below: with 50 cells and 48 stacks 2 are free, so a number
  // of 3 is refused, and more stacks than cells give a negative result.
  const auto free = bagNum() - std::ssize(*GetParcelItemList());
  if (isTip && (free <= 0 || free < number)) Tip(21800422);
  return number <= free;
}

bool ItemProxy::getCanUnlockCell(bool showAlert) const {
  constexpr int kCellsInRow = 5, kFirstCellsParam = 608;
  int vipRows = 0;
  if (const auto vip = VipProxy::Instance()) {
    vip->VipDetect(VipSVO::Function::BagMaxCount, vipRows, showAlert);
  }
  // With 10 rows for sale and 2 from VIP, the limit is 5 * 12 = 60 cells plus the parameter. Cells
  // that VIP adds in bagNum don't count towards it.
  return bagNumNoVip < kCellsInRow * (RowsForSale() + vipRows) + ParamInt(kFirstCellsParam);
}

bool ItemProxy::getCanUnlockWarehouseCell() const {
  constexpr int kCellsInRow = 4, kFirstCells = 12;
  // With 10 rows for sale the limit is 4 * 10 + 12 = 52, so 48 opened cells allow another row and
  // 52 don't.
  return storeBagNum < kCellsInRow * RowsForSale() + kFirstCells;
}

bool ItemProxy::CanMerge(int itemId) const {
  const auto po = Find<NewItemPo>(itemId);
  const auto hasRoom = [&](const Ptr<ItemVO>& stack) { return IsItemVoInParcel(stack) && stack->num != po->max; };
  // Takes two stacks that aren't full: with a maximum of 99, stacks of 99 and 40 can't merge, but
  // 40 and 30 can.
  return std::ranges::count_if(StacksOf(itemId), hasRoom) >= 2;
}

ItemList ItemProxy::TabOf(const Ptr<ItemVO>& item) const {
  return IsItemVoInParcel(item) ? GetparcelItemListByType(item->packTab) : nullptr;
}

// A view into byId_, not a copy. Filing or removing a stack of this item can invalidate it, so
// don't keep it across such a change.
std::span<const Ptr<ItemVO>> ItemProxy::StacksOf(int id) const {
  const auto found = byId_.find(id);
  if (found == byId_.end()) return {};
  return found->second;
}

ItemList ItemProxy::InBag(const std::function<bool(const ItemVO&)>& wanted) const {
  return Where(*GetParcelItemList(), [&](const auto& item) { return wanted(*item); });
}

// Items have no id of their own, and the server may have sent the same one again.
bool ItemProxy::IsAlike(const ItemVO& a, const ItemVO& b) {
  // Slot and count are left out, so a stack that was moved or partly used is still alike.
  const auto marks = [](const ItemVO& item) {
    return std::tie(item.itemId, item.star, item.equipmentAttrList, item.equipEntryList, item.soulStoneAttrList,
                    item.soulStoneSuitAffixList);
  };
  return marks(a) == marks(b);
}

int ItemProxy::RowsForSale() {
  // The rows are separated by bars, so two bars make three rows.
  return static_cast<int>(std::ranges::count(Param(SystemParamType::Bag_Open).Text(), '|')) + 1;
}

void ItemProxy::File(const Ptr<ItemVO>& item) {
  // Done before filing, so that an heirloom never appears in the lists without its attributes when
  // the table has them.
  getCJBItemVo(item);
  const auto old = std::exchange(bySlot_[item->index], item);
  // After sorting, the slot may hold another item, which belongs in other lists than the old one.
  if (old && old->itemId != item->itemId) UnfileById(old);
  // Within the same tab the old record stays for now, and is replaced in its place below.
  if (old && old->packTab != item->packTab && TabOf(old)) std::erase(*TabOf(old), old);

  const Container container = ContainerOf(item->index);
  if (container == Container::WaitRedeem) DebugUtil::log("----------爆掉的装备", DebugUtil::INFO);
  AddOrUpdateItem(*Items(container), old, item);
  AddOrUpdateItem(byId_[item->itemId], old, item);
  if (const auto tab = TabOf(item)) AddOrUpdateItem(*tab, old, item);
  Mark(item);
}

void ItemProxy::Unfile(const Ptr<ItemVO>& item) {
  bySlot_.erase(item->index);
  std::erase(*Items(ContainerOf(item->index)), item);
  if (const auto tab = TabOf(item)) std::erase(*tab, item);
  UnfileById(item);
}

void ItemProxy::AddOrUpdateItem(std::vector<Ptr<ItemVO>>& list, const Ptr<ItemVO>& old, const Ptr<ItemVO>& itemVo) {
  // Replacing in place keeps the order of the list. An old record that isn't in this list, as
  // after a change of item id, leads to an append.
  const auto place = old ? std::ranges::find(list, old) : list.end();
  if (place == list.end()) return list.push_back(itemVo);
  *place = itemVo;
}

void ItemProxy::UnfileById(const Ptr<ItemVO>& item) {
  auto& stacks = byId_[item->itemId];
  std::erase(stacks, item);
  if (stacks.empty()) byId_.erase(item->itemId);
}

void ItemProxy::Mark(const Ptr<ItemVO>& item) {
  const Container container = ContainerOf(item->index);
  changed_.set(static_cast<int>(container));
  if (container == Container::Worn) changedPosition_ = item->subType;
}

void ItemProxy::AnnounceChanges() {
  using enum Container;
  // The marks are taken and cleared before the first notification, so changes that a listener
  // causes meanwhile are marked afresh.
  const auto changed = [marks = std::exchange(changed_, {})](Container container) {
    return marks.test(static_cast<int>(container));
  };
  if (changed(TempBag)) SendNotification(NotificationConstant::UPDATE_TEMP_ITEM);
  if (changed(Warehouse)) SendNotification(NotificationConstant::UPDATE_WAREHOUSE_ITEM);
  // Sent once even if several worn items changed, with the position of the one marked last.
  if (changed(Worn)) SendNotification(NotificationConstant::UPDATE_ROELEQUIPMENT_ITEM, changedPosition_);
  if (changed(WaitRedeem)) SendNotification(NotificationConstant::UPDATE_TORVINBOSS_WAITREDEEM_VIEW);
  if (changed(SoulStones)) SendNotification(NotificationConstant::UPDATE_ROEL_SOULSTONE_ITEM);
  // While IsRefresh is off the bag's mark is used up all the same, and no later update makes up
  // for it.
  if (changed(Bag) && IsRefresh) SendNotification(NotificationConstant::UPDATE_PARCEL_ITEM);
}

void ItemProxy::AnnounceRemoval(const Ptr<ItemVO>& item) const {
  switch (ContainerOf(item->index)) {
    case Container::Bag:
      // An item whose packTab has no tab leaves without any notification.
      if (!TabOf(item)) return;
      SendNotification(NotificationConstant::DELETE_PARCEL_ITEM_SUC, item);
      if (IsRefresh) SendNotification(NotificationConstant::UPDATE_PARCEL_ITEM);
      return;
    case Container::TempBag:
      return SendNotification(NotificationConstant::DELETE_TEMPBAG_ITEM_SUC, item->index);
    case Container::Warehouse:
      return SendNotification(NotificationConstant::DELETE_WAREHOUSE_ITEM_SUC, item->index);
    case Container::Worn:
      SendNotification(NotificationConstant::UPDATE_ROELEQUIPMENT_ITEM, item->subType);
      return SendNotification(NotificationConstant::DELETE_ROLEEQUIPMENT_ITEM_SUC, item->subType);
    case Container::WaitRedeem:
      return SendNotification(NotificationConstant::UPDATE_TORVINBOSS_WAITREDEEM_VIEW);
    case Container::SoulStones:
      return;
  }
}

void ItemProxy::RecruitIfRoom(const ItemVO& item) {
  const auto heroes = EmberFacade::Proxy<TorvinProxy>();
  if (!heroes) return;
  // An item that is being asked about is handed to keptItem and not used here.
  if (std::ranges::count(heroes->keptItem.questions(), item.itemId) > 0) {
    heroes->keptItem.Take();
    return;
  }
  if (!heroes->IsUseTorvinItem(heroes->joining)) return;
  // Raised before the notifications, so the next item is checked with this one already counted.
  ++heroes->joining;
  SendNotification(NotificationConstant::SEND_USER_ITEM,
                   New<UserItemVo>(UserItemVo{.itemID = item.itemId, .userCount = 1, .index = item.index}));
  SendNotification(NotificationConstant::USE_TORVIN_ITEM);
}

}  // namespace G
