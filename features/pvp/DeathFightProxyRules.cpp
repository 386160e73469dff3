// What the tables say of the trial: settings, opening hours, grades and daily chests.
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/GameSystemPo.h"
#include "config/records/TrailGradePo.h"
#include "config/records/TrailParametePo.h"
#include "features/pvp/DeathFightProxy.h"
#include "ui/helpers/CUtils.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {
namespace {

// Finds settings by the `type` column, where the first matching row counts. These constants are
// types, not row ids, so they are not interchangeable with the key that CheckMatchReady passes to
// Find.
struct TrialSetting {
  static constexpr int kFightTime = 3, kDailyCaps = 6, kChestWins = 7, kFirstChest = 8, kLastChest = 10,
                       kMatchTime = 13, kReadyTime = 14, kScene = 16;

  static Row<TrailParametePo> Of(int type) {
    return FirstWhere(All<TrailParametePo>(), [type](Row<TrailParametePo> row) { return row->type == type; });
  }
  static int Value(int type, int missing = 0) {
    const auto row = Of(type);
    return row ? row->value : missing;
  }
  // A setting without a row gives an empty list, so callers have to cope with missing numbers.
  static std::vector<int> Numbers(int type) {
    const auto row = Of(type);
    return row ? text::Ints(row->paramete, '|', text::Bad::Skip) : std::vector<int>();
  }
};

}  // namespace

TrialPlaceRule::TrialPlaceRule(const TrailGradePo& row) {
  // The text "3|100" means grade 3 and a place among the first 100. With fewer than two numbers
  // at() throws, so this is only for rows graded by place.
  const auto numbers = text::Ints(row.value, '|');
  grade = numbers.at(0);
  places = numbers.at(1);
}

// Without the setting the scene is -1 rather than 0, an id meant to match no real scene in
// IsDeathFighting.
int DeathFightProxy::SceneId() { return TrialSetting::Value(TrialSetting::kScene, -1); }

int DeathFightProxy::matchTime() { return TrialSetting::Value(TrialSetting::kMatchTime); }

int DeathFightProxy::matchReadyTime() { return TrialSetting::Value(TrialSetting::kReadyTime); }

int DeathFightProxy::lastTime() { return TrialSetting::Value(TrialSetting::kFightTime); }

int DeathFightProxy::todayMaxBattlePoint() {
  const auto caps = TrialSetting::Numbers(TrialSetting::kDailyCaps);
  return At1(caps, 1, 0);
}

int DeathFightProxy::todayMaxKillPoint() {
  const auto caps = TrialSetting::Numbers(TrialSetting::kDailyCaps);
  return At1(caps, 2, 0);
}

int DeathFightProxy::rewardMaxWinCount() {
  const auto wins = TrialSetting::Numbers(TrialSetting::kChestWins);
  // The maximum of an empty range is undefined, hence the check.
  return wins.empty() ? 0 : std::ranges::max(wins);
}

RecentOpenTime DeathFightProxy::GetRecentOpenTime(int id) {
  const auto activity = Find<GameSystemPo>(id);
  const auto days = text::Ints(activity->weekDay, '|', text::Bad::Skip);
  // An activity that lists no days is open on every day.
  const auto opensOn = [&](int day) { return days.empty() || std::ranges::count(days, day) > 0; };
  auto windows = DayWindows(activity->openTime);
  // Without opening hours the whole day counts, from minute 0 to minute 1440.
  if (windows.empty()) windows.push_back({0, 24 * 60});

  const DateTime now = GameApp::getDateTime();
  const int minute = now.Hour() * 60 + now.Minute();
  int day = now.WeekDay();
  if (opensOn(day)) {
    // The windows have to be in ascending order, as the first one not yet over decides. For 20:00
    // to 21:00, minutes 1200 to 1260, minute 1190 is before opening, 1230 is open, and 1260 is
    // already past because the end is excluded.
    for (const DayWindow window : windows) {
      if (minute < window.start) return {.isToday = true, .week = day, .openTime = window};
      if (minute < window.end) return {.isOpen = true, .isToday = true};
    }
  }
  // The search starts tomorrow and wraps from day 7 to day 1. Seven steps lead back to the same
  // weekday, so an activity held on day 3 alone, and over for today, gives day 3 of next week.
  for (int step = 0; step < 7; ++step) {
    day = day % 7 + 1;
    if (opensOn(day)) break;
  }
  return {.week = day, .openTime = windows.front()};
}

std::string RecentOpenTime::Announcement() const {
  const std::string day = isToday ? "" : CUtils::GetWeekValue(week);
  return Format("{0}{1:00}:{2:00}开放", day, openTime.start / 60, openTime.start % 60);
}

Row<TrailGradePo> DeathFightProxy::nowRankPo() const {
  // An unknown rank falls back to the first grade; the result is empty only if the table is.
  if (const auto grade = Find<TrailGradePo>(rank)) return grade;
  const auto grades = All<TrailGradePo>();
  return grades.empty() ? Row<TrailGradePo>() : grades.front();
}

bool DeathFightProxy::JudgeRank(int grade, int place, int score) {
  // A chain longer than the table runs in a circle.
  for (auto links = All<TrailGradePo>().size(); links > 0; --links) {
    // Follows the chain downwards: each grade by place checks the place and then passes to the
    // grade below, until a grade by score decides. If grade 6 holds "5|100" and grade 5 needs 3000
    // points, place 80 with 3200 points passes, while place 101 fails at once.
    const auto row = Find<TrailGradePo>(grade);
    if (!row) return false;
    if (row->gradeType == kGradeByScore) return score >= text::Int(row->value);
    const TrialPlaceRule rule(*row);
    if (place > rule.places) return false;
    grade = rule.grade;
  }
  return false;
}

Row<TrailGradePo> DeathFightProxy::GetTrailGRadePo(int place, int score) {
  Row<TrailGradePo> reached;
  // One pass that climbs from the grade reached so far, so a grade by place has to stand after the
  // grade it builds on. If no score is met, the result stays empty.
  for (const auto row : All<TrailGradePo>()) {
    if (row->gradeType == kGradeByScore) {
      if (score >= text::Int(row->value)) reached = row;
    } else if (reached && row->gradeType == kGradeByPlace) {
      const TrialPlaceRule rule(*row);
      if (rule.grade == reached->id && place <= rule.places) reached = row;
    }
  }
  return reached;
}

std::vector<DeathFightDaliyInfo> DeathFightProxy::ChestsOfDay(std::uint32_t taken) {
  const auto rewards = Where(All<TrailParametePo>(), [](Row<TrailParametePo> row) {
    return row->type >= TrialSetting::kFirstChest && row->type <= TrialSetting::kLastChest;
  });
  std::vector<DeathFightDaliyInfo> chests;
  for (const int wins : TrialSetting::Numbers(TrialSetting::kChestWins)) {
    // Chests and reward rows are paired by position; a chest without a row gets an empty item
    // string.
    const Str items = chests.size() < rewards.size() ? Str(rewards.at(chests.size())->paramete) : Str("");
    // Five wins are bit 4, so a mask of 16 marks that chest as taken. The range check comes first
    // because shifting 32 bits by a negative amount or by 32 and more is undefined.
    const bool isGet = wins >= 1 && wins <= 32 && (taken >> (wins - 1) & 1) != 0;
    chests.push_back({.needWinCount = wins, .itemStr = items, .isGet = isGet});
  }
  return chests;
}

bool DeathFightProxy::isRed() const {
  return std::ranges::any_of(dicTodayReward(), [this](const auto& chest) { return CanTake(chest); });
}

}  // namespace G
