/*
 * Fills the lists of a mesh; each quad appends four vertices and six indices, so quads pile up
 * until Clear.
 */
#include "engine/canvas/UiMesh.h"

namespace engine {

void UiMesh::Clear() {
  vertices.clear();
  indices.clear();
}

void UiMesh::AddQuad(const std::array<UiVertex, 4>& corners) {
  // Indices go on from the vertices already there: after one quad, the next uses 4, 5, 6 and 6, 7,
  // 4.
  const int first = static_cast<int>(vertices.size());
  vertices.insert(vertices.end(), corners.begin(), corners.end());
  AddTriangle(first, first + 1, first + 2);
  AddTriangle(first + 2, first + 3, first);
}

void UiMesh::AddQuad(const Rect& area, const Rect& uv, Color color) {
  const Vector2 low = area.Min(), high = area.Max(), from = uv.Min(), to = uv.Max();
  AddQuad({{{low, color, from},
            {Vector2{low.x, high.y}, color, {from.x, to.y}},
            {high, color, to},
            {Vector2{high.x, low.y}, color, {to.x, from.y}}}});
}

}  // namespace engine
