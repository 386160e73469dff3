/*
 * Plays no motion itself: it only counts down the seconds left of a named clip, by which IsPlaying
 * answers. Play sets the count and Animate lowers it by scaled game time.
 */
#include "engine/motion/ClipPlayer.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"

namespace engine {

void ClipPlayer::Fields(Binder& b) {
  b.Field(speed, "speed");
  b.Field(clips, "clips");
  b.Field(playOnStart, "playOnStart");
}

void ClipPlayer::Enabled() {
  if (playOnStart) Play();
}

bool ClipPlayer::Play(std::string_view name) {
  const auto found =
      std::find_if(clips.begin(), clips.end(), [&](const Clip& clip) { return name.empty() || clip.name == name; });
  if (found == clips.end()) return false;
  playing_ = found->name;
  // Infinity less a finite step stays infinity, so a loop ends only by Stop or another Play.
  left_ = found->loop ? std::numeric_limits<double>::infinity() : found->length;
  return true;
}

void ClipPlayer::Animate() {
  if (left_ > 0) left_ -= static_cast<double>(Clock::DeltaTime()) * speed;
}

}  // namespace engine
