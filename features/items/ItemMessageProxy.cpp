/*
 * Receives the server's item and equipment messages, turns their records into ItemVO objects and
 * keeps ItemProxy in step with them. NewItemVo is the common way in: whatever it rejects never
 * gets to the store or the chat. Item lists and removals share departed_, a short memory of items
 * that left a slot, by which Gained tells a real gain from a move. After a reconnection isBack_
 * makes the next clearing list compare the holdings before and after, so that gains made meanwhile
 * are named. In all of this the old state has to be read before the store is changed.
 */
#include "features/items/ItemMessageProxy.h"

#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/scene/Clock.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentDecomposeProxy1.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/HorseProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Equipment.h"
#include "net/messages/Items.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

static ItemVO::Attributes ItemMessageAttributes(std::span<const msg::KvIntInt> pairs) {
  ItemVO::Attributes attributes;
  attributes.reserve(pairs.size());
  for (const auto& pair : pairs) attributes.push_back({pair.key, pair.value});
  return attributes;
}

void ItemMessageProxy::Init() {
  On(&ItemMessageProxy::GetItemList);
  On(&ItemMessageProxy::ItemRemove);
  On(&ItemMessageProxy::GetDropItemInChannel);
  On(&ItemMessageProxy::GetEquipSlot);
  On(&ItemMessageProxy::ResponseS2CEquipMake);
  On(&ItemMessageProxy::ResponseS2CEquipUp);
  ReconnectProxy::Renew().Add([this] {
    // Stays set until a list arrives that clears the store; GetItemList then takes it back.
    isBack_ = true;
    ItemProxy::Instance()->IsRefresh = true;  // the word that ends the silence may have been lost
  });
}

Ptr<ItemVO> ItemMessageProxy::NewItemVo(const msg::RoleItem& item) {
  const auto po = Find<NewItemPo>(item.itemId);
  // An id without a table row or a negative count gives no item, so callers must check the result.
  // A count of 0 passes.
  if (!po || item.num < 0) {
    DebugUtil::log(Format("slot {0}: no such item: {1} x {2}", item.idx, item.itemId, item.num), DebugUtil::ERROR);
    return {};
  }
  const auto vo = New<ItemVO>();
  vo->index = item.idx;
  vo->itemId = item.itemId;
  vo->num = item.num;
  vo->bind = item.bind;
  vo->sellDttm = item.limitTime;
  vo->star = item.star;
  vo->type = po->type;
  vo->packTab = po->packTab;
  vo->subType = po->subType;

  // The entries come once more at the end of the attributes.
  const std::size_t base = item.attr.size() - std::min(item.attr.size(), item.curEntry.size());
  // With 7 attributes and 2 entries, the first 5 are the base. The smaller size is subtracted, so
  // that more entries than attributes give 0 instead of wrapping round below zero.
  const auto attributes = ItemMessageAttributes(std::span(item.attr).first(base));
  if (po->type == CommonEnum::ItemType::SoulStone) {
    vo->soulStoneAttrList = attributes;
    vo->soulStoneClearAttrList = ItemMessageAttributes(item.tmpEntry);
    // Of a soul stone's entries the keys alone are kept.
    for (const auto& part : item.curEntry) vo->soulStoneSuitAffixList.push_back(part.key);
  }
  // Items that are neither soul stones nor equipment keep their attribute lists empty.
  if (po->type != CommonEnum::ItemType::Equipment) return vo;
  vo->equipmentAttrList = attributes;
  vo->equipEntryList = ItemMessageAttributes(item.curEntry);
  vo->equipEntryTempList = ItemMessageAttributes(item.tmpEntry);
  return vo;
}

Ptr<ItemVO> ItemMessageProxy::buildEquipedData(const msg::RoleEquipSlot& slot) {
  // Position 0 is no position, and gives no item.
  if (slot.pos == 0) return {};
  auto vo = slot.item ? NewItemVo(*slot.item) : nullptr;
  // An empty position still has a level and gems, so it gets an item without an id to carry them.
  if (!vo) vo = New<ItemVO>();
  // Replaces the slot that NewItemVo took from the item: here the index is the position on the
  // body.
  vo->index = slot.pos;
  vo->equipSlotLv = slot.lv;
  vo->equipmentGems = New<GemFillVO>();
  vo->equipmentGems->type = slot.pos;
  vo->equipmentGems->InitSlot();
  for (const auto& gem : slot.gem) vo->equipmentGems->SetSlot(gem.key, gem.value);
  return vo;
}

void ItemMessageProxy::SendMade(int id) { Send(msg::C2SEquipMake{.templateId = id}); }

void ItemMessageProxy::SendEquipUp(int id, int type, int idx) {
  // The parameter id is sent as the item's slot, and idx as the number of the entry.
  Send(msg::C2SEquipUp{.idx = id, .upType = type, .entryIdx = idx});
}

void ItemMessageProxy::ArrangeItem(int destItem) {
  OrderedMap<int, std::vector<Ptr<ItemVO>>> byId;
  for (const auto& item : ItemProxy::Instance()->GetParcelItemList()) {
    // Either one item id is arranged, or with kAllItems each id in the bag.
    if (destItem != kAllItems && item->itemId != destItem) continue;
    if (!byId.Find(item->itemId)) byId.Add(item->itemId, {});
    byId.At(item->itemId).push_back(item);
  }
  // The row is taken for granted, as NewItemVo lets no item through without one.
  for (const auto& [id, stacks] : byId) MergeStacks(stacks, Find<NewItemPo>(id)->max);
}

// The first stack with room is filled from all that follow.
void ItemMessageProxy::MergeStacks(const std::vector<Ptr<ItemVO>>& stacks, int most) {
  msg::C2SItemMerge merge;
  for (const auto& stack : stacks) {
    // Full stacks are skipped until the first one with room, and from there on all are sent, full
    // or not. With a maximum of 99, stacks of 99, 40, 99 and 10 give the slots of the last three.
    if (!merge.idx.empty() || stack->num < most) merge.idx.push_back(stack->index);
  }
  // A single stack has nothing to be filled from.
  if (merge.idx.size() >= 2) Send(std::move(merge));
}

// Before they are stored. Not those that have only changed, or moved from another slot.
std::vector<Ptr<ItemVO>> ItemMessageProxy::Gained(const ItemList& items) {
  constexpr float kMoment = 0.5f;  // within one answer of the server
  const auto store = ItemProxy::Instance();
  // The same item id in the same slot means that a stack or a piece has changed, which is no gain.
  const auto changes = [&](const ItemVO& item) {
    const auto old = store->GetItemByIndex(item.index);
    return old && old->itemId == item.itemId;
  };
  // Old departures are dropped, or an item that left long ago would hide a real gain of a similar
  // one.
  std::erase_if(departed_, [](const Departed& one) { return Clock::RealTime() - one.at > kMoment; });
  // All displaced items are noted before any arrival is judged. When the items of slots 3 and 5
  // change places, both departures are known by then and neither arrival counts as a gain.
  for (const auto& item : items) {
    const auto old = store->GetItemByIndex(item->index);
    if (old && !ItemProxy::IsAlike(*old, *item)) Depart(old);
  }
  return Where(*items, [&](const auto& item) {
    if (changes(*item)) return false;
    const auto before =
        std::ranges::find_if(departed_, [&](const Departed& one) { return ItemProxy::IsAlike(*one.item, *item); });
    if (before == departed_.end()) return true;
    // Each departure explains one arrival: when two similar items arrive and one has left, one of
    // them is a gain.
    departed_.erase(before);
    return false;
  });
}

void ItemMessageProxy::Depart(const Ptr<ItemVO>& item) { departed_.push_back({item, Clock::RealTime()}); }

// Adds up the counts by item id over all these lists together, so that a move from one to another,
// such as from the bag to the warehouse, changes no sum.
std::map<int, int> ItemMessageProxy::Counts() {
  const auto store = ItemProxy::Instance();
  std::map<int, int> counts;
  for (const auto& items : {store->getChatShowItemList(), store->getTempBagitemList(), store->GetWarehoursitemList(),
                            store->GetWaitRedeemitemList(), store->getEquip_SoulStoneList()}) {
    for (const auto& item : items) counts[item->itemId] += item->num;
  }
  return counts;
}

// What was won or bought as the line went would else never be named. Nobody is recruited by it: a letter may be of a
// companion whom the player has just sent home.
void ItemMessageProxy::TellGains(const std::map<int, int>& before) {
  const auto store = ItemProxy::Instance();
  for (const auto& [id, count] : Counts()) {
    // An id that rose from 3 to 5 is told as 2; one that fell or stayed the same is passed over.
    if (const int gain = count - ValueOr(before, id); gain > 0) store->GetItem(store->GetIndexByID(id), gain, false);
  }
}

void ItemMessageProxy::GetItemList(const msg::S2CItemList& list) {
  const auto store = ItemProxy::Instance();
  // The flag is tested after isClear, so a list that doesn't clear leaves it set for the next one
  // that does. The counting has to come before ClearItems.
  const auto before = list.isClear && std::exchange(isBack_, false) ? Counts() : std::map<int, int>();
  if (list.isClear) {
    // A long list comes in several messages.
    for (const auto& items :
         {store->getChatShowItemList(), store->getTempBagitemList(), store->GetWarehoursitemList()}) {
      // Noted as departed while the store still has them: the later messages of a long list don't
      // clear, and Gained would otherwise take their items for new ones.
      for (const auto& item : items) Depart(item);
    }
    store->ClearItems();
  }
  const ItemList items = std::vector<Ptr<ItemVO>>();
  for (const auto& entry : list.item) {
    const auto item = NewItemVo(entry);
    // One bad entry is left out, and the rest of the list is still taken.
    if (!item) continue;
    store->getCJBItemVo(item);  // as those in the store
    // The piece that is about to be replaced is kept by slot, and must be fetched before UpateItem
    // puts the new one there.
    if (const auto old = store->GetItemByIndex(item->index)) EquipProxy::Instance().oldItemVo[item->index] = old;
    items->push_back(item);
  }
  // Has to run before UpateItem, since it compares the arrivals with what the slots hold now. A
  // clearing list brings the whole stock, so nothing in it counts as gained.
  const auto gained = list.isClear ? std::vector<Ptr<ItemVO>>() : Gained(items);
  store->UpateItem(items);
  SendNotification(NotificationConstant::GET_ITEM_NAD, items);
  SendNotification(NotificationConstant::REFRESH_BAG_LIST);
  EquipmentDecomposeProxy1::Instance().GetNewEquip(gained);
  RedPointMgr::CheckRefPoint(RedPointType::COLLECT);
  UpdateRedPoints();
  if (!before.empty()) TellGains(before);  // after a logout all would be new
}

void ItemMessageProxy::AnnounceAll() {
  using Point = ResourcePointType;
  SendNotification(NotificationConstant::GET_ITEM_NAD, ItemProxy::Instance()->getChatShowItemList());
  SendNotification(NotificationConstant::REFRESH_BAG_LIST);
  SendNotification(NotificationConstant::UPDATE_PARCEL_ITEM);
  const auto purse = ResourcePointProxy::Instance();
  // Writes the copper's own numbers back, so no amount changes.
  purse->SetNumById(Point::COPPER, purse->getPoint(Point::COPPER), purse->gethistoricalResourcePoint(Point::COPPER));
}

void ItemMessageProxy::ItemRemove(const msg::S2CItemRemove& removal) {
  const auto store = ItemProxy::Instance();
  const ItemList reports = std::vector<Ptr<ItemVO>>();
  for (const int index : removal.idx) {
    const auto item = store->GetItemByIndex(index);
    // A slot that is already empty needs no report.
    if (!item) continue;
    // The report is a copy with a count of 0, which tells listeners that the slot was emptied. The
    // original keeps its count, as it may still be held in departed_.
    const auto report = New<ItemVO>(*item);
    report->index = index;
    report->num = 0;
    reports->push_back(report);
    // An item that leaves for another reason than being broken may turn up in another slot a
    // moment later, so it is noted for Gained.
    if (auto& breaking = EquipmentDecomposeProxy1::Instance(); !breaking.IsBeingBroken(*item)) {
      Depart(item);
      breaking.Spare(*item);
    }
    store->DeleteItem(index);
  }
  SendNotification(NotificationConstant::GET_ITEM_NAD, reports);
  UpdateRedPoints();
}

// Of what is improved with items, or worn.
void ItemMessageProxy::UpdateRedPoints() {
  HorseProxy::Instance().UpdateRedPoint();
  EquipProxy::UpdateRedPoint();
}

void ItemMessageProxy::GetDropItemInChannel(const msg::S2CDropItemInChannel& drop) {
  const auto item = drop.item ? NewItemVo(*drop.item) : nullptr;
  // Without a valid item nothing is broadcast, not even the text.
  if (item) ChatProxy::Instance()->dropBroadcast(drop.channel, drop.name, drop.msg, drop.roleId, item);
}

void ItemMessageProxy::GetEquipSlot(const msg::S2CEquipSlot& slots) {
  if (slots.roleId != 0) return;  // another player's
  auto& equipment = EquipProxy::Instance();
  for (const auto& slot : slots.equipSlot) {
    if (!IsEquipPosition(slot.pos)) continue;  // the playback would never reach it
    // The levels of other positions may still be on their way through the playback.
    std::erase_if(equipment.tempEquipPower, [&](const auto& older) { return older.power.first == slot.pos; });
    // The level waits in a queue for the playback, while the gems below are stored at once. As the
    // older entry of this position was just removed, the newest level is the one that waits.
    equipment.tempEquipPower.emplace_back(slot.pos, slot.lv);
    for (const auto& gem : slot.gem) GemProxy::Instance()->SetFillSlot(slot.pos, gem.key, gem.value);
  }
  // New entries were added at the end, so the queue is put back in the order of positions.
  StableSort(equipment.tempEquipPower, [](const auto& a, const auto& b) { return a.type - b.type; });
  SendNotification(NotificationConstant::SLOT_STATE_CHANGE);
  SendNotification(NotificationConstant::EQUIP_POWER_RESPONSE);
  EquipProxy::UpdateRedPoint();
}

void ItemMessageProxy::ResponseS2CEquipMake(const msg::S2CEquipMake& made) {
  // Pieces up to the best common quality are not praised, whoever made them.
  if (const auto po = Find<NewItemPo>(made.itemId); po && po->quality > EquipProxy::kBestCommonQuality) {
    std::string name = po->GetQualityHexColorName();  // which knows only the first five qualities
    if (name.empty()) name = ColorUtil::GetColorStringByQuality(po->name().Text(), po->quality);
    const Str praise =
        KLocalization::GetLocalString("<color=#ff0000>{0}</color>欧冶子附体，引天地灵气成功打造出{1}，真是羡煞旁人！");
    SendNotification(NotificationConstant::HORN_UI_SHOW,
                     New<IdValueVO<std::string, std::string, bool>>(KLocalization::GetLocalString(21100023).Text(),
                                                                    Format(praise, made.roleName, name), true));
  }
  // The praise is shown for any maker, but the success goes to the making window only when the
  // name is the player's own.
  if (made.roleName == MyRole().name()) SendNotification(NotificationConstant::MAKEVIEW_SUCCESS, made.itemId);
}

void ItemMessageProxy::ResponseS2CEquipUp(const msg::S2CEquipUp& upgrade) {
  EquipProxy::Instance().equipUpType = upgrade.upType;
  // Settled before the item is looked at, so that an answer without one still ends the waiting
  // refinement.
  if (upgrade.upType == EquipUpType::Refine) EquipProxy::Instance().refining.Take();
  const auto item = upgrade.item ? NewItemVo(*upgrade.item) : nullptr;
  if (!item) return;
  // Stored before the notification, so that listeners who read the store find the improved piece.
  ItemProxy::Instance()->UpateItem({item});
  SendNotification(NotificationConstant::EQUIP_UPINFO, item);
}

}  // namespace G
