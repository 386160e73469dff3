/*
 * Pairs a page view with the mediator that fills it; opening and updating come from the page base,
 * which calls Fill after writing the dates.
 */
#pragma once

#include "features/events/mergeserver/MergeServerPage.h"

namespace G {

struct MergeServerPowerItem : MergeServerClaimItem {
  Ref<Text> txtPower;

  void Fields(Binder& b) override;
  // Expects a baseId that has a row in HefuPowerTankRewardPo.
  void setData(const msg::HefuPowerMsg& target) const;
};

struct MergeServerPowerView : MergeServerPageView {
  static constexpr char kTemplate[] = "Template/MergeServer/MergeServerPowerView";

  Ref<MergeServerPowerItem> powerItem;
  Ref<SceneNode> numRoot;

  void Fields(Binder& b) override;
};

// Rewards for reaching a total power.
class MergeServerPowerMediator : public MergeServerPageMediator<MergeServerPowerView> {
 public:
  MergeServerPowerMediator();

 private:
  void Fill() override;
};

}  // namespace G
