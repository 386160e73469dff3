/*
 * Turns points into a chain of straight pieces with the running distance at each joint, so that At
 * finds a place by binary search. The constructor samples a Catmull-Rom curve between the points
 * for a smooth line.
 */
#include "engine/motion/Route.h"

namespace engine {

Route::Route(const std::vector<Vector3>& points, bool smooth, bool closed) {
  const int count = static_cast<int>(points.size()), last = closed ? count : count - 1;
  const auto at = [&](int i) {
    if (closed) return points[static_cast<std::size_t>((i + count) % count)];
    // Mirrors the neighbour to get a point beyond an open end: 0 and 10 give -10.
    if (i < 0) return points.front() * 2 - points[1];
    if (i >= count) return points.back() * 2 - points[points.size() - 2];
    return points[static_cast<std::size_t>(i)];
  };
  if (count > 0) points_.push_back(points.front());
  for (int i = 0; i < last && count > 1; ++i) {
    const Vector3 a = at(i - 1), b = at(i), c = at(i + 1), d = at(i + 2);
    constexpr int kPieces = 10;
    for (int piece = 1; smooth && piece < kPieces; ++piece) {
      const float t = static_cast<float>(piece) / kPieces;
      points_.push_back(
          (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) / 2);
    }
    points_.push_back(c);
  }
  for (std::size_t i = 0; i < points_.size(); ++i) {
    ends_.push_back(i == 0 ? 0 : ends_.back() + Distance(points_[i - 1], points_[i]));
  }
}

Vector3 Route::At(float distance) const {
  if (points_.empty()) return {};
  const auto next = static_cast<std::size_t>(std::upper_bound(ends_.begin(), ends_.end(), distance) - ends_.begin());
  if (next == 0) return points_.front();
  if (next == points_.size()) return points_.back();
  // upper_bound passes over equal entries, so the end at next is greater than distance and the
  // divisor isn't 0, even where points coincide.
  return Lerp(points_[next - 1], points_[next], (distance - ends_[next - 1]) / (ends_[next] - ends_[next - 1]));
}

}  // namespace engine
