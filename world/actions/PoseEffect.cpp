/*
 * Reads pose effects from JSON and packs a forced move into an int and a float, the two numbers
 * that a clip event can carry. `LashBits` describes one slot of a packed number, and both
 * directions use the same slots, so they stay in step.
 */
#include "world/actions/PoseEffect.h"

#include "world/Ground.h"

namespace G {

namespace {

// Where a value lies in a packed number.
struct LashBits {
  int shift, count;

  constexpr std::uint32_t Mask() const { return (1u << count) - 1; }
  // Bits beyond the slot are cut off without notice: a speed of 8192 needs 14 bits and is stored
  // as 0.
  constexpr std::uint32_t Put(int value) const { return (static_cast<std::uint32_t>(value) & Mask()) << shift; }
  constexpr int Take(auto packed) const {
    return static_cast<int>(std::bit_cast<std::uint32_t>(packed) >> shift & Mask());
  }
};

// Mode takes bits 4 to 5, speed 6 to 18 and the stop distance 19 to 30, so none overlap.
constexpr LashBits kLashMode{4, 2}, kLashSpeed{6, 13}, kLashStop{19, 12};
constexpr LashBits kLashDelay{0, 16}, kLashDuration{16, 16};

}  // namespace

// A speed of 500 over 200 milliseconds gives 5 * 0.2 = 1 metre.
float PoseEffect::LashLength() const { return lashSpeed * kHundredth * lashTime * kMillisecond; }

void PoseEffect::Fields(JsonFields& f) {
  f("id", id);
  f("actionId", actionId);
  f("straightTime", straightTime);
  f("lashSpeed", lashSpeed);
  f("lashMode", lashMode);
  f("lashDelay", lashDelay);
  f("lashTime", lashTime);
  f("stopMode", stopMode);
  f("stopByExternalPos", stopByExternalPos);
  f("canCrossDiffNav", canCrossDiffNav);
  f("stepHeight", stepHeight);
  f("syncMode", syncMode);
}

std::pair<int, float> PoseEffect::LashStructToNumParams(const Lash& lash) {
  const auto move =
      kLashMode.Put(static_cast<int>(lash.mode)) | kLashSpeed.Put(lash.speed) | kLashStop.Put(lash.stopMode);
  const auto times = kLashDelay.Put(lash.delay) | kLashDuration.Put(lash.duration);
  // The float only carries bits; arithmetic or a numeric conversion on the way would destroy both
  // times.
  return {std::bit_cast<int>(move), std::bit_cast<float>(times)};
}

PoseEffect::Lash PoseEffect::NumParamsToLashStruct(int move, float times) {
  return {static_cast<LashMode>(kLashMode.Take(move)), kLashSpeed.Take(move), kLashStop.Take(move),
          kLashDelay.Take(times), kLashDuration.Take(times)};
}

}  // namespace G
