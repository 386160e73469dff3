/*
 * Narrows a hole in the dark mask onto a target, then lets the dark fade. ResetValue makes the
 * hole reach the farthest corner of the canvas, Shrink brings it down frame by frame, and once it
 * is near Diameter, Fade takes over and calls m_done at its end.
 */
#include "features/quests/guide/NoviceFocusEffect.h"

#include "engine/assets/Material.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/Clock.h"
#include "features/quests/guide/GuideHighlightMask.h"
#include "features/quests/guide/WorldRect.h"
#include "ui/UIManager.h"

namespace G {

void NoviceFocusEffect::Fields(Binder& b) { b.Part(m_Mask, ""); }

Vector2 NoviceFocusEffect::Aim(const SceneNode& target) const {
  const Vector2 middle = UIManager::rootCanvas()->Node().Transform().ToLocal(WorldRectOf(target).Center());
  m_Mask->GetMaterial()->Set("_Center", Vector3(middle));
  return middle;
}

void NoviceFocusEffect::ResetValue(const SceneNode& target) {
  const SceneNode& canvas = UIManager::rootCanvas()->Node();
  const Vector2 middle = Aim(target);
  // m_current returns to 0 only when Fade ends, so a restart in mid-course never begins smaller
  // than the hole already is.
  for (const Vector3& corner : canvas.Rect()->Corners()) {
    m_current = std::max(m_current, Distance(middle, canvas.Transform().ToLocal(corner)));
  }
  m_Mask->SetColor({0, 0, 0, 0.5f});
  m_Mask->GetMaterial()->Set("_Silder", m_current);
  m_doFocus = true;
  m_doAlpha = false;
}

void NoviceFocusEffect::Frame() {
  if (m_doFocus) Shrink();
  if (m_doAlpha) Fade();
}

void NoviceFocusEffect::Shrink() {
  constexpr float kNearEnough = 10;
  // SmoothDamp slows down near its goal, so 85, which is 75 + 10, already counts as arrived.
  m_doFocus = m_current > Diameter + kNearEnough;
  m_doAlpha = !m_doFocus;
  if (!m_doFocus) return;
  m_current = SmoothDamp(m_current, Diameter, m_yVelocity, FocusTime, Clock::DeltaTime());
  m_Mask->GetMaterial()->Set("_Silder", m_current);
}

void NoviceFocusEffect::Fade() {
  const float alpha = m_Mask->GetColor().a - 0.05f;
  m_Mask->SetColor({0, 0, 0, std::max(alpha, 0.0f)});
  if (alpha >= 0) return;
  m_doAlpha = false;
  m_current = 0;
  if (m_done) m_done();
}

}  // namespace G
