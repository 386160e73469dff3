/*
 * Declares three separate character statuses for jumping. Their explicit constructors take a
 * Character but keep no reference to it.
 */
#pragma once

#include "world/states/CharacterStatus.h"

namespace G {

class Character;

struct CharacterJumpUp : ICharacterStatus {
  explicit CharacterJumpUp(Character& /*me*/) {}
};

struct CharacterJumpDown : ICharacterStatus {
  explicit CharacterJumpDown(Character& /*me*/) {}
};

struct CharacterJumpCusion : ICharacterStatus {
  explicit CharacterJumpCusion(Character& /*me*/) {}
};

}  // namespace G
