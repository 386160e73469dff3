/*
 * Narrows the shared recharge-days page and its two kinds of row to one event, adding a template
 * path and the row overrides.
 */
#pragma once

#include "features/recharge/widgets/RechargeDaysView.h"

namespace G {

struct NewServerRechargeRechargeItem : RechargeTierRow {
  void OnRenderer() override;
};

struct NewServerRechargeGiftItem : RechargeBoxRow {
  void OnRenderer() override;
};

struct NewServerRechargeView : RechargeDaysView {
  static constexpr char kTemplate[] = "Template/NewServerRecharge/NewServerRecharge";

  void Fields(Binder& b) override;
};

}  // namespace G
