#pragma once

#include "world/characters/Player.h"

namespace G {

// A dummy for trying out actions without a server.
class HeroTest : public Player {
 public:
  bool isLeader = false;  // else it is the leader's enemy
};

}  // namespace G
