#pragma once

#include "framework/ModelProxy.h"

namespace G {

class Welfare_AwardFindProxy : public ModelProxy {
 public:
  Welfare_AwardFindProxy() : ModelProxy("Welfare_AwardFindProxy") {}
  void Reset() override {}
  bool IsHaveItemAward(int /*itemid*/) const { return false; }
};

}  // namespace G
