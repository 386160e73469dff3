/*
 * Works out the notes of voices that have no instrument, sample by sample. A Timbre holds the
 * settings read from a voice's record, and a Sound is one note of it, with its own time, phases,
 * filters and chance. Mix runs the note on: Along gives the frequency, Source the raw wave and
 * Shape its loudness. A Sound keeps only a pointer to its Timbre, which must therefore outlive it
 * and stay where it is.
 */
#include "engine/sound/Timbre.h"

#include <numbers>

#include "engine/core/Fault.h"
#include "engine/core/Json.h"
#include "engine/sound/Synth.h"

namespace engine {

// The numbers are cast to Kind, so they must agree with its values.
static constexpr std::pair<std::string_view, int> kTimbreKinds[] = {{"noise", 0}, {"tone", 1}, {"throat", 2}};

// The three resonances of a throat for each vowel, in hertz.
static constexpr std::array<double, 3> kTimbreVowels[] = {{700, 1150, 2600}, {480, 850, 2500}, {480, 1700, 2500},
                                                          {330, 2000, 2700}, {350, 750, 2300}, {520, 1350, 2500}};

// A filter that lets a band pass at its full height, `narrow` as its resonance.
static double TimbreBand(std::array<double, 2>& state, double in, double hertz, double narrow) {
  // The limit of 18000 stays below half the sound rate, where the tangent would run off to
  // infinity.
  const double g = std::tan(std::numbers::pi * std::clamp(hertz, 20.0, 18000.0) / kSoundRate), k = 1 / narrow;
  const double high = (in - (k + g) * state[0] - state[1]) / (1 + g * (g + k));
  const double band = g * high + state[0];
  state[0] = g * high + band;
  state[1] += 2 * g * band;
  return k * band;
}

bool Timbre::Is(const Json& voice) {
  return std::ranges::any_of(kTimbreKinds, [&](const auto& kind) { return voice.Find(kind.first); });
}

Timbre::Timbre(const Json& voice) {
  const auto read = [&](std::string_view key, auto& into) {
    const Json* value = voice.Find(key);
    if (!value) return;
    if constexpr (std::is_same_v<decltype(into), double&>) {
      value->Read(into);
    } else {
      into = value->kind() == Json::Kind::List ? value->As<std::vector<double>>() : std::vector{value->Real()};
      // Along divides by these values and raises their ratios to powers, which needs numbers above
      // 0 and at least one of them.
      if (into.empty() || std::ranges::min(into) <= 0) {
        throw Fault(Fault::Kind::Range, "\"" + std::string(key) + "\" of a voice takes numbers above 0");
      }
    }
  };
  // The kind's own key also carries the frequencies. With several kinds in a record the last in
  // the table wins, for both.
  for (const auto& [key, kind] : kTimbreKinds) {
    if (!voice.Find(key)) continue;
    kind_ = static_cast<Kind>(kind);
    read(key, hertz_);
  }
  read("partials", partials_);
  read("width", width_);
  read("rise", rise_);
  read("hold", hold_);
  read("fall", fall_);
  read("flutter", flutter_);
  read("pan", pan_);
}

// Goes by equal ratios, as the ear hears pitch: 200 and 800 give 400 half way, not 500. At the end
// both neighbours are the last value, so the ratio is 1.
double Timbre::Along(const std::vector<double>& values, double part) {
  const double place = std::clamp(part, 0.0, 1.0) * static_cast<double>(values.size() - 1);
  const auto before = std::min(static_cast<std::size_t>(place), values.size() - 1);
  const auto after = std::min(before + 1, values.size() - 1);
  return values.at(before) * std::pow(values.at(after) / values.at(before), place - static_cast<double>(before));
}

Timbre::Sound::Sound(const Timbre& timbre, double pitch, double seconds, float loud, int seed)
    : timbre_(&timbre),
      pitch_(pitch),
      hold_(timbre.kind_ == Kind::Throat ? seconds * 0.7 : timbre.hold_),
      length_(timbre.rise_ + hold_ + timbre.fall_),
      chance_(static_cast<unsigned>(seed) * 2654435761u + 1),
      phases_(timbre.partials_.size()) {
  // Keeps the power equal across the width: a pan of 0 gives 1 on both sides, -1 gives about 1.41
  // on the left and 0 on the right.
  const auto angle = (timbre.pan_ + 1) * std::numbers::pi / 4;
  left_ = loud * static_cast<float>(std::cos(angle) * std::numbers::sqrt2);
  right_ = loud * static_cast<float>(std::sin(angle) * std::numbers::sqrt2);
  from_ = kTimbreVowels[chance_ / 7 % std::size(kTimbreVowels)];
  to_ = kTimbreVowels[chance_ / 91 % std::size(kTimbreVowels)];
}

double Timbre::Sound::Shape() const {
  double shape = 1;
  if (time_ < timbre_->rise_) {
    shape = time_ / timbre_->rise_;
  } else if (const double fading = time_ - timbre_->rise_ - hold_; fading > 0) {
    // Down to a thousandth, and the last of it to nothing.
    const double part = std::min(fading / timbre_->fall_, 1.0);
    // Half way down the fall about 0.03 is left. From seven eighths on, the second factor brings
    // it straight to 0, so that the end doesn't click.
    shape = std::pow(10, -3 * part) * std::min(1.0, (1 - part) * 8);
  }
  return timbre_->flutter_ ? shape * (0.5 + 0.5 * std::cos(time_ * timbre_->flutter_ * 2 * std::numbers::pi)) : shape;
}

double Timbre::Sound::Source(double hertz) {
  const auto noise = [&] {
    chance_ ^= chance_ << 13, chance_ ^= chance_ >> 17, chance_ ^= chance_ << 5;
    return chance_ / 2147483648.0 - 1;
  };
  if (timbre_->kind_ == Kind::Noise) {
    // Turns a width in octaves into a resonance: 1 octave gives about 1.41. Two equal filters in a
    // row make the band's edges steeper.
    const double narrow = 1 / (std::pow(2, timbre_->width_ / 2) - std::pow(2, -timbre_->width_ / 2));
    return TimbreBand(filters_[1], TimbreBand(filters_[0], noise(), hertz, narrow), hertz, narrow);
  }
  double sum = 0;
  if (timbre_->kind_ == Kind::Tone) {
    for (std::size_t i = 0; i < phases_.size(); ++i) {
      const double ratio = timbre_->partials_.at(i);
      // The phase is carried on from sample to sample, so a gliding frequency makes no jumps.
      phases_.at(i) = std::fmod(phases_.at(i) + hertz * ratio / kSoundRate, 1);
      // The higher ones are softer and fade sooner.
      const double part = time_ / length_ * (ratio - 1);
      sum += std::sin(phases_.at(i) * 2 * std::numbers::pi) / std::sqrt(ratio) * std::exp(-2 * part);
    }
    return sum;
  }
  // A throat: breathy pulses, softened, through three resonances that move from one vowel to the next.
  double& phase = phases_.front();
  phase = std::fmod(phase + hertz / kSoundRate, 1);
  const double pulse = phase < 0.6 ? std::pow(std::sin(phase / 0.6 * std::numbers::pi), 2) : 0;
  // It begins with a breath, as words do.
  const double edge = pulse - tilt_ + noise() * (0.003 + 0.03 * std::exp(-time_ * 70));
  // Kept for the next sample: the resonances are fed the pulse's change, not the pulse itself.
  tilt_ = pulse;
  // The second vowel is reached after two thirds of the note and then stays.
  const double part = std::min(1.0, time_ / length_ * 1.5);
  for (std::size_t i = 0; i < 3; ++i) {
    const double at = (from_[i] + (to_[i] - from_[i]) * part) * timbre_->width_;
    sum += TimbreBand(filters_[i], edge, at, 5 + 2.0 * static_cast<double>(i)) / (1 + 1.5 * static_cast<double>(i));
  }
  return sum * 6;
}

bool Timbre::Sound::Mix(std::span<float> stereo) {
  // Adds to what is already in the buffer, so that many sounds can share it. A note that ends
  // within the buffer leaves the rest untouched and returns false, upon which its owner drops it.
  for (std::size_t i = 0; i + 1 < stereo.size() && time_ < length_; i += 2, time_ += 1.0 / kSoundRate) {
    const double hertz = Along(timbre_->hertz_, time_ / length_) * pitch_;
    const auto sample = static_cast<float>(Source(hertz) * Shape());
    stereo[i] += sample * left_;
    stereo[i + 1] += sample * right_;
  }
  return time_ < length_;
}

}  // namespace engine
