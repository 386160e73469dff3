#pragma once

#include "framework/ModelProxy.h"

namespace G {

// Crowds the scene around the hero, for load tests.
class PerformanceControllerProxy : public ModelProxy {
 public:
  PerformanceControllerProxy() : ModelProxy("PerformanceControllerProxy") {}
  void Reset() override {}

  static void SendToCreateRobot();
};

}  // namespace G
