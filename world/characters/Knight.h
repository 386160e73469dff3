#pragma once

#include "world/characters/Character.h"

namespace G {

struct HeroPo;

// A companion or a fighting pet, beside its owner.
class Knight : public Character {
 public:
  Row<HeroPo> heroPo;
};

}  // namespace G
