#pragma once

#include <string_view>

namespace G {

class SoundUtil {
 public:
  static constexpr char ui_sound_guangbi[] = "ui_guanbi";
  static constexpr char ui_sound_tankuang[] = "ui_tankuang";

  static void PlayUIDefaultSound() {}
  static void playUISound(std::string_view /*templateName*/, float /*seconds*/ = 1) {}
};

}  // namespace G
