#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Tells the group above which sizes its node wants, before what the widgets beside it say. Below 0: no opinion.
class LayoutHint : public Widget {
 public:
  Vector2 Min() const { return min_; }
  void SetMin(Vector2 size);
  Vector2 Preferred() const { return preferred_; }
  void SetPreferred(Vector2 size);
  void SetPreferredWidth(float width) { SetPreferred({width, preferred_.y}); }
  void SetPreferredHeight(float height) { SetPreferred({preferred_.x, height}); }
  Vector2 Flexible() const { return flexible_; }
  void SetFlexible(Vector2 shares);
  // The group above leaves its node alone.
  bool Ignore() const { return ignore_; }
  void SetIgnore(bool ignore);

  LayoutSize Wants(int axis) const override;

 protected:
  void Fields(Binder& b) override;

 private:
  Vector2 min_{-1, -1}, preferred_{-1, -1}, flexible_{-1, -1};
  bool ignore_ = false;
};

}  // namespace engine
