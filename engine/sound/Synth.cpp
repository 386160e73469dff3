#include "engine/sound/Synth.h"

#include "engine/core/Json.h"
#include "engine/sound/Score.h"

namespace engine {

// Plays a score: instruments and made voices together, a short moment after the other.
class Performance : public Tone {
 public:
  explicit Performance(const Json& sound) : score_(sound), gain_(static_cast<float>(std::pow(10, score_.level / 20))) {
    const auto& voices = score_.Voices();
    for (std::size_t i = 0; i < voices.size(); ++i) {
      const auto& voice = voices[i];
      if (!voice.instrument) continue;
      if (!orchestra_) orchestra_.emplace();
      orchestra_->Seat(static_cast<int>(i), *voice.instrument, voice.level, voice.pan, voice.room);
    }
  }

  const Score& Played() const { return score_; }

  std::size_t Read(std::span<float> stereo) override {
    std::size_t done = 0;
    while (done < stereo.size()) {
      if (taken_ == moment_.size()) {
        if (!score_.Loops() && frame_ >= score_.Frames()) break;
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
  static constexpr std::size_t kMoment = 64;  // frames

  void Next() {
    moment_.assign(kMoment * 2, 0);
    const double next = static_cast<double>(frame_ + kMoment) / kSoundRate;
    while (round_ * score_.Length() < next && (round_ == 0 || score_.Loops())) {
      for (Strike strike : score_.Round(round_)) {
        strike.at += round_ * score_.Length();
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
    if (!score_.Loops() && frame_ > score_.Frames()) moment_.resize((kMoment - (frame_ - score_.Frames())) * 2);
  }

  void Begin(const Strike& strike) {
    const auto& voice = score_.Voices().at(strike.voice);
    if (voice.timbre) {
      const auto loud = strike.loud * static_cast<float>(std::pow(10, voice.level / 20));
      sounding_.emplace_back(*voice.timbre, std::pow(2, (strike.pitch - score_.Key()) / 12.0), strike.length, loud,
                             ++struck_);
    } else {
      orchestra_->Play(strike);
    }
  }

  float Fade(std::size_t frame) const {
    if (score_.Loops()) return 1;
    const auto left = static_cast<double>(score_.Frames()) - static_cast<double>(frame);
    const double part = std::clamp(left / kSoundRate / score_.fade, 0.0, 1.0);
    return static_cast<float>(part * part);
  }

  Score score_;
  std::optional<Orchestra> orchestra_;  // none when no voice has an instrument
  std::vector<Timbre::Sound> sounding_;
  std::multimap<double, Strike> coming_;  // by their moments
  std::vector<float> moment_;
  std::size_t taken_ = 0, frame_ = 0;
  int round_ = 0;
  unsigned struck_ = 0;
  float gain_;
};

// A short sound, worked out whole, so that its highest peak is what its file wants. A loop goes back to its second
// round, into which the first one rings.
class Recording : public Tone {
 public:
  Recording(Performance& performance, const Score& score)
      : samples_(score.Frames() * (score.Loops() ? 4 : 2)),
        back_(score.Loops() ? samples_.size() / 2 : samples_.size()) {
    performance.Read(samples_);
    float peak = 0;
    for (const float sample : samples_) peak = std::max(peak, std::abs(sample));
    const float gain = peak > 0 ? static_cast<float>(std::pow(10, score.peak / 20)) / peak : 0;
    for (float& sample : samples_) sample *= gain;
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
  auto performance = std::make_unique<Performance>(sound);
  const Score& score = performance->Played();
  if (!score.measured) return performance;
  return std::make_unique<Recording>(*performance, score);
}

}  // namespace engine
