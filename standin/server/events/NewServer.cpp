/*
 * Serves the reward activities of a new server and the rankings of its first days. For activities,
 * RewardsOf turns a table row into keyed rewards, Earned works out how often a key is due, and
 * NewServerDeeds holds how often it was taken; telling, claiming and collecting leftovers compare
 * these counts. Rankings are worked out live from People() until EndRankings stores a finished day
 * in the realm, from where RankingOf then reads it. A day must be over before its prize can be
 * claimed, and prizes still open at the close are posted.
 */
#include "config/Entries.h"
#include "config/helpers/StringUtil.h"
#include "config/records/LuckDrawPo.h"
#include "config/records/SevenDayTopPo.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/NewAreaActivitySVO.h"
#include "features/events/Rank7SVO.h"
#include "features/items/ResourcePointType.h"
#include "features/pvp/ArenaProxy.h"
#include "features/role/StrongerProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/dungeons/Trials.h"
#include "standin/server/events/Events.h"
#include "standin/server/pvp/Pvp.h"
#include "util/Lists.h"
#include "util/Text.h"

// The activities of a new server, and the rankings of its first days.

namespace {

using Kind = G::NewAreaActivityIds;
using Points = G::ResourcePointType;

using Counts = std::map<int, int>;  // by the key of a reward

// Both maps of taken rewards go by kind of activity first, then by key of reward. investedDaily
// belongs to DailyFund, invested to InvestLevel.
struct NewServerDeeds {
  ThisTime<std::map<int, Counts>> taken;
  Today<std::map<int, Counts>> takenToday;
  ThisTime<int> draws;
  ThisTime<bool> invested, investedDaily;
  bool ranked = false;     // in the days before it came
  std::set<int> rankings;  // whose prize was taken

  void Fields(auto& f) {
    f("taken", taken, "takenToday", takenToday, "draws", draws, "invested", invested, "investedDaily", investedDaily,
      "ranked", ranked, "rankings", rankings);
  }
};

bool IsDaily(int kind) { return kind == Kind::DailyCumulativeRecharge || kind == Kind::DailyRecharge; }

// Gives a reference so that TakeReward can count up in place. Asking for a kind without counts
// enters an empty map for it, which reads as nothing taken.
Counts& TakenOf(Role& role, int kind) {
  NewServerDeeds& deeds = role.Of<NewServerDeeds>();
  return (IsDaily(kind) ? *deeds.takenToday : *deeds.taken)[kind];
}

bool IsFund(int kind) { return kind == Kind::DailyFund || kind == Kind::InvestLevel; }

bool& InvestedIn(Role& role, int fund) {
  NewServerDeeds& deeds = role.Of<NewServerDeeds>();
  return fund == Kind::DailyFund ? *deeds.investedDaily : *deeds.invested;
}

// An order counts for the highest amount that it reaches.
int OrdersFor(const std::map<int, int>& orders, int kind, int key) {
  // The row is used unchecked, because Earned gets here with a kind that its callers have taken
  // from a row or compared with one. If several rows share the kind, the first one sets the goals.
  const auto row = G::FirstWhere(G::All<G::StartSLabelPo>(), [=](const auto& one) { return one->activityId == kind; });
  int sum = 0;
  for (const auto& [amount, count] : orders) {
    int reached = 0;
    // With goals 60|300, an order of 100 reaches 60 and one of 300 reaches 300 alone, so no order
    // pays for two steps. An order of 30 leaves reached at 0 and counts for neither.
    for (const int goal : G::text::Ints(row->par1, '|', G::text::Bad::Skip)) {
      if (goal <= amount) reached = std::max(reached, goal);
    }
    if (reached == key) sum += count;
  }
  return sum;
}

// How often the reward of that key was earned.
int Earned(Role& role, int kind, int key) {
  // Sums, levels and deeds give 1 or 0, while the two kinds that go by single orders can give
  // more. Nothing is capped here; callers hold the result against the reward's limit. Kinds
  // without a case, LuckDraw among them, give 0, so they have nothing to claim.
  switch (kind) {
    case Kind::AccumulativeRecharge:
    case Kind::TotalRechargeGold:
      return SeasonOf(role).paid >= key;
    case Kind::DailyCumulativeRecharge:
      return *role.Of<Payments>().today >= key;
    case Kind::SingleOrderRecharge:
      return OrdersFor(SeasonOf(role).orders, kind, key);
    case Kind::DailyRecharge:
      return OrdersFor(OrdersToday(role), kind, key);
    case Kind::ConsumeFund:
      return Spent(role) >= key;
    case Kind::FunctionalReward:
      return SeasonOf(role).done.contains(key);
    case Kind::DailyFund:
    case Kind::InvestLevel:
      return InvestedIn(role, kind) && role.level >= key;
    default:
      return 0;
  }
}

// Most rewards can be had once.
struct Reward {
  int key, limit;
  std::string items, counts;
};

std::vector<Reward> RewardsOf(const G::StartSLabelPo& row) {
  // A functional reward has its keys in par2, where other kinds have their limits, so no limits
  // are read for it.
  const bool bySecond = row.activityId == Kind::FunctionalReward;
  const auto keys = G::text::Ints(bySecond ? row.par2 : row.par1, '|', G::text::Bad::Skip);
  const auto limits = G::text::Ints(bySecond ? "" : row.par2, '|', G::text::Bad::Skip);
  const auto items = G::StringUtil::Split(row.reward.Text(), ','),
             counts = G::StringUtil::Split(row.rewardNum.Text(), ',');
  std::vector<Reward> rewards;
  // The columns match by position, counted from 1. Keys 60|300, limits 1|2 and rewards a|b,c give
  // key 60 once with a and b, and key 300 twice with c. The number of keys decides how many
  // rewards there are.
  for (int i = 1; i <= std::ssize(keys); ++i) {
    rewards.push_back({G::At1(keys, i), G::At1(limits, i, 1), G::At1(items, i), G::At1(counts, i)});
  }
  return rewards;
}

// A reward is ready under the same test that TakeReward makes, had below earned and limit. Funds
// differ: once bought, their steps all count as offered here, while a claim still goes through
// Earned and its level.
ByteArray Describe(Role& role, const G::StartSLabelPo& row) {
  const int kind = row.activityId;
  std::string taken, takenPairs, ready, earnedPairs;
  const auto add = [](std::string& list, const std::string& entry) { list += (list.empty() ? "" : ",") + entry; };
  for (const Reward& reward : RewardsOf(row)) {
    const int had = G::ValueOr(TakenOf(role, kind), reward.key);
    // The client tells which level a step of a fund waits for.
    const int offered = IsFund(kind) ? InvestedIn(role, kind) : Earned(role, kind, reward.key);
    // Five earning orders against a limit of 3 count as 3. With one taken, key 60 is listed as
    // both taken and ready, and its pairs are 60|1 and 60|3.
    const int earned = std::min(offered, reward.limit);
    const std::string key = std::to_string(reward.key);
    if (had > 0) add(taken, key);
    if (had < earned) add(ready, key);
    add(takenPairs, key + "|" + std::to_string(had));
    add(earnedPairs, key + "|" + std::to_string(earned));
  }
  // The kind decides what the third and fourth texts carry. The first test rests on the numeric
  // order of the ids, so a new id at or below DailyRecharge would be sent as pairs with counts.
  const bool counted = kind <= Kind::DailyRecharge, total = kind == Kind::TotalRechargeGold;
  const std::string third = counted ? takenPairs
                            : total ? taken
                                    : ready,
                    fourth = counted ? earnedPairs
                             : total ? ready
                                     : "";
  const auto amount = [&]() -> int {
    switch (kind) {
      case Kind::DailyCumulativeRecharge:
      case Kind::DailyRecharge:
        return *role.Of<Payments>().today;
      case Kind::ConsumeFund:
        return Spent(role);
      case Kind::LuckDraw:
        return *role.Of<NewServerDeeds>().draws;
      case Kind::DailyFund:
      case Kind::InvestLevel:
        return InvestedIn(role, kind);
      default:
        return SeasonOf(role).paid;
    }
  };
  constexpr Varint kZero{0};
  const Varint start{static_cast<int>(EventStart() / 1000)}, end{static_cast<int>(EventEnd() / 1000)};
  return Bytes(Varint{row.id}, Varint{kind}, start, end, kZero, Varint{amount()}, kZero, kZero, taken, third, fourth,
               "");
}

// These kinds are listed for veterans alone. The test goes by the order of the ids, with
// InvestLevel named apart, so renumbering changes who sees what.
bool IsOperators(int kind) { return kind < Kind::LoginReward || kind == Kind::InvestLevel; }

// The list is also the only way to the pages of other features, which are for everybody.
void Tell(Session& session, Role& role) {
  std::vector<ByteArray> events;
  for (const auto row : G::All<G::StartSLabelPo>()) {
    if (role.veteran || !IsOperators(row->activityId)) events.push_back(Describe(role, *row));
  }
  session.Answer(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, Short(events.size()), events);
}

void TakeReward(Session& session, Role& role, ByteArray& command) {
  const int kind = command.ReadInt();
  const auto row = G::Find<G::StartSLabelPo>(command.ReadInt());
  const int key = command.ReadInt();
  // The row must be of the kind that was named, since the prize goes by the row but the count and
  // the condition by the kind. A mismatch leaves no rewards and ends in the refusal.
  const auto rewards = row && row->activityId == kind ? RewardsOf(*row) : std::vector<Reward>();
  const auto reward = std::ranges::find(rewards, key, &Reward::key);
  int& had = TakenOf(role, kind)[key];
  // The end is tested first, as the rest needs a reward that exists. With 5 earned, a limit of 3
  // and 3 taken, 3 >= 3 refuses.
  if (reward == rewards.end() || had >= std::min(Earned(role, kind, key), reward->limit)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Comes before the count goes up, so that a lack of room does not use up the reward.
  if (!HasRoom(session, role)) return;
  ++had;
  const auto counts = G::text::Ints(reward->counts, '|');
  for (int i = 0; const int item : G::text::Ints(reward->items, '|')) Give(session, role, item, G::At1(counts, ++i));
  session.Answer(ProtocolOut::CMD_OPERATING_GET_AWARD);
  Tell(session, role);
}

// Gathers what a veteran has earned and not taken. The flag splits the kinds into daily ones and
// the rest, so that none is gathered by both versions. The taken counts stay as they are.
template <bool kDaily>
void Collect(Role& role, Unclaimed& left) {
  for (const auto row : G::All<G::StartSLabelPo>()) {
    const int kind = row->activityId;
    if (IsDaily(kind) != kDaily || !role.veteran) continue;
    for (const Reward& reward : RewardsOf(*row)) {
      const int had = G::ValueOr(TakenOf(role, kind), reward.key);
      const int owed = std::min(Earned(role, kind, reward.key), reward.limit) - had;
      const auto counts = G::text::Ints(reward.counts, '|');
      for (int i = 0; const int item : G::text::Ints(reward.items, '|')) {
        // Moves on whether or not anything is owed, to keep counts in step with items. With 3 due
        // and 1 taken, 2 are owed, and an item with a count of 10 comes as 20.
        ++i;
        if (owed > 0) left.Add(item, owed * G::At1(counts, i));
      }
    }
  }
}

void Invest(Session& session, Role& role, ByteArray& command) {
  const int kind = command.ReadInt();
  bool& invested = InvestedIn(role, kind);
  const auto row = G::FirstWhere(G::All<G::StartSLabelPo>(), [=](const auto& one) { return one->activityId == kind; });
  // InvestedIn gives the flag of InvestLevel for whatever is not DailyFund, so IsFund must refuse
  // other kinds before anything is paid or set.
  if (!row || !IsFund(kind) || invested) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, row->par3)) return;
  invested = true;
  session.Answer(ProtocolOut::CMD_INVESTFUND_BUY);
  Tell(session, role);
}

// The price comes back, times what is drawn.
void Draw(Session& session, Role& role, ByteArray&) {
  int& draws = *role.Of<NewServerDeeds>().draws;
  // The id of a row is the number of the draw, so each draw has its own price and multiples. Once
  // the table has no next row, the draws are used up.
  const auto next = G::Find<G::LuckDrawPo>(draws + 1);
  if (!next) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!PayWithJade(session, role, next->price)) return;
  const auto multiples = G::StringUtil::Split(next->multiple.Text(), '|');
  static Dice dice(7);
  const int drawn = dice(1, static_cast<int>(multiples.size()));
  // The cast drops fractions: a price of 75 times 1.5 gives 112.
  Give(session, role, Points::SILVERINGOT, static_cast<int>(G::text::Float(G::At1(multiples, drawn)) * next->price));
  // The count goes up inside the answer, after payment and gift, and before Tell sends it as the
  // progress of LuckDraw.
  session.Answer(ProtocolOut::CMD_OPERATING_CHOU_INFO, Varint{++draws}, Varint{drawn});
  Tell(session, role);
}

// The rankings

enum { kLevel = 1, kArenaFights, kArenaGrade, kMounts, kEquipment, kFloors, kPower };  // what a day ranks

// 0 for whoever has taken no part.
int ValueIn(const Role& role, int type) {
  // An arena score counts only after a fight, so a score alone earns no place. Types without a
  // case rank by total power, as kPower does.
  switch (type) {
    case kLevel:
      return role.level;
    case kArenaFights:
      return ArenaFights(role);
    case kArenaGrade:
      return ArenaFights(role) > 0 ? ArenaScore(role) : 0;
    case kMounts:
      return PowerOf(role, G::PowerType::MOUNT_ALL);
    case kEquipment:
      return PowerOf(role, G::PowerType::EQUIP_ALL);
    case kFloors:
      return HighestFloor(role);
    default:
      return PowerOf(role);
  }
}

// By role, the best first.
using Ranking = std::vector<std::pair<std::int64_t, int>>;

Ranking RankedBy(int type) {
  Ranking ranked;
  for (const auto& one : People()) {
    if (const int value = ValueIn(*one, type); value != 0) ranked.emplace_back(one->id, value);
  }
  // Equal values keep the order of People(), so ties still get separate places.
  std::ranges::stable_sort(ranked, std::greater(), &Ranking::value_type::second);
  return ranked;
}

// Shared by the whole realm. ended keeps places and values as they were when stored; closed keeps
// the leftover prizes from being posted twice.
struct Rankings {
  std::map<int, Ranking> ended;  // by day
  bool closed = false;

  void Fields(auto& f) { f("ended", ended, "closed", closed); }
};

// As the day has left it, once that is over.
Ranking RankingOf(int day, int type) {
  // This is a copy, so dropping people who are no longer known leaves the stored ranking whole,
  // while those behind them move up. TellRanking dereferences Known(id) untested and relies on
  // that filter.
  Ranking ranked = Realm().Of<Rankings>().ended.contains(day) ? Realm().Of<Rankings>().ended.at(day) : RankedBy(type);
  std::erase_if(ranked, [](const auto& place) { return !Known(place.first); });
  return ranked;
}

// That of the day which holds the place; none far down.
G::Row<G::SevenDayTopPo> TierOf(int day, int place) {
  return G::FirstWhere(G::All<G::SevenDayTopPo>(),
                       [=](const auto& row) { return row->day == day && IsAmong(place, row->needRank); });
}

void TellRanking(Session& session, Role& role, int day) {
  const auto tier = G::FirstWhere(G::All<G::SevenDayTopPo>(), [=](const auto& row) { return row->day == day; });
  if (!tier) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const Ranking ranked = RankingOf(day, tier->type);
  std::vector<ByteArray> places;
  for (const auto& [id, value] : ranked) {
    using State = G::Rank7SVO;
    const Role& one = *Known(id);
    const bool taken = &one == &role && role.Of<NewServerDeeds>().rankings.contains(day);
    // The line is not added yet, so the size plus 1 is its place: with none before it, it is the
    // first.
    const bool earns = bool(TierOf(day, static_cast<int>(places.size()) + 1));
    const int shown = tier->type == kArenaGrade ? G::ArenaProxy::GetArenaLevelByScore(value) : value;
    places.push_back(Bytes(one.id, one.name, Varint{one.level}, Varint{one.clan}, std::to_string(shown),
                           Varint{taken   ? State::kClaimed
                                  : earns ? State::kClaimable
                                          : State::kNoReward}));
  }
  constexpr int kNobody = -1;
  const Clothes first = ranked.empty() ? Clothes{.body = kNobody} : ClothesOf(*Known(ranked.front().first));
  session.Answer(ProtocolOut::CMD_SEVEN_RANK_INFO, Varint{first.body}, Varint{first.weapon}, Varint{first.wings},
                 Varint{first.bodyDress}, Varint{day}, Short(places.size()), places);
}

// Of the day's ranking; empty for whoever is too far down.
G::Cell RankPrize(const Role& role, int day) {
  const auto first = G::FirstWhere(G::All<G::SevenDayTopPo>(), [=](const auto& row) { return row->day == day; });
  // A day pays once it is over: at a world age of 3, days 1 and 2 do and day 3 does not.
  if (!first || day >= WorldAge()) return "";
  const Ranking ranked = RankingOf(day, first->type);
  const auto own = std::ranges::find(ranked, role.id, &Ranking::value_type::first);
  const auto tier =
      own == ranked.end() ? G::Row<G::SevenDayTopPo>() : TierOf(day, static_cast<int>(own - ranked.begin()) + 1);
  return tier ? G::ByCareer(role.clan, tier->lingxiaoReward, tier->tianxiuReward, tier->dingchanReward,
                            tier->wulingReward, tier->tangmenReward, tier->qingchengReward)
              : "";
}

void TakeRankPrize(Session& session, Role& role, ByteArray& command) {
  const int day = command.ReadInt();
  const G::Cell prize = RankPrize(role, day);
  if (!Award(session, role, role.Of<NewServerDeeds>().rankings, day, !prize.Empty(), prize)) return;
  session.Answer(ProtocolOut::CMD_SEVEN_RANK_REWARD);
  TellRanking(session, role, day);
}

// A day's ranking stays as it is when that ends. Then all close for good, and what is left of their prizes comes by
// letter.
void EndRankings() {
  // A day can have several rows, one for each tier, and contains keeps a later row or a later run
  // from replacing the stored ranking. Storing comes before closing, so that leftover prizes go by
  // stored rankings.
  for (const auto row : G::All<G::SevenDayTopPo>()) {
    auto& ended = Realm().Of<Rankings>().ended;
    if (row->day < WorldAge() && !ended.contains(row->day)) ended[row->day] = RankedBy(row->type);
  }
  constexpr int kLastDay = 8;
  // The exchange is reached only above an age of 8, so closed stays false until then. At 9, days 1
  // to 7 are settled, once.
  if (WorldAge() <= kLastDay || std::exchange(Realm().Of<Rankings>().closed, true)) return;
  for (const auto& role : People()) {
    if (role->common) continue;
    Unclaimed left;
    auto& taken = role->Of<NewServerDeeds>().rankings;
    for (int day = 1; day < kLastDay; ++day) {
      // Add gets the set before the day is entered, as the day would otherwise look taken already.
      // Days without a prize are entered too.
      left.Add(taken, day, true, RankPrize(*role, day));
      taken.insert(day);
    }
    left.PostTo(*role, "七日榜奖励", "七日榜已经结束，你尚未领取的奖励随信奉上。");
  }
}

// A veteran has been here since the first day.
void RankVeteran(Session&, Role& role) {
  // The test stops before the exchange for others, so the flag is set for veterans alone and lets
  // each of them in here once.
  if (!role.veteran || std::exchange(role.Of<NewServerDeeds>().ranked, true)) return;
  for (auto& [day, ranked] : Realm().Of<Rankings>().ended) {
    const auto row = G::FirstWhere(G::All<G::SevenDayTopPo>(), [=](const auto& one) { return one->day == day; });
    const int value = ValueIn(role, row->type);
    if (value == 0 || std::ranges::count(ranked, role.id, &Ranking::value_type::first) > 0) continue;
    // The place is in front of the first lower value and so behind equal ones, which keeps the
    // list falling. An 80 joining 90, 80, 80, 50 becomes fourth; with no lower value it goes to
    // the end.
    const auto behind = std::ranges::find_if(ranked, [=](const auto& place) { return place.second < value; });
    ranked.emplace(behind, role.id, value);
  }
}

}  // namespace

void ServeNewServer(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_INVESTFUND_BUY, Invest},
                 {ProtocolIn::CMD_OPERATING_CHOU_INFO, Draw},
                 {ProtocolIn::CMD_OPERATING_GET_AWARD, TakeReward},
                 {ProtocolIn::CMD_SEVEN_RANK_INFO,
                  [](Session& s, Role& role, ByteArray& command) { TellRanking(s, role, command.ReadInt()); }},
                 {ProtocolIn::CMD_SEVEN_RANK_REWARD, TakeRankPrize}});
  server.Hear({ProtocolIn::CMD_OPERATING_ACTIVITY_INFO});  // whoever enters knows all
  AddEvents({[](Session&, Role&) {}, Tell,
             [](Session& session, Role&) { session.Answer(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, std::int16_t{0}); },
             nullptr, Collect<false>});
  // Sends the list to those who are no veterans, for whom Tell leaves out the kinds of
  // IsOperators.
  server.Follow([](Session& session, Role& role) {
    if (!role.veteran) Tell(session, role);
  });
  // Daily kinds are measured by today's payments and counts, so they are collected as the day
  // ends; the others go through AddEvents above.
  OnDayEnd(Collect<true>);
  server.OnTurn(GameDay, EndRankings);
  server.OnLogin(RankVeteran);
}
