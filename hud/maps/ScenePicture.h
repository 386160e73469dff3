#pragma once

#include "engine/canvas/Graphic.h"
#include "util/Names.h"

namespace G {

class MapProjection;

// The ground of the current scene as its map shows it: ways, waters, roofs and trees.
class ScenePicture : public Graphic {
 public:
  using ToMap = std::function<Vector2(Vector3 place)>;

  void Show(const MapProjection& map);
  void Show(const Rect& scene, const ToMap& map);  // along x and z
  void OnPopulateMesh(UiMesh& toFill) override;

 private:
  struct Shape {
    Color color;
    std::vector<Vector2> outline;  // convex
  };

  void Add(const ToMap& map, const Rect& scene, Color color, std::vector<Vector2> outline);

  std::vector<Shape> shapes_;
};

}  // namespace G
