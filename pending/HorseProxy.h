#pragma once

#include "framework/GameProxy.h"

namespace G {

class HorseProxy : public GameProxy {
 public:
  int GetLastHorseId() const { return 0; }
  void InitHorseSkill() {}
  void InitHorseMaster() {}
  void RequestSkillInfo() {}
  void RequestMasterList() {}
};

}  // namespace G
