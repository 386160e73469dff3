#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"

namespace G {

// The tabs of the welfare panel, in their order.
enum class WelfareType { LevelAward, MoneyTree, SevenDayAward, EveryDayAward, OnlineReward, MonthCard };

// Between the daily tracks and the screens: which tabs show, which have something to claim, and the one red point that
// the main screen's button gets out of them. The level gift and the seven-day sign-in are switched off.
class WelfareProxy : public ModelProxy {
 public:
  using Flags = std::map<WelfareType, bool>;

  WelfareProxy() : ModelProxy("WelfareProxy") {}
  static Ref<WelfareProxy> Instance() { return EmberFacade::Proxy<WelfareProxy>(); }
  void Reset() override;

  int IsOPenAwardFind = 0;  // 1 while a missed activity can be found back

  const Flags& RedPointStateDic() const { return redPointStateDic; }
  void SetRedPoint(WelfareType welfareType, bool isRedPoint);
  void CreateRedPoint();             // asks the tracks that haven't reported yet
  void SetWelfwareRedPoint() const;  // of the tabs that show

  const Flags& ShowStateDic() const { return showStateDic; }
  void SetShowState(WelfareType welfareType, bool isShow) { showStateDic[welfareType] = isShow; }
  void CreateShowState();

  static void initData(int num);  // opens the panel on that tab; 0 leaves the choice to it
  static void Request();          // refreshes the tracks that the server doesn't push

 private:
  struct Track {
    WelfareType type;
    bool (*isShown)();
    bool (*isRed)();
  };
  static const std::array<Track, 6> kTracks;

  Flags redPointStateDic, showStateDic;
};

// Only holds its name among the data models.
class WelfareContinuousProxy : public PlainProxy {
 public:
  WelfareContinuousProxy() : PlainProxy("WelfareContinuousProxy") {}
};

}  // namespace G
