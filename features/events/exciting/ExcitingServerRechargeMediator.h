#pragma once

#include "features/recharge/widgets/RechargeDaysView.h"
#include "ui/Window.h"

namespace G {

using ExcitingServerRechargeVo = RechargeDaysReward;

struct ExcitingServerRechargeRechargeItem : RechargeTierRow {
  void OnRenderer() override;
};

using ExcitingServerRechargeGiftIcon = RechargeBoxIcon;

struct ExcitingServerRechargeGiftItem : RechargeBoxRow {
  void OnRenderer() override;
};

struct ExcitingServerRechargeView : RechargeDaysView {
  static constexpr char kTemplate[] = "Template/ExcitingActivities/ExcitingServerRechargeView";
  void Fields(Binder& b) override;
};

// The page of the day's recharge tiers, and of the boxes for reaching them on several days.
class ExcitingServerRechargeMediator : public WindowMediator<ExcitingServerRechargeView> {
 public:
  ExcitingServerRechargeMediator();

 private:
  void ShowView(const Ref<SceneNode>& page);
  void HideView();
  void SetInfo();
  void ShowTiers();
  void Refresh();
  void ShowBox(const Ref<ExcitingServerRechargeGiftIcon>& icon);
};

}  // namespace G
