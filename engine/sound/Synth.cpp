#include "engine/sound/Synth.h"

#include <atomic>

#include "engine/core/Json.h"
#include "engine/sound/Score.h"

namespace engine {

// Plays a score: instruments and made voices together, a short moment after the other.
class Performance : public Tone {
 public:
  // `first`: how many times round it begins later than the score.
  explicit Performance(Score score, int first = 0)
      : score_(std::move(score)), first_(first), end_(FramesIn(score_.length)), gain_(Gain(score_.level.value_or(0))) {
    int chair = 0;
    for (const auto& voice : score_.voices) {
      if (voice.instrument) {
        if (!orchestra_) orchestra_.emplace();
        orchestra_->Seat(chair, *voice.instrument, voice.level, voice.pan, voice.room);
      }
      ++chair;
    }
  }

  static std::size_t FramesIn(double seconds) { return static_cast<std::size_t>(std::lround(seconds * kSoundRate)); }
  static float Gain(double decibels) { return static_cast<float>(std::pow(10, decibels / 20)); }

  std::size_t Read(std::span<float> stereo) override {
    std::size_t done = 0;
    while (done < stereo.size()) {
      if (taken_ == moment_.size()) {
        if (!score_.loop && frame_ >= end_) break;
        Next();
      }
      const auto count = std::min(stereo.size() - done, moment_.size() - taken_);
      std::copy_n(moment_.begin() + static_cast<std::ptrdiff_t>(taken_), count,
                  stereo.begin() + static_cast<std::ptrdiff_t>(done));
      taken_ += count;
      done += count;
    }
    return done / 2;
  }

 private:
  static constexpr std::size_t kMoment = 64;   // frames
  static constexpr float kTimbreLoud = 0.12f;  // about as loud as an instrument

  void Next() {
    moment_.assign(kMoment * 2, 0);
    const double next = static_cast<double>(frame_ + kMoment) / kSoundRate;
    while (round_ * score_.length < next && (round_ == 0 || score_.loop)) {
      for (Strike strike : score_.Round(first_ + round_)) {
        strike.at += round_ * score_.length;
        coming_.emplace(strike.at, strike);
      }
      ++round_;
    }
    for (; !coming_.empty() && coming_.begin()->first < next; coming_.erase(coming_.begin())) {
      Begin(coming_.begin()->second);
    }
    if (orchestra_) orchestra_->Read(moment_);
    std::erase_if(sounding_, [&](Timbre::Sound& sound) { return !sound.Mix(moment_); });
    for (std::size_t i = 0; i < moment_.size(); ++i) moment_[i] *= gain_ * Fade(frame_ + i / 2);
    frame_ += kMoment;
    taken_ = 0;
    if (!score_.loop && frame_ > end_) moment_.resize((kMoment - (frame_ - end_)) * 2);
  }

  void Begin(const Strike& strike) {
    const auto& voice = score_.voices.at(strike.voice);
    if (voice.timbre) {
      const double pitch = std::pow(2, (strike.pitch - score_.key) / 12.0);
      sounding_.emplace_back(*voice.timbre, pitch, strike.length, strike.loud * kTimbreLoud * Gain(voice.level),
                             score_.seed * 1000 + ++struck_);
    } else {
      orchestra_->Play(strike);
    }
  }

  float Fade(std::size_t frame) const {
    if (score_.loop) return 1;
    const auto left = static_cast<double>(end_) - static_cast<double>(frame);
    const double part = std::clamp(left / kSoundRate / score_.fade, 0.0, 1.0);
    return static_cast<float>(part * part);
  }

  Score score_;
  int first_;
  std::size_t end_;                     // of a sound that doesn't loop
  std::optional<Orchestra> orchestra_;  // none when no voice has an instrument
  std::vector<Timbre::Sound> sounding_;
  std::multimap<double, Strike> coming_;  // by their moments
  std::vector<float> moment_;
  std::size_t taken_ = 0, frame_ = 0;
  int round_ = 0, struck_ = 0;
  float gain_;
};

// A short sound, worked out whole, so that its highest peak is what its file wants. A loop goes back to its second
// round, into which the first one rings.
class Recording : public Tone {
 public:
  explicit Recording(const Score& score)
      : samples_(Performance::FramesIn(score.length) * (score.loop ? 4 : 2)),
        back_(score.loop ? samples_.size() / 2 : samples_.size()) {
    Performance(score).Read(samples_);
    float peak = 0;
    for (const float sample : samples_) peak = std::max(peak, std::abs(sample));
    if (peak == 0) return;
    // Its few highest peaks are rounded, which makes all the rest louder.
    for (float& sample : samples_) {
      sample /= peak;
      sample *= (1.5f - 0.5f * sample * sample) * Performance::Gain(score.peak);
    }
  }

  std::size_t Read(std::span<float> stereo) override {
    std::size_t done = 0;
    while (done < stereo.size() && at_ < samples_.size()) {
      const auto count = std::min(stereo.size() - done, samples_.size() - at_);
      std::ranges::copy(std::span(samples_).subspan(at_, count), stereo.subspan(done).begin());
      done += count;
      at_ += count;
      if (at_ == samples_.size()) at_ = back_;
    }
    return done / 2;
  }

 private:
  std::vector<float> samples_;
  std::size_t at_ = 0, back_;
};

std::unique_ptr<Tone> MakeTone(const Json& sound) {
  Score score(sound);
  // Music begins anew with each scene, and each time another way, also when two places take turns.
  static std::atomic<int> begun = 0;
  if (score.level) return std::make_unique<Performance>(std::move(score), begun++ * 7 / 2);
  return std::make_unique<Recording>(score);
}

}  // namespace engine
