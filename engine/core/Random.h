#pragma once

#include <cstdint>

namespace engine {

// The one generator all of the client shares.
class Random {
 public:
  static int Int(int low, int highExcluded);  // `low` when the range is empty
  static float Float(float low = 0, float high = 1);
  static void Seed(std::uint64_t seed);

 private:
  static std::uint64_t Next();
  static std::uint64_t state_;
};

}  // namespace engine
