/*
 * Holds one flag, false at start, that a Reset does not clear.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class ReviveProxy : public ModelProxy {
 public:
  ReviveProxy() : ModelProxy("ReviveProxy") {}
  void Reset() override {}

  bool m_roleDied = false;
};

}  // namespace G
