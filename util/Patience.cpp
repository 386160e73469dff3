#include "util/Patience.h"

#include "engine/scene/Clock.h"

namespace G {

Patience::Patience() : asked_(engine::Clock::RealTime()) {}

bool Patience::Over(std::size_t received) {
  constexpr float kPatience = 30, kLongestFrame = 1;  // while the application is paused, nothing can come
  const float now = engine::Clock::RealTime(), passed = now - std::exchange(asked_, now);
  silence_ = std::exchange(received_, received) == received ? silence_ + std::min(passed, kLongestFrame) : 0;
  return silence_ >= kPatience;
}

}  // namespace G
