#pragma once

#include "features/mounts/HorseVO.h"

namespace G {

class ItemCell;
struct StepRow;

// The lists that the mount pages share. Each makes a copy of `row` below `root` for every pair.
struct HorseRows {
  static constexpr char kGainColour[] = "00FF24FF";

  static void ShowSteps(const Ref<SceneNode>& root, const Ref<StepRow>& row, const HorsePairs& now,
                        const HorsePairs& next);  // paired by place
  static void ShowCost(const Ref<SceneNode>& root, const Ref<ItemCell>& row, const HorsePairs& cost);

  static void ShowHead(const Ref<Image>& icon, const Ref<Image>& frame, const DressPo& dress);
  static std::string Percent(int tenThousandths);  // whole
};

}  // namespace G
