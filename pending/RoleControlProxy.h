/*
 * Callers read and set isJoyStick directly, and its value survives a Reset.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class RoleControlProxy : public ModelProxy {
 public:
  RoleControlProxy() : ModelProxy("RoleControlProxy") {}
  void Reset() override {}

  void SetIsInArenaBattle(bool /*value*/) {}
  bool isJoyStick = false;
};

}  // namespace G
