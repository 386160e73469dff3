#pragma once

#include "engine/canvas/Graphic.h"
#include "util/Names.h"

namespace G {

// Shows a part that has no picture of its own, such as a button that only bears a label. The theme says how.
class Surface : public engine::Graphic {
 public:
  // Gives one to each part of a template that a player shall see or touch.
  static void Lay(SceneNode& root);

  bool HitTest(Vector2 /*screen*/, const Camera* /*camera*/) const override { return !letsThrough; }

  bool letsThrough = false;  // a touch reaches what lies behind, as with the signs on a cell

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
