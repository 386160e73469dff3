#pragma once

#include "ui/CanvasLayerOption.h"
#include "util/IdNumberVo.h"
#include "util/Names.h"

namespace msg {
struct WushuMsg;
}

namespace G {

class ExtendImage;

// The picture of an insight, with the glow of the higher qualities.
struct WuYiLook {
  Ref<ExtendImage> icon;
  Ref<SceneNode> effectRoot;

  void Fields(Binder& b);
  void Show(int itemId, CanvasLayerOption layer, const Ref<SceneNode>& clip) const;

  // The viewport of a cell in a list.
  static Ref<SceneNode> ClipOf(const SceneNode& cell);
  static std::string Name(int itemId);  // in the colour of its quality
  static std::string NameAndLevel(const msg::WushuMsg& insight);
  static std::vector<IdNumberVo> AttributesAt(int itemId, int level);
  // A line for each; `link` stands between name and value.
  static std::string Attributes(int itemId, int level, std::string_view link = " ");
  static Str PassiveSkill(int itemId);  // its description; none without one
};

}  // namespace G
