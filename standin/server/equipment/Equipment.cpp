/*
 * Serves what a role does with its gear: breaking pieces up, enhancing positions, inlaying and
 * fusing gems, improving single pieces, raising fate plates and the artifact. Handlers that cost
 * something check the request, pay, change the role's records and then answer. The functions named
 * "Of..." read the same records and sum what they add to one attribute; ServeEquipment registers
 * both sides. Enhancement levels and gems are stored by position, not with the piece. Requests
 * count positions from 1 and the arrays from 0, so position p is positions[p - 1] and its piece
 * lies in slot FirstSlot(Worn) + p - 1.
 */
#include "standin/server/equipment/Equipment.h"

#include "config/Entries.h"
#include "config/TableIndex.h"
#include "config/records/ArtifactPo.h"
#include "config/records/ChuanjiabaoPo.h"
#include "config/records/EnhancementSuitPo.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/EquipSuitPo.h"
#include "config/records/GemComposePo.h"
#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Equipment.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/cultivation/Cultivation.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/recharge/Payments.h"
#include "util/Format.h"
#include "util/Lists.h"

// Equipment is enhanced by its position, and improved piece by piece.

namespace {

using G::Find;

// The command holds a count and then that many slots, handled one after the other. A slot without
// an item ends it with a refusal, and what came before it stays broken up.
void BreakUp(Session& session, Role& role, ByteArray& command) {
  if (MustKeepGear(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  for (int left = command.ReadShort(); left > 0; --left) {
    const int slot = command.ReadInt();
    const auto found = role.items.find(slot);
    if (found == role.items.end()) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
    // The row is looked up before the whole stack is taken, because `found` may point to nothing
    // afterwards.
    const auto item = Find<G::NewItemPo>(found->second.item);
    TakeFrom(session, role, slot, found->second.count);
    Give(session, role, item->resolveAward);
  }
  session.Answer(msg::S2CBreakEquipMsg());
}

// Position by position, a gem each or `kEmpty`.
struct InlaidGems {
  static constexpr int kEmpty = G::GemInfoVO::kEmpty;
  using Slots = std::array<int, G::GemFillVO::GEM_NUM>;
  std::array<Slots, G::kEquipPositions> all;

  // The handlers and sums below recognise a free place by kEmpty, so the arrays must be filled
  // with it before anything reads them.
  InlaidGems() {
    for (Slots& slots : all) slots.fill(kEmpty);
  }
  void Fields(auto& f) { f("all", all); }
};

msg::RoleEquipSlot PositionOf(const Role& role, int position) {
  msg::RoleEquipSlot slot{.pos = position, .lv = role.positions.at(position - 1)};
  // Free places are sent too, as kEmpty, so that the numbers, from 1, match the gemPos that Inlay
  // and TakeOut are asked with.
  for (int number = 1; const int gem : role.Of<InlaidGems>().all.at(position - 1)) slot.gem.push_back({number++, gem});
  return slot;
}

void SendPositions(Session& session, const Role& role) {
  msg::S2CEquipSlot slots;
  for (int position = 1; position <= std::ssize(role.positions); ++position) {
    slots.equipSlot.push_back(PositionOf(role, position));
  }
  session.Answer(slots);
}

void TellPositions(Session& session, Role& role, const msg::C2SEquipSlot&) { SendPositions(session, role); }

// Looks without taking or refusing, for callers that must know beforehand whether Pay will
// succeed.
bool CanPay(const Role& role, G::Cell price) {
  return std::ranges::all_of(G::ReadEntries<G::Reward>(price),
                             [&](const auto& part) { return Held(role, part.itemId) >= part.itemNum; });
}

// The position needs a worn piece, a row for its next level and a level below the role's own: at
// role level 30 a position can go from 29 to 30, but no further.
bool CanEnhance(const Role& role, int position) {
  const int level = role.positions.at(position - 1);
  return role.items.contains(FirstSlot(Container::Worn) + position - 1) && Find<G::EquipPowerPo>(level + 1) &&
         level < role.level;
}

void Enhance(Session& session, Role& role, const msg::C2SEquipSlotEnhance& asked) {
  constexpr int kAll = 1;
  // Reads the position's present level, so it has to be asked before that level is raised.
  const auto cost = [&](int position) { return G::EquipProxy::GetCost(position, role.positions.at(position - 1)); };
  if (asked.type != kAll) {
    if (!CanEnhance(role, asked.pos)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    if (!Pay(session, role, cost(asked.pos))) return;
    ++role.positions.at(asked.pos - 1);
  }
  // Round after round, while anything can be paid.
  for (bool raised = asked.type == kAll; std::exchange(raised, false);) {
    // A round gives each position at most one level, so that what the role owns is spread over the
    // positions instead of going into the first. A round that raises nothing ends the loop, and
    // the role's level bounds it in any case.
    for (int position = 1; position <= G::kEquipPositions; ++position) {
      // CanPay comes before Pay here, so that a position that is too dear is passed over without a
      // refusal to the client.
      if (!CanEnhance(role, position) || !CanPay(role, cost(position))) continue;
      Pay(session, role, cost(position));
      ++role.positions.at(position - 1);
      raised = true;
    }
  }
  SendPositions(session, role);
  SendStrength(session, role);
  Advance(session, role);
}

// They strengthen through the piece that is worn over them.
int OfGems(const Role& role, int attribute) {
  int sum = 0;
  for (int position = 1; position <= G::kEquipPositions; ++position) {
    // Gems in a position without a worn piece stay inlaid but add nothing.
    if (!role.items.contains(FirstSlot(Container::Worn) - 1 + position)) continue;
    for (const int gem : role.Of<InlaidGems>().all.at(position - 1)) {
      const G::GemInfoVO info{.gemId = gem};
      // The same gem can strengthen another attribute in another position, so both type and value
      // are asked with the position.
      if (gem != InlaidGems::kEmpty && info.GetAttrType(position) == attribute) sum += info.GetAttrValue(position);
    }
  }
  return sum;
}

// Heirlooms grow with whoever wears them.
int OfHeirlooms(const Role& role, int attribute) {
  using Po = G::ChuanjiabaoPo;
  // Built at the first call and kept, since the sum is asked for attribute by attribute.
  static const G::TableIndex<Po, &Po::equipId, &Po::liuPai, &Po::lv> rows;
  constexpr int kHighestLevel = 60;
  int sum = 0;
  for (const auto& [slot, stack] : role.items) {
    if (G::ItemProxy::ContainerOf(slot) != Container::Worn) continue;
    // Above the cap the row of level 60 is used: a role of level 75 gets the same row as one of
    // level 60.
    const auto row = rows.Find({stack.item, SchoolOf(role), std::min(role.level, kHighestLevel)});
    const int position = slot - FirstSlot(Container::Worn);
    // `position` counts from 0 here, unlike in the loops above. The first attribute goes through
    // Enhanced with it, the second is added as it stands.
    sum += row ? Enhanced(role, position, Part(row->attr1, attribute)) + Part(row->attr2, attribute) : 0;
  }
  return sum;
}

// Of pieces that are worn together, and of positions that are all enhanced.
int OfSets(const Role& role, int attribute) {
  const auto isWorn = [&](int item) {
    return std::ranges::any_of(role.items, [=](const auto& held) {
      return held.second.item == item && G::ItemProxy::ContainerOf(held.first) == Container::Worn;
    });
  };
  // The lowest position decides: with one at level 7 and the others at 10, the step for 7 counts.
  int sum = OfSteps(G::All<G::EquipmentEnhancementSuitPo>(), std::ranges::min(role.positions), attribute);
  for (const auto set : G::All<G::EquipSuitPo>()) {
    // Counts the set's pieces that are worn, not the stacks, so wearing the same item twice
    // doesn't count it twice.
    const auto worn = std::ranges::count_if(set->Pieces(), isWorn);
    for (const auto& [pieces, gain] : {std::pair(set->suitNum1, set->suitAtb1), {set->suitNum2, set->suitAtb2}}) {
      // Both steps add up: with steps at 2 and 4 pieces, three worn give the first gain and four
      // give both. A step of 0 pieces is none; without that test it would be reached with nothing
      // worn.
      sum += pieces > 0 && worn >= pieces ? Part(gain, attribute) : 0;
    }
  }
  return sum;
}

void TellGems(Session& session, Role& role) {
  SendPositions(session, role);
  SendStrength(session, role);
}

// The gem must be of the type that the position takes, and the place must be free: an inlaid gem
// isn't replaced but has to be taken out first. The place is written after the payment, so a
// failed one leaves it empty.
void Inlay(Session& session, Role& role, const msg::C2SGemToSlot& asked) {
  int& slot = role.Of<InlaidGems>().all.at(asked.slotPos - 1).at(asked.gemPos - 1);
  const auto gem = Find<G::NewItemPo>(asked.gemItemId);
  if (!gem || gem->gemType != G::GemProxy::GetGemType(asked.slotPos) || slot != InlaidGems::kEmpty)
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, gem->id, 1)) return;
  slot = gem->id;
  session.Answer(msg::S2CGemToSlot{.result = 1, .slotPos = asked.slotPos});
  TellGems(session, role);
  Advance(session, role);
}

void TakeOut(Session& session, Role& role, const msg::C2SGemUnload& asked) {
  int& slot = role.Of<InlaidGems>().all.at(asked.slotId - 1).at(asked.gemPos - 1);
  if (slot == InlaidGems::kEmpty) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Room is asked for before the place is emptied, so that a full bag leaves the gem where it is.
  if (!HasRoom(session, role)) return;
  Give(session, role, std::exchange(slot, InlaidGems::kEmpty), 1);
  session.Answer(msg::S2CGemUnload{.result = 1});
  TellGems(session, role);
}

// Null when no recipe takes this gem, which Raise and Fuse treat as a gem that can't be raised.
G::Row<G::GemComposePo> RecipeOf(int gem) {  // which raises it
  return G::FirstWhere(G::All<G::GemComposePo>(),
                       [=](const auto& row) { return G::ReadEntry<G::Reward>(row->gemItem).itemId == gem; });
}

// Raises an inlaid gem with what lesser ones of the bag are worth.
bool Raise(Session& session, Role& role, int& slot) {
  const auto recipe = RecipeOf(slot);
  if (!recipe) return false;
  const auto from = Find<G::NewItemPo>(slot), to = Find<G::NewItemPo>(recipe->makeItem);
  // The inlaid gem counts with its own value, so just the difference has to be found. If it is
  // worth 3 and the next 9, then 6 are missing; one gem of 3 and three of 1 from the bag make that
  // up.
  int missing = to->useValue - from->useValue;
  std::vector<std::pair<int, int>> used;  // the most valuable first
  std::vector<G::Row<G::NewItemPo>> gems;
  for (const auto row : G::All<G::NewItemPo>()) {
    // Gems worth more than the inlaid one are left alone, and a value of 0 would break the
    // division below.
    if (row->gemType == from->gemType && row->useValue > 0 && row->useValue <= from->useValue) gems.push_back(row);
  }
  std::ranges::sort(gems, std::greater(), [](const auto& row) { return row->useValue; });
  for (const auto& gem : gems) {
    // The division rounds down, so a gem is never used for less than its value: with 2 missing, a
    // gem of 3 is taken 0 times and the turn passes to smaller ones.
    const int count = std::min(Held(role, gem->id), missing / gem->useValue);
    missing -= count * gem->useValue;
    if (count > 0) used.emplace_back(gem->id, count);
  }
  // Up to here the gems are merely planned in `used`; nothing has been taken if they don't
  // suffice.
  if (missing > 0) return false;
  for (const auto& [gem, count] : used) Pay(session, role, gem, count);
  slot = to->id;
  return true;
}

void Fuse(Session& session, Role& role, const msg::C2SGemCompose& asked) {
  // A position of 0 means gems of the bag, which follow the recipe's own prices; otherwise the
  // inlaid gem is raised in its place. The strength is sent again just for the latter.
  if (asked.slotPos != 0) {
    if (!Raise(session, role, role.Of<InlaidGems>().all.at(asked.slotPos - 1).at(asked.gemPos - 1)))
      return session.Refuse(ErrorCode::ERR_ITEM_LACK);
    TellGems(session, role);
  } else {
    const auto recipe = RecipeOf(asked.gemItemId);
    if (!recipe) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    // Both prices are checked before either is paid, or the gems could be gone when the second
    // price can't be met.
    if (!CanPay(role, recipe->gemItem) || !CanPay(role, recipe->costItem))
      return session.Refuse(ErrorCode::ERR_ITEM_LACK);
    Pay(session, role, recipe->gemItem);
    Pay(session, role, recipe->costItem);
    Give(session, role, recipe->makeItem, 1);
  }
  session.Answer(msg::S2CGemCompose{.result = 1});
}

// All slots whose floor is cleared are open at once.
void Unlock(Session& session, Role& role, ByteArray&) {
  SendPositions(session, role);
  session.Answer(ProtocolIn::CMD_GEM_IDX_UNLOCK, std::uint8_t{1});
}

void Improve(Session& session, Role& role, const msg::C2SEquipUp& asked) {
  using Step = G::EquipUpType;
  const auto found = role.items.find(asked.idx);
  // An item without a row among the equipment is refused like an empty slot.
  const auto row = found == role.items.end() ? nullptr : Find<G::EquipBasicPo>(found->second.item);
  if (!row) return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  Stack& piece = found->second;
  // Picked by the stars that the piece has: at 0 the first price, at 2 the third, at 3 the empty
  // cell, which is refused below as a step that doesn't exist.
  const std::array stars{row->ascent1, row->ascent2, row->ascent3, G::Cell()};
  // Indexed by upType, so the order has to follow the values of EquipUpType.
  const std::array prices{stars.at(piece.star), row->upCost1, row->upCost2, row->costItem1, G::Cell(), row->costItem2};
  const G::Cell price = prices.at(asked.upType);
  // Refining ends when all entries have reached their caps. A piece without entries passes this
  // test as well and is refused.
  const bool isDone = asked.upType == Step::Refine && std::ranges::all_of(piece.entries, [&](const auto& entry) {
                        return entry.value >= G::EquipProxy::EntryCap({.attrKey = entry.key}, row->lv);
                      });
  // An empty price means that the table has no such step for this piece. Keep is exempt because it
  // is free: the wash before it was paid for.
  if (isDone || (price.Empty() && asked.upType != Step::Keep)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, price)) return;
  switch (asked.upType) {
    case Step::Star:
      ++piece.star;
      break;
    case Step::Quality:
      // `row` is still that of the former piece, so the new entry is rolled with the former row's
      // lv. Stars start again at 0, whereas a Tier step leaves stars and entries as they are.
      piece.item = row->equipId1;
      piece.star = 0;
      piece.entries.push_back(RollEntry(row->lv));
      break;
    case Step::Tier:
      piece.item = row->equipId2;
      break;
    case Step::Wash:
      // The new roll waits beside the entries, under the same index, and the old entry counts
      // until Keep puts the new one in its place.
      piece.washed.resize(piece.entries.size());
      piece.washed.at(asked.entryIdx) = RollEntry(row->lv);
      break;
    case Step::Keep:
      piece.entries.at(asked.entryIdx) = std::exchange(piece.washed.at(asked.entryIdx), {});
      break;
    case Step::Refine:
      for (auto& entry : piece.entries) {
        const int most = G::EquipProxy::EntryCap({.attrKey = entry.key}, row->lv);
        // Adds a tenth of the cap and stops at it: with a cap of 250, 200 becomes 225, and 240
        // becomes 250.
        entry.value = std::min(entry.value + most / 10, most);
      }
  }
  if (asked.upType == Step::Refine) SendSlots(session, role, {asked.idx});  // the gain is what this changes
  session.Answer(
      msg::S2CEquipUp{asked.idx, asked.upType, asked.entryIdx, engine::New<msg::RoleItem>(ItemAt(role, asked.idx))});
  SendStrength(session, role);
}

// What is broken up as soon as it is found, a bit for each quality. The client does it once it has heard them back.
struct BreaksAlone {
  int qualities = 0;

  void Fields(auto& f) { f("qualities", qualities); }
};

void SendBreaksAlone(Session& session, Role& role) {
  session.Answer(ProtocolIn::CMD_ITEM_AUTO, Byte(role.Of<BreaksAlone>().qualities));
}

// All together, or from the bag one by one.
void BreakUpAlone(Session& session, Role& role, ByteArray& command) {
  int& qualities = role.Of<BreaksAlone>().qualities;
  // The two forms of the command are told apart by length: four bytes are the whole set of bits,
  // anything else is one quality and whether it is on.
  if (command.innerStream.Left() == sizeof(int)) {
    qualities = command.ReadInt();
  } else {
    // Quality 0 is bit 2, quality 1 is bit 4. If both are set, the value is 6, and switching
    // quality 1 off leaves 2.
    const int bit = 2 << command.ReadByte();
    qualities = command.ReadBool() ? qualities | bit : qualities & ~bit;
  }
  SendBreaksAlone(session, role);
}

// The levels of the fate plates' parts.
struct FatePlates {
  std::map<int, std::map<int, int>> levels;  // by plate and part

  void Fields(auto& f) { f("levels", levels); }
};

// Returns the message instead of sending it, since ShowEquipment also needs its groups for a role
// that is looked at.
msg::S2CMingPan TellPlates(const Role& role, const msg::C2SMingPan&) {
  msg::S2CMingPan plates;
  for (const auto& [type, parts] : role.Of<FatePlates>().levels) {
    msg::MingPanMsgGroup group{.type = type};
    for (const auto& [part, level] : parts) group.mingPanMsg.push_back({part, level});
    plates.mingPanMsgGroup.push_back(std::move(group));
  }
  return plates;
}

int OfPlates(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [type, parts] : role.Of<FatePlates>().levels) {
    G::EquipGroupVO plate{.groupType = type};
    // The plate's own object decides from the levels of its parts which sets are active.
    for (const auto& [part, level] : parts) plate.SetPart(type, part, level);
    for (const auto& set : plate.GetActiveAttr()) {
      for (const auto& gain : set.attr) sum += gain->id == attribute ? gain->num : 0;
    }
  }
  return sum;
}

std::string PriceOfPart(int type, int part, int level) {  // of the level after that; empty at the highest
  std::string price;
  if (const auto cost = G::EquipProxy::GetMingPanCost(type, part, level)) {
    // Builds the form that Pay and Give read: 5 of item 1 and 3 of item 2 become "1|5,2|3".
    for (const auto& item : cost) price += G::Format(price.empty() ? "{0}|{1}" : ",{0}|{1}", item->id, item->num);
  }
  return price;
}

void RaisePart(Session& session, Role& role, const msg::C2SMingPanUpLevel& asked) {
  // A part that was never raised gets its entry here, at level 0, so its first price is the one
  // for level 0.
  int& level = role.Of<FatePlates>().levels[asked.type][asked.pos];
  const std::string price = PriceOfPart(asked.type, asked.pos, level);
  if (price.empty()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, price)) return;
  session.Answer(msg::S2CMingPanUpLevel{asked.type, asked.pos, ++level});
  SendStrength(session, role);
}

// Gives back what its levels have cost.
void DetachPart(Session& session, Role& role, const msg::C2SMingPanResolve& asked) {
  // Counts down so that the same prices come back that RaisePart took: a part at level 3 returns
  // those of levels 2, 1 and 0.
  int& level = role.Of<FatePlates>().levels[asked.type][asked.pos];
  if (level == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!HasRoom(session, role)) return;
  while (level > 0) Give(session, role, PriceOfPart(asked.type, asked.pos, --level));
  session.Answer(msg::S2CMingPanResolve{asked.type, asked.pos, level});
  SendStrength(session, role);
}

struct Artifact {
  // 0 means that the role has no artifact yet.
  int step = 0;

  void Fields(auto& f) { f("step", step); }
};

int OfArtifact(const Role& role, int attribute) {
  const auto row = Find<G::ArtifactPo>(role.Of<Artifact>().step);
  return row ? Part(row->value, attribute) : 0;
}

G::Row<G::PassiveSkillPo> ArtifactSkill(const Role& role) {
  const int step = role.Of<Artifact>().step;
  return step > 0 ? G::ArtifactProxy::GetSkill(step) : nullptr;
}

int OfArtifactSkill(const Role& role) {
  const auto skill = ArtifactSkill(role);
  return skill ? skill->power : 0;
}

void RaiseArtifact(Session& session, Role& role, const msg::C2SRoleLv3Up&) {
  int& step = role.Of<Artifact>().step;
  const auto next = Find<G::ArtifactPo>(step + 1);
  // Step 0 can't be raised by paying for it; WakeArtifact or the promotion has to set the first
  // step.
  if (step == 0 || !next) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->item)) return;
  session.Answer(msg::S2CRoleLv3Up{++step});
  SendStrength(session, role);
}

// It comes with the first payment.
void WakeArtifact(Session& session, Role& role, const G::RechargePo&) {
  int& step = role.Of<Artifact>().step;
  // Runs at later payments too, which must not move the step.
  if (step != 0) return;
  session.Answer(msg::S2CRoleLv3Up{++step});
  SendStrength(session, role);
}

// Common people own nothing. They are seen in the best that their clan and level can wear.
Role Dressed(const Role& common) {
  Role dressed{.clan = common.clan, .level = common.level};
  for (const auto piece : G::All<G::EquipBasicPo>()) {
    const auto item = Find<G::NewItemPo>(piece->id);
    if (item->lv > common.level || (item->career != 0 && item->career != common.clan)) continue;
    // Sub-types count from 1 like positions. The stack is made empty here if there is none, hence
    // the test for item 0 before its quality is looked up.
    Stack& worn = dressed.items[FirstSlot(Container::Worn) - 1 + item->subType];
    // At equal quality the later row of the table wins.
    if (worn.item == 0 || Find<G::NewItemPo>(worn.item)->quality <= item->quality) worn = {piece->id, 1};
  }
  return dressed;
}

void ShowEquipment(const Role& seen, msg::S2CFindRoleData& looks) {
  // `dressed` has to outlive the reference below, which points to it for common people.
  const Role dressed = seen.common ? Dressed(seen) : Role();
  const Role& role = seen.common ? dressed : seen;
  for (int position = 1; position <= std::ssize(role.positions); ++position) {
    const int slot = FirstSlot(Container::Worn) - 1 + position;
    if (!role.items.contains(slot)) continue;
    looks.equipBaseMsg.push_back(PositionOf(role, position));
    looks.equipBaseMsg.back().item = engine::New<msg::RoleItem>(ItemAt(role, slot));
  }
  looks.mingPanMsgGroup = TellPlates(role, {}).mingPanMsgGroup;
  looks.lv3 = role.Of<Artifact>().step;
}

}  // namespace

msg::KvIntInt RollEntry(int tier) {
  static Dice dice(12);
  const auto rows = G::All<G::EquipEntryPo>();
  std::vector<int> weights;
  for (const auto& row : rows) weights.push_back(row->weight);
  // The weights stand in the order of the rows, so the index drawn is also the row's.
  const int entry = rows.at(dice.ByWeight(weights))->id, most = G::EquipProxy::EntryCap({.attrKey = entry}, tier);
  // Between a third of the cap and the cap: with a cap of 300, the dice get 100 and 300.
  return {entry, dice(most / 3, most)};
}

bool MustKeepGear(const Role& role) { return IsAskedFor(role, G::TaskFinishCondi::WearArmor, 0); }

int CountInlaid(const Role& role) {
  int count = 0;
  for (const auto& slots : role.Of<InlaidGems>().all) {
    count += static_cast<int>(std::ssize(slots) - std::ranges::count(slots, InlaidGems::kEmpty));
  }
  return count;
}

void ServeEquipment(GameServer& server) {
  AddStrength(OfGems, G::PowerType::EQUIP_GEM);
  AddStrength(OfHeirlooms, G::PowerType::EQUIP_ALL);
  AddStrength(OfSets, G::PowerType::EQUIP_ALL);
  AddStrength(OfPlates, G::PowerType::MINGPAN_ALL);
  // The artifact has two parts in the strength: its attributes, and the power of its skill, which
  // is no attribute.
  AddStrength(OfArtifact, G::PowerType::TREASURE_ALL, OfArtifactSkill);
  AddPassives([](const Role& role) {
    const auto skill = ArtifactSkill(role);
    return skill ? std::vector{skill->id} : std::vector<int>();
  });
  OnLook(ShowEquipment);
  OnPayment(WakeArtifact);
  // These three read their bytes themselves or need none; the handlers below get a message that is
  // already parsed.
  server.OnRole({{ProtocolIn::CMD_EQUIP_BREAK, BreakUp},
                 {ProtocolIn::CMD_ITEM_AUTO, BreakUpAlone},
                 {ProtocolIn::CMD_GEM_IDX_UNLOCK, Unlock}});
  server.OnRole(DetachPart);
  server.OnRole(Enhance);
  server.OnRole(Fuse);
  server.OnRole(Improve);
  server.OnRole(Inlay);
  server.OnRole(RaiseArtifact);
  server.OnRole(RaisePart);
  server.OnRole(TakeOut);
  server.OnRole(TellPlates);
  server.OnRole(TellPositions);
  server.OnEntry([](Session& s, Role& role) {
    SendPositions(s, role);
    if (const int step = role.Of<Artifact>().step) s.Answer(msg::S2CRoleLv3Up{step});
  });
  server.OnPromotion([](Role& role) {
    // Set directly, so that a later payment finds the artifact awake and changes nothing.
    role.Of<Artifact>().step = 1;
    role.items[FreeSlot(role, Container::Bag)] = {109010, 8};  // for its next step
  });
  server.OnEntry(SendBreaksAlone);
}
