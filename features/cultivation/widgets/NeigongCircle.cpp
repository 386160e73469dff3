/*
 * Turns a dial by a fixed step a frame while it is pressed and calls OnComplete at the set angle.
 */
#include "features/cultivation/widgets/NeigongCircle.h"

#include "ui/Widgets.h"

namespace G {

void NeigongCircle::Fields(Binder& b) {
  b.Part(mImg, "");
  b.Field(rotationZ, "rotationZ");
  b.Field(rotationSpeed, "rotationSpeed");
}

bool NeigongCircle::PointerEvent(PointerKind kind, PointerData&) {
  if (kind != PointerKind::Down && kind != PointerKind::Up) return false;
  isPressing = kind == PointerKind::Down;
  return true;
}

void NeigongCircle::Frame() {
  if (!isPressing) return;
  auto& dial = Node().Transform();
  dial.SetLocalEuler({0, 0, dial.LocalEuler().z + rotationSpeed});
  if (dial.LocalEuler().z < static_cast<float>(rotationZ)) return;
  isPressing = false;
  // Completes once: further presses are refused, and isPressing is already off before the callback
  // runs.
  mImg->catchesTouches = false;
  if (OnComplete) OnComplete();
}

}  // namespace G
