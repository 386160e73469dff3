#pragma once

#include "util/Names.h"

namespace G {

// The hero's automatic path: where it leads, and what is done there.
struct AutoFindVo {
  int findType = 0;  // one of `MapType`
  int sceneId = 0, monsterId = 0;
  Vector3 targetPos;  // zero while the goal is still to be looked up: where the monster is placed
  int targetUid = 0;
  int taskId = 0;  // the quest that started it
  Any objParam = {};
  Str showText = {};  // on the progress bar
  bool isAutoAttack = false;
  int workAnimationId = 0;
  int mapUid = 0;          // of one instance of the scene
  bool goesOn = false;     // after somebody who moves: no new order, but the next step of the last one
  bool isSentFor = false;  // by an errand or the captain, not by the player, who leaves his errand
};

}  // namespace G
