/*
 * Answers when the battle takes place and who may enter, from configuration rows, the game clock
 * and the counts kept by the proxy. Day windows count in minutes, while `DateTime` works in
 * milliseconds, so most methods convert between them. Nothing is cached here apart from the blank
 * row.
 */
#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/BattleParameterPo.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/RoleInfoProxy.h"
#include "util/DayWindows.h"
#include "util/Numbers.h"

namespace G {

namespace {

Row<GameSystemPo> GangBattleRow() { return Find<GameSystemPo>(ActivityId::kGangBattle); }
DayWindow GangBattleHours() { return DayWindows(GangBattleRow()->openTime).at(0); }

}  // namespace

// The blank row is static, so the returned reference stays valid and callers needn't check for a
// missing row.
const BattleParameterPo& NewGangBattleProxy::Setting(int id) {
  static const BattleParameterPo blank;
  const auto row = Find<LeagueBattlePo>(id);
  return row ? *row : blank;
}

// A new server has its first battle on a fixed day, whichever day of the week that is.
ActivityTiming NewGangBattleProxy::GetGangBattleState() {
  using enum ActivityTiming::State;
  constexpr int kFirstBattleDay = 3;
  constexpr std::int64_t kMinute = 60'000;
  // On server day 1 this is 2, so the battle is the day after tomorrow; on day 3 it is 0, today.
  // From day 4 it is negative and the normal schedule applies.
  const int daysAhead = kFirstBattleDay - Message::ExpAddMessage::ServerDays;
  if (daysAhead < 0) return YULActivityProxy::GetActivityState(ActivityId::kGangBattle);

  const DateTime now = GameApp::getDateTime(), day = now.Midnight() + daysAhead * DateTime::kDay;
  const DayWindow hours = GangBattleHours();
  const DateTime start = day + hours.start * kMinute, end = day + hours.end * kMinute;
  // The seconds are the distance to the start in both states: ten minutes before it and ten
  // minutes after it both give 600.
  if (now <= end) return {now < start ? Later : Running, start, end, ToInt(Round(std::abs(now - start) / 1000.0))};
  // Reached on the first battle day after closing time: the times come from the normal schedule,
  // but the state must still say that today is over.
  ActivityTiming next = YULActivityProxy::GetActivityState(ActivityId::kGangBattle);
  next.state = OverForToday;
  return next;
}

// At least 1, because `GetNextGangBattleTime` divides by it.
int NewGangBattleProxy::GangBattleMaxTime() { return std::max(GangBattleRow()->maxTimes, 1); }

std::array<int, 2> NewGangBattleProxy::StartsOfHalves() { return GangBattleHours().StartsOfHalves(); }

DateTime NewGangBattleProxy::GetNextGangBattleTime() const {
  struct Time {
    int hour = 0, minute = 0;
  };
  const auto row = GangBattleRow();
  const auto first = ReadEntry<Time>(row->tipTime.Empty() ? row->openTime : row->tipTime);
  const float interval = static_cast<float>(row->lastTime) / static_cast<float>(GangBattleMaxTime());
  // Each match already begun moves the start on by one interval. With a first start at 20:00, a
  // `lastTime` of 1200 and 2 matches, the interval is 600 seconds, so a count of 1 gives 72,600
  // seconds, or 20:10.
  const double seconds = (first.hour * 60 + first.minute) * 60.0 + static_cast<float>(GangBattleCount) * interval;
  return GameApp::getDateTime().Midnight() + ToInt(Round(seconds * 1000));
}

bool NewGangBattleProxy::IsTakePartInGangBattle() const {
  constexpr int kFewestMembersRow = 22;
  // False until the sign-up list has arrived; reaching the minimum exactly is enough.
  return S2CSignUpMsg && std::ssize(S2CSignUpMsg->signUpMsg) >= Setting(kFewestMembersRow).value;
}

bool NewGangBattleProxy::IsCanEnterGangBattle() const {
  return IsTakePartInGangBattle() && GameApp::getDateTime() >= GetNextGangBattleTime();
}

bool NewGangBattleProxy::IsInActivityTime(int id) {
  const auto row = Find<GameSystemPo>(id);
  if (MyRole().level < row->openLv) return false;
  const DayWindow hours = DayWindows(row->openTime).at(0);
  const std::int64_t second = GameApp::getDateTime().OfDay() / 1000;
  // Both ends are included, and milliseconds were cut off above: a window ending at minute 1290
  // still holds throughout second 77,400, the first of 21:30.
  return second >= hours.start * 60 && second <= hours.end * 60;
}

int NewGangBattleProxy::DisplayLimitDay() {
  constexpr int kDisplayDayRow = 30;
  return Setting(kDisplayDayRow).value;
}

bool NewGangBattleProxy::isOpen() { return Message::ExpAddMessage::ServerDays >= DisplayLimitDay(); }

}  // namespace G
