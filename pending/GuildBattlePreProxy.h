#pragma once

#include "framework/ModelProxy.h"

namespace G {

class GuildBattlePreProxy : public ModelProxy {
 public:
  GuildBattlePreProxy() : ModelProxy("GuildBattlePreProxy") {}
  void Reset() override {}
  void sendWaitEnter() {}
  void sendFinalWaitEnter() {}
};

}  // namespace G
