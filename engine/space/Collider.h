#pragma once

#include <optional>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// A shape that rays hit. Its node's place, turn and scale carry it along.
class Collider : public Component {
 public:
  bool trigger = false;  // only stored

  ~Collider() override;

  // How far along the ray of length 1 it is hit from outside.
  virtual std::optional<float> Hit(const Vector3& from, const Vector3& direction) const = 0;

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;
};

// On a node of a canvas it takes that node's rectangle.
class BoxCollider : public Collider {
 public:
  Vector3 center, size{1, 1, 1};
  std::optional<float> Hit(const Vector3& from, const Vector3& direction) const override;

 protected:
  void Fields(Binder& b) override;
};

class SphereCollider : public Collider {
 public:
  Vector3 center;
  float radius = 0.5f;
  std::optional<float> Hit(const Vector3& from, const Vector3& direction) const override;

 protected:
  void Fields(Binder& b) override;
};

// Upright, with round ends.
class CapsuleCollider : public Collider {
 public:
  Vector3 center;
  float radius = 0.5f, height = 2;
  std::optional<float> Hit(const Vector3& from, const Vector3& direction) const override;

 protected:
  void Fields(Binder& b) override;
};

}  // namespace engine
