/*
 * Runs the events of a new server: races for level and power, a daily race for one kind of power,
 * and two kinds of offers. Each row of the tables gives a goal or a price; Races and Offers keep
 * per role what was already taken, and both the lists and the claims are worked out from these.
 * Claims test the request, hand out through Claim, and then send the new state. SendRankRace also
 * marks the role for the day, and SettleRace later posts prizes only to those marked. ServeRaces
 * binds the handlers to commands, entry, midnight and changes of power.
 */
#include "config/Entries.h"
#include "config/records/OpenServerGiftPo.h"
#include "config/records/OpenServerOnlyBuyPo.h"
#include "config/records/SprintPo.h"
#include "config/records/SprintServerPo.h"
#include "features/items/ResourcePointType.h"
#include "features/welfare/OpenServerOnlyBuyProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "features/welfare/SprintProxy.h"
#include "net/messages/Welfare.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Tables.h"
#include "standin/server/Today.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/welfare/Welfare.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Span.h"

// The races and the offers of a new server.

namespace {

using engine::New;
using G::All;
using G::Find;
using Points = G::ResourcePointType;
using namespace msg;

// From milliseconds to the seconds that clients get.
int EndOfDay() { return static_cast<int>(NextDay() / 1000); }

// The races for level and power last a week, and begin anew so that all can be seen on any day.
int EndOfWeek(const Role& role) { return EndOfDay() + (6 - (EventDay(role) - 1) % 7) * G::span::kDay; }

struct Races {
  std::set<int> gears;                 // of the level race and the power race
  std::map<int, std::set<int>> goals;  // by the kind of power that a day ranks
  ThisDate<bool> ranked;

  void Fields(auto& f) { f("gears", gears, "goals", goals, "ranked", ranked); }
};

// For level and power

PrizeState StateOfGear(const Role& role, const G::SprintPo& gear) {
  // Gears of the level race are measured by level, all others by power.
  const int reached = gear.type == G::SprintProxy::SPRINT_LEVEL_TYPE ? role.level : ToldPower(role);
  return StateOf(reached >= gear.condition, role.Of<Races>().gears.contains(gear.id));
}

void SendRaces(Session& session, Role& role) {
  if (EventDay(role) < 1) return;
  S2CSprintList list;
  for (const int race : {G::SprintProxy::SPRINT_LEVEL_TYPE, G::SprintProxy::SPRINT_POWER_TYPE}) {
    std::vector<KvIntInt> gears;
    for (const auto row : All<G::SprintPo>()) {
      if (row->type == race) gears.push_back({row->id, StateOfGear(role, *row)});
    }
    // The flag tells whether any gear of this race can be taken now. The list itself is sent last,
    // after the details of both races.
    list.types.push_back({race, std::ranges::count(gears, kReady, &KvIntInt::value) > 0, false});
    session.Answer(S2CGetOneSprintType{.type = race, .endSec = EndOfWeek(role), .info = gears});
  }
  session.Answer(list);
}

void TakeGear(Session& session, Role& role, const C2SGetOneSprintReward& asked) {
  const auto row = Find<G::SprintPo>(asked.id);
  // StateOfGear decides here as it does for the list, so whatever is shown as ready can be taken,
  // and a gear already taken can't. The row is tested before it is read.
  if (Fails(session, EventDay(role) > 0 && row && StateOfGear(role, *row) == kReady)) return;
  if (Claim(session, role, role.Of<Races>().gears, row->id, row->award)) SendRaces(session, role);
}

// For the kind of power that the day ranks

int RankIn(const Role& role, int race) {
  const int power = PowerIn(role, race);
  // Counts those who are strictly stronger, so equals share a rank: powers of 500, 500 and 400
  // give ranks 1, 1 and 3.
  return 1 + static_cast<int>(
                 std::ranges::count_if(People(), [&](const auto& other) { return PowerIn(*other, race) > power; }));
}

// It changes at midnight, as the day by which the client names it.
auto RankRaceOf(const Role& role, int daysAgo = 0) {
  // Between midnight and the start of the next game day, the calendar is one day ahead. The
  // difference is then -1, which moves on to the next day's row; otherwise it is 0.
  return RowOfDay<G::SprintServerPo>(role, daysAgo + GameDay() - CalendarDay());
}

void SendRankRace(Session& session, Role& role) {
  if (EventDay(role) < 1) return;
  *role.Of<Races>().ranked = true;
  const auto row = RankRaceOf(role);
  const int power = PowerIn(role, row->type);
  const auto& taken = role.Of<Races>().goals[row->type];
  const auto end = static_cast<int>(Midnight(CalendarDay() + 1) / 1000);
  S2CGetOneSprintServerType race{.type = row->type, .rank = RankIn(role, row->type), .endSec = end};
  for (int gear = 0; const int goal : {row->condition1, row->condition2, row->condition3}) {
    // Gears count from 1, as do the index in the client's claim and the numbers kept in goals.
    ++gear;
    race.info.push_back({gear, StateOf(power >= goal, taken.contains(gear))});
  }
  session.Answer(S2CSprintServerList{.type = row->type});
  session.Answer(race);
}

void TellRankRace(Session& session, Role& role, const C2SGetOneSprintServerType&) {
  if (!Fails(session, EventDay(role) > 0)) SendRankRace(session, role);
}

// The day's best have their prizes when it is over.
void SettleRace(Role& role, const bool& ranked) {
  if (!ranked) return;
  // The race has ended by now, so the row is that of the day before.
  const auto row = RankRaceOf(role, 1);
  const int rank = RankIn(role, row->type);
  for (const auto& [ranks, prize] :
       {std::pair{row->rank1, row->rankAward1}, {row->rank2, row->rankAward2}, {row->rank3, row->rankAward3}}) {
    // Each entry holds the first and last rank for a prize, both included. A rank outside all
    // three gets no letter.
    const auto [first, last] = G::ReadEntry<std::pair<int, int>>(ranks);
    if (rank < first || rank > last) continue;
    Post(role, "开服排行奖励", G::Format("你在{0}排行上名列第{1}，特此奖励。", TextOf(row->name), rank),
         std::string(prize.Text()));
  }
}

void TakeGoal(Session& session, Role& role, const C2SGetOneSprintServerReward& asked) {
  const auto row = RankRaceOf(role);
  // The day is tested first, so that the row is only read while the event is on. The type must be
  // today's: a claim left over from yesterday's race fails. The index must be 1 to 3 before it
  // picks from the arrays below.
  if (Fails(session, EventDay(role) > 0 && asked.type == row->type && asked.index >= 1 && asked.index <= 3)) return;
  const int goals[] = {row->condition1, row->condition2, row->condition3};
  const G::Cell prizes[] = {row->award1, row->award2, row->award3};
  if (Fails(session, PowerIn(role, row->type) >= goals[asked.index - 1])) return;
  if (Claim(session, role, role.Of<Races>().goals[row->type], asked.index, prizes[asked.index - 1])) {
    SendRankRace(session, role);
  }
}

// Offers

struct Offers {
  std::set<int> gifts;
  std::map<int, std::set<int>> goods;  // by day

  void Fields(auto& f) { f("gifts", gifts, "goods", goods); }
};

OpenServerOnlyBuyMsg GoodsOf(const Role& role, int day) {
  // A day on which nothing was bought has no entry, and shows all four goods as not bought.
  const auto bought = G::ValueOr(role.Of<Offers>().goods, day);
  return {day, bought.contains(1), bought.contains(2), bought.contains(3), bought.contains(4)};
}

// They change at midnight, and so does the day from which clients tell what is on.
void SendOffers(Session& session, Role& role) {
  if (EventDay(role) < 1) return;
  session.Answer(S2COpenDay{OpenDay(), OpenDate()});
  S2COpenServerGift gifts;
  for (const auto row : All<G::OpenServerGiftPo>()) {
    gifts.openServerGiftMsg.push_back({row->id, role.Of<Offers>().gifts.contains(row->id)});
  }
  session.Answer(gifts);
  // Goods are sold by the day, and a day without a row has none to show.
  if (Find<G::OpenServerOnlyBuyPo>(OpenDate())) session.Answer(S2COpenServerOnlyBuy{{GoodsOf(role, OpenDate())}});
}

void BuyGift(Session& session, Role& role, const C2SBuyOpenServerGift& asked) {
  const auto row = Find<G::OpenServerGiftPo>(asked.id);
  auto& bought = role.Of<Offers>().gifts;
  // Everything that can fail comes before the payment, so nobody pays for a gift he has already or
  // has no room for.
  if (Fails(session, row && !bought.contains(row->id)) || !HasRoom(session, role)) return;
  if (!Pay(session, role, Points::SILVERINGOT, row->price)) return;
  Claim(session, role, bought, row->id, row->reward);
  session.Answer(S2CBuyOpenServerGift{New<OpenServerGiftMsg>(row->id, true)});
}

void BuyGoods(Session& session, Role& role, const C2SBuyOpenServerOnlyBuy& asked) {
  const auto row = Find<G::OpenServerOnlyBuyPo>(asked.id);
  // Only today's goods are sold, so the id must be the current day, and the position 1 to 4, as it
  // picks from the array below.
  if (Fails(session, row && asked.id == OpenDate() && asked.pos >= 1 && asked.pos <= 4)) return;
  const std::pair<G::Cell, G::Cell> goods[] = {
      {row->item1, row->price1}, {row->item2, row->price2}, {row->item3, row->price3}, {row->item4, row->price4}};
  const auto& [item, price] = goods[asked.pos - 1];
  // Looked up only after the tests, as this adds an entry for the day if there is none.
  auto& bought = role.Of<Offers>().goods[asked.id];
  // Payment is again the last test, since the money is gone once it succeeds.
  if (Fails(session, !bought.contains(asked.pos)) || !HasRoom(session, role) || !Pay(session, role, price)) return;
  Claim(session, role, bought, asked.pos, item);
  session.Answer(S2CBuyOpenServerOnlyBuy{New<OpenServerOnlyBuyMsg>(GoodsOf(role, asked.id))});
}

}  // namespace

int PowerIn(const Role& role, int race) {
  const int module = G::OpenServerRankProxy::ModuleOf(race);
  // A race without a module of its own, below 0, ranks by power as a whole.
  return module < 0 ? PowerOf(role) : PowerOf(role, module);
}

void ServeRaces(GameServer& server) {
  server.OnRole(TakeGear);
  server.OnRole(TellRankRace);
  server.OnRole(TakeGoal);
  server.OnRole(BuyGift);
  server.OnRole(BuyGoods);
  // These two are sent anew by Follow, while the daily race has its own occasions: entry, midnight
  // and any change of power.
  for (const auto tell : {SendOffers, SendRaces}) server.Follow(tell);
  server.OnEntry(SendRankRace);
  server.OnMidnight(SendRankRace);
  OnPower(SendRankRace);
  OnTurn(server, &Races::ranked, SettleRace);
}
