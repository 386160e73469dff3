/*
 * Tracks arrive in added_ from any thread and move to tracks_, which only the writing side
 * touches, so the lock is never held while samples are made.
 */
#include "engine/sound/TrackWriter.h"

namespace engine {

TrackWriter::TrackWriter(bool ownThread) {
  if (ownThread) thread_ = std::jthread([this](const std::stop_token& stop) { Run(stop); });
}

void TrackWriter::Add(const std::shared_ptr<Track>& track) {
  {
    const std::lock_guard lock(mutex_);
    added_.push_back(track);
  }
  changed_.notify_one();
}

bool TrackWriter::Write() {
  {
    const std::lock_guard lock(mutex_);
    tracks_.insert(tracks_.end(), added_.begin(), added_.end());
    added_.clear();
  }
  bool more = false;
  for (const auto& track : tracks_) more |= track->Write();
  // A count of 1 means that only this list still holds the track, so nobody is left to play it.
  std::erase_if(tracks_, [](const auto& track) { return track->IsWritten() || track.use_count() == 1; });
  return more;
}

void TrackWriter::Run(const std::stop_token& stop) {
  constexpr std::chrono::milliseconds kPause(100);  // what is streamed is a second and a half ahead
  while (!stop.stop_requested()) {
    if (Write()) continue;
    std::unique_lock lock(mutex_);
    // Released room gives no signal, so the wait also ends by time.
    changed_.wait_for(lock, stop, kPause, [this] { return !added_.empty(); });
  }
}

}  // namespace engine
