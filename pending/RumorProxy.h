/*
 * Holds a list of rumors that starts empty and survives a Reset. Monster returns an empty row,
 * which callers must check.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct NewMonsterPo;

struct RumorV2Svo {
  Row<NewMonsterPo> Monster() const { return {}; }
};

class RumorProxy : public ModelProxy {
 public:
  RumorProxy() : ModelProxy("RumorProxy") {}
  void Reset() override {}

  std::vector<Ptr<RumorV2Svo>> ListRumorV2;
};

}  // namespace G
