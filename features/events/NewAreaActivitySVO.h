#pragma once

#include "ui/widgets/Claim.h"
#include "util/Names.h"

namespace G {

struct StartSLabelPo;

// The kinds of a new server's activities. Those from `LoginReward` on, but for the investment, belong to other
// features.
struct NewAreaActivityIds {
  enum : int {
    None = 0,
    AccumulativeRecharge = 1,
    DailyCumulativeRecharge = 2,
    SingleOrderRecharge = 3,
    DailyRecharge = 4,
    TotalRechargeGold = 5,
    DailyFund = 7,
    LoginFund = 8,
    ConsumeFund = 9,
    FunctionalReward = 10,
    LuckDraw = 12,
    LoginReward = 14,
    LevelFund = 15,
    NewServerRecharge = 16,
    InvestLevel = 17,
    JianBao = 18,
    BossReward = 19,
    BossFirstKill = 20,
    LevelUpReward = 21,
    PowerUpReward = 22,
    OpenServerGift = 23,
    OpenServerOnlyBuy = 24,
  };
};

// A running activity, as the server last sent it. What the parameters mean depends on its kind.
class NewAreaActivitySVO {
 public:
  int ActivityId = 0;                            // the kind
  int StartTime = 0, EndTime = 0, LastTime = 0;  // the first two on the server's clock, in seconds
  int Param0 = 0, Param1 = 0, Param2 = 0;
  std::string Params, Param3, Param4, Param5;

  // The keys of an activity's rewards, in their order.
  static std::vector<std::string> KeysOf(const StartSLabelPo& po);
  // By two of the server's lists, "key,key" or "key|count,key|count".
  static Claim StateIn(std::string_view taken, std::string_view ready, std::string_view key);

  int Id() const { return mId; }
  void SetId(int id);  // raises for an id without a row
  Row<StartSLabelPo> GetPo() const { return mPo; }

  bool IsEnable() const { return SecondsLeft() >= 0; }                    // it still runs
  std::string GetActivityLastTime(const std::string& hasTxt = "") const;  // the text and what is left, or the end

  Claim getState(int idx) const;  // of a reward for the recharged total

 private:
  int SecondsLeft() const;

  int mId = 0;
  Row<StartSLabelPo> mPo;
};

}  // namespace G
