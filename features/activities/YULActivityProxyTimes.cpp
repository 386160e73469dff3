// When activities run, and the orders of their lists.

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/OpeningHours.h"
#include "features/activities/YULActivityProxy.h"
#include "util/DayWindows.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

Str YULActivityProxy::getActivityStartTime(int id) {
  const auto row = Find<GameSystemPo>(id);
  // No row, no opening times and no further start all give an empty text, so callers can't tell
  // these cases apart.
  if (!row || row->openTime.Empty()) return {};
  const auto start = OpeningHours(row->openTime).NextStart(GameApp::getDateTime());
  return start ? start->text : std::string();
}

std::string YULActivityProxy::getActShowTime(int act) {
  // The row must exist here, unlike in getActivityStartTime. Without a window to show, the text is
  // a localized one.
  const auto window = OpeningHours(Find<GameSystemPo>(act)->openTime).Shown(GameApp::getDateTime());
  return window ? window->start.text + "-" + window->end.text : KLocalization::GetLocalString(22500116).Text();
}

ActivitySchedule YULActivityProxy::GetActivityTimesOfInAnyTime(int id) {
  const Cell openTime = Find<GameSystemPo>(id)->openTime;
  const auto windows = DayWindows(openTime);
  // Without windows the times are all zero and isNext decides. An empty openTime gives false,
  // which GetActivityState1 reads as running all day; a filled one that yields no windows gives
  // true and so never counts as running.
  if (windows.empty()) return {.isNext = !openTime.Empty()};

  const auto schedule = [](DayWindow window, bool isNext) {
    return ActivitySchedule{window.start / 60, window.start % 60, window.end / 60, window.end % 60, isNext};
  };
  const DateTime time = GameApp::getDateTime();
  const int now = time.Hour() * 60 + time.Minute();
  // Both ends belong to a window, so two that touch overlap for one minute. Searching from the
  // back lets the later win: with 10:00-11:00 and 11:00-12:00, at 11:00 the second is returned.
  const auto running = std::find_if(windows.rbegin(), windows.rend(),
                                    [now](DayWindow window) { return window.start <= now && now <= window.end; });
  if (running != windows.rend()) return schedule(*running, false);
  const auto next = std::ranges::find_if(windows, [now](DayWindow window) { return window.start > now; });
  // When no window starts after now, the first one is returned for a coming day, still marked as
  // next.
  return schedule(next == windows.end() ? windows.front() : *next, true);
}

ActivityTiming YULActivityProxy::GetActivityState(int id) {
  ActivityTiming timing = GetActivityState1(id);
  // For callers that don't care whether the wait ends today. Start, end and seconds stay as they
  // were computed.
  if (timing.state == ActivityTiming::State::LaterToday) timing.state = ActivityTiming::State::Later;
  return timing;
}

ActivityTiming YULActivityProxy::GetActivityState1(int id) {
  using enum ActivityTiming::State;
  const DateTime now = GameApp::getDateTime();
  const ActivitySchedule window = GetActivityTimesOfInAnyTime(id);
  const auto today = [&](int hour, int minute) { return now.Midnight() + (hour * 60 + minute) * std::int64_t{60'000}; };
  const DateTime start = today(window.startHour, window.startMinute), end = today(window.endHour, window.endMinute);

  auto state = Later;
  // A next window that ends after now is still to come today. If it has ended, the search wrapped
  // round to the first window, and today's are over.
  if (activityInWeekDay(id)) state = !window.isNext ? Running : now < end ? LaterToday : OverForToday;
  const bool isToday = state == Running || state == LaterToday;
  const std::int64_t shift = isToday ? 0 : DaysToNextOpening(*Find<GameSystemPo>(id), now.WeekDay()) * DateTime::kDay;
  // The seconds count from the start while running and up to it otherwise. At 10:00 a window from
  // 12:00 gives 7200; at 14:00, for a daily activity, the shift of one day gives 79200.
  return {state, start + shift, end + shift, ToInt(Round(std::abs(now - (start + shift)) / 1000.0))};
}

int YULActivityProxy::DaysToNextOpening(const GameSystemPo& row, int today) {
  if (row.weekDay.Empty()) return 1;
  const auto days = text::Ints(row.weekDay, '|', text::Bad::Zero);
  const auto next = std::ranges::find_if(days, [today](int day) { return day > today; });
  // Takes the first listed day after today, or the first of next week, so the days must be in
  // rising order. With 1|3|5, day 3 gives 2 and day 5 gives 1 + 7 - 5 = 3. If today is the only
  // day, the result is 7.
  return (next == days.end() ? days.at(0) + 7 : *next) - today;
}

std::array<int, 2> YULActivityProxy::getTimeValue(int id, int type, int turn) {
  const auto row = Find<GameSystemPo>(id);
  const auto times = row ? StringUtil::Split(row->openTime, ',') : std::vector<std::string>();
  // Each turn takes two entries and At1 counts from one. Type 1 of turn 0 reads entry 1, and type
  // 1 of turn 1 reads entry 3, so "20|0,20|30,21|0,21|30" gives 21 and 0 for the latter.
  const std::string time = At1(times, turn * 2 + type, std::string());
  if (time.empty()) return {};
  const auto parts = text::Ints(time, '|', text::Bad::Zero);
  if (parts.size() >= 2) return {parts.at(0), parts.at(1)};
  DebugUtil::log("活动时间配置错误", DebugUtil::ERROR);
  return {};
}

ActivitySchedule YULActivityProxy::GetTimesInTimeOfGuildLort() {
  return GetActivityTimesOfInAnyTime(ActivityId::kGuildLord);
}

// The hour stands at the front of the pair and the minute at the back. A missing or malformed time
// gives 0 for both.
int YULActivityProxy::getGuildLortStartHour() { return getTimeValue(ActivityId::kGuildLord, 1, 0).front(); }

int YULActivityProxy::getGuildLortStartMin() { return getTimeValue(ActivityId::kGuildLord, 1, 0).back(); }

std::optional<std::string> YULActivityProxy::TimeToClosing(int id) {
  const auto windows = DayWindows(Find<GameSystemPo>(id)->openTime);
  if (windows.empty()) return {};
  const auto untilEnd = [now = GameApp::getDateTime().OfDay()](const DayWindow& window) {
    return (window.end * std::int64_t{60'000} - now) / 1000;
  };
  // Picks the first window that has at least a whole second left, even if it hasn't begun yet.
  // With 125 seconds left the text is 2:05; when all have ended it is 0:00.
  const auto open = std::ranges::find_if(windows, [&](const DayWindow& window) { return untilEnd(window) > 0; });
  const std::int64_t left = open == windows.end() ? 0 : untilEnd(*open);
  return Format("{0}:{1:00}", left / 60 % 60, left % 60);
}

// Orders.

int YULActivityProxy::getSortScore(const ActivityVO& vo) {
  constexpr int kOpenScore = 1'000'000, kOverScore = -20'000, kMidnightStartScore = 25 * 60;
  const OpeningHours hours(vo.gameSystemPo->openTime);
  const DateTime now = GameApp::getDateTime();
  int score = vo.gameSystemPo->position + kStarScore * vo.getRecommendStar();
  if (vo.haveBoxToTake()) score += kBoxScore;
  if (vo.recommendTimesMeet() && vo.boxState == 1) score -= kBoxScore;
  if (hours.IsOpen(now)) score += kOpenScore;
  if (hours.IsOver(now)) score += kOverScore;
  // The sooner the next start, the higher the score: 10:00 adds 1500 - 600 = 900 and 20:00 adds
  // 300. These steps are small beside kOpenScore, which lifts open activities above waiting ones.
  if (const auto start = hours.NextStart(now)) score += kMidnightStartScore - start->minutes;
  return score;
}

int YULActivityProxy::getDailyScore(const ActivityVO& vo) {
  constexpr int kDoneScore = -1'000'000, kToDoScore = 100;
  const int score = vo.gameSystemPo->position + kStarScore * vo.getRecommendStar();
  // Opening hours play no part here. A finished activity loses a million, which is meant to
  // outweigh position, stars and box together.
  return score + (vo.haveBoxToTake() ? kBoxScore : 0) + (vo.recommendTimesMeet1() ? kDoneScore : kToDoScore);
}

}  // namespace G
