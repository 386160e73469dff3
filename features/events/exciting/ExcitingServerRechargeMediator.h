#pragma once

#include "features/events/ExcitingActivityVo.h"
#include "features/recharge/widgets/RechargeDaysView.h"
#include "ui/Window.h"

namespace G {

struct ExcitingServerRechargeRechargeItem : RechargeTierRow {
  void OnRenderer() override;
};

struct ExcitingServerRechargeGiftIcon : RechargeBoxIcon {
  ExcitingServerRechargeVo po;

  void UpdateItem(const ExcitingServerRechargeVo& box);
};

struct ExcitingServerRechargeGiftItem : RechargeBoxRow {
  std::vector<Ref<ExcitingServerRechargeGiftIcon>> rewardIcons;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct ExcitingServerRechargeView : RechargeDaysView {
  void Fields(Binder& b) override;
};

// The page of the day's recharge tiers, and of the boxes for reaching them on several days.
class ExcitingServerRechargeMediator : public WindowMediator<ExcitingServerRechargeView> {
 public:
  ExcitingServerRechargeMediator();

 private:
  void ShowView(const Any& page);
  void HideView();
  void SetInfo();
  void ShowTiers();
  void Refresh();
  void ShowBox(const Ref<ExcitingServerRechargeGiftIcon>& icon);
};

}  // namespace G
