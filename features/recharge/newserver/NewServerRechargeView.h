#pragma once

#include "features/recharge/widgets/RechargeDaysView.h"

namespace G {

struct NewServerRechargePo;

struct NewServerRechargeRechargeItem : RechargeTierRow {
  void OnRenderer() override;
};

// A press shows what the box holds.
struct NewServerRechargeGiftIcon : RechargeBoxIcon {
  Row<NewServerRechargePo> po;

  void UpdateItem(Row<NewServerRechargePo> row);
};

struct NewServerRechargeGiftItem : RechargeBoxRow {
  std::vector<Ref<NewServerRechargeGiftIcon>> rewardIcons;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct NewServerRechargeView : RechargeDaysView {
  static constexpr char kTemplate[] = "Template/NewServerRecharge/NewServerRecharge";

  void Fields(Binder& b) override;
};

}  // namespace G
