#include "engine/canvas/CanvasScale.h"

#include "engine/device/Screen.h"
#include "engine/scene/Binder.h"

namespace engine {

void CanvasScale::Fields(Binder& b) {
  b.Field(reference, "reference");
  b.Field(match, "match");
}

float CanvasScale::Factor() const {
  if (reference.x <= 0 || reference.y <= 0) return 1;
  // Halfway between twice as wide and half as high lies the same size, so the mean is that of the logarithms.
  const float width = std::log2(Screen::Size().x / reference.x), height = std::log2(Screen::Size().y / reference.y);
  // On a narrower screen than that of the reference, windows as wide as that would stand out.
  return std::exp2(std::min(Lerp(width, height, match), width));
}

}  // namespace engine
