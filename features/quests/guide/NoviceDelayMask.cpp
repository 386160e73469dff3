/*
 * Hides itself once more than a second of frame time has added up; SetEnable starts the count
 * again from zero.
 */
#include "features/quests/guide/NoviceDelayMask.h"

#include "engine/scene/Clock.h"
#include "ui/look/Surface.h"

namespace G {

void NoviceDelayMask::Created() {
  BaseUIView::Created();
  Node().GetOrAdd<Surface>();
}

void NoviceDelayMask::SetEnable(bool value) {
  Node().SetActive(value);
  m_DelaySec = 0;
}

void NoviceDelayMask::Frame() {
  m_DelaySec += Clock::DeltaTime();
  if (m_DelaySec > 1) SetEnable(false);
}

}  // namespace G
