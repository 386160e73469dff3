#pragma once

#include "framework/ModelProxy.h"

namespace G {

struct CharacterVo;

class NewGangBattleProxy : public ModelProxy {
 public:
  NewGangBattleProxy() : ModelProxy("NewGangBattleProxy") {}
  void Reset() override {}

  bool CheckIsLoading(const Ptr<CharacterVo>& /*character*/) { return false; }
  bool IsInGangBattle = false;
};

}  // namespace G
