/*
 * Drives a Mixer by hand, without a sound device: orders go in through Send(), samples come out
 * through Mix(), and the tests measure their peak, their jumps or their seams. The tones are
 * chosen so that a fault shows in the numbers, such as one that starts at full swing or one that
 * counts upwards. An order that names no voice goes to voice 0.
 */
#include <gtest/gtest.h>

#include <numbers>

#include "engine/sound/Mixer.h"

namespace engine::mixertest {

constexpr int kTenth = kSoundRate / 10;

// A low tone that begins and ends in the middle of its swing.
std::vector<float> Hum(int frames, float loud = 0.5f) {
  constexpr float kHertz = 100;
  std::vector<float> samples;
  for (int i = 0; i < frames; ++i) {
    samples.push_back(loud * std::cos(2 * std::numbers::pi_v<float> * kHertz * static_cast<float>(i) / kSoundRate));
  }
  return samples;
}

// What is given out on the left in so many seconds.
std::vector<float> Hear(Mixer& mixer, double seconds) {
  // The division cuts the length to whole blocks before it is multiplied back. The final 2 is for
  // left and right, which alternate.
  std::vector<float> out(static_cast<std::size_t>(seconds * kSoundRate) / Mixer::kBlock * Mixer::kBlock * 2), left;
  mixer.Mix(out);
  for (std::size_t i = 0; i < out.size(); i += 2) left.push_back(out[i]);
  return left;
}

float Peak(const std::vector<float>& samples) {
  float peak = 0;
  for (const float sample : samples) peak = std::max(peak, std::abs(sample));
  return peak;
}

// The farthest that it jumps from one sample to the next: a click is heard from about a tenth on.
float Jump(const std::vector<float>& samples) {
  float most = 0;
  for (std::size_t i = 1; i < samples.size(); ++i) most = std::max(most, std::abs(samples[i] - samples[i - 1]));
  return most;
}

TEST(Mixer, NothingClicksWhenItBeginsChangesOrEnds) {
  Mixer mixer;
  const auto track = Track::Of(Hum(kSoundRate), kSoundRate, 1);
  std::vector<float> all;
  const auto hear = [&](const Mixer::Order& order) {
    EXPECT_TRUE(mixer.Send(order));
    const auto now = Hear(mixer, 0.1);
    all.insert(all.end(), now.begin(), now.end());
    // Only the last quarter of the tenth is measured, when the fade that the order caused is over.
    return Peak({now.end() - kTenth / 4, now.end()});
  };
  EXPECT_NEAR(hear({.track = track.get(), .loops = true}), 0.5f, 0.01f);
  EXPECT_NEAR(hear({.left = 0.2f}), 0.1f, 0.01f);
  // A held voice falls silent but stays taken; an ended one becomes free.
  EXPECT_EQ(hear({.wish = Mixer::Wish::Hold}), 0);
  EXPECT_FALSE(mixer.IsFree(0));
  // An order without a track goes on with the present one. What it leaves out returns to its
  // default, so the left side is at full again and not at 0.2.
  EXPECT_NEAR(hear({}), 0.5f, 0.01f);
  EXPECT_EQ(hear({.wish = Mixer::Wish::End}), 0);
  EXPECT_TRUE(mixer.IsFree(0));
  // Cutting the tone off at its peak would jump by 0.5.
  EXPECT_LT(Jump(all), 0.03f);

  mixer.Send({.track = track.get()});
  Hear(mixer, 0.9);
  mixer.Send({.wish = Mixer::Wish::Hold});
  Hear(mixer, 0.05);
  mixer.Send({.wish = Mixer::Wish::End});
  Hear(mixer, 0.05);
  EXPECT_TRUE(mixer.IsFree(0)) << "paused shortly before its end";
}

TEST(Mixer, FortyAtOnceStayBelowTheCeiling) {
  Mixer mixer;
  const auto track = Track::Of(Hum(kTenth), kSoundRate, 1), soft = Track::Of(Hum(kSoundRate, 0.1f), kSoundRate, 1);
  // The soft loop plays on after the forty have ended and shows whether the mixer turns the sound
  // up again.
  mixer.Send({.voice = 40, .track = soft.get(), .loops = true});
  for (int i = 0; i < 40; ++i) mixer.Send({.voice = i, .track = track.get()});
  const auto heard = Hear(mixer, 0.2);
  // Forty equal tones of 0.5 begin together and would add up to 20. The lower bound shows that
  // they are held down, not silenced.
  EXPECT_LE(Peak(heard), Mixer::kCeiling + 1e-5f);
  EXPECT_GT(Peak(heard), Mixer::kCeiling / 2);
  EXPECT_TRUE(mixer.IsFree(0));
  Hear(mixer, 0.5);
  EXPECT_NEAR(Peak(Hear(mixer, 0.1)), 0.1f, 0.005f) << "as loud as before";
}

TEST(Mixer, PitchAndRateSetHowLongASoundLasts) {
  for (const auto& [rate, speed, seconds] :
       {std::tuple(kSoundRate, 1.0, 0.5), {kSoundRate, 2.0, 0.25}, {8000, 1.0, 0.5}}) {
    Mixer mixer;
    // Half as many samples as the rate make half a second, whatever the rate. Double speed halves
    // that to 0.25.
    const auto track = Track::Of(std::vector<float>(static_cast<std::size_t>(rate) / 2, 0.5f), rate, 1);
    mixer.Send({.track = track.get(), .speed = speed});
    Hear(mixer, seconds - 0.01);
    EXPECT_FALSE(mixer.IsFree(0)) << rate;
    Hear(mixer, 0.02);
    EXPECT_TRUE(mixer.IsFree(0)) << rate;
  }
}

// Counts up, so that a gap, a repetition and a seam show.
class Ramp : public Tone {
 public:
  explicit Ramp(int period) : period_(period) {}
  std::size_t Read(std::span<float> stereo) override {
    for (std::size_t i = 0; i < stereo.size(); i += 2, ++at_) {
      // Rises by 0.8 / period with each frame and falls back by nearly 0.8 at the end of a period,
      // so the two cannot be confused.
      stereo[i] = stereo[i + 1] = static_cast<float>(at_ % period_) / static_cast<float>(period_) * 0.8f;
    }
    return stereo.size() / 2;
  }

 private:
  int period_, at_ = 0;
};

TEST(Mixer, AStreamAndALoopGoOnWithoutAGap) {
  static constexpr int kPeriod = 4410;
  const auto make = [] { return std::make_unique<Ramp>(kPeriod); };
  // The stream is read on and on, while the whole track holds a tenth of a second and repeats it.
  // Both must sound alike.
  for (const auto& track : {Track::Streamed(make), Track::Whole(make, 0.1f, true)}) {
    Mixer mixer;
    mixer.Send({.track = track.get(), .loops = true});
    std::vector<float> all;
    for (int i = 0; i < 50; ++i) {
      // Lets the track write all it can before each Mix(), so that the stream does not run dry.
      while (track->Write()) {
      }
      const auto now = Hear(mixer, 0.1);
      all.insert(all.end(), now.begin(), now.end());
    }
    int seams = 0;
    // The first period is left out, as the beginning is faded in and its steps are not those of
    // the ramp.
    for (std::size_t i = kPeriod; i < all.size(); ++i) {
      const float step = all[i] - all[i - 1];
      if (step < -0.5f) {
        ++seams;
      } else {
        ASSERT_NEAR(step, 0.8f / kPeriod, 0.0001f) << i;
      }
    }
    // Fifty periods have 49 seams between them; one more or less depends on how the blocks are
    // cut.
    EXPECT_NEAR(seams, 49, 1);
  }
}

}  // namespace engine::mixertest
