#pragma once

#include "util/Names.h"

namespace G {

// What the trials have in common.
struct FloorTrial {
  static constexpr int kFloorText = 22500305;

  static void Enter(int dungeonId);
  static void Leave();

  static void ShowStars(const std::vector<Ref<SceneNode>>& marks, int stars);
};

}  // namespace G
