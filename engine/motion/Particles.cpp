/*
 * Keeps the time of particle effects and lists the enabled ones; it moves and draws no particle
 * itself. Play, Stop, Clear and Advance act on one effect or, through Each, on those below its
 * node as well. Time grows in Pass, and Share turns it into a position within the run.
 */
#include "engine/motion/Particles.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"

namespace engine {

void Particles::Fields(Binder& b) {
  b.Field(speed, "speed");
  b.Field(delay, "delay");
  b.Field(duration, "duration");
  b.Field(lifetime, "lifetime");
  b.Field(loop, "loop");
  b.Field(emits, "emits");
  b.Field(playOnStart, "playOnStart");
  b.Field(size, "size");
  b.Field(rate, "rate");
  b.Field(color, "color");
}

// Plain pointers, added by Enabled and removed by Disabled. Either may invalidate a span from
// Live.
static std::vector<Particles*> liveParticles;

std::span<Particles* const> Particles::Live() { return liveParticles; }

void Particles::Enabled() {
  liveParticles.push_back(this);
  if (playOnStart) Play(false);
}

void Particles::Disabled() {
  std::erase(liveParticles, this);
  playing_ = false;
}

float Particles::Share() const {
  const float run = duration + lifetime, gone = static_cast<float>(seconds_) - delay;
  if (!playing_ || gone < 0 || run <= 0) return -1;
  // With delay 1, duration 3 and lifetime 1, a loop at 7 seconds is 6 into runs of 4, which gives
  // 0.5.
  return loop ? std::fmod(gone, run) / run : gone / run;
}

template <class Act>
void Particles::Each(bool withChildren, Act act) {
  if (!withChildren) return act(*this);
  for (const auto& particles : Node().AllBelow<Particles>(true)) act(*particles);
}

void Particles::Play(bool withChildren) {
  Each(withChildren, [](Particles& particles) {
    // A running loop isn't set back, so repeated calls don't make it jump.
    if (particles.loop && particles.playing_) return;
    particles.playing_ = particles.IsLive();
    particles.seconds_ = 0;
  });
}
void Particles::Stop(bool withChildren) {
  Each(withChildren, [](Particles& particles) { particles.playing_ = false; });
}
void Particles::Clear(bool withChildren) {
  Each(withChildren, [](Particles& particles) { particles.seconds_ = 0; });
}
void Particles::Advance(float seconds, bool withChildren) {
  Each(withChildren, [seconds](Particles& particles) { particles.Pass(seconds); });
}

void Particles::Animate() {
  if (playing_) Pass(static_cast<double>(Clock::DeltaTime()) * speed);
}
void Particles::Pass(double seconds) {
  // Counted before the check, so a step past the end stops the effect at once. Advance gets here
  // even when it isn't playing, and without speed.
  seconds_ += seconds;
  if (!loop && seconds_ >= static_cast<double>(delay) + duration + lifetime) playing_ = false;
}

}  // namespace engine
