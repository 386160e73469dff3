/*
 * Answers questions about points in space on the flat NavMap: height is dropped, the map is asked,
 * and the ground's height is put back into what it finds. Areas enter the map when enabled and
 * leave it when disabled or destroyed.
 */
#include "engine/space/Nav.h"

#include "engine/scene/Binder.h"
#include "engine/space/NavMap.h"

namespace engine {

NavArea::~NavArea() { NavMap::Leave(*this); }
void NavArea::Fields(Binder& b) {
  b.Field(size, "size");
  b.Field(blocked, "blocked");
}
void NavArea::Enabled() { NavMap::Join(*this); }
void NavArea::Disabled() { NavMap::Leave(*this); }

// The y of a flat point is the z of the world.
static Vector2 OnNavPlane(const Vector3& point) { return {point.x, point.z}; }
static Vector3 OnNavGround(const NavMap& map, Vector2 point) { return {point.x, map.Height(point), point.y}; }

bool Nav::Path(const Vector3& from, const Vector3& to, NavPath& path) {
  const NavMap& map = NavMap::Current();
  // Shared by all calls to keep its memory, so two threads must not look for paths at once.
  static std::vector<Vector2> corners;
  path.corners.clear();
  path.complete = false;
  if (!map.Path(OnNavPlane(from), OnNavPlane(to), corners, path.complete)) return false;
  for (const Vector2& corner : corners) path.corners.push_back(OnNavGround(map, corner));
  return true;
}

std::optional<Vector3> Nav::Nearest(const Vector3& point, float radius) {
  const NavMap& map = NavMap::Current();
  const auto found = map.Nearest(OnNavPlane(point));
  if (!found) return {};
  const Vector3 ground = OnNavGround(map, *found);
  // The radius counts height too: a point 5 above its nearest ground finds nothing within 3.
  return Distance(point, ground) <= radius ? std::optional(ground) : std::nullopt;
}

std::optional<NavEdge> Nav::Edge(const Vector3& point) {
  const NavMap& map = NavMap::Current();
  auto edge = map.Edge(OnNavPlane(point));
  if (edge) edge->point.y = map.Height(OnNavPlane(edge->point));
  return edge;
}

std::optional<Vector3> Nav::Ray(const Vector3& from, const Vector3& to) {
  const NavMap& map = NavMap::Current();
  const auto blocked = map.Blocked(OnNavPlane(from), OnNavPlane(to));
  return blocked ? std::optional(OnNavGround(map, *blocked)) : std::nullopt;
}

}  // namespace engine
