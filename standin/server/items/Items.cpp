/*
 * Answers the player's commands about stacks in the bag, the warehouse, the temporary bag and the
 * worn slots. They all lie in one map, role.items, keyed by slot number, so a container is a range
 * of keys and moving a stack means changing its key. Handlers for a single stack read its slot
 * through Named, check their conditions, change the map and tell the client which slots changed.
 * ServeItems binds the handlers to their commands, and other features add effects for single items
 * through OnUse, which TakeEffect looks up before its own rules.
 */
#include "net/messages/Items.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/define/SystemParamType.h"
#include "config/records/EquipBuildPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/Equipment.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Revival.h"
#include "standin/server/Settings.h"
#include "standin/server/World.h"
#include "standin/server/equipment/Equipment.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/recharge/Payments.h"
#include "util/Text.h"

// What is done with the things in bag and warehouse: use, wear, sort, store, sell.

namespace {

using G::Find;
using G::NewItemPo;
using Kind = G::CommonEnum::PropSubType;
using Points = G::ResourcePointType;

// Positions count from 1: position 1 is the first key of the worn range itself.
int WornSlot(int position) { return FirstSlot(Container::Worn) - 1 + position; }

void SendCells(Session& session, const Role& role) {
  const int ofVip = VipAllowance(role, G::VipSVO::Function::ParcelExtra);  // which the client adds itself
  session.Answer(ProtocolOut::CMD_BAG_UNLOCK, Varint{Cells(role, Container::Bag) - ofVip},
                 Varint{role.Of<Cellar>().bagRows});
  session.Answer(ProtocolOut::CMD_ITEM_STORE_OPEN, Varint{Cells(role, Container::Warehouse)},
                 Varint{role.Of<Cellar>().storeRows});
}

// The stack that a command names; none, and a refusal, when it isn't there.
std::pair<int, G::Row<NewItemPo>> Named(Session& session, const Role& role, ByteArray& command) {
  // The slot is the first number in the command, so this has to run before a handler reads any
  // further field. Callers test the row and stop when it is empty.
  const int slot = command.ReadInt();
  const auto found = role.items.find(slot);
  if (found != role.items.end()) return {slot, Find<NewItemPo>(found->second.item)};
  session.Refuse(ErrorCode::ERR_ITEM_LACK);
  return {};
}

// Health kept in reserve, apart from role.health. Potions for the pool fill it and FlowFromPool
// drains it.
struct Pool {
  int health = 0;

  void Fields(auto& f) { f("health", health); }
};

// The change may be negative and is not bounded here, so the caller must not take out more than
// the pool holds.
void ChangePool(Session& session, Role& role, int change) {
  role.Of<Pool>().health += change;
  session.Answer(ProtocolOut::CMD_DRUG_HPPOOL, Varint{HealthPool(role)});
}

// In a fight, too, though no boss would be feared if it were as much.
void FlowFromPool(Session& session, Role& role) {
  // Divisors of the full life. With 1000 at most, up to 100 flow at rest and 20 in a fight, but
  // just 30 if only 30 are missing or left in the pool.
  constexpr int kRests = 10, kFights = 50;
  const int most = Strength(role, kLife), share = most / (InFight(role) ? kFights : kRests);
  const int flow = std::min({HealthPool(role), most - role.health, share});
  // The dead are not revived by the pool. The second test covers an empty pool, full health and a
  // share that integer division has brought down to 0, as with a life below 50 in a fight.
  if (role.health == 0 || flow <= 0) return;
  Heal(role, flow);
  ChangePool(session, role, -flow);
}

// By item id. An entry here replaces whatever TakeEffect would do for the item by its drop or
// subtype.
std::map<int, Effect> effects;

// Writes the item's id onto the piece worn at position useValue3. The same inscription again is
// refused, so that the item isn't spent for nothing; a different one overwrites the old.
bool Inscribe(Session& session, Role& role, const NewItemPo& item) {
  const auto worn = role.items.find(WornSlot(item.useValue3));
  if (worn == role.items.end() || worn->second.inscription == item.id) {
    return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT), false;
  }
  worn->second.inscription = item.id;
  SendSlots(session, role, {worn->first});
  SendStrength(session, role);
  return true;
}

// For these two kinds the last number of a use command is the index of a prize, for others the
// item's id. Use and Unpack must agree on this.
bool HasChoice(const NewItemPo& chest) {
  return chest.subType == Kind::ItemTreasureChest || chest.subType == Kind::SelectTreasure;
}

// One of the chest's prizes, or all of them.
bool Unpack(Session& session, Role& role, const NewItemPo& chest, int count, std::int64_t choice) {
  if (!HasRoom(session, role)) return false;
  const auto prizes = G::ReadEntries<G::Reward>(chest.itemDrop);
  const bool chosen = HasChoice(chest);
  // The index counts from 0, so three prizes allow 0 to 2. It is tested before anything is given,
  // and stays 64 bits wide, so a huge number can't be cut down to a valid one.
  if (chosen && (choice < 0 || choice >= std::ssize(prizes))) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL), false;
  }
  for (int i = 0; i < std::ssize(prizes); ++i) {
    if (!chosen || i == choice) Give(session, role, prizes.at(i).itemId, prizes.at(i).itemNum * count);
  }
  return true;
}

// False after a refusal.
bool TakeEffect(Session& session, Role& role, const NewItemPo& item, int count, std::int64_t choice) {
  constexpr int kShare = 4;  // of the life, once that is more than the potion's own
  // A registered effect decides alone, and its result tells Use whether to take the items away.
  if (const auto effect = effects.find(item.id); effect != effects.end()) {
    return effect->second(session, role, item, count);
  }
  if (!item.itemDrop.Empty()) return Unpack(session, role, item, count, choice);
  // Each case returns whether the items are to be spent. The comma form does the work and yields
  // true, while a break leads to the refusal at the end.
  switch (static_cast<Kind>(item.subType)) {
    case Kind::Bloodpoolmedicine:
      return ChangePool(session, role, item.useValue * count), true;
    case Kind::Bloodreturningdrugs:
      if (role.health == 0) return session.Refuse(ErrorCode::ERR_CANTUSEBOOLD), false;
      // With a life of 2000, two potions of 300 ask for 1000: a quarter of the life, 500, beats
      // 300, and is then doubled.
      return Heal(role, std::max(item.useValue, Strength(role, kLife) / kShare) * count), true;
    case Kind::Resources:
    case Kind::Consumables:
      // Without an amount there is nothing to give, so the item is refused rather than spent.
      if (item.useValue2 == 0) break;
      return Give(session, role, item.useValue, item.useValue2 * count), true;
    case Kind::neiliMedic:
      return Give(session, role, Points::NEILI, item.useValue * count), true;
    case Kind::DoubleExp:
      return DoubleExperience(role, item.useValue * count), true;
    case Kind::Mingwen:
      return Inscribe(session, role, item);
    case Kind::BotWine:
      return SitDown(session, role);
    default:
      break;
  }
  return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT), false;
}

void Use(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (!item) return;
  // Out of a stack of 5, a request for 0 becomes 1 and one for 9 becomes 5.
  const int count = std::clamp(command.ReadInt(), 1, role.items.at(slot).count);
  const std::int64_t named = command.ReadLong();  // the item, or which of a chest's prizes
  // The client names the item as well as the slot, so a command sent from an outdated view of the
  // bag doesn't use up whatever lies there now.
  if (!HasChoice(*item) && named != item->id) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  if (role.level < item->lv) return session.Refuse(ErrorCode::ERR_ITEM_LEVEL_ERROR);
  // The effect comes before the taking, so a refusal costs nothing. False also comes from an
  // effect that has taken its price itself, like UsePill in the martial arts.
  if (!TakeEffect(session, role, *item, count, named)) return;
  TakeFrom(session, role, slot, count);
  session.Answer(ProtocolOut::CMD_ITEM_USE, std::uint8_t{1}, Varint{item->id}, std::int64_t{0}, Varint{count});
}

void Wear(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (!item) return;
  if (item->type != G::CommonEnum::ItemType::Equipment) return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT);
  // Career 0 fits every clan.
  const bool fits = role.level >= item->lv && (item->career == 0 || item->career == role.clan);
  if (!fits) return session.Refuse(ErrorCode::ERR_ITEM_LEVEL_ERROR);
  const int worn = WornSlot(item->subType);
  // If nothing was worn, the index creates an empty stack there, which the swap carries into the
  // bag slot and the next line erases. Otherwise the old piece lands where the new one lay, so no
  // free cell is needed.
  std::swap(role.items[worn], role.items[slot]);
  if (role.items[slot].count == 0) role.items.erase(slot);
  SendSlots(session, role, {slot, worn});
  SendStrength(session, role);
  Advance(session, role);
}

// Carries over the whole stack, its inscription included. The target must be free, as anything in
// it would be overwritten.
void MoveTo(Session& session, Role& role, int slot, int free) {
  role.items[free] = role.items.at(slot);
  role.items.erase(slot);
  SendSlots(session, role, {slot, free});
}

void TakeOff(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  // Room is tested first because FreeSlot yields 0 for a full container, and 0 must not become a
  // key in the map.
  if (!item || !HasRoom(session, role)) return;
  MoveTo(session, role, slot, FreeSlot(role, Container::Bag));
  SendStrength(session, role);
}

// The last parameter is the error code for a full target. The stack takes a cell of its own even
// if a like one lies there; joining them is left to Sort.
void Move(Session& session, Role& role, ByteArray& command, Container to, int full) {
  const auto [slot, item] = Named(session, role, command);
  if (!item) return;
  const int free = FreeSlot(role, to);
  if (free == 0) return session.Refuse(full);
  MoveTo(session, role, slot, free);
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
    // Asked anew for each stack, as those before it may have filled the bag. What is left then
    // stays in the temporary bag for another try.
    if (!HasRoom(session, role)) return;
    // A copy, because TakeFrom empties the slot before Give needs the item and count.
    const Stack stack = role.items.at(slot);
    // Give knows only item and count, so passing a piece of equipment through it would lose its
    // inscription.
    if (Find<NewItemPo>(stack.item)->type == G::CommonEnum::ItemType::Equipment) {  // it stays the piece that it is
      MoveTo(session, role, slot, FreeSlot(role, Container::Bag));
      continue;
    }
    TakeFrom(session, role, slot, stack.count);
    Give(session, role, stack.item, stack.count);
  }
}

// Sends the refusal itself, so callers just stop on false. Things other than equipment may go at
// any time.
bool MayPart(Session& session, const Role& role, const NewItemPo& item) {
  const bool may = item.type != G::CommonEnum::ItemType::Equipment || !MustKeepGear(role);
  if (!may) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return may;
}

void Discard(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (item && MayPart(session, role, *item)) TakeFrom(session, role, slot, role.items.at(slot).count);
}

void Sell(Session& session, Role& role, ByteArray& command) {
  const auto [slot, item] = Named(session, role, command);
  if (!item || !MayPart(session, role, *item)) return;
  if (item->recoverPrice == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Read before TakeFrom, which removes the stack. Five pieces at 12 bring 60 copper.
  const int count = role.items.at(slot).count;
  TakeFrom(session, role, slot, count);
  Give(session, role, Points::COPPER, item->recoverPrice * count);
}

// All equipment of a quality: the worst is sold, better pieces are broken up.
void ClearOut(Session& session, Role& role, ByteArray& command) {
  using Band = G::CommonEnum::SellOrDecomposeType;
  const auto band = static_cast<Band>(command.ReadByte());
  if (MustKeepGear(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Runs over a copy, since TakeFrom and Give change role.items during the loop.
  for (const auto& [slot, stack] : std::map(role.items)) {
    const auto item = Find<NewItemPo>(stack.item);
    // The bag has the lowest keys, up to kSlots, so worn and stored pieces are spared.
    const bool inBag = slot <= kSlots && item->type == G::CommonEnum::ItemType::Equipment;
    // Bands count from one below the quality: band 0 clears out quality 1.
    if (!inBag || item->quality != static_cast<int>(band) + 1) continue;
    TakeFrom(session, role, slot, stack.count);
    band == Band::White ? Give(session, role, Points::COPPER, item->recoverPrice)
                        : Give(session, role, item->resolveAward);
  }
}

void Make(Session& session, Role& role, const msg::C2SEquipMake& asked) {
  static Dice dice(7);
  const auto recipe = Find<G::EquipBuildPo>(asked.templateId);
  if (!recipe || (recipe->career != 0 && recipe->career != role.clan))
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Room is tested before payment, so a full bag costs nothing.
  if (!HasRoom(session, role) || !Pay(session, role, recipe->costItem)) return;
  // The drawn index is used in awardItem too, so both lists must match in order and length: with
  // "70|30" and "11|12", index 1 makes item 12.
  const auto drawn = dice.ByWeight(G::text::Ints(recipe->awardWeight, '|'));
  const int made = G::text::Ints(recipe->awardItem, '|').at(drawn);
  Give(session, role, made, 1);
  session.Answer(msg::S2CEquipMake{asked.templateId, made, role.name});
}

// Alike ones together, full stacks first, in the order in which the bag shows them.
void Sort(Session& session, Role& role, Container container) {
  const int first = FirstSlot(container);
  std::vector<Stack> stacks;
  for (int slot = first; slot < first + kSlots; ++slot) {
    // Takes the stack out of the map, which leaves the whole range free for laying them back; a
    // free slot gives an empty handle.
    if (const auto taken = role.items.extract(slot)) stacks.push_back(taken.mapped());
  }
  // Descending by itemIndex, then by item. This puts like stacks side by side, which the joining
  // below needs, as it looks just at the slot before.
  std::ranges::stable_sort(stacks, std::greater(), [](const Stack& stack) {
    return std::pair(Find<NewItemPo>(stack.item)->itemIndex, stack.item);
  });
  int slot = first;
  for (Stack& stack : stacks) {
    // At the first slot, the one before belongs to another container or doesn't exist, so it must
    // not be touched.
    if (const auto last = role.items.find(slot - 1); slot > first && last->second.item == stack.item) {
      // With a max of 99, a stack of 20 after one of 90 gives up 9 and keeps 11. A max of 0 counts
      // as 1.
      const int moved = std::min(stack.count, std::max(Find<NewItemPo>(stack.item)->max, 1) - last->second.count);
      last->second.count += moved;
      stack.count -= moved;
    }
    // The slot moves on just when something was laid there, so a stack used up by joining leaves
    // no gap.
    if (stack.count > 0) role.items[slot++] = stack;
  }
  SendItems(session, role);
}

// The member pointer picks the counter of bag or warehouse rows. Both follow the same price list,
// but the VIP allowance goes to the bag alone.
void BuyCells(Session& session, Role& role, int Cellar::*kind) {
  int& rows = role.Of<Cellar>().*kind;
  const auto prices = G::text::Ints(G::Param(G::SystemParamType::Bag_Open), '|');
  const int ofVip = kind == &Cellar::bagRows ? VipAllowance(role, G::VipSVO::Function::BagMaxCount) : 0;
  if (rows >= std::ssize(prices) + ofVip) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The rows bought so far choose the price. With "100|200|300" the third row costs 300, and so
  // does each further one that the VIP allowance permits.
  if (!Pay(session, role, Points::COPPER, rows < std::ssize(prices) ? prices.at(rows) : prices.back())) return;
  ++rows;
  SendCells(session, role);
}

}  // namespace

// A second effect for the same item replaces the first.
void OnUse(int item, Effect effect) { effects[item] = effect; }
int HealthPool(const Role& role) { return role.Of<Pool>().health; }

void ServeItems(GameServer& server) {
  constexpr int kBreath = 3000;
  server.Every(kBreath, FlowFromPool);
  // Merging and sorting share one handler, because Sort joins stacks as it goes.
  // CMD_ITEM_STORE_OPEN coming in buys a row; the command of that name going out reports the size.
  server.OnRole({
      {ProtocolIn::CMD_BAG_UNLOCK, [](Session& s, Role& role, auto&) { BuyCells(s, role, &Cellar::bagRows); }},
      {ProtocolIn::CMD_EQUIP_SELL, Sell},
      {ProtocolIn::CMD_ITEM_ALL_BREAK, ClearOut},
      {ProtocolIn::CMD_ITEM_BAG_TO_STORE, Store},
      {ProtocolIn::CMD_ITEM_DEL, Discard},
      {ProtocolIn::CMD_ITEM_EQUIP, Wear},
      {ProtocolIn::CMD_ITEM_MERGE, [](Session& s, Role& role, auto&) { Sort(s, role, Container::Bag); }},
      {ProtocolIn::CMD_ITEM_SORT, [](Session& s, Role& role, auto&) { Sort(s, role, Container::Bag); }},
      {ProtocolIn::CMD_ITEM_SORT_STORE, [](Session& s, Role& role, auto&) { Sort(s, role, Container::Warehouse); }},
      {ProtocolIn::CMD_ITEM_STORE_OPEN, [](Session& s, Role& role, auto&) { BuyCells(s, role, &Cellar::storeRows); }},
      {ProtocolIn::CMD_ITEM_STORE_TO_BAG, Fetch},
      {ProtocolIn::CMD_ITEM_UNEQUIP, TakeOff},
      {ProtocolIn::CMD_ITEM_USE, Use},
      {ProtocolIn::CMD_TMP_ITEM_FETCHALL, FetchAll},
  });
  server.OnRole(Make);
  server.Hear({ProtocolIn::CMD_EQUIP_LOCK, ProtocolIn::CMD_EQUIP_UNLOCK});
  server.OnRole<msg::C2SItemMerge>([](Session& s, Role& role, const auto&) { Sort(s, role, Container::Bag); });
  server.OnEntry([](Session& s, Role& role) { SendCells(s, role); });
  server.OnOrder("give", [](Session& s, Role& role) { Give(s, role, Settings::Number("item"), 1); });
}
