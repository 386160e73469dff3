#pragma once

#include "framework/ModelProxy.h"

namespace G {

class GemProxy : public ModelProxy {
 public:
  GemProxy() : ModelProxy("GemProxy") {}
  void Reset() override {}
  void SetFillSlot(int /*type*/, int /*slot*/, int /*gemId*/) {}
};

}  // namespace G
