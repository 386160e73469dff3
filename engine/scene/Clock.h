#pragma once

#include <cstdint>
#include <functional>

namespace engine {

// All clocks of the client. Tests set them by hand; the machine's own are read here and by `Stopwatch` alone.
class Clock {
 public:
  enum Kind { Real, Virtual };

  // Game time: scaled, constant within a frame.
  static float Time();
  static float DeltaTime();
  static float SmoothDelta();
  static float FixedTime();
  static void SetFixedStep(float seconds);
  static float TimeScale();
  static void SetTimeScale(float scale);

  // Since the start, unscaled; runs on during a pause.
  static float RealTime();
  static float RealDelta();
  static int FrameCount();
  static void SetFrameCount(int count);

  // Milliseconds since 1970, and the offset of local time from it in seconds at a given moment.
  static std::int64_t UtcNow();
  static void SetUtc(std::int64_t milliseconds);
  static int Zone(std::int64_t utcMilliseconds);
  static void SetZone(std::function<int(std::int64_t)> secondsAt);

  static int TargetFrameRate();
  static void SetTargetFrameRate(int framesPerSecond);

 private:
  friend class Engine;
  static void Begin(Kind kind);
  static void NextFrame(double dt);      // real seconds
  static void PassAway(double seconds);  // without a frame
  static bool FixedStepDue();            // moves the fixed clock on when it answers true
};

}  // namespace engine
