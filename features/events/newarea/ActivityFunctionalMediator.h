#pragma once

#include "features/events/newarea/NewAreaRewardRow.h"
#include "ui/Window.h"

namespace G {

struct ActivityFunctionalItem : NewAreaRewardRow {
  void OnRenderer() override;
};

struct ActivityFunctionalPage : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/ActivityFunctionalPage";

  Ref<DynamicInfinityListRenderer> List;
  Ref<Text> desText;

  void Fields(Binder& b) override;
};

// The rewards for trying out the game's features; the server alone knows when one is earned.
class ActivityFunctionalMediator : public WindowMediator<ActivityFunctionalPage> {
 public:
  ActivityFunctionalMediator();

 private:
  void Enter(const Ptr<PageEnterData>& data);
  void InitInfo();

  Row<StartSLabelPo> po;
};

}  // namespace G
