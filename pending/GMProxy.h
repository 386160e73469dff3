#pragma once

#include "framework/ModelProxy.h"

namespace G {

class GMProxy : public ModelProxy {
 public:
  bool isHundredMessage = false;
  void Reset() override {}
};

}  // namespace G
