/*
 * Static access to the leading fighter and the settings, beside camera, joystick and sound calls
 * with empty bodies. The returned types are only declared here, so include their headers to use
 * them.
 */
#pragma once

#include "util/Names.h"

namespace G {

class IEntityChar;
class SettingProxy;

class ActBatSysUtils {
 public:
  static Ref<IEntityChar> Leader();
  static Ref<SettingProxy> Setting();
  static void ShakeCam(float /*duration*/, float /*strength*/, int /*vibrato*/, float /*randomness*/, bool /*fade*/) {}
  static void ResetJoystickState() {}
  static void stopActEffectSound() {}
  static void resumeActEffectSound() {}
};

}  // namespace G
