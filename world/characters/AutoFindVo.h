#pragma once

#include "util/Names.h"

namespace G {

// The hero's automatic path: where it leads, and what is done there.
struct AutoFindVo {
  int findType = 0;
  int sceneId = 0, monsterId = 0;
  int taskId = 0;     // the quest that started it
  Vector3 targetPos;  // zero while the goal is still to be looked up
  int targetUid = 0;
  int proBarTime = 0;  // milliseconds
  Any objParam;
  Str showText;  // on the progress bar
  bool isAutoAttack = false;
  int workAnimationId = 0;
};

}  // namespace G
