/*
 * Keeps the server's word on whether the role has paid, and backs it with the VIP state and the
 * recharged total.
 */
#include "features/recharge/FirstRechargeProxy.h"

#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/VipProxy.h"
#include "net/messages/Recharge.h"

namespace G {

void FirstRechargeProxy::Init() {
  On(&FirstRechargeProxy::OnRoleExt);
  DataModelManager::RegisterDataModel(this);
}

// 0 is also what a message without the field reads as.
void FirstRechargeProxy::OnRoleExt(const msg::S2CRoleExt& role) {
  // A positive value sets the flag, and a negative one takes it back.
  if (role.firstReward != 0) isFinishRecharge = role.firstReward > 0;
}

bool FirstRechargeProxy::HasPaid() const {
  const auto vip = VipProxy::Instance();
  return isFinishRecharge || vip->Level() != 0 || vip->LvExp != 0 || FirstRechargeProxyNew::Instance()->payAddMoney > 0;
}

}  // namespace G
