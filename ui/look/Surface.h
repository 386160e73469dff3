#pragma once

#include "engine/canvas/Graphic.h"
#include "util/Names.h"

namespace G {

// Shows a part that has no picture of its own, such as a button that only bears a label. The theme says how.
class Surface : public engine::Graphic {
 public:
  // The part behind all others of a window, which shows its paper and the bar for its title.
  static constexpr char kPanel[] = "WindowPanel";
  static constexpr float kTitle = 48;  // the height of that bar

  // Gives one to each part of a template that a player shall see or touch.
  static void Lay(SceneNode& root);

  bool HitTest(Vector2 /*screen*/, const Camera* /*camera*/) const override { return !letsThrough; }

  bool letsThrough = false;  // a touch reaches what lies behind, as with the signs on a cell
  bool plate = false;        // behind facts that belong together

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
