/*
 * Names two UI sounds and takes sound requests. A caller of playUISound may leave out the seconds,
 * which then count as 1.
 */
#pragma once

#include "util/Names.h"

namespace G {

class SoundUtil {
 public:
  static constexpr char ui_sound_guangbi[] = "ui_guanbi";
  static constexpr char ui_sound_tankuang[] = "ui_tankuang";

  static void clearAllPlaySound() {}
  static void playBGM(const Str& /*name*/) {}
  static void PlayUIDefaultSound() {}
  static void playUISound(std::string_view /*templateName*/, float /*seconds*/ = 1) {}
};

}  // namespace G
