/*
 * Tells how much room windows must leave at the left on wide screens, and shifts nodes right by
 * it.
 */
#include "ui/helpers/Notch.h"

#include "engine/device/Device.h"
#include "engine/scene/SceneNode.h"
#include "ui/helpers/KitLite.h"

namespace G {

float Notch::Width() {
  float width = 0;
  if (engine::Device::Current().isDesktop) return width;
  KitLite::SetAbnormalScreenFunc([&](bool wide) { width = wide ? kWidth : 0; });
  return width;
}

void Notch::MovePast(std::initializer_list<Ref<SceneNode>> parts) {
  if (Width() == 0) return;
  for (const auto& part : parts) {
    // Added to the present position, so a second call shifts the same nodes again.
    part->Transform().SetLocalPosition(part->Transform().LocalPosition() + Vector3{kWidth, 0, 0});
  }
}

}  // namespace G
