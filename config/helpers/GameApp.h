#pragma once

#include <cstdint>
#include <vector>

#include "util/DateTime.h"
#include "util/Names.h"

namespace G {

class DataCache;
template <class T>
class Rows;
struct ServerLevelPo;

// The server's clock, which judges all opening hours, countdowns and daily resets, and a few values of the server.
// Calendar times are those of the device's zone.
class GameApp {
 public:
  static inline Ptr<DataCache> dataCache;

  // What the handlers of other modules measure and set.
  static inline std::int64_t serverClientDiff = 0;  // milliseconds that the server is ahead of the device
  static inline float m_HeatSendTime = 0;           // real time at which the last heartbeat was sent
  static inline float PING = 0;                     // milliseconds from a heartbeat to its reply
  static inline int pingCount = 0;
  static inline int serverLv = 0;
  static inline int serverDayAt0 = 0, serverDayAt5 = 0;  // days since the server opened; they begin at 0 or 5 o'clock

  static void init() { setup(); }
  static void setup();

  static void SetCurrentTime(std::int64_t time);  // milliseconds since 1970
  static std::int64_t getServerTime();
  static std::int64_t getSreverSecond() { return getServerTime() / 1000; }
  // It comes with the first answer to a role's heartbeat, after much else has been told. The device's stands in for it.
  static bool IsTimeKnown() { return serverSecond != 0; }
  // Until a second of the server's clock; below 0 after it. Nothing is over while that clock isn't known.
  static std::int64_t SecondsUntil(std::int64_t second);

  static DateTime convertToDateTime(std::int64_t time);
  static DateTime getDateTime() { return convertToDateTime(getServerTime()); }
  static DateTime getDateTimeBeijing() { return getDateTime(); }
  static DateTime getDateTimeBeijingForZeroOClock() { return getDateTime().Midnight(); }
  static DateTime getDateTimeBeijingTomorrowForZeroOClock() { return getDateTime().Midnight() + DateTime::kDay; }
  static int getWeekDay() { return getDateTime().WeekDay(); }  // Monday 1 to Sunday 7
  static int getYear() { return getDateTime().Year(); }
  static int getMonth() { return getDateTime().Month(); }
  static int getDay() { return getDateTime().Day(); }
  static int getHour() { return getDateTime().Hour(); }
  static int getMinute() { return getDateTime().Minute(); }

  // The opening day that belongs to the server's level.
  static int serverOpenDay();
  // A level between two rows keeps the day known before.
  static int OpenDay(const Rows<ServerLevelPo>& rows, int level, int before);

 private:
  static inline std::int64_t serverSecond = 0;  // milliseconds, in spite of its name
  static inline float receiveServerSecondDttm = 0;
  static inline int _serverOpenDay = 0;
};

}  // namespace G
