#pragma once

#include "util/Names.h"

namespace G {

// What the windows of the trials have in common.
struct FloorTrial {
  static constexpr int kFloorText = 22500305;

  static void GoAlone(const std::function<void()>& go);  // a team is left first, if the player agrees
  static void ShowStars(const std::vector<Ref<SceneNode>>& marks, int stars);
};

}  // namespace G
