#pragma once

#include "util/Cell.h"
#include "util/Names.h"

namespace G {

class ItemCell;
class ItemIconCell;

// What the trials have in common.
struct FloorTrial {
  static constexpr int kFloorText = 22500305;

  static void Enter(int dungeonId);
  static void Leave();

  static void ShowStars(const std::vector<Ref<SceneNode>>& marks, int stars);
  // "id|count,id|count", a cell each; the other cells are hidden.
  static void ShowRewards(const std::vector<Ref<ItemCell>>& cells, Cell rewards);
  static void ShowRewards(const std::vector<Ref<ItemIconCell>>& cells, Cell rewards);
};

}  // namespace G
