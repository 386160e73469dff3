#include "engine/device/Microphone.h"

#include "engine/Engine.h"
#include "engine/scene/Clock.h"

namespace engine {

void Microphone::Supply(std::vector<float> samples) {
  supplied_ = std::move(samples);
  AtReset([] {
    supplied_.clear();
    recording_ = false;
  });
}

Ref<AudioClip> Microphone::Start(std::string_view device, int seconds, int rate) {
  if (supplied_.empty() || seconds <= 0 || rate <= 0) return {};
  std::vector<float> samples = supplied_;
  samples.resize(static_cast<std::size_t>(seconds) * static_cast<std::size_t>(rate));
  recording_ = true;
  end_ = Clock::RealTime() + static_cast<float>(seconds);
  return AudioClip::Make("Microphone", std::move(samples), rate);
}

bool Microphone::IsRecording(std::string_view) { return recording_ && Clock::RealTime() < end_; }
void Microphone::Stop(std::string_view) { recording_ = false; }

}  // namespace engine
