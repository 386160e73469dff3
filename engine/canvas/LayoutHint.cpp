/*
 * Stores the sizes a node asks for and gives them to Layout::Wants, which puts them before the
 * wishes of the other widgets there. The setters call Layout::Touch after storing, so that the
 * groups concerned are arranged again.
 */
#include "engine/canvas/LayoutHint.h"

#include "engine/canvas/Layout.h"
#include "engine/scene/Binder.h"

namespace engine {

void LayoutHint::Fields(Binder& b) {
  b.Field(min_, "min");
  b.Field(preferred_, "preferred");
  b.Field(flexible_, "flexible");
  b.Field(ignore_, "ignore");
}

void LayoutHint::SetMin(Vector2 size) {
  min_ = size;
  Layout::Touch(Node());
}

void LayoutHint::SetPreferred(Vector2 size) {
  preferred_ = size;
  Layout::Touch(Node());
}

void LayoutHint::SetFlexible(Vector2 shares) {
  flexible_ = shares;
  Layout::Touch(Node());
}

void LayoutHint::SetIgnore(bool ignore) {
  // Wants doesn't look at this; LayoutGroup::Items reads it and leaves the node out.
  ignore_ = ignore;
  Layout::Touch(Node());
}

LayoutSize LayoutHint::Wants(int axis) const {
  if (axis == 0) return {min_.x, preferred_.x, flexible_.x};
  return {min_.y, preferred_.y, flexible_.y};
}

}  // namespace engine
