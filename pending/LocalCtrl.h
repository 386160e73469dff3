#pragma once

#include "util/Names.h"

namespace G {

class ActState;

class LocalCtrl {
 public:
  std::function<void()> onAttackFinish;
  bool cachedInputAttack = false;

  bool BaseAttack(const Ptr<ActState>& /*actItem*/, bool /*autoFindTarget*/, bool /*canEmptyCast*/) { return false; }
};

}  // namespace G
