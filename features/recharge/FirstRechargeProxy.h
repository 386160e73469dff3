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

 private:
  void OnRoleExt(const msg::S2CRoleExt& role);
};

}  // namespace G
