/*
 * Keeps the soul stones of a role and answers the client's requests to open holes and to raise,
 * break, move, buy, draw and sort stones. The role carries one Pouch, and the idx of a stone alone
 * says where it lies, so moving a stone means rewriting its idx. New stones enter through
 * GiveStone, after the caller has made sure of room and payment. Replies carry the stones that
 * changed, while SendPouch sends the whole state on entry. Inlaid stones count towards the role's
 * strength through OfStones, so handlers that touch them send the strength anew.
 */
#include "standin/server/mounts/Stones.h"

#include "config/Entries.h"
#include "config/define/SystemParamType.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewStoneBasicPo.h"
#include "config/records/NewStoneChouPo.h"
#include "config/records/NewStoneShopPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "features/mounts/HunShiProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Mounts.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/dungeons/Trials.h"
#include "standin/server/mounts/SuitStones.h"
#include "util/Lists.h"
#include "util/Span.h"
#include "util/Text.h"

// Soul stones: eight holes, and a bag of their own.

namespace {

using G::Find;
using G::NewStoneBasicPo;
using namespace msg;
using Points = G::ResourcePointType;

// An idx below this is a hole, and from here on a place in the bag. Holes must therefore stay
// below 100, and 0 in a request means the bag.
constexpr int kFirstOfBag = 100;

struct Pouch {
  std::map<std::int64_t, RoleSoulStone> stones;
  // Counted up before each new stone, so it must never be lower than the highest key in stones, or
  // a new stone would overwrite an old one.
  std::int64_t last = 0;  // number of a stone
  std::set<int> holes;
  // Stays 0 until the first free draw, which makes that draw due at once.
  int freeDraw = 0;  // when it was, in seconds

  void Fields(auto& f) { f("stones", stones, "last", last, "holes", holes, "freeDraw", freeDraw); }
};

G::Row<NewStoneBasicPo> KindOf(const RoleSoulStone& stone) { return Find<NewStoneBasicPo>(stone.soulStoneId); }

bool IsInlaid(const RoleSoulStone& stone) { return stone.idx < kFirstOfBag; }

// The lowest unused place of the bag: with stones at 100 and 102 it gives 101. It sets no upper
// limit, so callers that add to the bag ask HasStoneRoom first.
int FreePlace(const Pouch& pouch) {
  int place = kFirstOfBag;
  while (std::ranges::any_of(pouch.stones, [=](const auto& entry) { return entry.second.idx == place; })) ++place;
  return place;
}

// Counts only stones outside the holes. A refusal is already sent when this gives false, so the
// caller just returns.
bool HasStoneRoom(Session& session, const Role& role, int count) {
  const auto inBag =
      std::ranges::count_if(role.Of<Pouch>().stones, [](const auto& entry) { return !IsInlaid(entry.second); });
  if (inBag + count <= G::HunShiProxy::GetSoulBagMaxCount()) return true;
  return session.Refuse(ErrorCode::ERR_BAGFULL), false;
}

void GiveStone(Session& session, Role& role, int kind) {
  Pouch& pouch = role.Of<Pouch>();
  // The braces are evaluated from left to right, so the number is raised before it becomes the id.
  // The place is sought while the new stone is not yet in the map.
  const RoleSoulStone stone{++pouch.last, kind, FreePlace(pouch)};
  pouch.stones[stone.id] = stone;
  session.Answer(S2CSoulStoneList{.stone = {stone}});
}

// None, and a refusal, when the role has no such stone.
RoleSoulStone* Owned(Session& session, Role& role, std::int64_t id) {
  auto& stones = role.Of<Pouch>().stones;
  if (const auto found = stones.find(id); found != stones.end()) return &found->second;
  return session.Refuse(ErrorCode::ERR_CONDITION_FAIL), nullptr;
}

void OpenHole(Session& session, Role& role, const C2SSoulStoneSlotUnlock& asked) {
  const auto floor = G::HunShiProxy::LayerOfHole(asked.idx);
  // There is no floor for an idx that is not a hole, which keeps foreign numbers out of the set.
  // Opening costs nothing, and opening a hole again changes nothing, as holes is a set.
  if (!floor || HighestFloor(role) < *floor) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  role.Of<Pouch>().holes.insert(asked.idx);
  session.Answer(S2CSoulStoneSlotList{.idx = {asked.idx}});
}

void Raise(Session& session, Role& role, const C2SSoulStoneUp& asked) {
  // Each stone is paid for and told on its own, so those before a failure stay raised. An id named
  // twice goes up by two kinds, each at its own price.
  for (const std::int64_t id : asked.id) {
    RoleSoulStone* stone = Owned(session, role, id);
    const auto next = stone ? G::HunShiProxy::GetNextSoulStoneBasicPo(KindOf(*stone)) : nullptr;
    // A missing next kind covers both a stone that the role doesn't own and one that has no
    // further kind.
    if (!next || !Pay(session, role, Points::SOUL_CRYSTAL, next->upgrade)) return;
    stone->soulStoneId = next->id;
    session.Answer(S2CSoulStoneList{.stone = {*stone}});
  }
  SendStrength(session, role);
}

void Break(Session& session, Role& role, const C2SSoulStoneBreakDown& asked) {
  S2CSoulStoneRemove gone;
  int crystals = 0;
  // The set drops repeated ids, so that a stone named twice is neither looked up again after it is
  // gone nor paid out twice.
  for (const std::int64_t id : std::set(asked.id.begin(), asked.id.end())) {
    const RoleSoulStone* stone = Owned(session, role, id);
    // Inlaid stones are passed over silently and must be moved to the bag first. The others in the
    // request are still broken.
    if (!stone || IsInlaid(*stone)) continue;
    // This has to come before the erase, which leaves the pointer dangling.
    crystals += KindOf(*stone)->breakDown;
    role.Of<Pouch>().stones.erase(id);
    gone.id.push_back(id);
  }
  session.Answer(gone);
  Give(session, role, Points::SOUL_CRYSTAL, crystals);
}

// Into a hole, or into the bag with 0. No two of a type are inlaid.
void Inlay(Session& session, Role& role, const C2SSoulStoneEquip& asked) {
  Pouch& pouch = role.Of<Pouch>();
  RoleSoulStone* stone = Owned(session, role, asked.id);
  if (!stone) return;
  if (asked.idx == 0) {
    if (!HasStoneRoom(session, role, 1)) return;
    stone->idx = FreePlace(pouch);
    session.Answer(S2CSoulStoneList{.stone = {*stone}});
    return SendStrength(session, role);
  }
  // The stone now in the wanted hole is left out of the comparison, as it makes way. So a stone
  // may replace one of its own type, but not join one in another hole.
  const bool clashes = std::ranges::any_of(pouch.stones, [&](const auto& entry) {
    const RoleSoulStone& other = entry.second;
    return IsInlaid(other) && other.idx != asked.idx && KindOf(other)->type == KindOf(*stone)->type;
  });
  if (clashes || !pouch.holes.contains(asked.idx)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  S2CSoulStoneList moved;
  // Whatever lies in the hole takes the place that the new stone leaves: with a stone from 103
  // going into hole 2, the former one lands at 103. This must run before the new stone's idx is
  // changed, and it needs no spare room in the bag.
  for (auto& [id, other] : pouch.stones) {
    if (other.idx != asked.idx) continue;
    other.idx = stone->idx;
    moved.stone.push_back(other);
  }
  stone->idx = asked.idx;
  moved.stone.push_back(*stone);
  session.Answer(moved);
  SendStrength(session, role);
}

void Buy(Session& session, Role& role, const C2SSoulStoneBuy& asked) {
  const auto offer =
      G::FirstWhere(G::All<G::NewStoneShopPo>(), [&](const auto& row) { return row->stoneId == asked.soulStoneId; });
  if (!offer || asked.num < 1 || HighestFloor(role) < offer->layer)
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Room is checked before payment, so that nothing is charged for stones that have no place.
  if (!HasStoneRoom(session, role, asked.num) || !Pay(session, role, Points::SOUL_CRYSTAL, offer->pay * asked.num))
    return;
  for (int i = 0; i < asked.num; ++i) GiveStone(session, role, offer->stoneId);
}

// One is free each day.
void Draw(Session& session, Role& role, const C2SSoulStoneDrop& asked) {
  constexpr int kOne = 1, kTen = 10, kFreeHoursParam = 601;
  static Dice dice(5);
  if (asked.num != kOne && asked.num != kTen) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!HasStoneRoom(session, role, asked.num)) return;
  Pouch& pouch = role.Of<Pouch>();
  // The first entry is the price of one draw and the second that of ten, which is why the
  // comparison with kTen serves as the index below.
  const auto price = G::ReadEntries<G::Reward>(G::Cell(G::Param(G::SystemParamType::SoulStoneChouPrice)));
  // Only a single draw can be free, and only once the configured hours have passed since the last
  // free one. A paid draw leaves freeDraw alone, so it doesn't put off the next free one.
  if (asked.num == kOne && NowInSeconds() >= pouch.freeDraw + G::ParamInt(kFreeHoursParam) * G::span::kHour) {
    pouch.freeDraw = NowInSeconds();
  } else if (!Pay(session, role, price.at(asked.num == kTen).itemId, price.at(asked.num == kTen).itemNum)) {
    return;
  }
  // The two lists run in parallel: the position that the dice pick by weight in one is the prize
  // in the other. Only prizes up to the role's highest floor take part.
  std::vector<G::Row<G::NewStoneChouPo>> pool;
  std::vector<int> weights;
  for (const auto prize : G::All<G::NewStoneChouPo>()) {
    if (prize->type != 1 || prize->layer > HighestFloor(role)) continue;
    pool.push_back(prize);
    weights.push_back(prize->weight);
  }
  S2CSoulStoneDrop found{.roleName = role.name, .lastOneDropFreeTime = pouch.freeDraw};
  for (int i = 0; i < asked.num; ++i) {
    const auto prize = pool.at(dice.ByWeight(weights));
    found.drop.push_back({0, prize->itemNum});
    found.itemId.push_back(prize->itemId);
    // The prize is an item, and its useValue is the kind of stone to give. Each piece becomes a
    // stone with its own id and place.
    for (int one = 0; one < prize->itemNum; ++one)
      GiveStone(session, role, Find<G::NewItemPo>(prize->itemId)->useValue);
  }
  for (const SessionPtr& player : Playing()) player->Answer(found);  // who draws is named in it
}

// What the inlaid stones add to one attribute. Those in the bag count for nothing, and Part picks
// the attribute out of what the kind grants.
int OfStones(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [id, stone] : role.Of<Pouch>().stones) {
    if (IsInlaid(stone)) sum += Part(KindOf(stone)->attribute, attribute);
  }
  return sum;
}

void SendPouch(Session& session, Role& role) {
  const Pouch& pouch = role.Of<Pouch>();
  // Here the lists are complete and marked as clearing, unlike the partial ones that handlers send
  // after a change.
  session.Answer(S2CSoulStoneSlotList{.idx = {pouch.holes.begin(), pouch.holes.end()}, .isClear = true});
  S2CSoulStoneList all{.isClearEquip = true, .isClearBag = true};
  for (const auto& [id, stone] : pouch.stones) all.stone.push_back(stone);
  session.Answer(all);
  if (pouch.freeDraw > 0) session.Answer(S2CSoulStoneDrop{.lastOneDropFreeTime = pouch.freeDraw});
}

// The best come first.
void Sort(Session& session, Role& role, const C2SSoulStoneSortBag&) {
  std::vector<RoleSoulStone*> bag;
  for (auto& [id, stone] : role.Of<Pouch>().stones) {
    if (!IsInlaid(stone)) bag.push_back(&stone);
  }
  // Pointers into the map stay valid, so the stones are reordered by idx alone. Equal quality
  // keeps the order of ids, as the sort is stable.
  std::ranges::stable_sort(bag, std::greater(), [](const RoleSoulStone* stone) { return KindOf(*stone)->quality; });
  S2CSoulStoneList sorted;
  // Places are dealt anew without gaps: three stones get 100, 101 and 102, wherever they lay
  // before.
  for (int place = kFirstOfBag; RoleSoulStone * stone : bag) {
    stone->idx = place++;
    sorted.stone.push_back(*stone);
  }
  session.Answer(sorted);
}

}  // namespace

void ServeStones(GameServer& server) {
  server.OnRole(Break);
  server.OnRole(Buy);
  server.OnRole(Draw);
  server.OnRole(Inlay);
  server.OnRole(OpenHole);
  server.OnRole(Raise);
  server.OnRole(Sort);
  server.OnEntry(SendPouch);
  server.OnPromotion([](Role& role) {
    // The parts have to agree: stones 1 and 2 lie in holes that are open, 3 and 4 take the first
    // places of the bag, and last is 4 so that the next stone becomes 5.
    role.Of<Pouch>() = {.stones = {{1, {1, 151, 1}}, {2, {2, 231, 2}}, {3, {3, 361, 100}}, {4, {4, 131, 101}}},
                        .last = 4,
                        .holes = {1, 2, 3}};
    constexpr int kWealth = 3000, kCharm = 107130;
    role.points[Points::SOUL_CRYSTAL] = kWealth;
    Pack(role, {{kCharm, 20}});
  });
  AddStrength(OfStones, G::PowerType::HUNSHI);
  ServeSuitStones(server);
}
