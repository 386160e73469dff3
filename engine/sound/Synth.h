#pragma once

#include <memory>
#include <span>

namespace engine {

class Json;

inline constexpr int kSoundRate = 44100;  // frames a second

// A sound as it is worked out, in stereo. Used by one thread at a time, any thread.
class Tone {
 public:
  virtual ~Tone() = default;
  // Frames written, two samples each; fewer than asked only at the end, which a loop doesn't have.
  virtual std::size_t Read(std::span<float> stereo) = 0;
};

// Out of a file of content/resources/Sound/ (see docs/sound.md).
std::unique_ptr<Tone> MakeTone(const Json& sound);

}  // namespace engine
