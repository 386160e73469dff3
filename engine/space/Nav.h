#pragma once

#include <optional>
#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// A rectangle of ground, along the axes of the world: walkable, or blocked whatever lies there.
class NavArea : public Component {
 public:
  Vector2 size{10, 10};  // along x and z
  bool blocked = false;

  ~NavArea() override;

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;
};

struct NavPath {
  std::vector<Vector3> corners;  // from the start to the end
  bool complete = false;         // else it ends at the nearest point that can be reached
};

struct NavEdge {
  Vector3 point, normal;  // which points into the walkable ground
  float distance = 0;
};

// Ways over the walkable ground of all scenes.
class Nav {
 public:
  // False when the start is not on the ground. The path is given, so that its memory can be used again.
  static bool Path(const Vector3& from, const Vector3& to, NavPath& path);
  static std::optional<Vector3> Nearest(const Vector3& point, float radius);
  static std::optional<NavEdge> Edge(const Vector3& point);
  // Where the straight way is blocked, if it is.
  static std::optional<Vector3> Ray(const Vector3& from, const Vector3& to);
};

}  // namespace engine
