#pragma once

namespace G {

class StoryMgr {
 public:
  static inline bool isPlayingCG = false;
};

}  // namespace G
