/*
 * Runs the operators' events week by week. The week's number comes from the date; once a second
 * Refresh compares it with the number the client was last told and lets each family of events
 * close or open. Deeds keeps what a role has done and which prizes it has taken, and SeasonOf,
 * Taken and their like are the way to it. When the number turns, EndEvents mails the prizes that
 * were earned but not claimed, and EndPaidDay does so for a day's payments. The collections and
 * the carnival are themselves one such family, added in ServeEvents.
 */
#include "standin/server/events/Events.h"

#include "config/Entries.h"
#include "config/records/CarnivalRewardPo.h"
#include "config/records/CarnivalTaskPo.h"
#include "config/records/CumulativeCostPo.h"
#include "config/records/CumulativeRechargePo.h"
#include "config/records/RechargePo.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/Events.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Listed.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/quests/Quests.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// The operators' timed events. The collections stand here, each other family in a file of its own.

using Serve = void(GameServer& server);
Serve ServeExciting, ServeHundredRiders, ServeMergedServer, ServeNewServer, ServeOperators, ServeRotations;

namespace {

using engine::New;
using G::DateTime;
using G::Find;
using Points = G::ResourcePointType;
using namespace msg;

constexpr int kFirstFriday = 1, kPeriod = 1;

struct Deeds {
  ThisTime<Season> season;
  Today<std::map<int, int>> orders;
  // Ids of claimed prizes under the name of their event. Claiming and collecting have to use the
  // same name, or a claimed prize is mailed once more.
  ThisTime<std::map<std::string, std::set<int>>> taken;
  Today<std::map<std::string, std::set<int>>> takenToday;
  int settled = 0;  // the number of the events that it has last seen

  void Fields(auto& f) {
    f("season", season, "orders", orders, "taken", taken, "takenToday", takenToday, "settled", settled);
  }
};

// What its client knows.
struct Told {
  int number = 0;  // of the events that are open to it
};

struct Operators {
  bool rest = false;  // no event runs
  int number = 0;     // of the last that have been settled

  void Fields(auto& f) { f("number", number); }
};

// Days 1 to 7 are number 0, days 8 to 14 number 1. As 0 also means that no event is open, the
// first seven days have none.
int NumberByDate() { return (CalendarDay() - kFirstFriday) / 7; }
int ending = 0;  // the number that still counts while they are settled

auto& Families() {
  static std::vector<EventFamily> all;
  return all;
}

// What was ever gained less what is left: 5000 gained and 1200 held make 3800 spent.
int SpentEver(const Role& role) {
  return static_cast<int>(Gained(role, Points::SILVERINGOT)) - Held(role, Points::SILVERINGOT);
}

// Whoever has been there at all.
void PostUnclaimed(Role& role) {
  if (!role.veteran || SeasonOf(role).logins == 0) return;
  Unclaimed left;
  for (const auto& family : Families()) {
    // A family may do without collect and settle, but open, close and news are called unchecked.
    if (family.collect) family.collect(role, left);
  }
  left.PostTo(role, "活动奖励", "上期活动已经结束，你尚未领取的奖励随信奉上。");
}

void EndEvents() {
  Operators& operators = Realm().Of<Operators>();
  const int last = std::exchange(operators.number, NumberByDate());
  // Nothing is owed at the first run or while the number is the same. During a rest the number
  // still moves on, but no mail is sent.
  if (last == 0 || last == operators.number || operators.rest) return;
  // While this lives, EventNumber, and with it EventStart and EventEnd, answer for the week that
  // is over. The destructor brings the date's number back however the loop is left.
  const struct Ending {
    explicit Ending(int number) { ending = number; }
    ~Ending() { ending = 0; }
  } whileSettled(last);
  for (const auto& role : People()) PostUnclaimed(*role);
}

// The last day whose payments were settled.
struct PaidDays {
  int last = 0;

  void Fields(auto& f) { f("last", last); }
};

auto& DayEnds() {
  static std::vector<void (*)(Role&, Unclaimed&)> all;
  return all;
}

void EndPaidDay() {
  constexpr std::int64_t kBeforeItsEnd = 2 * 3'600'000;
  const int last = std::exchange(Realm().Of<PaidDays>().last, GameDay());
  if (last == 0 || last == GameDay()) return;
  // Sets the clock two hours before the end of the day `last`: if that was day 10 and it is day
  // 11, the next day's start less one day is the end of day 10, less two hours.
  const std::int64_t since = Now() - NextDay() + (GameDay() - last) * DateTime::kDay + kBeforeItsEnd;
  std::vector<std::pair<Role*, Unclaimed>> owed;
  {
    // The collectors read the clock and today's counts, so they run with the clock turned back. It
    // is restored at the end of this block, before any letter is posted.
    const struct Yesterday {
      explicit Yesterday(std::int64_t since) : since(since) { PassTime(-since); }
      ~Yesterday() { PassTime(since); }
      const std::int64_t since;
    } whileCollected(since);
    for (const auto& role : People()) {
      Unclaimed left;
      // With the clock turned back, `today` is what was paid on the day being settled.
      if (role->common || *role->Of<Payments>().today == 0) continue;
      for (const auto collect : DayEnds()) collect(*role, left);
      owed.emplace_back(role.get(), left);
    }
  }
  for (const auto& [role, left] : owed) {
    left.PostTo(*role, "充值奖励", "你昨日充值的奖励尚未领取，随信奉上。");
  }
}

// Runs once for each new number, whenever the role is next there. A role that hasn't seen any has
// nothing to settle.
void SettleLast(Session& session, Role& role) {
  const int last = std::exchange(role.Of<Deeds>().settled, EventNumber());
  if (last == 0 || last == EventNumber()) return;
  for (const auto& family : Families()) {
    if (family.settle) family.settle(session, role);
  }
}

// Whoever plays on after midnight is there on the new day, too.
void CountDay(Season& season) {
  if (std::exchange(season.lastLogin, CalendarDay()) != CalendarDay()) ++season.logins;
}

// Between the last events and the next there is a second without any, so that all of their news are told anew.
void Refresh(Session& session, Role& role) {
  CountDay(SeasonOf(role));
  // Settling precedes the opening, so that the last week's points and quests are gone before new
  // quests are handed out.
  if (role.veteran) SettleLast(session, role);
  int& known = role.Of<Told>().number;
  const int now = role.veteran && !Realm().Of<Operators>().rest ? EventNumber() : 0;
  if (known == now) return;
  const bool closes = known != 0;
  // Set before the families are called, so that HasEvents already gives them the new state. When
  // number 5 turns to 6, one call closes and leaves 0, and the next opens 6.
  known = closes ? 0 : now;
  for (const auto& family : Families()) (closes ? family.close : family.open)(session, role);
}

void TellNews(Session& session, Role& role) {
  if (!HasEvents(role)) return;
  for (const auto& family : Families()) family.news(session, role);
}

void Enter(Session& session, Role& role) {
  // A new client knows nothing, so the events must open for it instead of counting as told.
  role.Of<Told>() = {};
  Refresh(session, role);
}

void CountPayment(Session& session, Role& role, const G::RechargePo& product) {
  // `today` already contains this payment, which the subtraction below relies on.
  const int jade = G::text::Int(product.price) * kJade, today = *role.Of<Payments>().today;
  SeasonOf(role).paid += jade;
  // Counts a day for the payment that crosses the amount: with 100 asked for, going from 60 to 120
  // counts, and a later payment from 120 doesn't.
  for (const int amount : kDailyAmounts) SeasonOf(role).paidDays[amount] += today - jade < amount && today >= amount;
  ++SeasonOf(role).orders[jade];
  ++OrdersToday(role)[jade];
  Advance(session, role, G::TaskFinishCondi::RechargeAmount, 0);
}

// The totals of what is paid and spent

void TellTotals(Session& session, Role& role) {
  // Whole days, rounded down: two and a half days left are told as 2.
  const int lastDay = static_cast<int>((EventEnd() - Now()) / DateTime::kDay);
  const auto taken = [&](const char* event) { return Listed(Taken(role, event), "|"); };
  session.Answer(S2CCumulativeRecharge{1, SeasonOf(role).paid, taken("recharge"), lastDay});
  session.Answer(S2CCumulativeCost{1, Spent(role), taken("cost"), lastDay});
}

template <class Po>
void TakeStep(Session& session, Role& role, const std::string& event, int total, int id) {
  const auto step = Find<Po>(id);
  // An unknown id has no step and is refused as not earned. The totals are told again either way.
  Award(session, role, Taken(role, event), id, step && total >= step->needScore, step ? step->reward : "");
  TellTotals(session, role);
}

void TakeRechargeStep(Session& session, Role& role, const C2SCumulativeRechargeAward& asked) {
  TakeStep<G::CumulativeRechargePo>(session, role, "recharge", SeasonOf(role).paid, asked.id);
}

void TakeCostStep(Session& session, Role& role, const C2SCumulativeCostAward& asked) {
  TakeStep<G::CumulativeCostPo>(session, role, "cost", Spent(role), asked.id);
}

// Repeats the conditions of TakeStep and TakeCarnivalPrize, so a change to one belongs in the
// other, too. Add leaves out what was taken.
void CollectAll(Role& role, Unclaimed& left) {
  for (const auto step : G::All<G::CumulativeRechargePo>()) {
    left.Add(Taken(role, "recharge"), step->id, SeasonOf(role).paid >= step->needScore, step->reward);
  }
  for (const auto step : G::All<G::CumulativeCostPo>()) {
    left.Add(Taken(role, "cost"), step->id, Spent(role) >= step->needScore, step->reward);
  }
  for (const auto step : G::All<G::CarnivalRewardPo>()) {
    const bool earned = step->period == kPeriod && Held(role, Points::CARNIVAL) >= step->fraction;
    left.Add(Taken(role, "carnival"), step->id, earned, step->reward);
  }
}

// The carnival, whose quests come again as often as its table says

struct Carnival {
  ThisTime<std::map<int, int>> done;  // by quest

  void Fields(auto& f) { f("done", done); }
};

void OpenCarnival(Session& session, Role& role) {
  CarnivalMsg carnival{kPeriod};
  std::vector<int> quests;
  for (const auto row : G::All<G::CarnivalTaskPo>()) {
    const int done = G::ValueOr(*role.Of<Carnival>().done, row->taskId);
    if (row->period != kPeriod) continue;
    carnival.carnivalTaskMsg.push_back({row->taskId, done});
    // Finished quests, and those above the role's level, are listed for the client but not handed
    // out.
    if (done < row->doneNum && role.level >= row->taskLv) quests.push_back(row->taskId);
  }
  for (const int id : Taken(role, "carnival")) carnival.carnivalRewardMsg.push_back({id, 1});
  session.Answer(S2CCarnivalMsg{static_cast<int>((EventEnd() - Now()) / 1000), New<CarnivalMsg>(carnival)});
  HandOut(session, role, quests);
}

void CountCarnival(Session& session, Role& role, int quest) {
  // Called for other finished quests as well; those without a row here are ignored.
  const auto row = G::FirstWhere(G::All<G::CarnivalTaskPo>(), [=](const auto& one) { return one->taskId == quest; });
  if (!row) return;
  const int done = ++(*role.Of<Carnival>().done)[quest];
  session.Answer(S2CCarnivalTaskRefresh{New<CarnivalTaskMsg>(quest, done)});
  // With a doneNum of 3, the quest comes again after the first and second time, but not after the
  // third.
  if (done < row->doneNum) HandOut(session, role, {quest});
}

void TakeCarnivalPrize(Session& session, Role& role, const C2SGetCarnivalRewardMsg& asked) {
  const auto row = Find<G::CarnivalRewardPo>(asked.rewardId);
  const bool earned = row && row->period == kPeriod && Held(role, Points::CARNIVAL) >= row->fraction;
  if (Award(session, role, Taken(role, "carnival"), asked.rewardId, earned, row ? row->reward : "")) {
    session.Answer(S2CGetCarnivalRewardMsg{asked.rewardId});
  }
}

// The points of a carnival end with it, and so does what its quests have counted.
void SettleCarnival(Session& session, Role& role) {
  for (const auto row : G::All<G::CarnivalTaskPo>()) {
    if (Has(role, row->taskId)) TakeBack(session, role, row->taskId);
  }
  // CollectAll measures the carnival's prizes by these points, so they must still be there when
  // the unclaimed ones are mailed.
  Pay(session, role, Points::CARNIVAL, Held(role, Points::CARNIVAL));
}

void CloseCollections(Session& session, Role&) {
  session.Answer(S2CCarnivalMsg{0});
  session.Answer(S2CCumulativeRecharge{0, 0, "", 0});
  session.Answer(S2CCumulativeCost{0, 0, "", 0});
}

}  // namespace

bool HasEvents(const Role& role) { return role.Of<Told>().number != 0; }
int EventNumber() { return ending != 0 ? ending : NumberByDate(); }
std::int64_t EventStart() { return Midnight(EventNumber() * 7 + kFirstFriday); }
std::int64_t EventEnd() { return Midnight((EventNumber() + 1) * 7 + kFirstFriday); }

Season& SeasonOf(Role& role) {
  Season& season = *role.Of<Deeds>().season;
  // A negative spentBefore marks a season that hasn't been touched. What the role has spent and
  // its power are noted then, and Spent and Grown count from there: 3800 noted and 4500 now make
  // 700.
  if (season.spentBefore < 0) {
    season.spentBefore = SpentEver(role);
    season.powerBefore = PowerOf(role);
  }
  return season;
}

std::map<int, int>& OrdersToday(Role& role) { return *role.Of<Deeds>().orders; }
int Spent(Role& role) { return SpentEver(role) - SeasonOf(role).spentBefore; }
int Grown(Role& role) {
  const int power = ToldPower(role) > 0 ? ToldPower(role) : PowerOf(role);  // whoever hasn't played since the start
  // Power that was lost counts as no growth, not as a negative one.
  return std::max(power - SeasonOf(role).powerBefore, 0);
}

// Makes an empty set for a new name and returns it by reference, so that claims are written
// straight into the role's record.
std::set<int>& Taken(Role& role, const std::string& event) { return (*role.Of<Deeds>().taken)[event]; }
std::set<int>& TakenToday(Role& role, const std::string& event) { return (*role.Of<Deeds>().takenToday)[event]; }

bool Award(Session& session, Role& role, std::set<int>& taken, int id, bool earned, G::Cell prize) {
  if (earned) return Claim(session, role, taken, id, prize);
  session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  return false;
}

void Unclaimed::Add(const std::set<int>& taken, int id, bool earned, G::Cell prize) {
  if (!earned || taken.contains(id)) return;
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(prize)) Add(item, count);
}

// Prizes of rankings are kept apart from the other gifts, because each goes out as a letter of its
// own under the ranking's name.
void Unclaimed::AddPrize(const std::string& ranking, int rank, G::Cell prize) {
  prizes_.push_back({ranking, G::Format("你在{0}上名列第{1}，特此奖励。", ranking, rank), std::string(prize.Text())});
}

void Unclaimed::PostTo(Role& role, const std::string& title, const std::string& text) const {
  for (const Prize& prize : prizes_) Post(role, prize.ranking, prize.text, prize.gifts);
  std::string gifts;
  // Joins the gifts as "item|count" with commas between them; if there are none, no letter is
  // posted.
  for (const auto& [item, count] : items_) gifts += G::Format("{0}{1}|{2}", gifts.empty() ? "" : ",", item, count);
  if (!gifts.empty()) Post(role, title, text, gifts);
}

bool IsAmong(int rank, G::Cell ranks) {
  const auto [first, last] = G::ReadEntry<std::pair<int, int>>(ranks);
  // Both ends belong to the range, and rank 0, which is no rank, lies in none, even if the range
  // began at 0.
  return rank >= first && rank <= last && rank > 0;
}

void AddEvents(const EventFamily& family) { Families().push_back(family); }
void OnDayEnd(void (*collect)(Role& role, Unclaimed& left)) { DayEnds().push_back(collect); }

void ServeEvents(GameServer& server) {
  constexpr int kSecond = 1000;
  for (const auto serve :
       {ServeExciting, ServeHundredRiders, ServeMergedServer, ServeNewServer, ServeOperators, ServeRotations}) {
    serve(server);
  }
  // In the order open, news, close, settle, collect. The first four take the same arguments, so
  // the compiler wouldn't notice if they were swapped.
  AddEvents({OpenCarnival, TellTotals, CloseCollections, SettleCarnival, CollectAll});
  server.OnTurn(GameDay, EndPaidDay);
  server.OnTurn(NumberByDate, EndEvents);
  server.OnRole(TakeRechargeStep);
  server.OnRole(TakeCostStep);
  server.OnRole(TakeCarnivalPrize);
  OnPayment(CountPayment);
  OnFinished(CountCarnival);
  OnActivity([](Session&, Role& role, int activity) {
    ++SeasonOf(role).activities;
    SeasonOf(role).done.insert(activity);
  });
  OnDeed([](Session&, Role& role, G::TaskFinishCondi deed) {
    // Adds 1 for a felled monster and 0 for other deeds.
    SeasonOf(role).felled += deed == G::TaskFinishCondi::KillMonster;
  });
  server.OnEntry(Enter);
  server.Follow(TellNews);
  server.Every(kSecond, Refresh);
  // Turns the rest on and off; the open events close or open at the next Refresh.
  server.OnOrder("events", [](Session&) { Realm().Of<Operators>().rest ^= true; });
  // It has seen the first day.
  server.OnPromotion([](Role& role) {
    Season& season = SeasonOf(role);
    season.logins = 1;
    // Differs from the present day, so the next CountDay makes the logins 2.
    season.lastLogin = 0;
    season.paid = 600;
    // The next call of SeasonOf notes spending and power anew. Another such call in here would do
    // so too early; Taken doesn't go through it.
    season.spentBefore = -1;  // what it is given now doesn't count
    Taken(role, "recharge") = {1};
  });
}
