#pragma once

#include "features/events/newarea/NewAreaRewardRow.h"
#include "ui/Window.h"

namespace G {

struct ActivityFundItem : NewAreaRewardRow {
  Ref<SceneNode> AlreadyGet;
  Ref<Text> txtProgress;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct ActivityFundPage : BaseUIView {
  static constexpr char kTemplate[] = "Template/ActivityNotify/ActivityFundPage";

  Ref<DynamicInfinityListRenderer> List;
  Ref<Button> buyBtn;
  Ref<Text> desText, price;
  Ref<SceneNode> offer;
  Ref<ExtendImage> currency;
  int kind = 0;  // of the two funds that share the page

  void Fields(Binder& b) override;
};

// An investment: bought once, it pays at each of its levels.
class ActivityFundMediator : public WindowMediator<ActivityFundPage> {
 public:
  ActivityFundMediator();

 private:
  void Enter(const Ptr<PageEnterData>& data);
  void Update();
  void InitInfo();
  void ShowCost();
  static void Buy(Row<StartSLabelPo> po);

  Row<StartSLabelPo> po;
};

}  // namespace G
