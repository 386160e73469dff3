#pragma once

#include "world/characters/Player.h"

namespace G {

struct RobotPo;

// A player that the server plays.
class Robot : public Player {
 public:
  Row<RobotPo> robotPo;
};

}  // namespace G
