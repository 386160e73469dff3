#pragma once

#include "framework/GameFacade.h"

namespace msg {
struct S2CRoleConfig;
}

namespace G {

enum class RoleConfigKey { NONE = 0, USE_ITEM_ID_100003_WHILE_100004_NOT_ENOUGH = 1 };

struct RoleConfigInfo {
  bool IsDontHaveGoldUseYuBi = false;

  void UpdateValue(RoleConfigKey key, int value) {
    if (key == RoleConfigKey::USE_ITEM_ID_100003_WHILE_100004_NOT_ENOUGH) IsDontHaveGoldUseYuBi = value == 1;
  }
};

// The preferences of a role that the server keeps. No logout clears them: each login brings the complete set.
class RoleConfigProxy : public GameProxy {
 public:
  static RoleConfigProxy& Instance() { return Module<RoleConfigProxy>(); }
  void Init() override;

  RoleConfigInfo Info;

  void SetValue(RoleConfigKey key, int value);  // holds at once; the server doesn't answer

 private:
  static void ReqC2SRoleConfig(RoleConfigKey key, int value);
  void RecvS2CRoleConfig(const msg::S2CRoleConfig& recv);
};

}  // namespace G
