#pragma once

namespace G {

class ActBatSysUtils {
 public:
  static void stopActEffectSound() {}
  static void resumeActEffectSound() {}
};

}  // namespace G
