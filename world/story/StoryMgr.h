#pragma once

#include "util/Names.h"

namespace G {

// What stories do to the rest of the client: above all the lock that takes screen and camera from the player.
class StoryMgr {
 public:
  static inline bool isPlayingCG = false;  // a story holds the lock
  static inline bool isPauseCG = false;    // for a quick-time event
  static inline int weaponResId = 0;       // of the hero's double; 0: the hero's own

  // Gives the scene a story player with the triggers of that story. A new player begins with the group, if any.
  static void showStory(int storyId, int actionGroup);
  static void playStoryAction(int actionGroup);
  static void cgLock(bool isLock, bool fogState);
  static void setFogState(bool fogState);
  static void setIsPauseCG(bool paused);
  static void ForgetAll();             // at the engine's end
  static void ShowLayers(bool shown);  // all that the player sees below the stories

 private:
  static void Lock();
  static void Unlock();

  static inline std::vector<Ref<SceneNode>> switchedOff_;  // by the lock; no search finds them any more
};

}  // namespace G
