#pragma once

#include "util/Names.h"

namespace G {

// A passage from a place of one scene into another. No table holds these.
struct GatewayPo {
  int id = 0;
  std::string name;
  int sceneId = 0, x = 0, y = 0, z = 0;
  int targetSceneId = 0, targetSceneX = 0, targetSceneY = 0, targetSceneZ = 0, roleToward = 0;
  int type = 0, monsterId = 0, monsterLv = 0;
  std::string transferFunction, color;
};

}  // namespace G
