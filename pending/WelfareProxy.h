/*
 * Names the kinds of welfare and offers one shared instance by pointer; setting a red point on it
 * stores nothing.
 */
#pragma once

namespace G {

enum class WelfareType { LevelAward, MoneyTree, SevenDayAward, EveryDayAward, OnlineReward, MonthCard };

class WelfareProxy {
 public:
  static WelfareProxy* Instance() {
    static WelfareProxy instance;
    return &instance;
  }
  void SetRedPoint(WelfareType /*welfareType*/, bool /*isRedPoint*/) {}
};

}  // namespace G
