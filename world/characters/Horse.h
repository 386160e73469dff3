#pragma once

#include "world/characters/Character.h"

namespace G {

class Player;
struct ResourcePo;

// A mount. It walks for its rider, whose record it shares.
class Horse : public Character {
 public:
  Ref<Player> targetHero;  // the rider
  Row<ResourcePo> resourcePo;
};

}  // namespace G
