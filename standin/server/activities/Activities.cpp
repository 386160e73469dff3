/*
 * Counts what a role does in the hall each day and turns it into points, chests and notices.
 * CountActivity is the centre: it raises the day's count, adds points when the recommended number
 * is reached, answers with the new state and calls whoever registered by OnActivity. Hours come
 * from the activity rows and are held against the server's clock; KeepHours compares them each
 * second and tells the players what changed. At the turn of the day EndDay mails the chests left
 * unopened. ServeActivities ties this to the server, and each call of it starts another chain of
 * timers.
 */
#include "standin/server/activities/Activities.h"

#include "config/Entries.h"
#include "config/helpers/GameApp.h"
#include "config/records/DungeonPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/LivePointBoxPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/OpeningHours.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/sidedungeons/Dreamland.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Listed.h"
#include "standin/server/Settings.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/dungeons/Trials.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "util/DayWindows.h"
#include "util/Lists.h"
#include "util/Text.h"

// The hall of daily activities.

namespace {

// The chests of single activities, by the activity's id. Those that points open are kept apart, in
// Liveliness.
struct Boxes {
  Today<std::set<int>> taken;

  void Fields(auto& f) { f("taken", taken); }
};

// Each beginning of an activity with hours is news, of which he may have closed the notice since.
struct Beginnings {
  // In milliseconds, like Now(). It is 0 from login until he first departs: then whatever runs is
  // news, and no end is told.
  std::int64_t heardUntil = 0;
};

struct Liveliness {
  Today<std::map<int, int>> done;  // by activity
  // EndDay moves the counts of the ended day here, even when no chest is left to send.
  std::map<int, int> doneLastDay;
  // The opening is the number that LastOpening gave. A later opening gives another number, so an
  // old entry stops counting without being removed.
  Today<std::map<int, int>> goesOn;  // fights that he has left, and in which opening
  Today<int> points;
  Today<std::set<int>> boxes;

  void Fields(auto& f) {
    f("done", done, "doneLastDay", doneLastDay, "openings", goesOn, "points", points, "boxes", boxes);
  }
};

// The cell holds the numbers of the days, and an empty one means every day. With "1,3,5" a day 3
// is found and a day 2 isn't; a plain search is enough as each number has one digit.
bool IsOn(const G::GameSystemPo& activity, G::DateTime day) {
  const std::string_view days = activity.weekDay.Text();
  return days.empty() || days.find(std::to_string(day.WeekDay())) != std::string_view::npos;
}

// Day and hour are judged by one reading of the clock, so they can't fall on two sides of
// midnight.
bool RunsNow(const G::GameSystemPo& activity) {
  const G::DateTime now = G::GameApp::convertToDateTime(Now());
  return IsOn(activity, now) && G::OpeningHours(activity.openTime).IsOpen(now);
}

// To the time of day that the setting "time" names, as "22:30", or to the next opening of the activity that the setting
// "activity" names; without both by a minute.
void Skip(Session&) {
  constexpr std::int64_t kMinute = 60'000, kSecond = 1000;  // of which the first is not yet open
  if (const std::string asked(Settings::Text("time")); !asked.empty()) {
    Settings::Set("time", "");  // the next order may be for an activity
    const auto time = G::text::Ints(asked, ':');
    // At 21:00, "22:30" gives 81,000,000 - 75,600,000 = 5,400,000 ms, which is 90 minutes. At
    // 23:00 the result is negative and a day is added, which makes 23.5 hours. The exact minute
    // itself gives 0, and so a whole day.
    const auto wanted = (time.at(0) * 60 + time.at(1)) * kMinute - G::GameApp::convertToDateTime(Now()).OfDay();
    return PassTime(wanted > 0 ? wanted : wanted + G::DateTime::kDay);
  }
  const auto activity = G::Find<G::GameSystemPo>(Settings::Number("activity"));
  if (!activity) return PassTime(kMinute);
  const G::DateTime now = G::GameApp::convertToDateTime(Now());
  // Today is looked at too, for an opening still to come. An activity that opens once a week and
  // has opened today is found again seven days on, within the eight. If nothing is found, no time
  // passes.
  for (G::DateTime day = now.Midnight(); day < now + 8 * G::DateTime::kDay; day = day + G::DateTime::kDay) {
    if (!IsOn(*activity, day)) continue;
    for (const auto& window : G::DayWindows(activity->openTime)) {
      if (const auto opens = day + window.start * kMinute; opens > now) return PassTime(opens - now + kSecond);
    }
  }
}

// One entry of the list, for SendActivities as well as for the single updates after a count or a
// chest.
ByteArray Told(Role& role, const G::GameSystemPo& activity) {
  constexpr Varint kNoExtra{0};
  const bool open = role.level >= activity.openLv && RunsNow(activity);
  const bool waits = !activity.treasureDrop.Empty() && !role.Of<Boxes>().taken->contains(activity.id);
  const auto& goesOn = *role.Of<Liveliness>().goesOn;
  // He left this fight, and the opening he left is still on. The count then reads 0, though the
  // fight is already counted. LastOpening also names openings that are over, so RunsNow has to be
  // asked as well.
  const bool isCalled =
      RunsNow(activity) && goesOn.contains(activity.id) && goesOn.at(activity.id) == LastOpening(activity.id);
  const int done = isCalled ? 0 : DoneToday(role, activity.id);
  // Whoever goes on for his own pleasure reads no "2/1".
  const bool isLand = bool(G::Dreamland::With(&G::Dreamland::activity, activity.id));
  // The shown count stops at this number; 0 sets no limit. With 1 recommended and 3 at most, a
  // second time reads 2 and a fourth reads 3.
  const int most = isLand ? VisitsADay(role, activity.id) : std::max(activity.recommendTimes, activity.maxTimes);
  // The negated flag is true both for a chest already taken and for an activity that has none.
  return Bytes(Varint{activity.id}, Varint{most == 0 ? done : std::min(done, most)}, Byte(open), Varint{!waits},
               kNoExtra);
}

// The trial of experience counts by its stars, whenever they were won.
bool IsDone(const Role& role, const G::GameSystemPo& activity) {
  // With fewer stars than all of them, today's count can still do.
  const bool hasAllStars = activity.id == G::ActivityId::kExpTrial && TrialStars(role) == G::ExpTrialProxy::kStars;
  return hasAllStars || DoneToday(role, activity.id) >= activity.recommendTimes;
}

// The client asks by itself for the boxes of all that is done.
void OpenActivityBox(Session& session, Role& role, ByteArray& command) {
  const auto activity = G::Find<G::GameSystemPo>(command.ReadInt());
  if (!activity || !IsDone(role, *activity)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Only the first insertion succeeds, so asking again gives nothing more, yet is answered with
  // the current state instead of a refusal.
  if (role.Of<Boxes>().taken->insert(activity->id).second) Give(session, role, activity->treasureDrop);
  session.Answer(ProtocolOut::CMD_ACTIVITY_INFO, std::int16_t{1}, Told(role, *activity));
}

void OpenLivelyBox(Session& session, Role& role, ByteArray& command) {
  enum { kDone, kFailed };
  Liveliness& today = role.Of<Liveliness>();
  const auto box = G::Find<G::LivePointBoxPo>(command.ReadInt());
  // Claim stands last because it gives the award: it must not be reached without a row or with too
  // few points.
  const bool opens =
      box && *today.points >= box->needLivePoint && Claim(session, role, *today.boxes, box->id, box->itemAward);
  session.Answer(ProtocolOut::CDM_OPEN_BOX_NEW, Varint{opens ? kDone : kFailed});
}

// The chests that a day has earned, by its points and by what was done, and that he hasn't opened.
void EndDay(Role& role, const int& points) {
  Liveliness& today = role.Of<Liveliness>();
  // Where nothing was kept for that day, an empty set stands in, and no chest counts as opened.
  const auto taken = today.boxes.TakeLast().value_or(std::set<int>());
  const auto opened = role.Of<Boxes>().taken.TakeLast().value_or(std::set<int>());
  today.doneLastDay = today.done.TakeLast().value_or(std::map<int, int>());
  std::vector<std::string> left;
  for (const auto& [id, times] : today.doneLastDay) {
    const auto activity = G::Find<G::GameSystemPo>(id);
    // An id without a row is passed over, and so is an activity without a chest of its own.
    const bool earned = activity && !activity->treasureDrop.Empty() && times >= activity->recommendTimes;
    if (earned && !opened.contains(id)) left.emplace_back(activity->treasureDrop.Text());
  }
  for (const auto box : G::All<G::LivePointBoxPo>()) {
    // With 45 points, a chest that needs 40 is sent unless it was taken, and one that needs 60
    // isn't.
    if (points >= box->needLivePoint && !taken.contains(box->id)) left.emplace_back(box->itemAward.Text());
  }
  if (left.empty()) return;
  // All awards go out in one mail, joined into a single list by commas.
  Post(role, "活跃度奖励", "昨日你尚有活跃宝箱未领，特此送上。", G::text::Join(left, ","));
}

void SendActivities(Session& session, Role& role) {
  std::vector<ByteArray> list;
  // Activities above his level are listed too; Told marks them as not open.
  for (const auto activity : G::All<G::GameSystemPo>()) list.push_back(Told(role, *activity));
  session.Answer(ProtocolOut::CMD_ACTIVITY_INFO, Short(list.size()), list);
}

void SendLiveliness(Session& session, Role& role) {
  const Varint points{*role.Of<Liveliness>().points};
  session.Answer(ProtocolOut::CMD_ROLE_LIVENESS, points, points);
}

// Each with the minute in which players were last called to it: some begin anew within their hours.
using Calls = std::set<std::pair<int, int>>;
// The minute is part of the pair so that a new call within the same hours looks like a change.
// With calls at 19:00 and 19:30, the pair holds 1140 at 19:10 and 1170 at 19:40.
Calls Running() {
  const G::DateTime now = G::GameApp::convertToDateTime(Now());
  Calls running;
  for (const auto activity : G::All<G::GameSystemPo>()) {
    if (!RunsNow(*activity)) continue;
    // Stays 0 while the activity runs but none of its calls has come yet, or when it has none.
    int called = 0;
    for (const auto& [hour, minute] : G::ReadEntries<std::pair<int, int>>(activity->tipTime)) {
      const int call = hour * 60 + minute;
      // The last entry that isn't in the future wins, so the calls have to stand in rising order
      // in the table.
      if (call <= now.Hour() * 60 + now.Minute()) called = call;
    }
    running.emplace(activity->id, called);
  }
  return running;
}

void SendHall(Session& session, Role& role) {
  session.Answer(ProtocolOut::CMD_BOX_INFO_NEW, Listed(*role.Of<Liveliness>().boxes));
  SendLiveliness(session, role);
  SendActivities(session, role);
}

// Of those with hours he may have missed the beginning or, where this isn't a new session, the end. The end of one kind
// of guild war would be that of the other, too.
void TellHours(Session& session, Role& role) {
  // After a fresh login this is 0: no opening began before it, so each running one is told, and
  // the closings below are left out.
  const std::int64_t heardUntil = role.Of<Beginnings>().heardUntil;
  constexpr std::array kWars{G::ActivityId::kGangWarsFinal, G::ActivityId::kGangBattle};
  const bool atWar = std::ranges::any_of(kWars, IsUnderWay);
  for (const auto activity : G::All<G::GameSystemPo>()) {
    if (activity->openTime.Empty()) continue;
    if (RunsNow(*activity)) {
      const auto opening = OpeningNow(activity->id);
      // An opening that began before he left was told to him then; one that began later is news.
      const bool heard = opening && opening->begins < heardUntil;
      if (!heard) session.Answer(ProtocolOut::CMD_ACTIVITY_OPEN, Varint{activity->id});
    } else if (heardUntil > 0 && (!atWar || std::ranges::count(kWars, activity->id) == 0)) {
      session.Answer(ProtocolOut::CMD_ACTIVITY_CLOSE, Varint{activity->id});
    }
  }
}

// Tells whoever plays which activities begin and end.
void KeepHours(GameServer& server, const Calls& before) {
  constexpr int kSecond = 1000;
  // The earlier state is copied into the timer, as this call is over long before it fires. The
  // server is only referred to and has to outlive the timer.
  server.Later(kSecond, [&server, before] {
    const Calls now = Running();
    // The next round starts from this state, so a change is told once and not again every second.
    KeepHours(server, now);
    const auto tell = [](const Calls& some, const Calls& others, int command) {
      for (const auto& call : some) {
        if (others.contains(call)) continue;
        for (const auto& session : Playing()) session->Answer(command, Varint{call.first});
      }
    };
    // Ends go first. When a call is renewed, the same activity is in both differences, and the
    // client must be left with the beginning.
    tell(before, now, ProtocolOut::CMD_ACTIVITY_CLOSE);
    tell(now, before, ProtocolOut::CMD_ACTIVITY_OPEN);
  });
}

// Called in the order of registration, for each role's counts alike.
std::vector<void (*)(Session& session, Role& role, int activity)> onActivity;

// A whole day's work: each activity as often as it counts, and the errands that he holds.
void Toil(Session& session, Role& role) {
  for (const auto activity : G::All<G::GameSystemPo>()) {
    // Only level and weekday matter here, not the hours. The counting goes through CountActivity,
    // so points, messages and listeners come as they do in play.
    if (role.level < activity->openLv || !IsOn(*activity, G::GameApp::convertToDateTime(Now()))) continue;
    while (DoneToday(role, activity->id) < activity->recommendTimes) CountActivity(session, role, activity->id);
  }
  DoErrands(session, role);
}

}  // namespace

// An id without a row is never under way.
bool IsUnderWay(int activity) {
  const auto row = G::Find<G::GameSystemPo>(activity);
  return row && RunsNow(*row);
}

void TellGuildHours(Session& session) {
  for (const auto activity : G::All<G::GameSystemPo>()) {
    // Activities without hours have no beginning to tell, as in TellHours.
    const bool begins = activity->isGuild == 1 && !activity->openTime.Empty();
    if (begins && RunsNow(*activity)) session.Answer(ProtocolOut::CMD_ACTIVITY_OPEN, Varint{activity->id});
  }
}

void OnActivity(void (*act)(Session& session, Role& role, int activity)) { onActivity.push_back(act); }

// The activity needs a row. The times are on the scale of Now(), so they can be compared with
// heardUntil.
std::optional<Opening> OpeningNow(int activity) {
  constexpr std::int64_t kMinute = 60'000;
  const auto row = G::Find<G::GameSystemPo>(activity);
  const G::DateTime now = G::GameApp::convertToDateTime(Now());
  const std::int64_t midnight = Now() - now.OfDay();
  for (const auto& [start, end] : G::DayWindows(row->openTime)) {
    if (IsOn(*row, now) && G::OpeningHours::IsBetween(now, start, end)) {
      // Windows count minutes from midnight: a start at 19:30 is 1170, which lies 70,200,000 ms
      // after it.
      return Opening{midnight + start * kMinute, midnight + end * kMinute};
    }
  }
  return {};
}

// Gives the opening also after it has closed, and 0 if there was none in about a week. The
// activity needs a row.
int LastOpening(int activity) {
  constexpr std::int64_t kMinute = 60'000;
  const auto row = G::Find<G::GameSystemPo>(activity);
  const G::DateTime now = G::GameApp::convertToDateTime(Now());
  std::int64_t last = 0;
  // Goes back day by day and stops at the first day that had an opening.
  for (G::DateTime day = now.Midnight(); last == 0 && day + 8 * G::DateTime::kDay > now;
       day = day + -G::DateTime::kDay) {
    if (!IsOn(*row, day)) continue;
    for (const auto& window : G::DayWindows(row->openTime)) {
      const G::DateTime begins = day + window.start * kMinute;
      // Of several windows in a day the latest begun counts: at 20:00, with starts at 12:00, 19:00
      // and 21:00, it is 19:00.
      if (begins <= now) last = std::max(last, begins.Milliseconds() / kMinute);
    }
  }
  return static_cast<int>(last);
}

int DoneToday(const Role& role, int activity) { return G::ValueOr(*role.Of<Liveliness>().done, activity); }

int DoneLastDay(const Role& role, int activity) { return G::ValueOr(role.Of<Liveliness>().doneLastDay, activity); }

void CountActivity(Session& session, Role& role, int activity) {
  const auto row = G::Find<G::GameSystemPo>(activity);
  // Victories bring the number from the dungeon's row unchecked, so one that names no activity
  // ends here.
  if (!row) return;
  Liveliness& today = role.Of<Liveliness>();
  // Equality and not "at least", so the points come once a day: with 3 recommended the third time
  // brings them and the fourth doesn't. With 0 recommended they never come.
  if (++(*today.done)[activity] == row->recommendTimes) {
    *today.points += row->livePoint;
    SendLiveliness(session, role);
  }
  session.Answer(ProtocolOut::CMD_ACTIVITY_INFO, std::int16_t{1}, Told(role, *row));
  // Listeners run last and find the new count in DoneToday. One that counts the same activity
  // again would call itself.
  for (const auto act : onActivity) act(session, role, activity);
}

void CountFight(Session& session, Role& role, int activity, bool over) {
  // Read before anything changes: coming back to a fight and finishing it must not count a second
  // time.
  const bool counted = DoneToday(role, activity) > 0;
  auto& goesOn = *role.Of<Liveliness>().goesOn;
  if (over) goesOn.erase(activity);
  // This has to precede CountActivity, whose answer is built by Told from this entry. The other
  // way round, the client would read the fight as done.
  if (!over && !counted) goesOn[activity] = LastOpening(activity);
  if (!counted) CountActivity(session, role, activity);
}

void ServeActivities(GameServer& server) {
  server.OnRole(
      {{ProtocolIn::CMD_OPEN_DIVINATION_BOX, OpenActivityBox}, {ProtocolIn::CDM_OPEN_BOX_NEW, OpenLivelyBox}});
  server.Hear({ProtocolIn::CMD_CAMP_GETCOUNT, ProtocolIn::CMD_WORLDBOSS_INFO, ProtocolIn::CMD_WORLDBOSS_OPENSTATE});
  OnAnyVictory([](Session& session, Role& role, const G::DungeonPo& dungeon) {
    CountActivity(session, role, dungeon.gameSystemId);
  });
  server.Follow(SendHall);
  OnTurn(server, &Liveliness::points, EndDay);
  // A new client has heard of nothing.
  server.OnLogin([](Session&, Role& role) { role.Of<Beginnings>() = {}; });
  server.OnEntry(TellHours);
  server.OnDeparture([](Session&, Role& role) {
    constexpr int kUntilNoticed = 60'000;  // that the line is dead
    // The last minute is taken off because messages in it may not have arrived. What began then is
    // told again rather than missed.
    role.Of<Beginnings>().heardUntil = Now() - kUntilNoticed;
  });
  server.OnPromotion([](Role& role) {
    *role.Of<Liveliness>().points = 45;
    role.Of<Liveliness>().boxes->insert(1);
  });
  server.OnOrder("skip", Skip);
  server.OnOrder("toil", Toil);
  // What already runs at the start is the state to compare with, so it isn't announced by the
  // timer; players learn of it on entry.
  KeepHours(server, Running());
}
