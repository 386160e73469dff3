/*
 * Declares the module that joins the tiers and boxes of RechargeDays with three server messages:
 * the event's state, a claimed tier and a claimed box. Its red point needs both the open flag and
 * a reward that waits, so progress left over from a closed event lights nothing.
 */
#pragma once

#include "features/recharge/RechargeDays.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CGetEveryday;
struct S2CGetTarget;
struct S2CServerRecharge;
}  // namespace msg

namespace G {

// The recharge activity of a server's first days.
class NewServerRechargeProxy : public GameProxy, public IDataModel, public RechargeDays {
 public:
  static NewServerRechargeProxy& Instance() { return Module<NewServerRechargeProxy>(); }
  void Init() override;
  void LoadCompleted() override;
  void Reset() override;

  int activityDay = 0;  // its length
  bool isOpen = false;
  int nowDay = -1;  // from 1

  bool RedPoint() const { return isOpen && TierOrBoxWaits(); }

  static void SendGetEveryday(int needTarget);
  static void SendGetTarget(int day, int needTarget);

 private:
  void OnState(const msg::S2CServerRecharge& state);
  void OnTierClaimed(const msg::S2CGetEveryday& claim);
  void OnBoxClaimed(const msg::S2CGetTarget& claim);
  void Changed();
};

}  // namespace G
