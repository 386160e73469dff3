#pragma once

#include "engine/space/Nav.h"

namespace engine {

// Walks its node to a destination while enabled. Most of the client only asks for paths and moves nodes itself.
class NavAgent : public Component {
 public:
  float speed = 3.5f;
  float stoppingDistance = 0;
  // Only stored.
  float radius = 0.5f, height = 2, angularSpeed = 120, acceleration = 8;
  bool autoBraking = true, avoidance = true;

  bool SetDestination(const Vector3& point);  // false when there is no way at all
  void ClearPath() { path_.corners.clear(); }
  bool HasPath() const { return !path_.corners.empty(); }

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  NavPath path_;
  std::size_t next_ = 0;
};

}  // namespace engine
