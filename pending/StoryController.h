#pragma once

namespace G {

class StoryController {
 public:
  static void update() {}
};

}  // namespace G
