#pragma once

#include "framework/ModelProxy.h"

namespace G {

// The loading screen keeps no data; others look this model up by name.
class LoadingProxy : public ModelProxy {
 public:
  LoadingProxy() : ModelProxy("LoadingProxy") {}
  void Reset() override {}
};

}  // namespace G
