#include "features/quests/guide/GuideHighlightMask.h"

#include "engine/assets/Material.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "ui/UIManager.h"

namespace G {

Rect WorldRectOf(const SceneNode& widget) {
  const auto corners = widget.Rect()->Corners();
  const Vector3 low = Least(corners.at(0), corners.at(2)), high = Most(corners.at(0), corners.at(2));
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void GuideHighlightMask::Frame() {
  if (!arrow) return;
  const auto target = arrow->Rect();
  if (target->Anchored() == center && target->Size() == size) return;
  center = target->Anchored();
  size = target->Size();
  SetVerticesDirty();
}

void GuideHighlightMask::OnPopulateMesh(UiMesh& toFill) {
  const Rect area = Node().Rect()->Area();
  const Vector2 low = area.Min(), high = area.Max(), holeLow = center - size / 2, holeHigh = center + size / 2;
  const auto band = [&](Vector2 from, Vector2 to) {
    toFill.AddQuad({from.x, from.y, to.x - from.x, to.y - from.y}, {}, GetColor());
  };
  toFill.Clear();
  band(low, {holeLow.x, high.y});
  band({holeLow.x, holeHigh.y}, {holeHigh.x, high.y});
  band({holeHigh.x, low.y}, high);
  band({holeLow.x, low.y}, {holeHigh.x, holeLow.y});
}

bool GuideHighlightMask::HitTest(Vector2 screen, const Camera* camera) const {
  return !arrow || !arrow->Rect()->Contains(screen, camera);
}

void NoviceFocusEffect::ResetValue(const SceneNode& target) {
  SceneNode& canvas = UIManager::rootCanvas()->Node();
  const Vector2 middle = canvas.Transform().ToLocal(WorldRectOf(target).Center());
  for (const Vector3& corner : canvas.Rect()->Corners()) {
    m_current = std::max(m_current, Distance(middle, canvas.Transform().ToLocal(corner)));
  }
  m_Mask->SetColor({0, 0, 0, 0.5f});
  m_Mask->GetMaterial()->Set("_Center", Vector3(middle));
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

void NoviceDelayMask::SetEnable(bool value) {
  Node().SetActive(value);
  m_DelaySec = 0;
}

void NoviceDelayMask::Frame() {
  m_DelaySec += Clock::DeltaTime();
  if (m_DelaySec > 1) SetEnable(false);
}

}  // namespace G
