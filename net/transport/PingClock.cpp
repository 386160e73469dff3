/*
 * Times replies and decides when a ping is due, with all state behind one mutex. A send starts the
 * stopwatch afresh, the first receive after it takes the sample and clears it, and Step adds up
 * the time it is given until the interval is reached.
 */
#include "net/transport/PingClock.h"

namespace F {

void PingClock::Connected() {
  std::lock_guard lock(mutex_);
  pingElapseSeconds_ = 0;
  lossPingCount_ = 0;
}

void PingClock::SetLastSend() {
  std::lock_guard lock(mutex_);
  sinceSend_.emplace();
}

void PingClock::SetLastRecv(bool restart) {
  std::lock_guard lock(mutex_);
  if (sinceSend_) {
    lastPing_ = static_cast<float>(sinceSend_->Seconds());
    // Half the weight goes to the newest sample: from 0, two replies of 0.1 seconds give 0.05 and
    // then 0.075.
    averagePing_ = (lastPing_ + averagePing_) / 2;
    sinceSend_.reset();
  }
  if (restart) pingElapseSeconds_ = 0;
  lossPingCount_ = 0;
}

std::optional<int> PingClock::Step(float deltaTime) {
  std::lock_guard lock(mutex_);
  if (pingInterval_ <= 0) return {};
  pingElapseSeconds_ += deltaTime;
  if (pingElapseSeconds_ < pingInterval_) return {};
  pingElapseSeconds_ = 0;
  return lossPingCount_++;
}

void PingClock::SetPingInterval(float seconds) {
  std::lock_guard lock(mutex_);
  pingInterval_ = seconds;
}

}  // namespace F
