#include "engine/device/Microphone.h"

#include "engine/Engine.h"
#include "engine/scene/Clock.h"

namespace engine {

struct MicrophoneState {
  std::vector<float> supplied;
  float end = 0;  // real time at which the recording is full
  bool recording = false;
};

static EngineStatic<MicrophoneState> microphone;

void Microphone::Supply(std::vector<float> samples) { microphone->supplied = std::move(samples); }

Ref<AudioClip> Microphone::Start(std::string_view device, int seconds, int rate) {
  if (microphone->supplied.empty() || seconds <= 0 || rate <= 0) return {};
  std::vector<float> samples = microphone->supplied;
  samples.resize(static_cast<std::size_t>(seconds) * static_cast<std::size_t>(rate));
  microphone->recording = true;
  microphone->end = Clock::RealTime() + static_cast<float>(seconds);
  return AudioClip::Make("Microphone", std::move(samples), rate);
}

bool Microphone::IsRecording(std::string_view) { return microphone->recording && Clock::RealTime() < microphone->end; }
void Microphone::Stop(std::string_view) { microphone->recording = false; }

}  // namespace engine
