/*
 * Two ICharacterStatus types that take a Character on construction and neither read nor keep it.
 */
#pragma once

#include "world/states/CharacterStatus.h"

namespace G {

class Character;

struct AINewPetIdle : ICharacterStatus {
  explicit AINewPetIdle(Character& /*me*/) {}
};

struct AINewPetFollow : ICharacterStatus {
  explicit AINewPetFollow(Character& /*me*/) {}
};

}  // namespace G
