/*
 * The events that follow a merge of servers: a ranking and targets of power, goods, tasks by day,
 * growth and an investment that pays by the day. Their rows come from the config tables, and what
 * a role has bought or done is kept in Merged, bound to the present events. TellNews does more
 * than tell: it notes that the role was there today and how much it has felled, and the tasks are
 * judged by these notes. Prizes go through Award, and CollectAll later hands over what was earned
 * and not fetched, by the same sets and ids.
 */
#include "config/Entries.h"
#include "config/records/HefuActiveTaskPo.h"
#include "config/records/HefuInvestmentPo.h"
#include "config/records/HefuPowerTankRewardPo.h"
#include "config/records/HefuPowerUpPo.h"
#include "config/records/SystemParamPo.h"
#include "features/events/MergeServerProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/events/Events.h"
#include "util/Lists.h"
#include "util/Text.h"

// The events after a merge of servers.

namespace {

using engine::New;
using G::All;
using G::Find;
using Kind = G::MergeServerActivityType;
using Model = G::MergeServerProxy;
using namespace msg;

// By row id how often goods were bought, and by day what the tasks ask for. The number felled is
// the running total since the events began, not what was felled on that one day.
struct Merged {
  ThisTime<std::map<int, int>> bought;
  ThisTime<bool> invested;
  ThisTime<std::set<int>> days;         // on which it was there
  ThisTime<std::map<int, int>> felled;  // until the end of each of them

  void Fields(auto& f) { f("bought", bought, "invested", invested, "days", days, "felled", felled); }
};

// One table serves three purposes, and its value column changes meaning with them: the power
// needed for a place or a target, but the number that may be bought for goods. So each use has to
// test the type first.
enum { kPlaceRow = 1, kPowerRow, kGoodsRow };  // types of the rows of the ranking's table

// Day 1 has come as soon as the events have begun, day 3 once more than two full days have passed.
bool HasCome(int day) { return Now() - EventStart() > (day - 1) * G::DateTime::kDay; }

// Power: its ranking, its targets, and goods

int Rank(const Role& role) {
  // One more than the number of those who are stronger. Equals share a place: powers of 900, 900
  // and 700 rank 1, 1 and 3.
  return 1 + static_cast<int>(std::ranges::count_if(
                 People(), [power = PowerOf(role)](const auto& one) { return PowerOf(*one) > power; }));
}

S2CHefuPowerRank TellRank(const Role& role, const C2SHefuPowerRank&) { return {Rank(role)}; }

HefuPowerMsg Target(Role& role, int id) { return {id, PowerOf(role), Taken(role, "merged power").contains(id)}; }

void TakeTarget(Session& session, Role& role, const C2SHefuPowerAward& asked) {
  const auto row = Find<G::HefuPowerTankRewardPo>(asked.baseId);
  // The id may just as well name a place or goods, whose prizes are not for this request.
  const bool earned = row && row->type == kPowerRow && PowerOf(role) >= row->value;
  if (!Award(session, role, Taken(role, "merged power"), asked.baseId, earned, row ? row->itemId : "")) return;
  session.Answer(S2CHefuPowerAward{New<HefuPowerMsg>(Target(role, asked.baseId))});
}

void BuyGoods(Session& session, Role& role, const C2SHefuBuyAward& asked) {
  const auto row = Find<G::HefuPowerTankRewardPo>(asked.baseId);
  int& bought = (*role.Of<Merged>().bought)[asked.baseId];
  if (!row || row->type != kGoodsRow || bought >= row->value) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The column holds two prices, the old one and the one that is asked now, which is the second. A
  // row with just one would throw here.
  const auto price = G::ReadEntries<G::Reward>(row->oldNowPrice).at(1);
  if (!HasRoom(session, role) || !Pay(session, role, price.itemId, price.itemNum)) return;
  Give(session, role, row->itemId);
  // The number bought is raised within the answer. It refers to the role's record, so the same
  // step stores it and sends the new value; it comes last, when all is paid and given.
  session.Answer(S2CHefuBuyAward{New<HefuBuyMsg>(row->id, ++bought)});
}

// Tasks of its days, and chests for all that was done

int Progress(Role& role, const G::HefuActiveTaskPo& task) {
  constexpr int kPerActivity = 10, kLogin = 12381201, kAtOnce = 10;
  // A chest goes by activities alone, whatever its day: three of them make 30. Unlike the tasks
  // below, it isn't held to its count.
  if (task.mainType == Model::kChest) return SeasonOf(role).activities * kPerActivity;
  const bool wasThere = role.Of<Merged>().days->contains(task.day);
  const auto& byDay = *role.Of<Merged>().felled;
  // The first note after the task's day; the one before it is the last total known by then. With
  // 12 felled noted on day 1 and 47 on day 3, a task of day 2 sees 12 and one of day 3 sees 47. So
  // what is felled later doesn't help the task of an earlier day.
  const auto later = byDay.upper_bound(task.day);
  // Each news turns the open page back to the day: not after each blow.
  const int felled = later == byDay.begin() ? 0 : std::prev(later)->second / kAtOnce * kAtOnce;
  // A login task has 1 for a day on which the role was there and 0 otherwise. The others show the
  // felled in full tens, 40 for 47, and no more than the task asks.
  return std::min(task.taskName == kLogin ? int{wasThere} : felled, task.count);
}

bool IsDone(Role& role, const G::HefuActiveTaskPo& task) {
  // The day must be tested here, because Progress would also count today's total for a task whose
  // day is still ahead.
  return HasCome(task.day) && Progress(role, task) >= task.count;
}

HefuActiveTaskMsg Describe(Role& role, const G::HefuActiveTaskPo& task) {
  return {task.id, task.taskId, Progress(role, task), Taken(role, "merged task").contains(task.id)};
}

void TakeTask(Session& session, Role& role, const C2SHefuActiveTaskAward& asked) {
  const auto task =
      G::FirstWhere(All<G::HefuActiveTaskPo>(), [&](const auto& row) { return row->taskId == asked.taskId; });
  const bool earned = task && IsDone(role, *task);
  // The client names a task by its taskId, but the taken set holds the row's id, as CollectAll
  // does. The 0 for an unknown task is never earned.
  if (!Award(session, role, Taken(role, "merged task"), task ? task->id : 0, earned, task ? task->award : "")) return;
  session.Answer(S2CHefuActiveTaskRefresh{New<HefuActiveTaskMsg>(Describe(role, *task))});
}

// Growth, and a chest for all of its tasks

HefuPowerUpMsg Describe(Role& role, const G::HefuPowerUpPo& task) {
  return {task.id, task.taskId, std::min(Grown(role), task.count), Taken(role, "merged growth").contains(task.id)};
}

bool IsDone(Role& role, const G::HefuPowerUpPo& task) {
  const auto grown = [&](const auto& row) { return Grown(role) >= row->count; };
  // The chest asks for the growth of every row, its own included, so it opens with the highest
  // count of the table.
  return task.type == Model::kChest ? std::ranges::all_of(All<G::HefuPowerUpPo>(), grown) : Grown(role) >= task.count;
}

void TakeGrowth(Session& session, Role& role, const C2SHefuPowerUpAward& asked) {
  const auto task =
      G::FirstWhere(All<G::HefuPowerUpPo>(), [&](const auto& row) { return row->taskId == asked.taskId; });
  const bool earned = task && IsDone(role, *task);
  if (!Award(session, role, Taken(role, "merged growth"), task ? task->id : 0, earned, task ? task->reward : ""))
    return;
  session.Answer(S2CHefuPowerUpRefresh{New<HefuPowerUpMsg>(Describe(role, *task))});
}

// The investment, which pays each day

HefuInvestmentMsg Investment(Role& role) {
  HefuInvestmentMsg state{*role.Of<Merged>().invested ? Model::kBought : Model::kNotBought};
  // One bit for each day fetched, the first day being the lowest: days 1 and 3 give 1 + 4 = 5.
  for (const int day : Taken(role, "merged investment")) state.reward |= 1 << (day - 1);
  return state;
}

void TellInvestment(Session& session, Role& role) {
  session.Answer(S2CHefuInvestmentRefresh{New<HefuInvestmentMsg>(Investment(role))});
}

void Invest(Session& session, Role& role, const C2SHefuInvestmentBuy&) {
  constexpr int kPrice = 660;
  bool& invested = *role.Of<Merged>().invested;
  if (invested) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Marked as invested only after the payment has gone through; a failed one leaves the role free
  // to try again.
  if (!Pay(session, role, G::Param(kPrice))) return;
  invested = true;
  TellInvestment(session, role);
}

void TakeInterest(Session& session, Role& role, const C2SHefuInvestmentAward& asked) {
  const auto row = Find<G::HefuInvestmentPo>(asked.baseId);
  // Days are counted from the start of the events and not from the purchase. Whoever invests on
  // day 3 can fetch the first three at once.
  const bool earned = row && *role.Of<Merged>().invested && HasCome(row->day);
  // The set holds the day and not the row's id, since Investment turns its entries into bits.
  if (Award(session, role, Taken(role, "merged investment"), row ? row->day : 0, earned, row ? row->reward : "")) {
    TellInvestment(session, role);
  }
}

// All of them

void OpenAll(Session& session, Role& role) {
  HefuPowerRankMsg power{.rank = Rank(role)};
  for (const auto row : All<G::HefuPowerTankRewardPo>()) {
    if (row->type == kPowerRow) power.hefuPowerMsg.push_back(Target(role, row->id));
    if (row->type == kGoodsRow) power.hefuBuyMsg.push_back({row->id, (*role.Of<Merged>().bought)[row->id]});
  }
  S2CHefuActivityOpen open{.startTime = EventStart(), .endTime = EventEnd()};
  open.hefuPowerRankMsg = New<HefuPowerRankMsg>(power);
  open.hefuInvestmentMsg = New<HefuInvestmentMsg>(Investment(role));
  // The same message goes out once for each kind, with all the data and only the id changed.
  for (open.id = 1; open.id <= static_cast<int>(Kind::Investment); ++open.id) session.Answer(open);
}

void TellNews(Session& session, Role& role) {
  // Days count from 1: thirty hours after the start it is day 2.
  const int today = static_cast<int>((Now() - EventStart()) / G::DateTime::kDay) + 1;
  // Must come before the tasks are described, as Progress reads both notes. Today's total is
  // overwritten with each news, so the last one of a day is what remains for it.
  role.Of<Merged>().days->insert(today);
  (*role.Of<Merged>().felled)[today] = SeasonOf(role).felled;
  for (const auto row : All<G::HefuActiveTaskPo>()) {
    session.Answer(S2CHefuActiveTaskRefresh{New<HefuActiveTaskMsg>(Describe(role, *row))});
  }
  for (const auto row : All<G::HefuPowerUpPo>()) {
    session.Answer(S2CHefuPowerUpRefresh{New<HefuPowerUpMsg>(Describe(role, *row))});
  }
}

void CollectAll(Role& role, Unclaimed& left) {
  // The first row that covers the role's rank and whose power it has reached. A good rank alone
  // isn't enough, and without such a row there is no prize for the place.
  const auto place = G::FirstWhere(All<G::HefuPowerTankRewardPo>(), [&](const auto& row) {
    return row->type == kPlaceRow && IsAmong(Rank(role), row->tank) && PowerOf(role) >= row->value;
  });
  if (place) left.AddPrize("战力排行", Rank(role), place->itemId);
  for (const auto row : All<G::HefuPowerTankRewardPo>()) {
    const bool earned = row->type == kPowerRow && PowerOf(role) >= row->value;
    left.Add(Taken(role, "merged power"), row->id, earned, row->itemId);
  }
  for (const auto row : All<G::HefuActiveTaskPo>()) {
    left.Add(Taken(role, "merged task"), row->id, IsDone(role, *row), row->award);
  }
  for (const auto row : All<G::HefuPowerUpPo>()) {
    left.Add(Taken(role, "merged growth"), row->id, IsDone(role, *row), row->reward);
  }
  for (const auto row : All<G::HefuInvestmentPo>()) {
    // Whoever has invested gets every day that has come and wasn't fetched, so nothing paid for is
    // lost with the end.
    left.Add(Taken(role, "merged investment"), row->day, *role.Of<Merged>().invested && HasCome(row->day), row->reward);
  }
}

void CloseAll(Session& session, Role&) {
  for (int kind = 1; kind <= static_cast<int>(Kind::Investment); ++kind) session.Answer(S2CHefuActivityClose{kind});
}

}  // namespace

void ServeMergedServer(GameServer& server) {
  server.OnRole(TellRank);
  server.OnRole(TakeTarget);
  server.OnRole(BuyGoods);
  server.OnRole(TakeTask);
  server.OnRole(TakeGrowth);
  server.OnRole(Invest);
  server.OnRole(TakeInterest);
  AddEvents({OpenAll, TellNews, CloseAll, nullptr, CollectAll});
  // Lets a promoted role find the tasks begun: three activities are 30 towards a chest, and the
  // first day counts as attended. The 12 felled show up in the tasks with the next TellNews, which
  // copies them into the note of its day.
  server.OnPromotion([](Role& role) {
    SeasonOf(role).felled = 12;
    SeasonOf(role).activities = 3;
    role.Of<Merged>().days->insert(1);
  });
}
