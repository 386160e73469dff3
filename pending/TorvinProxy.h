/*
 * Adds no fields of its own, so Reset has nothing to clear. IsUseTorvinItem is false.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class TorvinProxy : public ModelProxy {
 public:
  TorvinProxy() : ModelProxy("TorvinProxy") {}
  void Reset() override {}
  bool IsUseTorvinItem() const { return false; }
  void OnekeyRecoveryPet() {}
};

}  // namespace G
