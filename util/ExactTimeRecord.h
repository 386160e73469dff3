#pragma once

#include <functional>

#include "engine/scene/Clock.h"
#include "util/Names.h"

namespace G {

// A window of real time. Its end is not announced by itself: the owner asks and dispatches.
struct ExactTimeRecord {
  explicit ExactTimeRecord(float delay = 0) { SetDelay(delay); }

  float m_StartTime = 0, m_EndTime = 0, m_DelaySec = 0;

  void SetDelay(float delay) {
    m_DelaySec = delay;
    m_StartTime = Clock::RealTime();
    m_EndTime = m_StartTime + delay;
  }
  float GetLapseSec() const { return Clock::RealTime() - m_StartTime; }
  float GetRemainSec() const { return m_EndTime - Clock::RealTime(); }
  bool IsStarted() const { return GetLapseSec() >= 0; }
  bool IsOutdated() const { return GetRemainSec() < 0; }

  void AddOutdatedEvent(std::function<void()> handler) { m_OutdatedHandler = std::move(handler); }
  void RemoveOutdatedEvent() { m_OutdatedHandler = nullptr; }
  void DispatchOutdatedEvent() const {
    if (m_OutdatedHandler) m_OutdatedHandler();
  }

 private:
  std::function<void()> m_OutdatedHandler;
};

}  // namespace G
