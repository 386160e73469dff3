#pragma once

#include <condition_variable>
#include <mutex>
#include <thread>

#include "engine/sound/Track.h"

namespace engine {

// Writes tracks ahead of who plays them, on a thread of its own if it is given one.
class TrackWriter {
 public:
  explicit TrackWriter(bool ownThread);
  void Add(const std::shared_ptr<Track>& track);
  // One piece of each. False when nobody needs more for now.
  bool Write();

 private:
  void Run(const std::stop_token& stop);

  std::mutex mutex_;  // of what is added
  std::condition_variable_any changed_;
  std::vector<std::shared_ptr<Track>> added_, tracks_;
  std::jthread thread_;  // last: it ends before what it uses
};

}  // namespace engine
