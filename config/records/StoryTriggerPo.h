#pragma once

#include "util/Names.h"

namespace G {

// What starts a group of story actions.
struct StoryTriggerPo {
  int id = 0, storyId = 0;
  std::string triggerName;
  int eventType = 0;
  std::string conditions;
  int specialId = 0, actionGroup = 0, showNpc = 0, notSkip = 0;
};

}  // namespace G
