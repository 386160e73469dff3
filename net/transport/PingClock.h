#pragma once

#include <mutex>

#include "engine/core/Stopwatch.h"

namespace F {

// When the next ping of a connector is due, and how long replies take. Used by the main thread and the socket's.
class PingClock {
 public:
  void Connected();
  // Called for every packet written and received: one sample for each batch of sends.
  void SetLastSend();
  void SetLastRecv(bool restart);

  // The number of pings that were unanswered before this one, or none while no ping is due.
  std::optional<int> Step(float deltaTime);

  float pingInterval() const { return Get(pingInterval_); }
  void SetPingInterval(float seconds);
  float lastPing() const { return Get(lastPing_); }
  float averagePing() const { return Get(averagePing_); }

 private:
  float Get(const float& value) const {
    std::lock_guard lock(mutex_);
    return value;
  }

  mutable std::mutex mutex_;
  std::optional<engine::Stopwatch> sinceSend_;  // none once a reply has come
  float pingElapseSeconds_ = 0;
  int lossPingCount_ = 0;
  float pingInterval_ = 30;
  float lastPing_ = 0;
  float averagePing_ = 0;
};

}  // namespace F
