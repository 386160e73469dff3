#pragma once

#include "engine/canvas/Graphic.h"
#include "util/Names.h"

namespace G {

// Covers its rectangle but for a hole over a widget, and lets the touches on that widget through.
class GuideHighlightMask : public Graphic {
 public:
  Ref<SceneNode> arrow;            // the widget; without one, the mask takes every touch
  Vector2 center, size{100, 100};  // of the hole

  void OnPopulateMesh(UiMesh& toFill) override;
  bool HitTest(Vector2 screen, const Camera* camera) const override;

 protected:
  void Frame() override;
};

}  // namespace G
