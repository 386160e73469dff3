#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CRoleExt;
}

namespace G {

// Whether the role has ever paid. The rewards for it belong to `FirstRechargeProxyNew`.
class FirstRechargeProxy : public GameProxy, public IDataModel {
 public:
  static FirstRechargeProxy& Instance() { return Module<FirstRechargeProxy>(); }
  void Init() override;
  void Reset() override { isFinishRecharge = false; }

  bool isFinishRecharge = false;
  // A payment raises the VIP level only when its progress is taken, and the server's word comes with a login.
  bool HasPaid() const;

 private:
  void OnRoleExt(const msg::S2CRoleExt& role);
};

}  // namespace G
