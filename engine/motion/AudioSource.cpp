#include "engine/motion/AudioSource.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"

namespace engine {

void AudioSource::Fields(Binder& b) {
  b.Field(clip, "clip");
  b.Field(loop, "loop");
  b.Field(mute, "mute");
  b.Field(playOnStart, "playOnStart");
  b.Field(volume, "volume");
  b.Field(pitch, "pitch");
  b.Field(minDistance, "minDistance");
  b.Field(maxDistance, "maxDistance");
  b.Field(linearRolloff, "linearRolloff");
}

void AudioSource::Enabled() {
  if (playOnStart) Play();
}

void AudioSource::Play() {
  if (playing_) seconds_ = 0;
  playing_ = clip && IsLive();
}
void AudioSource::Stop() {
  playing_ = false;
  seconds_ = 0;
}

void AudioSource::Animate() {
  if (!playing_) return;
  seconds_ += Clock::RealDelta();
  if (!clip || (!loop && seconds_ >= clip->length)) Stop();
}

}  // namespace engine
