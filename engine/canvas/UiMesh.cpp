#include "engine/canvas/UiMesh.h"

namespace engine {

void UiMesh::Clear() {
  vertices.clear();
  indices.clear();
}

void UiMesh::AddQuad(const std::array<UiVertex, 4>& corners) {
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

std::vector<UiVertex> UiMesh::Triangles() const {
  std::vector<UiVertex> corners;
  corners.reserve(indices.size());
  for (const int i : indices) corners.push_back(vertices.at(static_cast<std::size_t>(i)));
  return corners;
}

void UiMesh::SetTriangles(std::vector<UiVertex> corners) {
  vertices = std::move(corners);
  indices.resize(vertices.size());
  for (std::size_t i = 0; i < indices.size(); ++i) indices[i] = static_cast<int>(i);
}

}  // namespace engine
