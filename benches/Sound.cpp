/*
 * Runs the game with its speaker open for taking, records what would be heard and turns the
 * recording into figures. A listener component pulls the mixed sound once a frame and appends it
 * to one static buffer of interleaved stereo samples. The bench marks a place in that buffer by
 * its length, lets the game run, and measures the stretch since the mark. So the speaker is opened
 * before the listener exists, and a mark has to be taken before the sound that it should catch.
 */
#include <fstream>

#include "benches/Bench.h"
#include "benches/Session.h"
#include "engine/core/Stopwatch.h"
#include "engine/scene/Clock.h"
#include "engine/sound/Mixer.h"
#include "engine/sound/Speaker.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "tests/sweep/Client.h"
#include "ui/helpers/SoundUtil.h"

namespace G::soundbench {

using engine::Mixer;
using engine::Speaker;

// The floor of 1e-6 keeps full silence finite: it comes out as -120 dB rather than minus infinity.
static double Decibel(double loudness) { return 20 * std::log10(std::max(loudness, 1e-6)); }

// Hears each frame as it comes, and keeps what it has heard in 16 bit.
class Listener : public Component {
 public:
  static inline std::vector<std::int16_t> heard;
  static inline double seconds = 0;  // that the mixing and the instruments have taken

  static std::size_t Now() { return heard.size(); }
  static double Peak(std::size_t from) {
    int peak = 0;
    for (std::size_t i = from; i < heard.size(); ++i) peak = std::max(peak, std::abs(int{heard[i]}));
    return peak / kFull;
  }
  // Root mean square as a share of full scale; `to` must lie past `from`, since the sum is divided
  // by their distance.
  static double Loudness(std::size_t from, std::size_t to) {
    double sum = 0;
    for (std::size_t i = from; i < to; ++i) sum += static_cast<double>(heard[i]) * heard[i];
    return std::sqrt(sum / static_cast<double>(to - from)) / kFull;
  }
  static void Save(const char* path);

 protected:
  void LateFrame() override {
    const engine::Stopwatch watch;
    Speaker::Step();
    due_ += Clock::RealDelta() * engine::kSoundRate / Mixer::kBlock;
    std::vector<float> out(static_cast<std::size_t>(due_) * 2 * Mixer::kBlock);
    // Only whole blocks can be taken, so the fraction waits for the next frame: of 2.6 blocks due,
    // 2 are taken and 0.6 stay.
    due_ -= std::floor(due_);
    Speaker::Take(out);
    for (const float sample : out) heard.push_back(static_cast<std::int16_t>(std::lrint(sample * kFull)));
    seconds += watch.Seconds();
  }

 private:
  static constexpr double kFull = 32767;
  float due_ = 0;  // blocks
};

void Listener::Save(const char* path) {
  const auto bytes = static_cast<std::uint32_t>(heard.size() * sizeof(std::int16_t));
  // The members fall on their natural alignment without padding, 44 bytes in all; `rest` counts
  // what follows the first 8, hence 36 plus the samples.
  struct {
    char riff[4] = {'R', 'I', 'F', 'F'};
    std::uint32_t rest;
    char wave[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    std::uint32_t formatSize = 16;
    std::uint16_t plain = 1, channels = 2;
    std::uint32_t rate = engine::kSoundRate, bytesASecond = engine::kSoundRate * 4;
    std::uint16_t bytesAFrame = 4, bits = 16;
    char data[4] = {'d', 'a', 't', 'a'};
    std::uint32_t size;
  } head{.rest = bytes + 36, .size = bytes};
  std::ofstream file(path, std::ios::binary);
  file.write(reinterpret_cast<const char*>(&head), sizeof head);
  file.write(reinterpret_cast<const char*>(heard.data()), bytes);
}

// The longest stretch in which nothing is heard.
static double LongestSilence(std::size_t from) {
  // Both channels count, so a tenth of a second is a fifth of the rate; halving and doubling makes
  // it even, which keeps each step starting on the same channel.
  constexpr std::size_t kStep = engine::kSoundRate / 5 / 2 * 2;  // a tenth of a second
  constexpr double kNothing = 1e-4;
  double longest = 0, now = 0;
  for (; from + kStep <= Listener::Now(); from += kStep) {
    now = Listener::Loudness(from, from + kStep) < kNothing ? now + 0.1 : 0;
    longest = std::max(longest, now);
  }
  return longest;
}

static void BenchSound() {
  constexpr float kBreath = 3;
  const sweep::Client client;
  Speaker::OpenToTake();
  const auto listener = SceneNode::Make("Listener");
  listener->KeepAcrossScenes();
  listener->Add<Listener>();
  const auto settings = EmberFacade::Proxy<SettingProxy>();

  GameTest::Run(kBreath);
  const std::size_t music = Listener::Now();
  GameTest::Run(kBreath);
  const double alone = Listener::Loudness(music, Listener::Now());
  settings->SetBGM(false);
  GameTest::Run(1);
  // Marked a second after the switch, which keeps the end of the music out of the touch's
  // loudness.
  const std::size_t touch = Listener::Now();
  SoundUtil::PlayUIDefaultSound();
  GameTest::Run(0.1f);
  Figure("sound_touch_over_music", Decibel(Listener::Loudness(touch, Listener::Now()) / alone), "dB");

  settings->SetSoundEffect(false);
  GameTest::Run(1);
  const std::size_t off = Listener::Now();
  SoundUtil::PlayUIDefaultSound();
  GameTest::Run(kBreath);
  Figure("sound_switched_off", Decibel(Listener::Peak(off)), "dB");
  settings->SetBGM(true);
  settings->SetSoundEffect(true);

  const std::size_t play = Listener::Now();
  const double before = Listener::seconds;
  for (int i = 0; i < 2; ++i) soakbench::Session().Play();
  const double minutes = static_cast<double>(Listener::Now() - play) / 2 / engine::kSoundRate / 60;
  Figure("sound_minutes", minutes, "min");
  Figure("sound_peak", Decibel(Listener::Peak(play)), "dB");
  Figure("sound_loudness", Decibel(Listener::Loudness(play, Listener::Now())), "dB");
  Figure("sound_longest_silence", LongestSilence(play), "s");
  // Work per second of sound: 6 s spent on 10 minutes give 1 % of a core.
  Figure("sound_core", (Listener::seconds - before) / minutes / 60 * 100, "%");
  Listener::Save("build/heard.wav");
  Speaker::Close();
}

static const Bench bench_sound("sound", BenchSound);

}  // namespace G::soundbench
