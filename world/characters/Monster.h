#pragma once

#include "world/characters/Character.h"

namespace G {

struct NewMonsterPo;

// A monster, a boss or an escort cart.
class Monster : public Character {
 public:
  static constexpr int kCart = 15;  // a sub type of its row

  Row<NewMonsterPo> monsterPo;
  Ref<NavAgent> cashCarrierAgent;
};

}  // namespace G
