/*
 * Finds where a ray meets a box, a sphere or an upright capsule, and enters colliders in Physics
 * while they are enabled. Each Hit takes the node's place, turn and scale into account and gives
 * the distance along a direction of length 1. A ray that starts inside a shape, or has it behind,
 * hits nothing.
 */
#include "engine/space/Collider.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/space/Physics.h"
#include "engine/space/WorldBounds.h"

namespace engine {

void Collider::Fields(Binder& b) { b.Field(trigger, "trigger"); }
Collider::~Collider() { Physics::Leave(*this); }
void Collider::Enabled() { Physics::Join(*this); }
void Collider::Disabled() { Physics::Leave(*this); }
Bounds Collider::WorldBounds() const { return BoundsInWorld(Shape(), Node().Transform()); }

void BoxCollider::Fields(Binder& b) {
  Collider::Fields(b);
  b.Field(center, "center");
  b.Field(size, "size");
}
void SphereCollider::Fields(Binder& b) {
  Collider::Fields(b);
  b.Field(center, "center");
  b.Field(radius, "radius");
}
void CapsuleCollider::Fields(Binder& b) {
  Collider::Fields(b);
  b.Field(center, "center");
  b.Field(radius, "radius");
  b.Field(height, "height");
}

std::optional<float> BoxCollider::Hit(const Vector3& from, const Vector3& direction) const {
  const Transform& place = Node().Transform();
  Vector3 middle = center, extent = size;
  if (const UiRect* rect = Node().Rect()) {
    middle = rect->Area().Center();
    extent = rect->Area().Size();
  }
  // The ray is turned into the box's own axes, but the scale goes into the half size instead of
  // the ray, so that distances stay those of the world.
  const Quaternion back = place.Rotation().Inverse();
  const auto start = (back * (from - place.ToWorld(middle))).Parts(), way = (back * direction).Parts();
  const auto half = (Scale(extent, place.WorldScale()) / 2).Parts();
  // Between entering the last and leaving the first pair of sides the ray is inside.
  float enter = 0, leave = std::numeric_limits<float>::infinity();
  for (std::size_t i = 0; i < 3; ++i) {
    const float reach = std::abs(half[i]);
    // Along this pair of sides the ray never gets nearer to either, so it is between them all the
    // way or misses the box; dividing by 0 would not tell.
    if (way[i] == 0) {
      if (std::abs(start[i]) > reach) return {};
      continue;
    }
    // From -5 with way 1 and reach 1 the sides lie at 4 and 6. A ray coming the other way meets
    // them in reverse order, hence the min and max.
    const float a = (-reach - start[i]) / way[i], b = (reach - start[i]) / way[i];
    enter = std::max(enter, std::min(a, b));
    leave = std::min(leave, std::max(a, b));
  }
  return enter > 0 && enter <= leave ? std::optional(enter) : std::nullopt;
}

// `way` leads from the sphere's middle to the ray's start. With way (0, 0, -5), direction (0, 0,
// 1) and radius 1, along is -5 and inside is 1, so the near side lies at 5 - 1 = 4. A negative
// inside means that the line misses.
static std::optional<float> HitSphere(const Vector3& way, const Vector3& direction, float radius) {
  const float along = Dot(way, direction), inside = along * along - Dot(way, way) + radius * radius;
  const float distance = inside >= 0 ? -along - std::sqrt(inside) : -1;
  return distance > 0 ? std::optional(distance) : std::nullopt;
}

std::optional<float> SphereCollider::Hit(const Vector3& from, const Vector3& direction) const {
  const Transform& place = Node().Transform();
  const Vector3 scale = place.WorldScale();
  // A sphere stays round under an uneven scale, so the largest axis decides.
  const float most = std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)});
  return HitSphere(from - place.ToWorld(center), direction, radius * most);
}

std::optional<float> CapsuleCollider::Hit(const Vector3& from, const Vector3& direction) const {
  const Transform& place = Node().Transform();
  const Vector3 scale = place.WorldScale();
  const float round = radius * std::max(std::abs(scale.x), std::abs(scale.z));
  const Vector3 axis = place.Up(), way = from - place.ToWorld(center);
  // The height includes both round ends: 2 with radius 0.5 leaves 0.5 to each side of the middle.
  // When the ends take up all of it, 0 is left and the capsule is a sphere.
  const float half = std::max(height * std::abs(scale.y) / 2 - round, 0.0f);
  // Across the axis it is a circle; beyond the straight part an end decides.
  const float rise = Dot(direction, axis), start = Dot(way, axis);
  const Vector3 across = direction - axis * rise, off = way - axis * start;
  const float a = Dot(across, across), b = Dot(across, off), c = Dot(off, off) - round * round;
  // Nearly along the axis the division by a would fail. Going up, the ray can only enter through
  // the lower end, going down through the upper.
  if (a < 1e-8f) return HitSphere(way + axis * (rise > 0 ? half : -half), direction, round);
  const float inside = b * b - a * c;
  if (inside < 0) return {};
  const float distance = (-b - std::sqrt(inside)) / a, at = start + rise * distance;
  // The endless cylinder is entered above or below the straight part, so the round end on that
  // side is tested instead.
  if (std::abs(at) > half) return HitSphere(way - axis * (at > 0 ? half : -half), direction, round);
  return distance > 0 ? std::optional(distance) : std::nullopt;
}

}  // namespace engine
