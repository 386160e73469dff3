#include "engine/device/Device.h"

#include "engine/Engine.h"
#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"

namespace engine {

Device& Device::Current() {
  static std::optional<Device> device;
  if (!device) {
    device.emplace();
    AtReset([] { device.reset(); });
  }
  return *device;
}

Ref<Texture> Device::Capture() { return Texture::Make(Screen::Width(), Screen::Height(), Color::Black); }

}  // namespace engine
