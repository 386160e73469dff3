#pragma once

#include "world/characters/NPC.h"

namespace G {

// An NPC that walks the route of a quest, which goes on when it has arrived.
class PatrolNPC : public NPC {
 public:
  int taskID = 0;
  std::vector<Vector3> listPath;  // still to visit

  void setTaksId(int id) { taskID = id; }
  void setPath(std::vector<Vector3> path) { listPath = std::move(path); }

 protected:
  void Frame() override;
  void Destroyed() override;

 private:
  void updateMove();
  void Arrive();

  bool moving = false;  // to the first of them
};

}  // namespace G
