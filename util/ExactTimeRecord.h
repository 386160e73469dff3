#pragma once

#include <functional>

#include "engine/scene/Clock.h"
#include "util/Names.h"

namespace G {

// A window on the game clock. Its end is not announced by itself: the owner asks and dispatches.
struct ExactTimeRecord {
  explicit ExactTimeRecord(float delay = 0) { SetDelay(delay); }

  float m_StartTime = 0, m_EndTime = 0, m_DelaySec = 0;

  void SetDelay(float delay) {
    m_DelaySec = delay;
    m_StartTime = Clock::Time();
    m_EndTime = m_StartTime + delay;
  }
  float GetLapseSec() const { return Clock::Time() - m_StartTime; }
  float GetRemainSec() const { return m_EndTime - Clock::Time(); }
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
