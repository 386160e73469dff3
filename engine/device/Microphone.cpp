/*
 * Records from a desktop device into a clip that gets its full length at the start and its sound
 * at the stop. Start either copies the supplied samples or begins a Capture, whose device opens in
 * the background. Stop takes what SDL has queued, softens its ends and copies it into the clip.
 * Opening and ending can overlap, so a mutex and ended_ settle which of the two closes the device.
 */
#include "engine/device/Microphone.h"

#include <SDL.h>

#include <mutex>

#include "engine/Engine.h"
#include "engine/core/Pool.h"
#include "engine/device/Device.h"
#include "engine/scene/Clock.h"

namespace engine {

// A device that records. A thread opens and closes it, as that may take a while.
class Capture {
 public:
  static std::shared_ptr<Capture> Start(const std::string& name, int rate) {
    const auto capture = std::make_shared<Capture>();
    // The task shares ownership, so the Capture lives until Open is done, even if the recording is
    // stopped before.
    Pool::Run([capture, name, rate] { capture->Open(name, rate); });
    return capture;
  }

  // What it has heard, at most so many samples.
  static std::vector<float> End(const std::shared_ptr<Capture>& capture, std::size_t most) {
    std::vector<float> samples(most);
    const std::lock_guard lock(capture->mutex_);
    // Set under the lock, so that an Open still under way sees it and closes the device itself.
    capture->ended_ = true;
    if (capture->device_ == 0) return {};
    // SDL counts in bytes and may give fewer than asked; the samples are cut to what came.
    const Uint32 bytes = SDL_DequeueAudio(capture->device_, samples.data(), static_cast<Uint32>(most * sizeof(float)));
    samples.resize(bytes / sizeof(float));
    Pool::Run([device = capture->device_] { SDL_CloseAudioDevice(device); });
    return samples;
  }

 private:
  void Open(const std::string& name, int rate) {
    constexpr int kFrames = 512;
    SDL_AudioSpec wanted{};
    wanted.freq = rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 1;
    wanted.samples = kFrames;
    const SDL_AudioDeviceID device =
        SDL_OpenAudioDevice(name.empty() ? nullptr : name.c_str(), SDL_TRUE, &wanted, nullptr, 0);
    const std::lock_guard lock(mutex_);
    if (device == 0 || ended_) return SDL_CloseAudioDevice(device);
    device_ = device;
    // SDL opens devices paused; recording begins here.
    SDL_PauseAudioDevice(device, SDL_FALSE);
  }

  std::mutex mutex_;
  SDL_AudioDeviceID device_ = 0;
  bool ended_ = false;
};

struct MicrophoneState {
  std::vector<float> supplied;
  Ref<AudioClip> clip;               // that is being filled
  std::shared_ptr<Capture> capture;  // none of what is supplied
  float end = 0;                     // real time at which the recording is full
  bool looked = false;               // for devices

  ~MicrophoneState() {
    if (looked) SDL_QuitSubSystem(SDL_INIT_AUDIO);  // which closes them
  }
};

static EngineStatic<MicrophoneState> microphone;

static bool HasMicrophone() {
  if (!Device::Current().isDesktop) return false;
  // A failed start leaves looked false, so the next call tries again and the destructor has
  // nothing to undo.
  if (!microphone->looked) microphone->looked = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
  return microphone->looked && SDL_GetNumAudioDevices(SDL_TRUE) != 0;  // below 0: unknown
}

void Microphone::Supply(std::vector<float> samples) { microphone->supplied = std::move(samples); }

Ref<AudioClip> Microphone::Start(std::string_view device, int seconds, int rate) {
  const bool given = !microphone->supplied.empty();
  if (seconds <= 0 || rate <= 0 || !(given || HasMicrophone())) return {};
  std::vector<float> samples = microphone->supplied;
  // Cuts or fills up with silence: 2 seconds at 16000 make 32000 samples.
  samples.resize(static_cast<std::size_t>(seconds) * static_cast<std::size_t>(rate));
  microphone->clip = AudioClip::Make("Microphone", std::move(samples), rate);
  microphone->capture = given ? nullptr : Capture::Start(std::string(device), rate);
  microphone->end = Clock::RealTime() + static_cast<float>(seconds);
  return microphone->clip;
}

// Turns false by itself when the time is up, but a captured recording reaches the clip only
// through Stop.
bool Microphone::IsRecording(std::string_view) { return microphone->clip && Clock::RealTime() < microphone->end; }

void Microphone::Stop(std::string_view) {
  const auto clip = std::exchange(microphone->clip, {});
  const auto capture = std::exchange(microphone->capture, {});
  // Supplied samples are in the clip since Start.
  if (!clip || !capture) return;
  std::vector<float> heard = Capture::End(capture, clip->samples_.size());
  // A hundredth of a second, at most half of what was heard. At 16000 that is 160 samples: the
  // first becomes 0, the one at 80 is halved, and the end mirrors this.
  const std::size_t soft = std::min(static_cast<std::size_t>(clip->rate_) / 100, heard.size() / 2);  // its ends
  for (std::size_t i = 0; i < soft; ++i) {
    const float part = static_cast<float>(i) / static_cast<float>(soft);
    heard[i] *= part;
    heard[heard.size() - 1 - i] *= part;
  }
  // Fits, as End was given the clip's own length as its limit.
  std::ranges::copy(heard, clip->samples_.begin());
  if (heard.empty()) clip->loadState = AudioClip::LoadState::Failed;
}

}  // namespace engine
