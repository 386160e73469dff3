#pragma once

#include <vector>

#include "engine/core/Math.h"

namespace engine {

// A line through points, walked at an even pace. A smooth one bends through them.
class Route {
 public:
  Route() = default;
  explicit Route(const std::vector<Vector3>& points, bool smooth = false, bool closed = false);

  float Length() const { return ends_.empty() ? 0 : ends_.back(); }
  Vector3 At(float distance) const;  // from the first point; held at both ends

 private:
  std::vector<Vector3> points_;
  std::vector<float> ends_;  // how far from the start each point lies
};

}  // namespace engine
