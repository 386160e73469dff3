#pragma once

#include "framework/ModelProxy.h"

namespace G {

class VipProxy : public ModelProxy {
 public:
  void RequestInfo() {}
  void Reset() override {}
};

}  // namespace G
