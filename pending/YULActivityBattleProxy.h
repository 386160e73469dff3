#pragma once

#include "framework/ModelProxy.h"

namespace G {

class YULActivityBattleProxy : public ModelProxy {
 public:
  YULActivityBattleProxy() : ModelProxy("YULActivityBattleProxy") {}
  void Reset() override {}

  void RequestArenaEndMatch() {}
  void RequestMingGuangEndMatch() {}
  int myHSZDCamp = 0;
};

}  // namespace G
