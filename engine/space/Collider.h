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
  // The box around it, along the world's axes.
  Bounds WorldBounds() const;

 protected:
  void Fields(Binder& b) override;
  virtual Bounds Shape() const = 0;  // in the node's space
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
  Bounds Shape() const override { return {center, size / 2}; }
};

class SphereCollider : public Collider {
 public:
  Vector3 center;
  float radius = 0.5f;
  std::optional<float> Hit(const Vector3& from, const Vector3& direction) const override;

 protected:
  void Fields(Binder& b) override;
  Bounds Shape() const override { return {center, Vector3::One * radius}; }
};

// Upright, with round ends.
class CapsuleCollider : public Collider {
 public:
  Vector3 center;
  float radius = 0.5f, height = 2;
  std::optional<float> Hit(const Vector3& from, const Vector3& direction) const override;

 protected:
  void Fields(Binder& b) override;
  Bounds Shape() const override { return {center, {radius, std::max(height / 2, radius), radius}}; }
};

}  // namespace engine
