#pragma once

#include "framework/ModelProxy.h"
#include "net/messages/Bosses.h"

namespace G {

class BossTrialPoxy : public ModelProxy {
 public:
  BossTrialPoxy() : ModelProxy("BossTrialPoxy") {}
  void Reset() override {}

  static inline int findNextLevelId = 0;
  int currBossType = 0;
  int kuaFuTimes = 0;
  std::vector<msg::DamageInScene> DamageList;
};

}  // namespace G
