#pragma once

#include "util/Singleton.h"

namespace G {

// Drives the services of the game and whatever features want done every frame.
class MainLoop : public Component, public Placed<MainLoop> {
 public:
  using Target = Delegate<>;

  // Of the application's last pause, in real seconds: the game stands still meanwhile.
  static inline bool isPause = false;
  static inline float pauseTime = 0;   // when it began; 0 while there is none
  static inline float resumeTime = 0;  // how long it lasted; 0 while it lasts, and once the game has caught up

  // Each target once. As `MainLoop::RegisterLoopTarget({this, &CircleProxy::UpdateTime})`.
  static void RegisterLoopTarget(const Target& target);
  static void UnregisterLoopTarget(const Target& target);
  static bool IsRegistered(const Target& target);

 protected:
  void Created() override;
  void Frame() override;
  void Paused(bool paused) override;
  void Quitting() override;

 private:
  std::vector<Target> updateTargets;
  float resumedAt_ = 0;
};

}  // namespace G
