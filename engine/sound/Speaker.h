#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>

#include "engine/core/Math.h"

namespace engine {

class AudioClip;

// What is heard: all that plays, mixed and given to the sound card. While it is closed the client is silent, and
// nothing else changes.
class Speaker {
 public:
  using Voice = std::uint32_t;

  struct Level {
    float left = 1, right = 1, pitch = 1;
    bool held = false;
    friend bool operator==(const Level&, const Level&) = default;
  };
  // The camera that carries a listener, at the end of the last frame.
  struct Ear {
    Vector3 at, right;
  };

  // Plays on the desktop's device; where there is none it stays closed.
  static void Open();
  // Without a device: whoever takes it hears it, in whole blocks of the mixer, left and right in turn.
  static void OpenToTake();
  static void Take(std::span<float> out);
  static void Close();
  static bool IsOpen() { return work_ != nullptr; }

  // 0 for what isn't worth a voice: the same has just begun, or too much is louder.
  static Voice Begin(const AudioClip& clip, bool loop, const Level& level);
  static void Set(Voice voice, const Level& level);
  static void End(Voice voice);
  // Seconds of a streamed sound that have been heard.
  static double Played(Voice voice);
  static std::optional<Ear> Listener();

  // At the end of a frame: hands on what has changed in it.
  static void Step();

 private:
  struct Work;
  static std::unique_ptr<Work> work_;
};

}  // namespace engine
