#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "util/OrderedMap.h"

namespace msg {
struct FirstRechargeMsg;
struct S2CEverydayFirstRecharge;
struct S2CEverydayFirstRechargeRefresh;
struct S2CFirstRecharge;
}  // namespace msg

namespace G {

struct EverydayFirstRechargePo;

// One tier of the daily first recharge: a reward on each day that reaches its amount, and one for each number of such
// days.
struct EverydayFirstRechargeTier {
  struct Record {
    int recharge = 0;
    bool claimed = false;
  };

  int type = 0;  // 1 or 2
  int threshold = 0;

  Row<EverydayFirstRechargePo> dailyReward;
  OrderedMap<int, Row<EverydayFirstRechargePo>> dayRewards;  // by number of days

  std::optional<Record> today;  // none until the server has told
  int sumDay = 0;               // the days that have reached it
  std::map<int, Record> days;   // by number of days

  std::optional<Record> Day(int day) const;
  bool IsReached(const std::optional<Record>& record) const { return record && record->recharge >= threshold; }
  bool IsClaimable(const std::optional<Record>& record) const { return IsReached(record) && !record->claimed; }
  bool IsRed() const;
};

// Both tiers, as the server last sent them. It sends them anew at each login and when the day changes.
class EverydayFirstRechargeProxy : public GameProxy {
 public:
  using Tier = EverydayFirstRechargeTier;

  static EverydayFirstRechargeProxy& Instance() { return Module<EverydayFirstRechargeProxy>(); }
  void Init() override;
  void LoadCompleted() override;

  Tier tier6{.type = 1, .threshold = 6}, tier30{.type = 2, .threshold = 30};

  bool isRed() const { return tier6.IsRed() || tier30.IsRed(); }

  static void SendC2SGetType1Reward(int type);           // today's
  static void SendC2SGetType2Reward(int type, int day);  // that of so many days

 private:
  void OnState(const msg::S2CEverydayFirstRecharge& state);
  void OnRefresh(const msg::S2CEverydayFirstRechargeRefresh& state);
  void OnDay(const msg::S2CFirstRecharge& change);
  void TakeToday(const auto& state);
  static void TakeDay(Tier& tier, const msg::FirstRechargeMsg& record);
  void Changed();
};

}  // namespace G
