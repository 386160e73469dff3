#pragma once

#include "util/Names.h"

namespace G {

class StoryController {
 public:
  static void update() {}
  static inline Ref<SceneNode> storyRoot;
};

}  // namespace G
