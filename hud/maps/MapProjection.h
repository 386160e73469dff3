#pragma once

#include "engine/core/Math.h"
#include "util/Names.h"

namespace G {

struct ScenePo;

// Between a scene and its picture, which shows it turned by 45 degrees and from the camera's angle.
class MapProjection {
 public:
  explicit MapProjection(Row<ScenePo> scene);  // raises for malformed settings

  Vector2 ToMap(Vector3 place) const;
  Vector2 ToGround(Vector2 spot) const;  // x and z at height 0
  // The walkable ground that the picture shows there, which may lie above height 0.
  std::optional<Vector3> GroundAt(Vector2 spot) const;
  std::array<Vector3, 4> Corners() const;  // of the scene
  // How far an arrow that points up turns about z, to show where somebody with that yaw looks.
  float TurnOf(float yaw) const;

 private:
  // The point of height 0 that is drawn at the same spot.
  static Vector2 PosAmendment(Vector3 place);

  Vector2 base_, size_;  // along x and z
  float unit_;           // of the picture for one of the scene: both sides together span the width
  float squash_;         // how much lower than wide the ground is seen
  Vector2 origin_;       // where the picture shows `base_`
};

}  // namespace G
