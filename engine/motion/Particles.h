#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// An effect, which lasts its time whether anybody looks or not.
class Particles : public Component {
 public:
  float speed = 1;
  float delay = 0, duration = 0.5f, lifetime = 0.5f;  // seconds at speed 1
  bool loop = false;
  bool emits = true;
  bool playOnStart = true;
  // Only stored.
  float size = 1, rate = 10;
  int maxParticles = 1000;
  Color color = Color::White;

  void Play(bool withChildren = true);  // from its beginning; a loop that runs goes on
  void Stop(bool withChildren = true);
  void Clear(bool withChildren = true);
  void Advance(float seconds, bool withChildren = true);
  bool IsPlaying() const { return playing_; }
  bool IsStopped() const { return !playing_; }
  float Share() const;  // of its time that has gone by; below 0 while it doesn't show

  static std::span<Particles* const> Live();  // all that are switched on

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;
  void Animate() override;

 private:
  template <class Act>
  void Each(bool withChildren, Act act);
  void Pass(double seconds);

  bool playing_ = false;
  double seconds_ = 0;
};

}  // namespace engine
