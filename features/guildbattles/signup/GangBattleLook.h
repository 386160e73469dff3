#pragma once

#include "util/Names.h"

namespace G {

// What the windows around the sign-up have in common.
struct GangBattleLook {
  static std::string OwnGuildName();  // empty for a player who has left it meanwhile
  // An item cell for each reward of that row of the battle's settings.
  static void ShowRewards(const Ref<SceneNode>& items, int row);
};

}  // namespace G
