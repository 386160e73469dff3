#pragma once

#include "world/characters/NPC.h"

namespace G {

// An NPC that walks the route of a quest, which goes on when it has arrived.
class PatrolNPC : public NPC {
 public:
  int taskID = 0;
  std::vector<Vector3> listPath;  // still to visit

 protected:
  void Frame() override;
  void Destroyed() override;

 private:
  void updateMove();
  void Arrive();

  bool moving = false;  // to the first of them
};

}  // namespace G
