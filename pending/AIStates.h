/*
 * Six character states of one shape: each is built from a Character reference, ignores it and adds
 * nothing to ICharacterStatus. A forward declaration is enough because the reference is never
 * used.
 */
#pragma once

#include "world/states/CharacterStatus.h"

namespace G {

class Character;

struct AINothing : ICharacterStatus {
  explicit AINothing(Character& /*me*/) {}
};

struct AIPlayerIdle : ICharacterStatus {
  explicit AIPlayerIdle(Character& /*me*/) {}
};

struct AIPlayerFollowCaptain : ICharacterStatus {
  explicit AIPlayerFollowCaptain(Character& /*me*/) {}
};

struct AIPlayerAutoBattle : ICharacterStatus {
  explicit AIPlayerAutoBattle(Character& /*me*/) {}
};

struct AINpcIdle : ICharacterStatus {
  explicit AINpcIdle(Character& /*me*/) {}
};

struct AINpcFollow : ICharacterStatus {
  explicit AINpcFollow(Character& /*me*/) {}
};

}  // namespace G
