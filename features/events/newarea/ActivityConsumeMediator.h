/*
 * Joins the page, its rows and the mediator that feeds them. The mediator keeps the label row, and
 * the page keeps the activity so that it can refresh its time by itself.
 */
#pragma once

#include "features/events/NewAreaActivitySVO.h"
#include "features/events/newarea/NewAreaRewardRow.h"
#include "ui/Window.h"

namespace G {

struct ActivityConsumeItem : NewAreaRewardRow {
  Ref<Text> txtProgress;

  void Fields(Binder& b) override;
  void OnRenderer() override;

 private:
  static constexpr int kActivity = 12;  // gives the subtitle
};

struct ActivityConsumePage : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/ActivityConsumePage";

  Ref<DynamicInfinityListRenderer> List;
  Ref<Text> AccumulativeConsume, TimeTxt, Desc;
  Ref<Button> RechargeBtn;
  Ptr<NewAreaActivitySVO> vo;

  void Fields(Binder& b) override;
  void Frame() override;
};

// The rewards for what the player has spent.
class ActivityConsumeMediator : public WindowMediator<ActivityConsumePage> {
 public:
  ActivityConsumeMediator();

 private:
  void Enter(const Ptr<PageEnterData>& data);
  void InitInfo();

  // Set in Enter once the view is adopted, then read again by InitInfo on each update, so it must
  // be set first.
  Row<StartSLabelPo> po;
};

}  // namespace G
