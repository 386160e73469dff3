#pragma once

#include <chrono>

namespace engine {

// Real seconds since it was made or started anew, for any thread: the clocks of the client stand still within a frame.
class Stopwatch {
 public:
  void Restart() { start_ = Clock::now(); }
  double Seconds() const { return std::chrono::duration<double>(Clock::now() - start_).count(); }

 private:
  using Clock = std::chrono::steady_clock;
  Clock::time_point start_ = Clock::now();
};

}  // namespace engine
