/*
 * Holds the one device record, measures the heap and paints the screen into a texture.
 */
#include "engine/device/Device.h"

#include <malloc.h>

#include "engine/Engine.h"
#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ScreenPainter.h"

namespace engine {

Device& Device::Current() {
  static EngineStatic<Device> device;
  return *device;
}

Device::Heap Device::HeapUse() {
  const auto heap = mallinfo2();
  // Large blocks that malloc maps on their own count in hblkhd and not in arena, so both sums add
  // it.
  return {heap.uordblks + heap.hblkhd, heap.arena + heap.hblkhd};
}

Ref<Texture> Device::Capture() {
  const Ref<Texture> picture = Texture::Make(Screen::Width(), Screen::Height(), Color::Black);
  Painter& painter = Painter::Current();
  painter.Begin(picture->Width(), picture->Height());
  ScreenPainter::Draw();
  painter.Read(*picture);
  painter.End();
  return picture;
}

}  // namespace engine
