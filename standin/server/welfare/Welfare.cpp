/*
 * Runs the daily gifts: it keeps for each of them what the role has taken, shows that to the
 * client and pays out what is asked for. A handler checks the request with Fails, and the payment
 * follows only if the conditions hold. What lasts a single day is wrapped in Today, and the turn
 * of such a value ends a period of clock-ins or counts the activities missed. Fails and EventDay
 * also serve the other welfare code. ServeWelfare hooks everything up and then calls ServeTargets
 * and ServeRaces.
 */
#include "standin/server/welfare/Welfare.h"

#include "config/Entries.h"
#include "config/records/AwardRetrievePo.h"
#include "config/records/ClockInPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/MutualFundPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/RechargePo.h"
#include "config/records/SevenDayRewardPo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/welfare/FundTrack.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Quests.h"
#include "net/messages/Welfare.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Listed.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/recharge/Payments.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// What each day gives: sign-ins, time online, funds, and the rewards of missed activities.

namespace {

using G::All;
using G::Find;
using G::Reward;
using namespace msg;

// The daily clock-in: one day after the other, and prizes for so many of them

struct ClockIns {
  // The days are those clocked in, not those gone by: after a pause the role goes on with days + 1
  // and loses nothing.
  int period = 1, days = 0;
  Today<bool> today;
  // Days whose extra prize was claimed; the ordinary reward of a day is covered by the count
  // above.
  std::set<int> sums;

  void Fields(auto& f) { f("period", period, "days", days, "today", today, "sums", sums); }
};

std::vector<G::Row<G::ClockInPo>> DaysOf(int period) {
  // Other methods take the number of these rows for the length of the period, so each of its days
  // needs exactly one, numbered from 1.
  return G::Where(All<G::ClockInPo>(), [=](const auto& row) { return row->period == period; });
}

std::string SumPrize(const Role& role, const G::ClockInPo& row) {
  struct OfClan {
    int clan, item, count;
  };
  for (const auto& [clan, item, count] : G::ReadEntries<OfClan>(row.careerCondition)) {
    // A prize for the role's clan goes before the common one. If there is neither, the result is
    // empty and the day has no extra prize.
    if (clan == role.clan) return G::Format("{0}|{1}", item, count);
  }
  return std::string(row.dayCondition.Text());
}

// With the day after its last one a period ends, and what was left of its prizes comes by letter.
void EndClockIns(Role& role, const bool&) {
  ClockIns& state = role.Of<ClockIns>();
  const auto days = DaysOf(state.period);
  // Called at each turn of the day, so this mostly ends here. After the last clock-in the rest of
  // that day remains for claiming prizes by hand.
  if (state.days < std::ssize(days)) return;
  std::string prizes;
  // Every day of the period has been reached by now, so it is enough to look for those missing
  // from sums.
  for (const auto& row : days) {
    const std::string prize = state.sums.contains(row->day) ? "" : SumPrize(role, *row);
    if (!prize.empty()) prizes += (prizes.empty() ? "" : ",") + prize;
  }
  if (!prizes.empty()) Post(role, "签到奖励", "本期签到已经结束，尚未领取的奖励随信奉上。", prizes);
  // Also empties the days, today and the sums. After the last period it starts over: with 3
  // periods, 3 is followed by 1.
  state = {.period = DaysOf(state.period + 1).empty() ? 1 : state.period + 1};
}

void SendClockIns(Session& session, Role& role) {
  ClockIns& state = role.Of<ClockIns>();
  S2CClockIn told{.day = state.days, .period = state.period};
  for (const auto& row : DaysOf(state.period)) {
    // At most one day is on offer, and none once the role has clocked in today.
    const bool next = row->day == state.days + 1 && !*state.today;
    told.everydayClockIn.push_back({row->day, StateOf(next, row->day <= state.days)});
    // Days without an extra prize are left out of the second list, which has entries only for
    // those that have one.
    if (row->dayCondition.Empty() && row->careerCondition.Empty()) continue;
    const PrizeState sum = StateOf(row->day <= state.days, state.sums.contains(row->day));
    told.clockInSpecial.push_back({row->day, sum});
  }
  session.Answer(told);
}

void ClockIn(Session& session, Role& role, const C2SSignClockIn& asked) {
  ClockIns& state = role.Of<ClockIns>();
  const auto row = G::FirstWhere(DaysOf(state.period), [&](const auto& one) { return one->day == asked.day; });
  // Only the very next day is accepted, so none can be skipped or taken twice. The bag is looked
  // at last, when the request itself is in order.
  if (Fails(session, row && asked.day == state.days + 1 && !*state.today) || !HasRoom(session, role)) return;
  state.days = asked.day;
  *state.today = true;
  const auto [item, count] = G::ReadEntry<Reward>(row->condition);
  // From the row's VIP level on, vipCondition multiplies the count: 10 pieces with a factor of 2
  // become 20. A row whose vip is 0 never multiplies.
  const bool more = row->vip > 0 && VipLevel(role) >= row->vip;
  Give(session, role, item, count * (more ? row->vipCondition : 1));
  session.Answer(S2CSignClockIn{asked.day, state.period});
  SendClockIns(session, role);
}

void TakeSum(Session& session, Role& role, const C2SGetClockIn& asked) {
  ClockIns& state = role.Of<ClockIns>();
  const auto row = G::FirstWhere(DaysOf(state.period), [&](const auto& one) { return one->day == asked.day; });
  if (Fails(session, row && asked.day <= state.days)) return;
  const std::string prize = SumPrize(role, *row);
  // A day without a prize is refused here, before Claim could note it as taken.
  if (Fails(session, !prize.empty()) || !Claim(session, role, state.sums, asked.day, prize)) return;
  session.Answer(S2CGetClockIn{asked.day, state.period});
}

// The sign-in of the first days

struct FirstDays {
  // The last day taken. Days go in order, so this one number tells about all of them.
  int taken = 0;
  Today<bool> today;

  void Fields(auto& f) { f("taken", taken, "today", today); }
};

bool IsOver(const FirstDays& state) { return state.taken == std::ssize(All<G::SevenDayRewardPo>()); }

void SendFirstDays(Session& session, Role& role) {
  constexpr int kTomorrow = 3;
  const FirstDays& state = role.Of<FirstDays>();
  // The next day to take is ready, or put off until tomorrow if today's sign-in is done.
  const int next = *state.today ? kTomorrow : kReady;
  S2CSevenDaySignInfo info{.isReward = !*state.today && !IsOver(state), .isClose = IsOver(state)};
  for (const auto row : All<G::SevenDayRewardPo>()) {
    // With 2 taken and today's done, days 1 and 2 show as taken, 3 as kTomorrow and the others as
    // not yet.
    info.daySign.push_back({row->day, row->day <= state.taken ? kTaken : row->day == state.taken + 1 ? next : kNotYet});
  }
  session.Answer(info);
}

void SignFirstDay(Session& session, Role& role, const C2SSignSevenDay& asked) {
  FirstDays& state = role.Of<FirstDays>();
  const auto row = G::FirstWhere(All<G::SevenDayRewardPo>(), [&](const auto& one) { return one->day == asked.day; });
  // Once all days are taken, the next number has no row, so a further request is refused here too.
  if (Fails(session, row && asked.day == state.taken + 1 && !*state.today) || !HasRoom(session, role)) return;
  state.taken = asked.day;
  *state.today = true;
  for (const auto& [item, count] : G::ReadEntries<Reward>(row->condition)) Give(session, role, item, count);
  session.Answer(S2CSignSevenDay{asked.day, IsOver(state)});
  SendFirstDays(session, role);
}

// Time online

struct Presence {
  Today<int> seconds;  // before this visit
  Today<std::set<int>> taken;
  // When the present count began. It isn't among the Fields, since ListOnlineAnew sets it anew.
  int since = 0;

  void Fields(auto& f) { f("seconds", seconds, "taken", taken); }
};

int SecondsOnline(const Role& role) {
  const Presence& presence = role.Of<Presence>();
  // 400 seconds from before and 60 since then make 460. When seconds is raised by the running
  // visit, since has to be set anew, or that time would count twice.
  return *presence.seconds + NowInSeconds() - presence.since;
}

std::vector<int> OnlineSteps() {
  constexpr int kStepsParam = 354;
  return G::text::Ints(G::Param(kStepsParam), '|');
}

void ListOnline(Session& session, Role& role) {
  constexpr std::uint8_t kOffered = 1;
  session.Answer(ProtocolOut::CMD_ONLINE_AWARD_INFO, kOffered, std::int64_t{SecondsOnline(role)},
                 Listed(*role.Of<Presence>().taken));
}

void SendOnline(Session& session, Role& role) {
  constexpr std::uint8_t kOver = 0;
  // As long as one step is untaken the whole list is sent; after that just the word that it is
  // over.
  if (role.Of<Presence>().taken->size() < OnlineSteps().size()) return ListOnline(session, role);
  session.Answer(ProtocolOut::CMD_ONLINE_AWARD_INFO, kOver);
}

void TakeOnline(Session& session, Role& role, ByteArray& command) {
  constexpr int kRewardsParam = 353;
  const int step = command.ReadInt();
  const auto steps = OnlineSteps();
  // The range is tested first, which keeps the index into steps valid. The steps are in seconds,
  // as they are compared with the time online.
  if (Fails(session, step >= 0 && step < std::ssize(steps) && SecondsOnline(role) >= steps[step])) return;
  // Rewards and steps are two separate parameters matched by position, so both lists must have the
  // same length and order.
  const auto [item, count] = G::ReadEntries<Reward>(G::Param(kRewardsParam)).at(step);
  if (Claim(session, role, *role.Of<Presence>().taken, step, G::Format("{0}|{1}", item, count))) {
    ListOnline(session, role);  // the page that is open shows the last one taken, too
  }
}

// The fund for levels and the treasure bowl, which gives once a day

struct Funds {
  // Ids of rows from both funds together; they don't collide because both kinds share one table.
  std::set<int> taken;
  Today<bool> bowl;

  void Fields(auto& f) { f("taken", taken, "bowl", bowl); }
};

bool HasFund(const Role& role, int kind) {
  using Fund = G::FundTrack;
  // Any kind that isn't the level fund is taken for the login reward, so SendFund checks the
  // number from the client beforehand.
  return role.Of<Payments>().products.contains(kind == Fund::kLevelFund ? Fund::kLevelFundProduct
                                                                        : Fund::kLoginRewardProduct);
}

void TellFund(Session& session, Role& role, int kind) {
  const Funds& funds = role.Of<Funds>();
  if (!HasFund(role, kind)) return session.Answer(ProtocolOut::CMD_FOUND_INFO, Varint{kind}, Varint{0});
  session.Answer(ProtocolOut::CMD_FOUND_INFO, Varint{kind}, Varint{1}, Listed(funds.taken), Varint{*funds.bowl});
}

void TellFunds(Session& session, Role& role) {
  for (const int kind : {G::FundTrack::kLevelFund, G::FundTrack::kLoginReward}) {
    // Funds that weren't bought are passed over in silence; only a direct question through
    // SendFund is answered with a 0.
    if (HasFund(role, kind)) TellFund(session, role, kind);
  }
}

void SendFund(Session& session, Role& role, ByteArray& command) {
  const int kind = command.ReadInt();
  if (!Fails(session, kind == G::FundTrack::kLevelFund || kind == G::FundTrack::kLoginReward)) {
    TellFund(session, role, kind);
  }
}

void TakeFund(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt();
  const auto row = Find<G::MutualFundPo>(id);
  Funds& funds = role.Of<Funds>();
  if (Fails(session, row && HasFund(role, row->Typa))) return;
  const bool isBowl = row->Typa == G::FundTrack::kLoginReward;
  // The bowl gives its rows in order, one a day. If the first of three is taken, only the second
  // is due, and not before the next day.
  const auto first = G::FirstWhere(G::FundTrack::RowsOf(G::FundTrack::kLoginReward),
                                   [&](const auto& one) { return !funds.taken.contains(one->id); });
  const bool due = isBowl ? !*funds.bowl && first && first->id == id : role.level >= row->Condition;
  if (Fails(session, due) || !Claim(session, role, funds.taken, id, row->ItemID)) return;
  // Set only after Claim has succeeded, so a failed attempt doesn't use up the day.
  if (isBowl) *funds.bowl = true;
  session.Answer(ProtocolOut::CMD_FOUND_AWARD_GET, Varint{id});
}

// What the last day left undone

struct FoundBack {
  Today<std::map<int, int>> missed;  // times, by activity
  Today<std::set<int>> free;         // rows that he has taken

  void Fields(auto& f) { f("missed", missed, "free", free); }
};

// These are ids of activities, whereas kGivenRows below holds ids of AwardRetrievePo rows; the two
// can't be compared with each other.
constexpr int kSold[] = {G::ActivityId::kSectQuests, G::ActivityId::kWuZhengRing};
constexpr int kGivenRows[] = {4, 5};  // of other activities, whose reward costs nothing

constexpr Varint kNoToken{2};  // neither open nor taken: nothing buys them back with a token

// Whoever came into the world today has missed nothing yet: his first day is noted as he is told so.
void CountMissed(Role& role, const std::map<int, int>&) {
  auto& missed = *role.Of<FoundBack>().missed;
  for (const auto row : All<G::AwardRetrievePo>()) {
    const auto activity = Find<G::GameSystemPo>(row->systemId);
    // An activity still closed to the role gets no entry, and so counts as nothing missed.
    if (role.level < activity->openLv) continue;
    // With 3 recommended, 1 done leaves 2, and 5 done leaves 0 instead of a negative number.
    // Several rows of one activity just write the same value again.
    missed[activity->id] = std::max(activity->recommendTimes - DoneLastDay(role, activity->id), 0);
  }
}

void SendMissed(Session& session, Role& role) {
  FoundBack& found = role.Of<FoundBack>();
  const auto& missed = *found.missed;
  // Marks the full list, which names the activities for sale even when nothing of them was missed.
  S2CAwardRetrieveList list{.isClear = true};
  for (const int activity : kSold) list.data.push_back({activity, G::ValueOr(missed, activity)});
  session.Answer(list);
  std::vector<ByteArray> rows;
  for (const int row : kGivenRows) {
    // Rows with nothing missed are left out. One already taken stays in the list with its flag, as
    // TakeMissed doesn't lower the count.
    if (G::ValueOr(missed, Find<G::AwardRetrievePo>(row)->systemId) == 0) continue;
    rows.push_back(Bytes(Varint{row}, Varint{row}, NextDay() / 1000, Varint{found.free->contains(row)}, kNoToken));
  }
  session.Answer(ProtocolOut::CMD_AWARDRETRIEVE_INFO, Varint{static_cast<int>(rows.size())}, rows);
}

// Two kinds of reward grow with the level, and are paid out as points.
void GiveMissed(Session& session, Role& role, const G::AwardRetrievePo& row, int times) {
  static constexpr std::pair<int, int> kPaidAs[] = {{100014, 100001}, {100015, 100011}};
  for (auto [item, count] : G::ReadEntries<Reward>(row.itemRetrieveAward)) {
    for (const auto& [byLevel, point] : kPaidAs) {
      if (item != byLevel) continue;
      item = point;
      // lvExpParam is a percentage: 50 pieces at 300 give 150. The product is formed in 64 bits so
      // that it can't overflow before the division, which drops the fraction.
      count = static_cast<int>(std::int64_t{count} * Find<G::NewLvConfigPo>(role.level)->lvExpParam / 100);
    }
    Give(session, role, item, count * times);
  }
}

void BuyMissed(Session& session, Role& role, const C2SAwardRetrieveFetch& asked) {
  const int activity = asked.data->key, times = asked.data->value;
  auto& missed = *role.Of<FoundBack>().missed;
  const bool sold = std::ranges::count(kSold, activity) > 0;
  // Asks for a positive number first: a negative one would pass the upper bound and turn the price
  // around.
  if (Fails(session, sold && times > 0 && times <= G::ValueOr(missed, activity))) return;
  const auto rows = G::Where(All<G::AwardRetrievePo>(),
                             [&](const auto& row) { return row->systemId == activity && row->minLevel <= role.level; });
  // Takes the last row the role's level allows, which is the fitting one if the table ascends by
  // minLevel.
  const auto [item, price] = G::ReadEntry<Reward>(rows.back()->itemId);
  // Room comes before payment, so a full bag costs nothing. The count is lowered only after both
  // have succeeded.
  if (!HasRoom(session, role, rows.back()->itemRetrieveAward) || !Pay(session, role, item, price * times)) return;
  missed[activity] -= times;
  GiveMissed(session, role, *rows.back(), times);
  session.Answer(S2CAwardRetrieveList{{{activity, missed[activity]}}});
}

void TakeMissed(Session& session, Role& role, ByteArray& command) {
  constexpr int kFree = 1;
  const int id = command.ReadInt(), kind = command.ReadInt();
  FoundBack& found = role.Of<FoundBack>();
  const bool given = kind == kFree && std::ranges::count(kGivenRows, id) > 0;
  if (Fails(session, given && !found.free->contains(id))) return;
  const auto row = Find<G::AwardRetrievePo>(id);
  if (Fails(session, G::ValueOr(*found.missed, row->systemId) > 0)) return;
  if (!HasRoom(session, role, row->itemRetrieveAward)) return;
  found.free->insert(id);
  // A single time, however many were missed.
  GiveMissed(session, role, *row, 1);
  session.Answer(ProtocolOut::CMD_AWARDRETRIEVE_GET, Varint{id}, Varint{1}, kNoToken);
}

// Newcomers

struct Newcomer {
  // 0 means that the seven days haven't begun; EventDay passes this on as day 0.
  int since = 0;  // the day

  void Fields(auto& f) { f("since", since); }
};

void Invite(Session&, Role& role) {
  int& since = role.Of<Newcomer>().since;
  // Set once and then left alone, so further entries and level-ups don't move the beginning.
  if (since == 0 && IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_SEVEN_DAY_TARGET)) since = GameDay();
}

void ListOnlineAnew(Session& session, Role& role) {
  // The count starts from now. It has to be set before SendOnline, which adds the time since then.
  role.Of<Presence>().since = NowInSeconds();
  SendOnline(session, role);
}

}  // namespace

bool Fails(Session& session, bool condition) {
  // Returns true when the condition does not hold, so callers leave at once; the refusal has then
  // already been sent.
  if (!condition) session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return !condition;
}

int EventDay(const Role& role) {
  const int since = role.Of<Newcomer>().since;
  // The first day is 1, not 0: begun on day 10, day 12 is the third.
  return since == 0 ? 0 : GameDay() - since + 1;
}

void ServeWelfare(GameServer& server) {
  server.OnEntry(Invite);  // before the events ask
  OnLevelUp(Invite);
  server.OnRole({{ProtocolIn::CMD_AWARDRETRIEVE_GET, TakeMissed},
                 {ProtocolIn::CMD_FOUND_AWARD_GET, TakeFund},
                 {ProtocolIn::CMD_FOUND_INFO, SendFund},
                 {ProtocolIn::CMD_GET_ONLINE_AWARD, TakeOnline},
                 {ProtocolIn::CMD_ONLINE_AWARD_INFO, [](Session& s, Role& role, auto&) { SendOnline(s, role); }}});
  server.Hear({ProtocolIn::CMD_LEVELGIFT_REWARD});
  server.OnRole(ClockIn);
  server.OnRole(TakeSum);
  server.OnRole(SignFirstDay);
  server.OnRole(BuyMissed);
  OnTurn(server, &ClockIns::today, EndClockIns);
  OnTurn(server, &FoundBack::missed, CountMissed);
  for (const auto tell : {SendClockIns, SendFirstDays, TellFunds}) server.Follow(tell);
  for (const auto tell : {ListOnlineAnew, SendMissed}) server.OnDay(tell);
  // Adds the visit to the stored seconds, for since alone wouldn't carry its length over to the
  // next one.
  server.OnDeparture([](Session&, Role& role) { *role.Of<Presence>().seconds = SecondsOnline(role); });
  server.OnPromotion([](Role& role) {
    // Makes today the second day of the event.
    role.Of<Newcomer>().since = GameDay() - 1;
    role.Of<ClockIns>().days = 3;
    role.Of<FirstDays>().taken = 1;
    *role.Of<Presence>().seconds = 400;
    // The old map isn't read by CountMissed, so an empty one will do.
    CountMissed(role, {});
  });
  // Comes after Invite was registered for entry, since the targets rely on EventDay.
  ServeTargets(server);
  ServeRaces(server);
}
