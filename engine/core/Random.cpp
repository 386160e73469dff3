/*
 * Keeps one 64-bit state that each draw advances, and scales its upper bits into a range.
 */
#include "engine/core/Random.h"

#include <random>

namespace engine {

std::uint64_t Random::state_ = std::random_device()();

void Random::Seed(std::uint64_t seed) { state_ = seed; }

// SplitMix64: small, quick, and any seed is good.
std::uint64_t Random::Next() {
  std::uint64_t z = state_ += 0x9E3779B97F4A7C15u;
  z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9u;
  z = (z ^ (z >> 27)) * 0x94D049BB133111EBu;
  return z ^ (z >> 31);
}

int Random::Int(int low, int highExcluded) {
  if (highExcluded <= low) return low;
  const auto span = static_cast<std::uint64_t>(static_cast<std::int64_t>(highExcluded) - low);
  // Scales 32 bits by the span: for Int(10, 20), upper bits of 0x80000000 give 5, so 15.
  return static_cast<int>(low + static_cast<std::int64_t>((Next() >> 32) * span >> 32));
}

float Random::Float(float low, float high) {
  // The 24 bits are divided by their own maximum, so Float(0, 1) can return exactly 1.
  return low + (high - low) * static_cast<float>(Next() >> 40) / static_cast<float>((1 << 24) - 1);
}

}  // namespace engine
