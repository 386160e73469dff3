#pragma once

namespace G {

class StoryMgr {
 public:
  static inline bool isPlayingCG = false;
  static inline bool isPauseCG = false;
  static inline int weaponResId = 0;
  static void showStory(int /*storyId*/, int /*actionGroup*/) {}
  static void cgLock(bool /*isLock*/, bool /*hidesUI*/) {}
};

}  // namespace G
