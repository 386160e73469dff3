#pragma once

#include "engine/scene/Component.h"
#include "features/mounts/HorseVO.h"

namespace G {

class ItemCell;

// "Name, now, next".
struct HorseStepRow : Component {
  Ref<Text> name, now, add;
  Ref<SceneNode> arrow;

  void Show(const std::string& label, const std::string& value, const Str& next);
  void ShowPower(int power, int nextPower);
  void Fields(Binder& b) override;
};

// The lists that the mount pages share. Each makes a copy of `row` below `root` for every pair.
struct HorseRows {
  static constexpr char kGainColour[] = "00FF24FF";

  static void ShowSteps(const Ref<SceneNode>& root, const Ref<HorseStepRow>& row, const HorsePairs& now,
                        const HorsePairs& next);  // paired by place
  static void ShowValues(const Ref<SceneNode>& root, const Ref<SceneNode>& row, const HorsePairs& attributes,
                         std::string_view nameLabel, std::string_view sign);
  static void ShowCost(const Ref<SceneNode>& root, const Ref<ItemCell>& row, const HorsePairs& cost);
  static void ShowCost(const Ref<SceneNode>& root, const HorsePairs& cost);  // in standard cells

  static void ShowHead(const Ref<Image>& icon, const Ref<Image>& frame, const DressPo& dress);
  static std::string Percent(int tenThousandths);  // whole
};

}  // namespace G
