/*
 * Handles the soul stones that are ordinary items: wearing them, rolling their attributes, opening
 * and recasting their affixes, and making or breaking them. A stone is a Stack in role.items,
 * whether it lies in the bag or is worn, and its slot tells which. What belongs to the role rather
 * than to a stone, namely the levels of the cells, the luck and the stages of suits, is kept in
 * SoulCells. Most handlers find the stone by StoneAt, charge the role, change the stone and then
 * tell the client. Attributes, suit power and suit skills are worked out afresh from the worn
 * slots.
 */
#include "standin/server/mounts/SuitStones.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SoulStonePo.h"
#include "config/records/SoulStoneSuitPo.h"
#include "config/records/SystemParamPo.h"
#include "features/mounts/SoulStoneProxy.h"
#include "features/role/StrongerProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace {

using G::Find;
using Attributes = std::vector<msg::KvIntInt>;

constexpr int kCells = 16;

struct Suit {
  // Points are what is left towards the next stage, as RaiseSuit subtracts the need when a stage
  // is reached.
  int stage = 0, points = 0;  // the same for each part

  void Fields(auto& f) { f("stage", stage, "points", points); }
};

struct SoulCells {
  // A level belongs to the cell, so it stays when the stone in it is exchanged.
  std::array<int, kCells> levels{};
  // One store for the whole role: failures on one stone help the next try on another.
  int luck = 0;
  std::map<int, Suit> suits;

  void Fields(auto& f) { f("levels", levels, "luck", luck, "suits", suits); }
};

Dice dice(3);

// All prices stand in the first row, so the table must not be empty.
G::Row<G::SoulStonePo> Prices() { return G::All<G::SoulStonePo>().front(); }

// A stone that was never rolled has no values of its own and takes those of its kind. The item
// must have a row, as it is read without a check.
Attributes AttributesOf(const Stack& stone) {
  if (!stone.rolled.empty()) return stone.rolled;
  Attributes own;
  for (const auto& [id, value] : G::ReadEntries<G::Reward>(Find<G::NewItemPo>(stone.item)->atbExp)) {
    own.push_back({id, value});
  }
  return own;
}

// Around what its kind has, by up to a quarter.
Attributes Roll(int item, int percentMore = 0) {
  // A fresh Stack has nothing rolled, so the roll starts from the values of the kind and repeated
  // rolls don't build on each other.
  Attributes rolled = AttributesOf({item, 1});
  // Each attribute gets its own roll, in whole percents and rounded towards zero. A value of 200
  // with a roll of 90 and 20 more becomes 200 * 110 / 100 = 220.
  for (auto& attribute : rolled) attribute.value = attribute.value * (dice(75, 125) + percentMore) / 100;
  return rolled;
}

// Affixes by hole, where 0 is a hole not yet opened. A stone without any stored gets a full row of
// zeros, so callers can index it by hole.
std::vector<int> AffixesOf(const Stack& stone) {
  return stone.affixes.empty() ? std::vector<int>(Prices()->soulStoneHoleCount) : stone.affixes;
}

// The subType of the item, counted from 1, decides the cell: 1 goes to the first slot of the
// container and 16 to the last of the sixteen.
int WornSlot(const Stack& stone) {
  return FirstSlot(Container::SoulStones) - 1 + Find<G::NewItemPo>(stone.item)->subType;
}

// None, and a refusal, when no stone is there.
Stack* StoneAt(Session& session, Role& role, int slot) {
  const auto found = role.items.find(slot);
  const auto row = found == role.items.end() ? nullptr : Find<G::NewItemPo>(found->second.item);
  // Another kind of item in the slot is refused just like an empty slot. Worn stones pass too,
  // since they lie in the same map.
  if (row && row->type == G::CommonEnum::ItemType::SoulStone) return &found->second;
  return session.Refuse(ErrorCode::ERR_ITEM_LACK), nullptr;
}

void SendCells(Session& session, Role& role) {
  const SoulCells& cells = role.Of<SoulCells>();
  // Each level is sent as a single byte, so it has to stay below 256.
  session.Answer(ProtocolOut::CMD_SOULSTONE_GRID_INFO,
                 std::vector<std::uint8_t>(cells.levels.begin(), cells.levels.end()), Varint{cells.luck});
}

void SendSuits(Session& session, Role& role) {
  std::map<int, std::string> points;
  for (const auto part : G::All<G::SoulStoneSuitPo>()) {
    std::string& all = points[part->suitid];
    // Builds one text per suit out of its parts, each with the same points. Parts 1 and 2 of a
    // suit with 15 points give "1|15,2|15".
    all += G::Format("{0}{1}|{2}", all.empty() ? "" : ",", part->id, role.Of<SoulCells>().suits[part->suitid].points);
  }
  std::vector<ByteArray> suits;
  for (const auto& [suit, text] : points) {
    suits.push_back(Bytes(Varint{suit}, Varint{role.Of<SoulCells>().suits[suit].stage}, text));
  }
  session.Answer(ProtocolOut::CMD_SOULSTONE_SUIT_INFO, Short(suits.size()), suits);
}

// The lowest cell, as nobody says which.
void RaiseCell(Session& session, Role& role, ByteArray&) {
  auto& levels = role.Of<SoulCells>().levels;
  // Of equally low cells the first is taken. With levels 2, 1, 1 the second one rises, and the
  // reply names it as 2, since cells are counted from 1 there.
  const auto lowest = std::ranges::min_element(levels);
  const auto next = Find<G::NewLvConfigPo>(*lowest + 1);
  // The price stands in the row of the level to be reached. A missing row or an empty price marks
  // the end.
  if (!next || next->soulStoneSeatLvupCost.Empty()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->soulStoneSeatLvupCost)) return;
  ++*lowest;
  session.Answer(ProtocolOut::CMD_SOULSTONE_GRID_UPLEVEL, Varint{static_cast<int>(lowest - levels.begin()) + 1});
  SendStrength(session, role);
}

void Wear(Session& session, Role& role, ByteArray& command) {
  const int slot = command.ReadInt();
  const Stack* stone = StoneAt(session, role, slot);
  if (!stone) return;
  const int worn = WornSlot(*stone);
  // Both slots are created empty if nothing is there, so the same swap serves an empty and a
  // filled cell. A stone worn before ends up in the slot that the new one came from.
  std::swap(role.items[worn], role.items[slot]);
  // Removes the empty entry that the swap leaves when the cell was free, as a slot in the map
  // counts as taken.
  if (role.items[slot].count == 0) role.items.erase(slot);
  SendSlots(session, role, {slot, worn});
  session.Answer(ProtocolOut::CMD_SOULSTONE_EQUIP);
  SendStrength(session, role);
}

void TakeOff(Session& session, Role& role, ByteArray& command) {
  const int slot = command.ReadInt();
  if (!StoneAt(session, role, slot) || !HasRoom(session, role)) return;
  const int free = FreeSlot(role, Container::Bag);
  role.items[free] = role.items.at(slot);
  role.items.erase(slot);
  SendSlots(session, role, {slot, free});
  session.Answer(ProtocolOut::CMD_SOULSTONE_REMOVE);
  SendStrength(session, role);
}

// What was changed about a stone, and the reply that names it.
void TellChange(Session& session, const Role& role, int slot, int reply) {
  SendSlots(session, role, {slot});
  session.Answer(reply, Varint{slot});
  SendStrength(session, role);
}

void OpenHole(Session& session, Role& role, ByteArray& command) {
  const int slot = command.ReadInt(), hole = command.ReadInt();
  Stack* stone = StoneAt(session, role, slot);
  if (!stone) return;
  // Works on a copy that is stored only after payment, so a refusal leaves the stone as it was.
  auto affixes = AffixesOf(*stone);
  // Holes are counted from 0, and one that already has an affix can't be opened again.
  if (hole < 0 || hole >= std::ssize(affixes) || affixes.at(hole) > 0)
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, Prices()->soulStoneRemakeCost)) return;
  const auto parts = G::All<G::SoulStoneSuitPo>();
  // The affix is the id of a part of any suit, drawn by the dice and not chosen by the player.
  affixes.at(hole) = dice.Of(parts)->id;
  stone->affixes = affixes;
  TellChange(session, role, slot, ProtocolOut::CMD_SOULSTONE_HOLE_UNLOCK);
}

// Each failure makes the next try luckier.
void Melt(Session& session, Role& role, ByteArray& command) {
  constexpr int kFailed = 0, kDone = 1, kAll = 10'000, kOfLuck = 100;
  const int slot = command.ReadInt(), affix = command.ReadInt(), hole = command.ReadInt();
  Stack* stone = StoneAt(session, role, slot);
  const auto part = Find<G::SoulStoneSuitPo>(affix);
  if (!stone) return;
  auto affixes = AffixesOf(*stone);
  // Only an open hole can be recast, and the wanted affix must be a part of a suit.
  if (!part || hole < 0 || hole >= std::ssize(affixes) || affixes.at(hole) == 0) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // The price is due for the try itself, whether or not it succeeds.
  if (!Pay(session, role, part->sealItemId, G::text::Int(part->sealCostCount))) return;
  int& luck = role.Of<SoulCells>().luck;
  // Chances are in ten-thousandths, and a point of luck is worth 100 of them, or one percent. A
  // rate of 2000 with 5 luck succeeds on rolls up to 2500, about one in four.
  const bool done = dice(1, kAll) <= part->sealSuccessRate + luck * kOfLuck;
  luck = done ? 0 : luck + part->failLuckyPoint;
  if (done) {
    affixes.at(hole) = affix;
    stone->affixes = affixes;
    SendSlots(session, role, {slot});
  }
  session.Answer(ProtocolOut::CMD_SOULSTONE_RECAST, Varint{done ? kDone : kFailed}, Varint{slot}, Varint{luck});
}

// Out of other stones: the more, the better. A colour stone adds to it.
void Make(Session& session, Role& role, ByteArray& command) {
  constexpr int kForEach = 10, kForColour = 30;
  const int item = command.ReadInt();
  std::set<int> slots;
  // The command has no count of slots, and its last number is the colour flag. So each number read
  // is held back and becomes a slot only when another follows: 12, 15, 1 gives the slots 12 and 15
  // and the flag 1. The set keeps a repeated slot from counting twice.
  int number = command.ReadInt();
  while (command.Position() < command.Length()) slots.insert(std::exchange(number, command.ReadInt()));
  const bool colour = number == 1;
  // All stones are checked before anything is paid or taken, so one wrong slot leaves the rest
  // untouched.
  for (const int slot : slots) {
    if (!StoneAt(session, role, slot)) return;
  }
  const auto row = Find<G::NewItemPo>(item);
  if (slots.empty() || !row || row->type != G::CommonEnum::ItemType::SoulStone) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  if (!Pay(session, role, colour ? Prices()->superComposeExtraCost : Prices()->soulStoneComposeCost)) return;
  for (const int slot : slots) TakeFrom(session, role, slot, 1);
  // Sought only after the stones are taken, since that may empty a slot.
  const int made = FreeSlot(role, Container::Bag);
  // The first stone adds nothing, each further one 10 percent, and the colour stone 30. Three
  // stones with colour give 20 + 30 = 50 more, so a roll of 100 ends at 150 percent.
  const int more = kForEach * (static_cast<int>(slots.size()) - 1) + (colour ? kForColour : 0);
  role.items[made] = {.item = item, .count = 1, .rolled = Roll(item, more)};
  TellChange(session, role, made, ProtocolOut::CMD_SOULSTONE_BUILD);
  session.Answer(ProtocolOut::CMD_ITEM_GET, Varint{made}, Varint{1});
}

void Break(Session& session, Role& role, ByteArray& command) {
  // The count comes first, then that many slots. Each stone is settled before the next is read, so
  // a wrong slot ends the work but keeps what was done until then.
  for (int left = command.ReadInt(); left > 0; --left) {
    const int slot = command.ReadInt();
    if (!StoneAt(session, role, slot)) return;
    TakeFrom(session, role, slot, 1);
    Give(session, role, Prices()->soulStoneResolve);
  }
  session.Answer(ProtocolOut::CMD_SOULSTONE_DECOMPOSE);
}

void Wash(Session& session, Role& role, ByteArray& command) {
  const int slot = command.ReadInt();
  Stack* stone = StoneAt(session, role, slot);
  if (!stone || !Pay(session, role, Prices()->soulStoneRemakeCost)) return;
  // The new values wait beside the old ones, which stay in force until SaveWash. Washing again
  // replaces the waiting ones. The roll has no bonus, so the extra percents from Make are not
  // carried over.
  stone->washed = Roll(stone->item);
  TellChange(session, role, slot, ProtocolOut::CMD_SOULSTONE_ATTR_REMAKE);
}

void SaveWash(Session& session, Role& role, ByteArray& command) {
  const int slot = command.ReadInt();
  Stack* stone = StoneAt(session, role, slot);
  if (!stone) return;
  if (stone->washed.empty()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The exchange empties washed, so the same roll can't be saved twice.
  stone->rolled = std::exchange(stone->washed, {});
  TellChange(session, role, slot, ProtocolOut::CMD_SOULSTONE_ATTR_SAVE);
}

// The two change attributes.
void Transfer(Session& session, Role& role, ByteArray& command) {
  const int from = command.ReadInt(), to = command.ReadInt();
  // The second stone is looked up only if the first was found, so a wrong request gets a single
  // refusal.
  Stack *giver = StoneAt(session, role, from), *taker = giver ? StoneAt(session, role, to) : nullptr;
  if (!taker) return;
  // A copy, because the giver is overwritten before the taker is filled. Stones never rolled pass
  // on the values of their kind, which then count as rolled. Affixes and unsaved washes stay where
  // they are.
  const Attributes given = AttributesOf(*giver);
  giver->rolled = AttributesOf(*taker);
  taker->rolled = given;
  SendSlots(session, role, {from, to});
  session.Answer(ProtocolOut::CMD_SOULSTONE_ATTR_MOVE);
  SendStrength(session, role);
}

// A stone is given up for points; enough of them raise the stage.
void RaiseSuit(Session& session, Role& role, ByteArray& command) {
  constexpr int kPoints = 5;
  const int id = command.ReadInt(), slot = command.ReadInt();
  const auto part = G::FirstWhere(G::All<G::SoulStoneSuitPo>(), [id](const auto& row) { return row->suitid == id; });
  // Needs are listed by stage, separated by bars, so their number is also the highest stage that
  // can be reached.
  const auto needs = G::text::Ints(part ? part->levelUpNeed : G::Cell(), '|');
  Suit& suit = role.Of<SoulCells>().suits[id];
  if (suit.stage >= std::ssize(needs)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!StoneAt(session, role, slot)) return;
  TakeFrom(session, role, slot, 1);
  suit.points += kPoints;
  // At most one stage is gained, and what is left over is kept. With a need of 12 at stage 0,
  // points of 10 become 15, then stage 1 with 3.
  if (suit.points >= needs.at(suit.stage)) suit.points -= needs.at(suit.stage++);
  SendSuits(session, role);
  session.Answer(ProtocolOut::CMD_SOULSTONE_SUIT_UPGRADE, Varint{id});
  SendStrength(session, role);
}

int OfSuitStones(const Role& role, int attribute) {
  constexpr int kBonusParam = 272, kAll = 10'000;
  int sum = 0;
  for (int cell = 0; cell < kCells; ++cell) {
    const auto worn = role.items.find(FirstSlot(Container::SoulStones) + cell);
    if (worn == role.items.end()) continue;
    const int level = role.Of<SoulCells>().levels.at(cell);
    for (const auto& own : AttributesOf(worn->second)) {
      // The level of the cell raises the stone's own value in ten-thousandths. A value of 200 at
      // level 3 with a bonus of 500 gives 200 + 200 * 3 * 500 / 10000 = 230. Multiplying first
      // keeps the division from dropping small bonuses.
      if (own.key == attribute) sum += own.value + own.value * level * G::ParamInt(kBonusParam) / kAll;
    }
  }
  return sum;
}

// One entry for each affix on a worn stone that names a part, so a part on two stones appears
// twice. OfSuits counts both, while SkillsOfSuits counts it once.
std::vector<G::Row<G::SoulStoneSuitPo>> WornParts(const Role& role) {
  std::vector<G::Row<G::SoulStoneSuitPo>> parts;
  for (int cell = 0; cell < kCells; ++cell) {
    const auto worn = role.items.find(FirstSlot(Container::SoulStones) + cell);
    if (worn == role.items.end()) continue;
    for (const int affix : worn->second.affixes) {
      if (const auto part = Find<G::SoulStoneSuitPo>(affix)) parts.push_back(part);
    }
  }
  return parts;
}

// Stage 0 for a suit that was never raised, without adding it to the role.
int StageOf(const Role& role, int suit) { return G::ValueOr(role.Of<SoulCells>().suits, suit).stage; }

int OfSuits(const Role& role) {
  int power = 0;
  for (const auto& part : WornParts(role)) {
    // The list is indexed by stage, and stages run from 0 to the number of needs. It therefore has
    // to hold one entry more than levelUpNeed, or at throws.
    power += G::text::Ints(part->battlePower, '|').at(StageOf(role, part->suitid));
  }
  return power;
}

// A suit teaches once all of its parts are worn.
std::vector<int> SkillsOfSuits(const Role& role) {
  std::map<int, std::set<int>> worn;  // by suit
  for (const auto& part : WornParts(role)) worn[part->suitid].insert(part->partsid);
  std::vector<int> skills;
  for (const auto& [suit, parts] : worn) {
    // Sets of partsid are compared by size, so wearing one part twice doesn't stand in for a
    // missing one.
    if (parts.size() < G::SoulStoneProxy::getSoulStoneSuitPartsListBySuitId(suit).size()) continue;
    const auto taught = G::SoulStoneProxy::getSuitAttrBySuitIdAndState(suit, StageOf(role, suit));
    if (taught) skills.insert(skills.end(), taught->begin(), taught->end());
  }
  return skills;
}

}  // namespace

void DescribeStone(const Stack& stone, msg::RoleItem& item) {
  item.attr = AttributesOf(stone);
  item.tmpEntry = stone.washed;
  // Holes that are still closed go out as affix 0, so the client gets an entry for each hole. The
  // affixes are sent twice: by themselves, and after the attributes.
  for (const int affix : AffixesOf(stone)) item.curEntry.push_back({affix, 0});
  item.attr.insert(item.attr.end(), item.curEntry.begin(), item.curEntry.end());
}

void ServeSuitStones(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_SOULSTONE_ATTR_MOVE, Transfer},
                 {ProtocolIn::CMD_SOULSTONE_ATTR_REMAKE, Wash},
                 {ProtocolIn::CMD_SOULSTONE_ATTR_SAVE, SaveWash},
                 {ProtocolIn::CMD_SOULSTONE_BUILD, Make},
                 {ProtocolIn::CMD_SOULSTONE_DECOMPOSE, Break},
                 {ProtocolIn::CMD_SOULSTONE_EQUIP, Wear},
                 {ProtocolIn::CMD_SOULSTONE_GRID_UPLEVEL, RaiseCell},
                 {ProtocolIn::CMD_SOULSTONE_HOLE_UNLOCK, OpenHole},
                 {ProtocolIn::CMD_SOULSTONE_RECAST, Melt},
                 {ProtocolIn::CMD_SOULSTONE_REMOVE, TakeOff},
                 {ProtocolIn::CMD_SOULSTONE_SUIT_UPGRADEE, RaiseSuit}});
  server.OnPromotion([](Role& role) {
    constexpr int kStone = 104101, kChest = 104120, kMelting = 107141, kColour = 107142;
    Pack(role, {{kStone, 1}, {kChest, 3}, {kMelting, 10}, {kColour, 2}});
  });
  server.OnEntry(SendCells);
  server.OnEntry(SendSuits);
  // Counted under the same type of power as the stones inlaid in holes. OfSuits adds the power
  // that no attribute accounts for.
  AddStrength(OfSuitStones, G::PowerType::HUNSHI, OfSuits);
  AddPassives(SkillsOfSuits);
}
