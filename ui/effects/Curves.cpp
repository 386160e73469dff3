/*
 * Holds two separate components. One moves a target along an arc, from Begin until it reaches the
 * end marker; the other builds a mesh of quads that follows a curve.
 */
#include "ui/effects/Curves.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

void MoveCurveScript::Fields(Binder& b) {
  b.Field(m_Start, "m_Start");
  b.Field(m_End, "m_End");
  b.Field(m_Target, "m_Target");
  b.Field(m_Vec3, "m_Vec3");
  b.Field(speedScale, "speedScale");
}

void MoveCurveScript::Started() {
  // Begin may have run before this, and its target must stay visible.
  if (!running) m_Target->SetActive(false);
}

void MoveCurveScript::Begin() {
  running = true;
  passedSecond = 0;
  m_Target->SetActive(true);
}

void MoveCurveScript::End() {
  running = false;
  passedSecond = 0;
  m_Target->SetActive(false);
  // The state is reset before the callback, so that it may call Begin for another flight.
  if (const auto act = OnMoveEnd) act();
}

void MoveCurveScript::Frame() {
  if (!running) return;
  const Vector3 from = m_Start->Transform().LocalPosition(), to = m_End->Transform().LocalPosition();
  // The slerp swings around this centre. The default m_Vec3 puts it about 2000 units higher, so
  // the path bows slightly downwards.
  const Vector3 centre = (from + to) * 0.05f - m_Vec3;
  const Vector3 at = engine::Slerp(from - centre, to - centre, passedSecond / speedScale) + centre;
  m_Target->Transform().SetLocalPosition(at);
  passedSecond += Clock::DeltaTime();
  if (Distance(at, to) < 0.01f) End();
}

void Curve_Nad::Fields(Binder& b) {
  Graphic::Fields(b);
  b.State(m_Curve);
  b.Field(m_LineWidth, "m_LineWidth");
  b.Field(Acc, "Acc");
}

// Makes the value relative to the pivot: 0.75 with a pivot of 0.5 gives 0.25, a quarter of the
// height above it.
float Curve_Nad::CalcY(float x) const { return m_Curve.At(x) - Box().Pivot().y; }

void Curve_Nad::OnPopulateMesh(UiMesh& toFill) {
  toFill.Clear();
  const auto& keys = m_Curve.Keys();
  if (keys.size() < 2) return;
  const Rect area = Box().Area();
  // At least 1, as a step of 0 would keep the loop below from ending.
  const auto step = static_cast<float>(std::max(Acc, 1));
  const float begin = area.x + keys.front().time * area.width, end = area.x + keys.back().time * area.width;
  Vector2 last{begin, CalcY(keys.front().time) * area.height};
  const auto lineTo = [&](Vector2 point) {
    toFill.AddQuad(GenerateQuad(last, point));
    last = point;
  };
  for (float x = begin + step; x < end; x += step) lineTo({x, CalcY((x - area.x) / area.width) * area.height});
  lineTo({end, CalcY(keys.back().time) * area.height});
  // The wedges between the segments.
  for (int i = 0; i + 4 < static_cast<int>(toFill.vertices.size()); i += 4) {
    // For i = 0, vertices 1 and 2 end the first quad, while 4 and 7 begin the second on its upper
    // and lower side.
    toFill.AddTriangle(i + 1, i + 2, i + 4);
    toFill.AddTriangle(i + 1, i + 2, i + 7);
  }
  DebugUtil::log(Format("PopulateMesh... {0}", toFill.vertices.size()), DebugUtil::INFO);
}

std::array<engine::UiVertex, 4> Curve_Nad::GenerateQuad(Vector2 p1, Vector2 p2) const {
  const Vector2 way = Normalized(p2 - p1) * (m_LineWidth / 2);
  // Picks the normal that doesn't point down, so the upper edge comes first in the vertex order
  // that OnPopulateMesh relies on.
  const Vector2 up = way.x > 0 ? Vector2{-way.y, way.x} : Vector2{way.y, -way.x};
  const Color color = GetColor();
  return {{{p1 + up, color}, {p2 + up, color}, {p2 - up, color}, {p1 - up, color}}};
}

}  // namespace G
