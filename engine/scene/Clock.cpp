/*
 * Keeps game, real and fixed time in one shared state that Begin resets. NextFrame adds the
 * frame's seconds to real time and their scaled amount to game time, and FixedStepDue lets the
 * fixed clock catch up with game time step by step. The date is the machine's at Begin, carried on
 * by real time alone.
 */
#include "engine/scene/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace engine {
namespace {

// Sums are kept in doubles: a float loses the milliseconds after some hours.
struct ClockState {
  Clock::Kind kind = Clock::Virtual;
  double time = 0, real = 0, fixed = 0;
  float delta = 0, realDelta = 0, smooth = 0;
  float fixedStep = 0.02f, scale = 1;
  int frame = 0, rate = 30;
  double utcAtStart = 0;  // milliseconds
  std::function<int(std::int64_t)> zone;
};

ClockState clocks;

double MachineUtc() {
  using namespace std::chrono;
  return static_cast<double>(duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count());
}

}  // namespace

float Clock::Time() { return static_cast<float>(clocks.time); }
float Clock::DeltaTime() { return clocks.delta; }
float Clock::SmoothDelta() { return clocks.smooth; }
float Clock::FixedTime() { return static_cast<float>(clocks.fixed); }
// The floor matters to FixedStepDue: with a step of 0 the fixed clock would never get past game
// time, and a loop on it would not end.
void Clock::SetFixedStep(float seconds) { clocks.fixedStep = std::max(seconds, 0.001f); }
float Clock::TimeScale() { return clocks.scale; }
void Clock::SetTimeScale(float scale) { clocks.scale = std::max(scale, 0.0f); }
float Clock::RealTime() { return static_cast<float>(clocks.real); }
float Clock::RealDelta() { return clocks.realDelta; }
int Clock::FrameCount() { return clocks.frame; }
void Clock::SetFrameCount(int count) { clocks.frame = count; }
int Clock::TargetFrameRate() { return clocks.rate; }
void Clock::SetTargetFrameRate(int framesPerSecond) { clocks.rate = framesPerSecond; }

std::int64_t Clock::UtcNow() { return static_cast<std::int64_t>(clocks.utcAtStart + clocks.real * 1000); }
void Clock::SetUtc(std::int64_t milliseconds) {
  // Takes off the real time already run, so that UtcNow answers the new value at once: at 10 real
  // seconds, 50000 is stored as 40000.
  clocks.utcAtStart = static_cast<double>(milliseconds) - clocks.real * 1000;
}

int Clock::Zone(std::int64_t utcMilliseconds) {
  if (clocks.zone) return clocks.zone(utcMilliseconds);
  const std::time_t seconds = utcMilliseconds / 1000;
  std::tm local{};
  return localtime_r(&seconds, &local) ? static_cast<int>(local.tm_gmtoff) : 0;
}
void Clock::SetZone(std::function<int(std::int64_t)> secondsAt) { clocks.zone = std::move(secondsAt); }

void Clock::Begin(Kind kind) {
  // Everything not named here returns to its default, so a scale, frame rate or zone set before
  // Begin is lost.
  clocks = {.kind = kind, .utcAtStart = MachineUtc()};
  // Local time equals UTC here, whatever zone the machine is in.
  if (kind == Virtual) clocks.zone = [](std::int64_t) { return 0; };
}

void Clock::NextFrame(double dt) {
  ++clocks.frame;
  clocks.real += dt;
  clocks.realDelta = static_cast<float>(dt);
  clocks.delta = static_cast<float>(dt * clocks.scale);
  // The first frame has nothing to blend with. Later, a smooth value of 0.020 and a delta of 0.070
  // give 0.016 + 0.014 = 0.030.
  clocks.smooth = clocks.frame == 1 ? clocks.delta : clocks.smooth * 0.8f + clocks.delta * 0.2f;
  clocks.time += dt * clocks.scale;
}

void Clock::PassAway(double seconds) { clocks.real += seconds; }

// Grants one step per call, so it is to be asked until it says no. With step 0.02, fixed 0.10 and
// time 0.15 it answers true twice, reaching 0.14, then false.
bool Clock::FixedStepDue() {
  // The slack keeps a step that falls due exactly now from slipping a frame by rounding.
  if (clocks.fixed + clocks.fixedStep > clocks.time + 1e-6) return false;
  clocks.fixed += clocks.fixedStep;
  return true;
}

}  // namespace engine
