#pragma once

#include "config/Entries.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "framework/ModelProxy.h"
#include "ui/widgets/Claim.h"
#include "util/DateTime.h"

namespace msg {
struct S2CClockIn;
struct S2CGetClockIn;
struct S2CSignClockIn;
}  // namespace msg

namespace G {

struct ClockInPo;

// The daily clock-in: a calendar of rewards for each period, and more of them for so many signed days.
// The server numbers the states as `Claim` does.
class EveryDayAwardProxy : public GameProxy, public IDataModel {
 public:
  struct EveryDayAwardItem {
    int day = 0;
    Reward reward;
    int vipLv = 0, vipBonus = 0;
    // Only of a milestone: the model that it shows, where and how large, and what lies behind it.
    Cell monthCondition;
    float offectX = 0, offectY = 0, scale = 0;
    Cell image;
  };
  struct CumulativeAwardItem {
    int day = 0;  // signed days that it needs
    Reward reward;
    Cell careerCondition;  // in place of the reward: "clan|item|count,…"
    Claim status = Claim::NotYet;

    Reward RewardOfRole() const;  // no item for a clan that has none
  };
  // All by day, in the order of the table.
  struct Period {
    OrderedMap<int, EveryDayAwardItem> everyDayAwardItemDic;
    OrderedMap<int, Claim> everyDaySignDic;
    OrderedMap<int, CumulativeAwardItem> cumulativeAwardItemDic;
  };
  // Today, as a calendar shows it.
  struct DateCard {
    DateTime solarDate;
    std::string yi;  // today's festival, if any
    std::string lunarDateStr, weekStr;
    int nextHolidayDay = 0;  // days from today
    std::string nextHolidayStr;
    int season = 0;  // 1 spring to 4 winter
  };

  static EveryDayAwardProxy& Instance() { return Module<EveryDayAwardProxy>(); }
  void Init() override;
  void Reset() override;

  int day = 0;  // signed in this period
  int period = 0;

  const Period& Current() { return Calendar(); }
  bool IsRedPoint() const { return isRedPoint; }
  // Frees the reward for just the days that are signed, before the server says so.
  void PromoteReached();
  static DateCard GetNongLiTime();

  static void SendC2SSignClcokIn(int day);
  static void SendC2SGetClockIn(int day);

 private:
  static EveryDayAwardItem DayOf(const ClockInPo& row);
  Period& Calendar();
  void createAwardDic();
  void ResponseS2CClockIn(const msg::S2CClockIn& state);
  void ResponseS2CSignClockIn(const msg::S2CSignClockIn& signedDay);
  void ResponseS2CGetClockIn(const msg::S2CGetClockIn& claimed);
  void ReportRedPoint();

  std::map<int, Period> periods_;
  bool isRedPoint = false;
};

}  // namespace G
