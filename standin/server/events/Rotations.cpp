/*
 * Runs a ranking by today's payments, with goods on sale beside it, and one ranking by power for
 * each entry of kRaces. Rotation picks the prizes and goods of the payment ranking for the day.
 * The races share their code: Standing works out rank, leader and goals for whichever Race it
 * gets, and opening, telling and collecting all build on it. Goals are claimed through TakeGoal,
 * while prizes for a rank are handed to Unclaimed, by SettlePayDay for payments and by
 * CollectPrizes for power.
 */
#include "config/Entries.h"
#include "config/records/RotateActivityPlanPo.h"
#include "config/records/RotateRankPo.h"
#include "config/records/RotateTodayPayRankPo.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/RotateTodayPayRankProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Events.h"
#include "net/messages/Pvp.h"
#include "net/messages/Welfare.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/events/Events.h"
#include "standin/server/pets/Souls.h"
#include "util/Lists.h"
#include "util/Text.h"

// The rotating rankings: of today's recharge, and of the power of one thing each.

namespace {

using engine::New;
using Kind = G::RotateKind;
using Power = G::PowerType;
using namespace msg;

struct Goods {
  Today<std::map<int, int>> bought;
  int day = 0;  // of which its client knows

  void Fields(auto& f) { f("bought", bought, "day", day); }
};

int Rotation(int day = OpenDate()) {
  constexpr int kFirstDay = 8, kRotations = 7;
  // Each rotation lasts startTime days, and after the seventh the first returns. With a startTime
  // of 3, days 8 to 10 give 1, day 11 gives 2, and day 29 gives 1 again.
  return (day - kFirstDay) / G::Find<G::RotateActivityPlanPo>(1)->startTime % kRotations + 1;
}

// The prize of a rank, for whoever has paid enough for it.
G::Row<G::RotateTodayPayRankPo> PrizeOf(int rotation, int rank, int paid) {
  // Rank and payment must both fit the same row. A good rank with too small a payment falls to a
  // later row that takes both, or gets an empty one.
  return G::FirstWhere(G::All<G::RotateTodayPayRankPo>(), [&](const auto& row) {
    return row->awardType == G::RotateTodayPayRankProxy::kRankRewards && row->rotate == rotation &&
           IsAmong(rank, row->rank) && paid >= row->needNum;
  });
}

bool IsOnSale(const G::RotateTodayPayRankPo& row) {
  return row.awardType == G::RotateTodayPayRankProxy::kGoods && row.rotate == Rotation();
}

// Who earns no prize has no rank.
RotateTodayPayMsg TodayPay(const Role& role) {
  const auto ranks = PayRanks(role, PaidToday);
  const bool earned = bool(PrizeOf(Rotation(), ranks.selfRank, ranks.selfValue));
  RotateTodayPayMsg today{.rank = earned ? ranks.selfRank : 0, .pay = ranks.selfValue};
  for (const auto row : G::All<G::RotateTodayPayRankPo>()) {
    if (IsOnSale(*row)) today.rotateTodayPayBuyMsg.push_back({row->id, G::ValueOr(*role.Of<Goods>().bought, row->id)});
  }
  return today;
}

S2CRotateTodayPayNowMsg TellPay(const Role& role, const C2SRotateTodayPayNowMsg&) {
  const auto today = TodayPay(role);
  return {today.rank, today.pay};
}

void BuyGoods(Session& session, Role& role, const C2SRotateTodayPayBuy& asked) {
  const auto row = G::Find<G::RotateTodayPayRankPo>(asked.id);
  int& bought = (*role.Of<Goods>().bought)[asked.id];
  // In rows of goods needNum is how many can be bought, whereas in rows of prizes it is the least
  // payment.
  if (!row || !IsOnSale(*row) || bought >= row->needNum) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!HasRoom(session, role) || !Pay(session, role, row->price)) return;
  Give(session, role, row->reward);
  // The purchase is counted inside the answer, once it is paid and given; without this line the
  // limit would not be used up.
  session.Answer(S2CRotateTodayPayBuy{New<RotateTodayPayBuyMsg>(asked.id, ++bought)});
}

void OpenPay(Session& session, const Role& role) {
  session.Answer(
      S2CRotateActivityOpen{Kind::TodayPay, EventStart(), EventEnd(), New<RotateTodayPayMsg>(TodayPay(role))});
}

// Payments count until five in the morning, for the prizes of the evening.
void SettlePayDay(Role& role, Unclaimed& left) {
  const auto ranks = PayRanks(role, PaidToday);
  // Passes OpenDay() where TodayPay and IsOnSale take the default OpenDate(), so that payments
  // after midnight are still settled with the prizes of the evening before.
  const auto prize = role.veteran ? PrizeOf(Rotation(OpenDay()), ranks.selfRank, ranks.selfValue) : nullptr;
  if (prize) left.AddPrize("今日充值榜", ranks.selfRank, prize->reward);
}

// Each day its goods can be had anew.
void RenewGoods(Session& session, Role& role) {
  if (!HasEvents(role)) return;
  const int before = std::exchange(role.Of<Goods>().day, GameDay());
  // A day of 0 means that none was noted yet, so the first call just notes it. Going from 5 to 6
  // sends the page again, with the new day's goods.
  if (before != 0 && before != GameDay()) OpenPay(session, role);
}

// The rankings of power

using Rows = std::vector<const G::RotateRankPo*>;
enum { kPlaces = 1, kGoals };  // types of their rows

// rows is a function because each race has a record type of its own. It gives plain pointers into
// the tables, which the caller does not own.
struct Race {
  int kind, module;
  const char* name;
  Rows (*rows)(int type);
};

template <class Po>
constexpr Race RaceOf(int kind, int module, const char* name) {
  // The lambda captures nothing, which lets it become the plain function pointer that Race holds
  // and keeps kRaces constexpr. Po must convert to RotateRankPo by pointer.
  return {kind, module, name, [](int type) {
            Rows rows;
            for (const auto row : G::All<Po>()) {
              if (row->type == type) rows.push_back(&*row);
            }
            return rows;
          }};
}

constexpr Race kRaces[] = {
    RaceOf<G::RotateBaoShiRankPo>(Kind::Gem, Power::EQUIP_GEM, "宝石榜"),
    RaceOf<G::RotateChongWuRankPo>(Kind::Pet, Power::PET_ALL, "宠物榜"),
    RaceOf<G::RotateHunShiRankPo>(Kind::SoulStone, Power::HUNSHI, "魂石榜"),
    RaceOf<G::RotateWuHunRankPo>(Kind::WarriorSoul, kPowerOfSouls, "武魂榜"),
    RaceOf<G::RotateWuXueRankPo>(Kind::MartialArt, Power::MARTIAL_ALL, "武学榜"),
    RaceOf<G::RotateZhuangBeiRankPo>(Kind::Equipment, Power::EQUIP_ALL, "装备榜"),
    RaceOf<G::RotateZuoQiRankPo>(Kind::Mount, Power::MOUNT_ALL, "坐骑榜"),
};

// Names the set of goals taken in this race. Another prefix or kind would lead to another set, and
// goals already taken would seem open.
std::string NameOf(const Race& race) { return "rotating" + std::to_string(race.kind); }

RotatePowerRankMsg Standing(Role& role, const Race& race) {
  const auto power = [&](const auto& one) { return PowerOf(*one, race.module); };
  const auto first = *std::ranges::max_element(People(), {}, power);
  const int own = PowerOf(role, race.module);
  // Counting only those strictly better lets equals share a rank: powers of 90, 80, 80, 50 give 1,
  // 2, 2, 4. Without any power the rank is left unset.
  const auto better = std::ranges::count_if(People(), [&](const auto& one) { return power(one) > own; });
  RotatePowerRankMsg standing{.type = race.kind, .nowPower = own};
  if (own > 0) standing.rank = static_cast<int>(better) + 1;
  if (power(first) > 0) {
    standing.rotatePowerFirstMsg = New<RotatePowerFirstMsg>(first->name, first->clan, power(first));
  }
  for (const auto* goal : race.rows(kGoals)) {
    standing.rotatePowerRankRewardMsg.push_back({goal->id, Taken(role, NameOf(race)).contains(goal->id)});
  }
  return standing;
}

void Tell(Session& session, Role& role, const Race& race) {
  const auto now = Standing(role, race);
  session.Answer(S2CRotatePowerRankNowMsg{now.type, now.rank, static_cast<int>(now.nowPower), now.rotatePowerFirstMsg});
}

void TellStanding(Session& session, Role& role, const C2SRotatePowerRankNowMsg& asked) {
  const auto race = std::ranges::find(kRaces, asked.type, &Race::kind);
  race == std::end(kRaces) ? session.Refuse(ErrorCode::ERR_CONDITION_FAIL) : Tell(session, role, *race);
}

void TakeGoal(Session& session, Role& role, const C2SGetRotatePowerRankRewardMsg& asked) {
  const auto race = std::ranges::find(kRaces, asked.type, &Race::kind);
  // An unknown kind leaves no goals, so the refusal below comes before race is dereferenced.
  const auto goals = race == std::end(kRaces) ? Rows() : race->rows(kGoals);
  const auto* goal = G::FirstWhere(goals, [&](const auto* row) { return row->id == asked.id; });
  if (!goal) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const bool earned = PowerOf(role, race->module) >= G::text::Int(goal->value);
  if (!Award(session, role, Taken(role, NameOf(*race)), asked.id, earned, goal->rankAward)) return;
  session.Answer(S2CGetRotatePowerRankRewardMsg{asked.type, New<RotatePowerRankRewardMsg>(asked.id, 1)});
}

// By kind, as its client knows them.
struct Powers {
  std::map<int, int> known;
};

void TellStandings(Session& session, Role& role) {
  if (!HasEvents(role)) return;
  for (const Race& race : kRaces) {
    const int power = PowerOf(role, race.module);
    // Stores the new power and compares it with the old in one step, so a race is told only when
    // its power has changed. A kind not yet known starts at 0, so a power of 0 sends nothing.
    if (std::exchange(role.Of<Powers>().known[race.kind], power) != power) Tell(session, role, race);
  }
}

void CollectPrizes(Role& role, Unclaimed& left) {
  for (const Race& race : kRaces) {
    const int power = PowerOf(role, race.module);
    for (const auto* goal : race.rows(kGoals)) {
      left.Add(Taken(role, NameOf(race)), goal->id, power >= G::text::Int(goal->value), goal->rankAward);
    }
    const int rank = Standing(role, race).rank;
    const auto places = race.rows(kPlaces);
    const auto* place = G::FirstWhere(places, [&](const auto* row) { return IsAmong(rank, row->value); });
    if (place) left.AddPrize(race.name, rank, place->rankAward);
  }
}

void OpenAll(Session& session, Role& role) {
  OpenPay(session, role);
  for (const Race& race : kRaces) {
    // The empty braces fill the place where OpenPay puts the message of the payment ranking.
    session.Answer(
        S2CRotateActivityOpen{race.kind, EventStart(), EventEnd(), {}, New<RotatePowerRankMsg>(Standing(role, race))});
  }
}

void CloseAll(Session& session, Role&) {
  // Counts through the ids, so it relies on TodayPay being the lowest kind and Mount the highest.
  // A race numbered outside them would not be closed.
  for (int kind = Kind::TodayPay; kind <= Kind::Mount; ++kind) session.Answer(S2CRotateActivityClose{kind});
}

}  // namespace

void ServeRotations(GameServer& server) {
  server.OnRole(TellPay);
  server.OnRole(BuyGoods);
  server.OnRole(TellStanding);
  server.OnRole(TakeGoal);
  AddEvents({OpenAll, [](Session&, Role&) {}, CloseAll, nullptr, CollectPrizes});
  // RenewGoods runs again and again but sends only on a change of day. SettlePayDay belongs to the
  // end of each day, since its ranking is of today's payments, while CollectPrizes is handed over
  // with the events.
  server.Every(1000, RenewGoods);
  OnDayEnd(SettlePayDay);
  OnPower(TellStandings);
}
