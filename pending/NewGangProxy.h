/*
 * Shared guild-boss front; IsGuildBoss answers false for whatever row it is given, an empty one
 * included.
 */
#pragma once

#include "framework/GameProxy.h"

namespace G {

struct NewMonsterPo;

class NewGangProxy : public GameProxy {
 public:
  static NewGangProxy& Instance() {
    static NewGangProxy instance;
    return instance;
  }
  bool IsGuildBoss(Row<NewMonsterPo> /*monsterPo*/) const { return false; }
  void BossAppear() {}
};

}  // namespace G
