#pragma once

#include <vector>

#include "engine/assets/AudioClip.h"

namespace engine {

// That of the desktop, while a window is open. Tests supply what it would hear.
class Microphone {
 public:
  // The clip that will hold the recording once it is stopped, or none when there is nothing to record with. No name:
  // the default device.
  static Ref<AudioClip> Start(std::string_view device, int seconds, int rate);
  static bool IsRecording(std::string_view device = {});
  // The clip has failed when the device gave nothing.
  static void Stop(std::string_view device = {});

  static void Supply(std::vector<float> samples);  // for the next recordings; none: no microphone
};

}  // namespace engine
