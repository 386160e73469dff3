#pragma once

#include "engine/motion/Ease.h"
#include "util/Names.h"

namespace G {

// What stories do to the rest of the client: the lock that takes screen and camera from the player, and the moves of
// the main camera. Times are in seconds, angles in degrees.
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

  static void cameraSwitch(Vector3 pos, Vector3 angle);
  static void cameraPosition(Vector3 pos, Vector3 angle, float time, Ease ease);
  static void cameraRotate(Vector3 pos, float time, Ease ease);  // until it looks at that point
  static void cameraMoveLookPos(Vector3 pos, Vector3 lookPos, const Ref<SceneNode>& lookObj, float time, Ease ease);
  // It looks along the path, unless `slot` is another point than zero.
  static void cameraPath(const std::vector<Vector3>& paths, Vector3 slot, Vector3 angle, const Ref<SceneNode>& lookObj,
                         float time, Ease ease);
  static void cameraView(int farClipPlane);
  static void doFadeInOut(bool inFade, float time, bool white);
  static void doScreenShake(float time);
  static void screenBlurEffect(float /*blurFactor*/, float /*time*/) {}  // this client has no such effect

  static void objPlay(std::string_view objName);
  static void objShow(std::string_view objName, bool visibel);  // hidden ones wait below the story's root

 private:
  static void Lock();
  static void Unlock();
  static Ref<SceneNode> MainCamera();

  static inline std::vector<Ref<SceneNode>> switchedOff_;  // by the lock; no search finds them any more
};

}  // namespace G
