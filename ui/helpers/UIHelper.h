#pragma once

#include "util/Names.h"

namespace engine {
class Raycaster;
}

namespace G {

struct MutiTouch;

// Tells the touches on windows from those on the scene behind them. What lies under a filter target doesn't count.
class UIHelper {
 public:
  static bool CheckRaycastGuiElements(const Ref<SceneNode>& filterTarget = {});  // the first touch
  static bool IsCovered(Vector2 position);  // the scene there, by more than the names over the heads
  static std::vector<int> CheckRaycastGuiElementsList(
      const Ref<SceneNode>& filterTarget = {});  // places of all that are
  static void CheckRaycastGuiElementListMutiTouch(MutiTouch& mutiTouch, const Ref<SceneNode>& filterTarget = {});
  // At logout, since the window root is made anew.
  static void reSet() { graphicRaycasterList.clear(); }

 private:
  // None when there is nothing at all.
  static std::optional<bool> IsOnWindow(Vector2 position, const Ref<SceneNode>& filterTarget);

  static inline std::vector<Ref<Raycaster>> graphicRaycasterList;
};

}  // namespace G
