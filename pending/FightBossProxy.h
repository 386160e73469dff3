/*
 * Model proxy whose information request and reset both return at once.
 */
#pragma once

#include "framework/ModelProxy.h"

namespace G {

class FightBossProxy : public ModelProxy {
 public:
  void RequestPmInfos() {}
  void Reset() override {}
};

}  // namespace G
