#pragma once

#include <set>

#include "framework/EmberFacade.h"

namespace G {

// A reward for the first payments: that of a day, or a step of the recharged total.
struct firstRechargeVO {
  static constexpr int kNotReached = -1, kClaimable = 0;  // above: claimed

  int id = 0;
  int capital = 0;      // the total that reaches a step
  int career = 0;       // 0: of every school
  int firstCharge = 0;  // the day, from 1; 0 for a step
  int sec = kNotReached;

  bool IsDayReward() const { return firstCharge >= 1; }
  bool IsReached() const { return sec >= kClaimable; }
  bool IsClaimable() const { return sec == kClaimable; }
  bool IsClaimed() const { return sec > kClaimable; }
  bool FitsRole() const;
};

// How far the role has come with the rewards of the first recharge, and how long the offer still runs.
class FirstRechargeProxyNew : public ModelProxy {
 public:
  using Rewards = std::vector<Ptr<firstRechargeVO>>;

  static Ref<FirstRechargeProxyNew> Instance() { return EmberFacade::Proxy<FirstRechargeProxyNew>(); }
  FirstRechargeProxyNew() : ModelProxy("FirstRechargeProxyNew") {}
  void Reset() override;

  int payAddMoney = 0;       // recharged in all
  int firstPayOpenTime = 0;  // seconds left of the offer
  std::set<int> HasIds;      // the days of the rewards that the server named last, 0 among them for steps
  // Once a login the main screen shows its tip, and the window opens itself in a dungeon.
  bool isFirstOpen = true, isFirstEnterDungeon = true;

  const Rewards& rechargeList();  // of all schools, in the order of the table
  // Of the role's school.
  Rewards getThreeDayReward();
  Rewards getCRechargeList();                  // the steps, lowest first
  Ptr<firstRechargeVO> GetDayReward(int day);  // or none
  int GetShowDay();                            // the id of the reward that the window opens on

  bool IsShowFirstRecharge();  // something is left
  bool showRedPoint() { return IsShowRedThreeDay() || IsShowRedCRecharge(); }
  bool IsShowRedThreeDay();
  bool IsShowRedCRecharge();

  static void SendGetReward(int id);
  void SetState(int id, int sec);
  void SetEndTimer();

 private:
  Ptr<firstRechargeVO> FirstUnclaimed();

  Rewards rechargeList_;
};

}  // namespace G
