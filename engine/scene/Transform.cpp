/*
 * Keeps each node's place relative to its parent and works out the world value when it is asked
 * for. A read climbs until it meets a kept value or the root, and keeps the results on the way
 * back down. A setter for a world value turns it into the parent's terms and goes through the
 * local setter, which drops what is kept.
 */
#include "engine/scene/Transform.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/SceneNode.h"

namespace engine {
namespace {

// Undoes a scale; a flattened axis stays at zero.
Vector3 DividedBy(const Vector3& point, const Vector3& scale) {
  return point.Join(scale, [](float p, float s) { return s == 0 ? 0 : p / s; });
}

}  // namespace

void Transform::SetLocalPosition(Vector3 position) {
  // The rect is told first, while position_ still holds the old place.
  if (node_.rect_) node_.rect_->FollowPosition(position);
  position_ = position;
  Moved();
}

void Transform::SetLocalRotation(Quaternion rotation) {
  rotation_ = rotation;
  Moved();
}

void Transform::SetLocalScale(Vector3 scale) {
  scale_ = scale;
  Moved();
}

void Transform::SetPosition(Vector3 position) {
  const Transform* above = Above();
  SetLocalPosition(above ? above->ToLocal(position) : position);
}

void Transform::SetRotation(Quaternion rotation) {
  const Transform* above = Above();
  // Under a parent turned by 90 degrees about y, a wanted 120 about y is kept as 30.
  SetLocalRotation(above ? above->Rotation().Inverse() * rotation : rotation);
}

void Transform::LookAt(Vector3 point, Vector3 up) {
  const Vector3 way = point - Position();
  // From the point itself there is no way to look, so the rotation stays.
  if (Length(way) > 0) SetRotation(LookRotation(way, up));
}

Vector3 Transform::ToWorld(Vector3 local) const {
  const Placed& world = World();
  return world.position + world.rotation * engine::Scale(world.scale, local);
}

Vector3 Transform::ToLocal(Vector3 point) const {
  const Placed& world = World();
  // Undoes ToWorld step by step in reverse: place, rotation, then scale.
  return DividedBy(world.rotation.Inverse() * (point - world.position), world.scale);
}

Matrix Transform::LocalToWorld() const {
  const Placed& world = World();
  return Matrix::Place(world.position, world.rotation, world.scale);
}

const Transform* Transform::Above() const { return node_.parent_ ? &node_.parent_->transform_ : nullptr; }

const Transform::Placed& Transform::World() const {
  if (!current_) {
    if (const Transform* above = Above()) {
      const Placed& outer = above->World();
      world_ = {above->ToWorld(position_), outer.rotation * rotation_, engine::Scale(outer.scale, scale_)};
    } else {
      world_ = {position_, rotation_, scale_};
    }
    current_ = true;
  }
  return world_;
}

// Where the world value is already forgotten, it is so everywhere below.
void Transform::Moved() {
  // World() fills a parent before its child, so stopping here misses no child with a kept value.
  if (!current_) return;
  current_ = false;
  for (SceneNode* child : node_.children_) child->transform_.Moved();
}

}  // namespace engine
