#pragma once

#include "framework/ModelProxy.h"

namespace G {

class ParkourProxy : public ModelProxy {
 public:
  ParkourProxy() : ModelProxy("ParkourProxy") {}
  void Reset() override {}

  bool isParkourAutoFind = false;
};

}  // namespace G
