/*
 * Steers one voice of the speaker and keeps its own account of how long it has sounded. Play only
 * marks the source as playing; the next Animate begins the voice, and later ones send it the level
 * that Heard works out. Stop resets all of this, whereas Pause keeps voice and time, so that a
 * later Play goes on from there.
 */
#include "engine/motion/AudioSource.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"

namespace engine {

void AudioSource::Fields(Binder& b) {
  b.Field(clip, "clip");
  b.Field(loop, "loop");
  b.Field(mute, "mute");
  b.Field(playOnStart, "playOnStart");
  b.Field(once, "once");
  b.Field(volume, "volume");
  b.Field(pitch, "pitch");
  b.Field(minDistance, "minDistance");
  b.Field(maxDistance, "maxDistance");
  b.Field(linearRolloff, "linearRolloff");
}

void AudioSource::Enabled() {
  if (playOnStart) Play();
  // After Play, which clears the flag.
  byItself_ = playing_;
  if (once) playOnStart = false;
}

void AudioSource::Play() {
  if (playing_) Stop();
  byItself_ = false;
  playing_ = clip && IsLive();
}

void AudioSource::Pause() {
  playing_ = false;
  auto level = Heard();
  level.held = true;
  Speaker::Set(voice_, level);
}

void AudioSource::Stop() {
  playing_ = begun_ = false;
  seconds_ = 0;
  Speaker::End(std::exchange(voice_, 0));
}

void AudioSource::Animate() {
  if (!playing_) return;
  if (clip && Speaker::IsOpen()) {
    if (std::exchange(begun_, true)) {
      Speaker::Set(voice_, Heard());
    } else {
      voice_ = Speaker::Begin(*clip, loop, Heard());
    }
  }
  // Counted without the speaker as well, so a sound ends on time even where none is open.
  seconds_ += Clock::RealDelta();
  if (!clip || (!loop && seconds_ >= clip->length)) Stop();
}

// At its side of the listener, and softer from afar.
Speaker::Level AudioSource::Heard() const {
  constexpr float kAside = 0.6f, kHighest = 4;
  float loud = mute ? 0 : std::clamp(volume, 0.0f, 1.0f), side = 0;
  if (byItself_) loud *= ownLevel();
  const auto ear = Speaker::Listener();
  if (ear && maxDistance > minDistance && !Node().Rect()) {
    const Vector3 way = Node().Transform().Position() - ear->at;
    const float distance = Length(way), beyond = std::clamp(distance, minDistance, maxDistance);
    // With distances 20 and 500, at 260 the linear form gives 240 / 480 = 0.5, the other 20 / 260,
    // about 0.08.
    loud *= linearRolloff ? (maxDistance - beyond) / (maxDistance - minDistance) : minDistance / beyond;
    if (distance > 0) side = kAside * Dot(way, ear->right) / distance;
  }
  // Only the far ear loses: a side of 0.6 leaves 0.4 on the left and 1 on the right.
  return {loud * std::min(1 - side, 1.0f), loud * std::min(1 + side, 1.0f), std::clamp(pitch, 0.0f, kHighest)};
}

}  // namespace engine
