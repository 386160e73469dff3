/*
 * Keeps the server's time between two messages by adding the real time that has passed since the
 * last one. A stored time of 0 means that it isn't known yet, and the device's clock is used.
 */
#include "config/helpers/GameApp.h"

#include "config/StaticGroup.h"
#include "config/records/ServerLevelPo.h"
#include "engine/Engine.h"
#include "engine/scene/Clock.h"
#include "engine/space/Records.h"
#include "util/Numbers.h"

namespace G {

void GameApp::setup() {
  Clock::SetTimeScale(1);
  Clock::SetTargetFrameRate(30);
  engine::DeviceUse::neverSleep = true;
}

void GameApp::SetCurrentTime(std::int64_t time) {
  // Registered only while the time is unknown, so later updates don't add the handler again.
  if (serverSecond == 0) engine::AtReset([] { serverSecond = _serverOpenDay = 0; });
  serverSecond = time;
  receiveServerSecondDttm = Clock::RealTime();
}

std::int64_t GameApp::getServerTime() {
  if (serverSecond == 0) return Clock::UtcNow();
  return serverSecond + ToInt<std::int64_t>((Clock::RealTime() - receiveServerSecondDttm) * 1000);
}

std::int64_t GameApp::SecondsUntil(std::int64_t second) {
  const std::int64_t left = second - getSreverSecond();
  // At least 1 while the time is unknown, so that ServerMoment::IsOutdated stays false.
  return IsTimeKnown() ? left : std::max<std::int64_t>(left, 1);
}

DateTime GameApp::convertToDateTime(std::int64_t time) {
  return DateTime(time + Clock::Zone(time) * std::int64_t{1000});
}

int GameApp::serverOpenDay() { return _serverOpenDay = OpenDay(All<ServerLevelPo>(), serverLv, _serverOpenDay); }

int GameApp::OpenDay(const Rows<ServerLevelPo>& rows, int level, int before) {
  if (rows.empty()) return before;
  // Levels outside the table take the nearest end, which needs rows in ascending order of level.
  if (level < rows.front()->level) return rows.front()->day;
  if (level > rows.back()->level) return rows.back()->day;
  for (const auto& row : rows) {
    if (row->level == level) return row->day;
  }
  return before;
}

}  // namespace G
