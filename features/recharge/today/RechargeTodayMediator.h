/*
 * Builds the day's recharge page on the shared pay-rank page, adding the opening hours, a
 * countdown and two lists with their row types. The mediator is handed the page node from outside
 * and only adopts it.
 */
#pragma once

#include "features/recharge/widgets/PayRankPage.h"
#include "ui/Window.h"

namespace G {

struct RechargeTodayBuyItemView : PayRankOfferRow {
  void ScrollCellContent(const List<Any>& obj) override;
};

struct RechargeTodayRewardItemView : PayRankBandRow {
  void ScrollCellContent(const List<Any>& obj) override;
};

struct RechargeTodayView : PayRankPage {
  static constexpr char kTemplate[] = "Template/RechargeToday/RechargeTodayView";

  Ref<Text> txtHours, txtCountDown;
  Ref<LoopList> rewards, offers;

  void Fields(Binder& b) override;
};

// The sprint panel's page of today's recharge.
class RechargeTodayMediator : public WindowMediator<RechargeTodayView> {
 public:
  RechargeTodayMediator();

 private:
  static constexpr char kTimer[] = "RechageTodayMediator.UpdateEverySecondTimer";

  void Show(const Ref<SceneNode>& page);
  void Hide() { view.Adopt({}); }  // the page stays with its panel
  void Init();
  void Update();
  // Called both by the timer and by Update; it takes the timer down itself once the view is empty.
  void UpdateEverySecondTimer();
};

}  // namespace G
