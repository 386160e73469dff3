/*
 * Shared first-recharge state, reached through a pointer to a function-local static that callers
 * must not delete.
 */
#pragma once

namespace G {

class FirstRechargeProxyNew {
 public:
  static FirstRechargeProxyNew* Instance() {
    static FirstRechargeProxyNew instance;
    return &instance;
  }
  bool IsShowFirstRecharge() const { return true; }
  int firstPayOpenTime = 0;
  bool isFirstOpen = true;
};

}  // namespace G
