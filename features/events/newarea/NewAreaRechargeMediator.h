/*
 * Declares the controller shared by the recharge reward pages and a thin subclass for each kind.
 * The subclasses add nothing but a mediator name and an activity id, so behaviour changed in the
 * base changes for all of them.
 */
#pragma once

#include "features/events/newarea/NewAreaPage.h"
#include "features/events/newarea/NewAreaRechargePage.h"
#include "ui/Window.h"

namespace G {

// The page of one kind of recharge rewards.
class NewAreaRechargeMediator : public WindowMediator<NewAreaRechargePage> {
 protected:
  // Protected, so that a controller is made through a subclass that names its kind.
  NewAreaRechargeMediator(std::string_view name, int kind);

 private:
  void Enter(const Ptr<PageEnterData>& data);
  void Update();

  const int kind_;
  // Set by Enter before its call to Update, which also runs on later data changes and reuses it.
  Row<StartSLabelPo> StartLPo;
};

struct AccumulativeRechargeMediator : NewAreaRechargeMediator {
  AccumulativeRechargeMediator()
      : NewAreaRechargeMediator("AccumulativeRechargeMediator", NewAreaActivityIds::AccumulativeRecharge) {}
};

struct DailyCumulativeRechargeMediator : NewAreaRechargeMediator {
  DailyCumulativeRechargeMediator()
      : NewAreaRechargeMediator("DailyCumulativeRechargeMediator", NewAreaActivityIds::DailyCumulativeRecharge) {}
};

struct SingleOrderRechargeMediator : NewAreaRechargeMediator {
  SingleOrderRechargeMediator()
      : NewAreaRechargeMediator("SingleOrderRechargeMediator", NewAreaActivityIds::SingleOrderRecharge) {}
};

struct DailyRechargeMediator : NewAreaRechargeMediator {
  DailyRechargeMediator() : NewAreaRechargeMediator("DailyRechargeMediator", NewAreaActivityIds::DailyRecharge) {}
};

}  // namespace G
