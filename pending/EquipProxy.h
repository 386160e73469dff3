#pragma once

#include "framework/GameProxy.h"

namespace G {

class EquipProxy : public GameProxy {
 public:
  void RequestGroupInfo() {}
};

}  // namespace G
