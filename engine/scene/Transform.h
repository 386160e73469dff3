#pragma once

#include "engine/core/Math.h"

namespace engine {

class SceneNode;

// Place, turn and size of a node, in its parent and in the world. World values are kept until something above moves.
class Transform {
 public:
  Vector3 LocalPosition() const { return position_; }
  Quaternion LocalRotation() const { return rotation_; }
  Vector3 LocalEuler() const { return rotation_.EulerAngles(); }
  Vector3 LocalScale() const { return scale_; }
  void SetLocalPosition(Vector3 position);
  void SetLocalRotation(Quaternion rotation);
  void SetLocalEuler(Vector3 degrees) { SetLocalRotation(Quaternion::Euler(degrees)); }
  void SetLocalScale(Vector3 scale);

  Vector3 Position() const { return World().position; }
  Quaternion Rotation() const { return World().rotation; }
  Vector3 Euler() const { return Rotation().EulerAngles(); }
  Vector3 WorldScale() const { return World().scale; }
  void SetPosition(Vector3 position);
  void SetRotation(Quaternion rotation);
  void SetEuler(Vector3 degrees) { SetRotation(Quaternion::Euler(degrees)); }

  Vector3 Right() const { return Rotation() * Vector3{1, 0, 0}; }
  Vector3 Up() const { return Rotation() * Vector3{0, 1, 0}; }
  Vector3 Forward() const { return Rotation() * Vector3{0, 0, 1}; }

  // Turns by degrees about the node's own axes, or about an axis of the world.
  void Turn(Vector3 degrees) { SetLocalRotation(rotation_ * Quaternion::Euler(degrees)); }
  void Turn(Vector3 axis, float degrees) { SetRotation(Quaternion::AxisAngle(axis, degrees) * Rotation()); }
  void LookAt(Vector3 point, Vector3 up = {0, 1, 0});

  Vector3 ToWorld(Vector3 local) const;
  Vector3 ToLocal(Vector3 world) const;
  Matrix LocalToWorld() const;
  Matrix WorldToLocal() const { return LocalToWorld().Inverse(); }

 private:
  friend class SceneNode;
  friend class TreeCopy;
  friend class UiRect;
  struct Placed {
    Vector3 position;
    Quaternion rotation;
    Vector3 scale{1, 1, 1};
  };

  explicit Transform(SceneNode& node) : node_(node) {}
  const Transform* Above() const;
  const Placed& World() const;
  void Moved();  // forgets the world values here and below

  SceneNode& node_;
  Vector3 position_;
  Quaternion rotation_;
  Vector3 scale_{1, 1, 1};
  mutable Placed world_;
  mutable bool current_ = false;
};

}  // namespace engine
