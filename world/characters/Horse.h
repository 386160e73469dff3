#pragma once

#include "world/characters/Character.h"

namespace G {

class Player;
struct ResourcePo;

// A mount. It walks for its rider, whose record it shares.
class Horse : public Character {
 public:
  Ref<Player> targetHero;      // the rider
  Row<ResourcePo> resourcePo;  // none for one that is only shown

  void RunToPoint(Vector3 targetPos, bool isSyn = false, int type = 0) override;

 protected:
  void Created() override;
  void Started() override;
  void Frame() override;
};

}  // namespace G
