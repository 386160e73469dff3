#pragma once

#include "engine/core/Math.h"

namespace engine {

struct UiVertex {
  Vector3 position;
  Color color = Color::White;
  Vector2 uv;
};

// What a graphic draws: corners, and three indices for each triangle.
class UiMesh {
 public:
  std::vector<UiVertex> vertices;
  std::vector<int> indices;

  void Clear();
  void AddTriangle(int a, int b, int c) { indices.insert(indices.end(), {a, b, c}); }
  // Two triangles: corners 0, 1, 2 and 2, 3, 0.
  void AddQuad(const std::array<UiVertex, 4>& corners);
  void AddQuad(const Rect& area, const Rect& uv, Color color);  // from bottom left clockwise
};

}  // namespace engine
