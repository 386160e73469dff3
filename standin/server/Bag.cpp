#include "standin/server/Bag.h"

#include <random>

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/define/SystemParamType.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/ErrorCode.h"
#include "net/messages/Equipment.h"
#include "net/messages/Items.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Fights.h"
#include "standin/server/GameServer.h"
#include "standin/server/Growth.h"
#include "standin/server/Quests.h"
#include "standin/server/Role.h"
#include "standin/server/Tables.h"

namespace {

using G::ByteArray;
using G::ErrorCode;
using G::Find;
using G::NewItemPo;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Reward;
using G::Varint;
using Container = G::ItemProxy::Container;
using Kind = G::CommonEnum::PropSubType;
using Points = G::ResourcePointType;

constexpr int kSlots = 1000;  // of each container

int FirstSlot(Container container) { return static_cast<int>(container) * kSlots + 1; }
int WornSlot(int position) { return FirstSlot(Container::Worn) - 1 + position; }

int Cells(const Role& role, Container container) {
  constexpr int kBagParam = 608, kBagRow = 5, kStore = 12, kStoreRow = 4;
  if (container == Container::Warehouse) return kStore + role.storeRows * kStoreRow;
  return container == Container::Bag ? G::ParamInt(kBagParam) + role.bagRows * kBagRow : kSlots;
}

// 0 when there is none.
int FreeSlot(const Role& role, Container container) {
  const int first = FirstSlot(container);
  for (int slot = first; slot < first + Cells(role, container); ++slot) {
    if (!role.items.contains(slot)) return slot;
  }
  return 0;
}

bool IsPoint(int item) {
  const auto row = Find<NewItemPo>(item);
  return row && row->type == G::CommonEnum::ItemType::Resource;
}

msg::RoleItem ItemAt(const Role& role, int slot) {
  const Stack& stack = role.items.at(slot);
  msg::RoleItem item{.itemId = stack.item, .idx = slot, .num = stack.count};
  const auto row = G::Find<G::NewItemPo>(stack.item);
  if (row && row->type == G::CommonEnum::ItemType::Equipment) {
    item.star = stack.star;
    for (const auto& [attribute, value] : G::ReadEntries<Reward>(row->atbExp)) {
      item.attr.push_back({attribute, OfPiece(stack, attribute)});
    }
    item.attr.insert(item.attr.end(), stack.entries.begin(), stack.entries.end());
    item.curEntry = stack.entries;
    item.tmpEntry = stack.washed;
  }
  return item;
}

void SendPoint(Session& session, const Role& role, int point, int gain) {
  const int held = Held(role, point);
  session.Answer(msg::S2CPointMsg{point, held, point == Points::EXPERIENCE ? gain : held, 0});
}

void SendItems(Session& session, const Role& role) {
  msg::S2CItemList all{.isClear = true};
  for (const auto& [slot, stack] : role.items) all.item.push_back(ItemAt(role, slot));
  session.Answer(all);
}

void SendCells(Session& session, const Role& role) {
  session.Answer(ProtocolOut::CMD_BAG_UNLOCK, Varint{Cells(role, Container::Bag)}, Varint{role.bagRows});
  session.Answer(ProtocolOut::CMD_ITEM_STORE_OPEN, Varint{Cells(role, Container::Warehouse)}, Varint{role.storeRows});
}

// Both ways: a slot that is empty now is told as removed.
void SendSlots(Session& session, const Role& role, std::initializer_list<int> slots) {
  msg::S2CItemList changed;
  msg::S2CItemRemove gone;
  for (const int slot : slots) {
    role.items.contains(slot) ? changed.item.push_back(ItemAt(role, slot)) : gone.idx.push_back(slot);
  }
  if (!gone.idx.empty()) session.Answer(gone);
  if (!changed.item.empty()) session.Answer(changed);
}

void TakeFrom(Session& session, Role& role, int slot, int count) {
  const auto found = role.items.find(slot);
  if ((found->second.count -= count) <= 0) role.items.erase(found);
  SendSlots(session, role, {slot});
}

// Into the stacks that have room, then into free slots. What finds none is lost.
void PutItem(Session& session, Role& role, int item, int count) {
  const int most = std::max(Find<NewItemPo>(item)->max, 1), gained = count;
  int slot = 0;
  while (count > 0) {
    const auto hasRoom = [&](const auto& entry) {
      return entry.first <= kSlots && entry.second.item == item && entry.second.count < most;
    };
    const auto stack = std::ranges::find_if(role.items, hasRoom);
    const int next = stack != role.items.end() ? stack->first : FreeSlot(role, Container::Bag);
    if (next == 0) break;
    slot = next;
    Stack& into = role.items[slot];
    const int added = std::min(count, most - into.count);
    into = {item, into.count + added};
    count -= added;
    SendSlots(session, role, {slot});
  }
  if (slot == 0) return session.Refuse(ErrorCode::ERR_BAGFULL);
  session.Answer(ProtocolOut::CMD_ITEM_GET, Varint{slot}, Varint{gained - count});
}

// The stack that a command names; none, and a refusal, when it isn't there.
std::pair<int, G::Row<NewItemPo>> Named(Session& session, const Role& role, ByteArray& command) {
  const int slot = command.ReadInt();
  const auto found = role.items.find(slot);
  if (found != role.items.end()) return {slot, Find<NewItemPo>(found->second.item)};
  session.Refuse(ErrorCode::ERR_ITEM_LACK);
  return {};
}

// What the player does.

void Use(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (!item) return;
  const int count = std::clamp(command.ReadInt(), 1, role.items.at(slot).count);
  if (role.level < item->lv) return session.Refuse(ErrorCode::ERR_ITEM_LEVEL_ERROR);
  if (item->subType == Kind::Bloodreturningdrugs || item->subType == Kind::Bloodpoolmedicine) {
    if (role.health == 0) return session.Refuse(ErrorCode::ERR_CANTUSEBOOLD);
    Heal(session, role, item->useValue);
  } else if (item->subType == Kind::Resources) {
    Give(session, role, item->useValue, item->useValue2 * count);
  } else if (!item->itemDrop.Empty()) {
    if (!HasRoom(session, role)) return;
    for (int i = 0; i < count; ++i) Give(session, role, item->itemDrop);
  } else {
    return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT);
  }
  TakeFrom(session, role, slot, count);
  session.Answer(ProtocolOut::CMD_ITEM_USE, std::uint8_t{1}, Varint{item->id}, std::int64_t{0}, Varint{count});
}

void Wear(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (!item) return;
  if (item->type != G::CommonEnum::ItemType::Equipment) return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT);
  const bool fits = role.level >= item->lv && (item->career == 0 || item->career == role.clan);
  if (!fits) return session.Refuse(ErrorCode::ERR_ITEM_LEVEL_ERROR);
  const int worn = WornSlot(item->subType);
  std::swap(role.items[worn], role.items[slot]);
  if (role.items[slot].count == 0) role.items.erase(slot);
  SendSlots(session, role, {slot, worn});
  SendStrength(session, role);
  Advance(session, role);
}

void TakeOff(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (!item || !HasRoom(session, role)) return;
  const int free = FreeSlot(role, Container::Bag);
  role.items[free] = role.items.at(slot);
  role.items.erase(slot);
  SendSlots(session, role, {slot, free});
  SendStrength(session, role);
}

void Move(Session& session, Role& role, ByteArray& command, Container to, int full) {
  const auto [slot, item] = Named(session, role, command);
  if (!item) return;
  const int free = FreeSlot(role, to);
  if (free == 0) return session.Refuse(full);
  role.items[free] = role.items.at(slot);
  role.items.erase(slot);
  SendSlots(session, role, {slot, free});
}

void Store(Session& session, Role& role, ByteArray& command) {
  Move(session, role, command, Container::Warehouse, ErrorCode::ERR_STOREFULL);
}

void Fetch(Session& session, Role& role, ByteArray& command) {
  Move(session, role, command, Container::Bag, ErrorCode::ERR_BAGFULL);
}

void FetchAll(Session& session, Role& role, ByteArray&) {
  const int first = FirstSlot(Container::TempBag);
  for (int slot = first; slot < first + kSlots; ++slot) {
    if (!role.items.contains(slot)) continue;
    if (!HasRoom(session, role)) return;
    const Stack stack = role.items.at(slot);
    TakeFrom(session, role, slot, stack.count);
    PutItem(session, role, stack.item, stack.count);
  }
}

void Discard(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (item) TakeFrom(session, role, slot, role.items.at(slot).count);
}

void Sell(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (!item) return;
  if (item->recoverPrice == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const int count = role.items.at(slot).count;
  TakeFrom(session, role, slot, count);
  Give(session, role, Points::COPPER, item->recoverPrice * count);
}

void BreakUp(Session& session, Role& role, ByteArray& command) {
  for (int left = command.ReadShort(); left > 0; --left) {
    const auto [slot, item] = Named(session, role, command);
    if (!item) return;
    TakeFrom(session, role, slot, role.items.at(slot).count);
    Give(session, role, item->resolveAward);
  }
  session.Answer(msg::S2CBreakEquipMsg());
}

// Alike ones together, full stacks first, in the order in which the bag shows them.
void Sort(Session& session, Role& role, Container container) {
  const int first = FirstSlot(container);
  std::vector<Stack> stacks;
  for (int slot = first; slot < first + kSlots; ++slot) {
    if (const auto taken = role.items.extract(slot)) stacks.push_back(taken.mapped());
  }
  std::ranges::stable_sort(stacks, std::greater(), &Stack::item);
  int slot = first;
  for (Stack& stack : stacks) {
    if (const auto last = role.items.find(slot - 1); slot > first && last->second.item == stack.item) {
      const int moved = std::min(stack.count, std::max(Find<NewItemPo>(stack.item)->max, 1) - last->second.count);
      last->second.count += moved;
      stack.count -= moved;
    }
    if (stack.count > 0) role.items[slot++] = stack;
  }
  SendItems(session, role);
}

void BuyCells(Session& session, Role& role, int& rows) {
  const auto prices = G::text::Ints(G::Param(G::SystemParamType::Bag_Open), '|');
  if (rows >= std::ssize(prices)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, Points::COPPER, prices.at(rows))) return;
  ++rows;
  SendCells(session, role);
}

void SendPositions(Session& session, const Role& role) {
  msg::S2CEquipSlot slots;
  for (int position = 1; position <= std::ssize(role.positions); ++position) {
    slots.equipSlot.push_back({.pos = position, .lv = role.positions.at(position - 1)});
  }
  session.Answer(slots);
}

void TellPositions(Session& session, Role& role, const msg::C2SEquipSlot&) { SendPositions(session, role); }

void Enhance(Session& session, Role& role, const msg::C2SEquipSlotEnhance& asked) {
  using Po = G::EquipPowerPo;
  constexpr std::array kCosts{&Po::costItem1, &Po::costItem2, &Po::costItem3, &Po::costItem4,
                              &Po::costItem5, &Po::costItem6, &Po::costItem7, &Po::costItem8};
  int& level = role.positions.at(asked.pos - 1);
  if (!Find<Po>(level + 1) || level >= role.level) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, (*Find<Po>(level)).*kCosts.at(asked.pos - 1))) return;
  ++level;
  SendPositions(session, role);
  SendStrength(session, role);
  Advance(session, role);
}

msg::KvIntInt RollEntry(int tier) {
  static std::mt19937 random(12);
  const auto rows = G::All<G::EquipEntryPo>();
  const int entry = rows.at(random() % rows.size())->id;
  return {entry, G::EquipProxy::EntryCap({.attrKey = entry}, tier) / 2};
}

void Improve(Session& session, Role& role, const msg::C2SEquipUp& asked) {
  using Step = G::EquipUpType;
  const auto found = role.items.find(asked.idx);
  const auto row = found == role.items.end() ? nullptr : Find<G::EquipBasicPo>(found->second.item);
  if (!row) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  Stack& piece = found->second;
  const std::array stars{row->ascent1, row->ascent2, row->ascent3, G::Cell()};
  const std::array prices{stars.at(piece.star), row->upCost1, row->upCost2, row->costItem1, G::Cell(), row->costItem2};
  const G::Cell price = prices.at(asked.upType);
  if (price.Empty() && asked.upType != Step::Keep) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, price)) return;
  switch (asked.upType) {
    case Step::Star:
      ++piece.star;
      break;
    case Step::Quality:
      piece.item = row->equipId1;
      piece.star = 0;
      piece.entries.push_back(RollEntry(row->lv));
      break;
    case Step::Tier:
      piece.item = row->equipId2;
      break;
    case Step::Wash:
      piece.washed.resize(piece.entries.size());
      piece.washed.at(asked.entryIdx) = RollEntry(row->lv);
      break;
    case Step::Keep:
      piece.entries.at(asked.entryIdx) = std::exchange(piece.washed.at(asked.entryIdx), {});
      break;
    case Step::Refine:
      for (auto& entry : piece.entries) {
        const int most = G::EquipProxy::EntryCap({.attrKey = entry.key}, row->lv);
        entry.value = std::min(entry.value + most / 10, most);
      }
  }
  session.Answer(
      msg::S2CEquipUp{asked.idx, asked.upType, asked.entryIdx, engine::New<msg::RoleItem>(ItemAt(role, asked.idx))});
  SendStrength(session, role);
}

void SendMedicines(Session& session, const Role& role) {
  const std::vector<Varint> reserve(role.medicines.begin(), role.medicines.end());
  session.Answer(ProtocolOut::CMD_DRUG_OPNE, reserve, Varint{0}, std::int16_t{0});
}

void ChooseMedicine(Session& session, Role& role, ByteArray& command) {
  const int item = command.ReadInt();
  const bool adds = command.ReadInt() == 1;
  const auto slot = std::ranges::find(role.medicines, adds ? 0 : item);
  if (slot == role.medicines.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  *slot = adds ? item : 0;
  session.Answer(ProtocolOut::CMD_DRUG_EQUIP, Varint{static_cast<int>(slot - role.medicines.begin()) + 1},
                 Varint{*slot});
}

}  // namespace

void SendBelongings(Session& session, const Role& role) {
  SendCells(session, role);
  SendItems(session, role);
  SendPositions(session, role);
  SendMedicines(session, role);
  std::vector<ByteArray> points;
  for (const auto& [id, held] : role.points) points.push_back(Bytes(Varint{id}, Varint{held}, std::int64_t{held}));
  session.Answer(ProtocolOut::CMD_POINT_INFO, static_cast<std::int16_t>(points.size()), points);
}

int Held(const Role& role, int item) {
  if (const auto point = role.points.find(item); point != role.points.end()) return point->second;
  int count = 0;
  for (const auto& [slot, stack] : role.items) count += slot <= kSlots && stack.item == item ? stack.count : 0;
  return count;
}

void Give(Session& session, Role& role, int item, int count) {
  if (count <= 0 || !Find<NewItemPo>(item)) return;
  if (item == Points::EXPERIENCE) return GiveExperience(session, role, count);
  if (!IsPoint(item)) return PutItem(session, role, item, count);
  role.points[item] += count;
  SendPoint(session, role, item, count);
}

void Give(Session& session, Role& role, G::Cell rewards) {
  for (const auto& [item, count] : G::ReadEntries<Reward>(rewards)) Give(session, role, item, count);
}

bool Pay(Session& session, Role& role, G::Cell price) {
  const auto parts = G::ReadEntries<Reward>(price);
  for (const auto& [item, count] : parts) {
    if (Held(role, item) >= count) continue;
    session.Refuse(IsPoint(item) ? ErrorCode::ERR_CURRENCY_LACK : ErrorCode::ERR_ITEM_LACK);
    return false;
  }
  return std::ranges::all_of(parts, [&](const Reward& part) { return Pay(session, role, part.itemId, part.itemNum); });
}

bool Pay(Session& session, Role& role, int item, int count) {
  if (Held(role, item) < count) {
    session.Refuse(IsPoint(item) ? ErrorCode::ERR_CURRENCY_LACK : ErrorCode::ERR_ITEM_LACK);
    return false;
  }
  if (IsPoint(item)) {
    role.points[item] -= count;
    SendPoint(session, role, item, 0);
    return true;
  }
  while (count > 0) {
    const auto ofKind = [&](const auto& entry) { return entry.first <= kSlots && entry.second.item == item; };
    const auto stack = std::ranges::find_if(role.items, ofKind);
    const int taken = std::min(count, stack->second.count);
    count -= taken;
    TakeFrom(session, role, stack->first, taken);
  }
  return true;
}

bool HasRoom(Session& session, const Role& role) {
  if (FreeSlot(role, Container::Bag) != 0) return true;
  session.Refuse(ErrorCode::ERR_BAGFULL);
  return false;
}

void ServeBag(GameServer& server) {
  server.OnRole({
      {ProtocolIn::CMD_BAG_UNLOCK, [](Session& s, Role& role, auto&) { BuyCells(s, role, role.bagRows); }},
      {ProtocolIn::CMD_DRUG_EQUIP, ChooseMedicine},
      {ProtocolIn::CMD_DRUG_OPNE, [](Session& s, Role& role, auto&) { SendMedicines(s, role); }},
      {ProtocolIn::CMD_EQUIP_BREAK, BreakUp},
      {ProtocolIn::CMD_EQUIP_SELL, Sell},
      {ProtocolIn::CMD_ITEM_BAG_TO_STORE, Store},
      {ProtocolIn::CMD_ITEM_DEL, Discard},
      {ProtocolIn::CMD_ITEM_EQUIP, Wear},
      {ProtocolIn::CMD_ITEM_MERGE, [](Session& s, Role& role, auto&) { Sort(s, role, Container::Bag); }},
      {ProtocolIn::CMD_ITEM_SORT, [](Session& s, Role& role, auto&) { Sort(s, role, Container::Bag); }},
      {ProtocolIn::CMD_ITEM_SORT_STORE, [](Session& s, Role& role, auto&) { Sort(s, role, Container::Warehouse); }},
      {ProtocolIn::CMD_ITEM_STORE_OPEN, [](Session& s, Role& role, auto&) { BuyCells(s, role, role.storeRows); }},
      {ProtocolIn::CMD_ITEM_STORE_TO_BAG, Fetch},
      {ProtocolIn::CMD_ITEM_UNEQUIP, TakeOff},
      {ProtocolIn::CMD_ITEM_USE, Use},
      {ProtocolIn::CMD_TMP_ITEM_FETCHALL, FetchAll},
  });
  server.OnRole(Enhance);
  server.OnRole(Improve);
  server.OnRole(TellPositions);
  server.OnRole<msg::C2SItemMerge>([](Session& s, Role& role, const auto&) { Sort(s, role, Container::Bag); });
}
