/*
 * Carries a public list of awards; nothing here fills it, Reset leaves it as it is, and the item
 * query answers false without reading it.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct AwardFindData;

class Welfare_AwardFindProxy : public ModelProxy {
 public:
  Welfare_AwardFindProxy() : ModelProxy("Welfare_AwardFindProxy") {}
  void Reset() override {}
  std::vector<Ptr<AwardFindData>> list;
  bool IsHaveItemAward(int /*itemid*/) const { return false; }
};

}  // namespace G
