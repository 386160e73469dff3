#pragma once

#include "engine/canvas/TextAnchor.h"
#include "engine/scene/Component.h"

namespace engine {

// Places the children of its node. Inactive ones take no room.
class LayoutGroup : public Widget {
 public:
  struct Padding {
    float left = 0, right = 0, top = 0, bottom = 0;
    std::array<float, 4> Parts() const { return {left, right, top, bottom}; }
  };

  // After a change of these fields call Changed.
  Padding padding;
  TextAnchor alignment = TextAnchor::UpperLeft;
  void Changed();

 protected:
  void Fields(Binder& b) override;
  bool Arranges() const override { return true; }

  struct Item {
    UiRect* rect;
    LayoutSize wants;
  };
  std::vector<Item> Items(int axis) const;
  float Before(int axis) const { return axis == 0 ? padding.left : padding.top; }
  float Around(int axis) const { return axis == 0 ? padding.left + padding.right : padding.top + padding.bottom; }
  // 0 to 1: where the children stand in the room that is left.
  float Share(int axis) const;
  // From the left or the top edge; without a size it stays.
  static void Put(UiRect& rect, int axis, float at, std::optional<float> size);
};

}  // namespace engine
