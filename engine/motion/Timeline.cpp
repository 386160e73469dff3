/*
 * Starts clips as its time passes them. Each step covers a span that includes its beginning but
 * not its end, so a clip on the border of two steps belongs to the later one.
 */
#include "engine/motion/Timeline.h"

#include "engine/scene/Binder.h"
#include "engine/scene/Clock.h"

namespace engine {

void Timeline::Fields(Binder& b) {
  b.Field(tracks, "tracks");
  b.Field(length, "length");
  b.Field(playOnStart, "playOnStart");
}

void Timeline::Enabled() {
  if (playOnStart) Play();
}

void Timeline::Play() {
  if (playing_) return;
  playing_ = IsLive();
  seconds_ = 0;
}

void Timeline::Animate() {
  if (!playing_) return;
  const double from = seconds_, to = seconds_ += Clock::DeltaTime();
  for (std::size_t t = 0; t < tracks.size(); ++t) {
    for (std::size_t c = 0; t < tracks.size() && c < tracks[t].clips.size(); ++c) {
      const double at = tracks[t].clips[c].time;
      if (tracks[t].muted || at < from || at >= to) continue;
      // A copy, since the raised operation may change tracks while it runs.
      const ClipEvent clip = tracks[t].clips[c];
      clip.Raise(Node());
      if (!playing_) return;
    }
  }
  if (to >= length) playing_ = false;
}

}  // namespace engine
