/*
 * Measures rectangles in three steps that can be chained: the drawn characters of a text, their
 * place on the root canvas, and the overlap of two such places.
 */
#include "ui/helpers/Ink.h"

#include "engine/canvas/Canvas.h"
#include "engine/widgets/Text.h"
#include "ui/UIManager.h"

namespace G {

Rect InkOf(Text& text) {
  constexpr float kFar = 1e6f;
  Vector2 low{kFar, kFar}, high{-kFar, -kFar};
  const auto& corners = text.Mesh().vertices;
  for (std::size_t i = 0; i + 3 < corners.size(); i += 4) {
    // Each character has four corners; a tag's have no width and would stretch the result.
    if (corners[i].position.x == corners[i + 1].position.x) continue;  // a tag
    for (std::size_t n = i; n < i + 4; ++n) {
      low = Least(low, Vector2(corners[n].position));
      high = Most(high, Vector2(corners[n].position));
    }
  }
  // With no character counted, the bounds still stand at their far starting values, and the result
  // is an empty rectangle.
  return low.x < high.x ? Rect{low.x, low.y, high.x - low.x, high.y - low.y} : Rect{};
}

Rect OnCanvas(const SceneNode& node, const Rect& own) {
  const auto& canvas = UIManager::rootCanvas()->Node().Transform();
  const auto at = [&](Vector2 point) { return Vector2(canvas.ToLocal(node.Transform().ToWorld(point))); };
  // A mirrored node swaps the corners, so they are sorted again.
  const Vector2 a = at(own.Min()), b = at(own.Max()), low = Least(a, b), high = Most(a, b);
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

Rect Common(const Rect& a, const Rect& b) {
  // Rectangles apart give size 0, not a negative one: 0 to 10 and 20 to 30 yield low 20 and high
  // 20.
  const Vector2 low = Most(a.Min(), b.Min()), high = Most(low, Least(a.Max(), b.Max()));
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace G
