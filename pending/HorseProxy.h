#pragma once

#include "framework/GameProxy.h"

namespace G {

class HorseProxy : public GameProxy {
 public:
  void InitHorseSkill() {}
  void InitHorseMaster() {}
  void RequestSkillInfo() {}
  void RequestMasterList() {}
};

}  // namespace G
