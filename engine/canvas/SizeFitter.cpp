/*
 * Sizes a node to its content: for the axis being arranged, it asks the layout what the node wants
 * and sets the rectangle to the minimum or preferred length.
 */
#include "engine/canvas/SizeFitter.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"

namespace engine {

void SizeFitter::Fields(Binder& b) {
  b.Field(fits_[0], "horizontal");
  b.Field(fits_[1], "vertical");
}

void SizeFitter::SetFits(Fit horizontal, Fit vertical) {
  fits_ = {horizontal, vertical};
  Layout::Touch(Node());
}

void SizeFitter::Arrange(int axis) {
  const Fit fit = fits_.at(static_cast<std::size_t>(axis));
  // A free axis keeps the length it has.
  if (fit == Fit::Free) return;
  const LayoutSize wants = Layout::Wants(Node(), axis);
  const float length = fit == Fit::Min ? wants.min : wants.preferred;
  if (axis == 0) {
    Box().SetWidth(length);
  } else {
    Box().SetHeight(length);
  }
}

}  // namespace engine
