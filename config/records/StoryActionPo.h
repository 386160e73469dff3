#pragma once

#include "util/Names.h"

namespace G {

// One step of a story.
struct StoryActionPo {
  int id = 0;
  std::string funcType, actType, specialValue, slot, angle, otherValue;
  int groupId = 0, durationMs = 0;
  std::string storySound;
  int ease = 0;
};

}  // namespace G
