/*
 * Converts between places in a scene and spots on its picture. The constructor derives scale,
 * squash and origin from the scene's settings, and ToMap and ToGround use them in opposite
 * directions. GroundAt starts from ToGround and searches for real ground with rays.
 */
#include "hud/maps/MapProjection.h"

#include <numbers>

#include "config/helpers/StringUtil.h"
#include "config/records/ScenePo.h"
#include "engine/scene/Layers.h"
#include "engine/space/Physics.h"

namespace G {

MapProjection::MapProjection(Row<ScenePo> scene) {
  const auto base = StringUtil::SplitFloatArray1(scene->miniMapBasePoint);
  const auto size = StringUtil::SplitFloatArray1(scene->mapSize);
  const auto margins = StringUtil::SplitFloatArray1(scene->miniMapStaff);  // left, bottom, right and top
  base_ = {base.at(0), base.at(1)};
  size_ = {size.at(0), size.at(1)};
  // For sides of 100 and 200, a width of 640 and margins of 20, a unit is 600 / 300 = 2.
  unit_ = (static_cast<float>(scene->miniMapX) - margins.at(0) - margins.at(2)) / (size_.x + size_.y);
  squash_ = static_cast<float>(std::sin(scene->lookDownAngle * std::numbers::pi / 180));
  // Raised by the whole x side, because larger x is drawn lower and its far corner must still meet
  // the bottom margin.
  origin_ = {margins.at(0), margins.at(1) + size_.x * unit_ * squash_};
}

Vector2 MapProjection::PosAmendment(Vector3 place) {
  // Leaves x + z alone, so height moves a point up the picture but not sideways.
  const float shift = place.y * std::sqrt(1.5f);
  return {place.x - shift, place.z + shift};
}

Vector2 MapProjection::ToMap(Vector3 place) const {
  const Vector2 v = (PosAmendment(place) - base_) * unit_;
  // With base 0, unit 2 and squash 0.5, x 10 and z 30 give v = {20, 60}, thus 80 across and 20 up
  // from the origin. ToGround turns that into 80 and 40, and {40, 120} / 4 is {10, 30} again.
  return origin_ + Vector2{v.x + v.y, (v.y - v.x) * squash_};
}

Vector2 MapProjection::ToGround(Vector2 spot) const {
  const float across = spot.x - origin_.x, up = (spot.y - origin_.y) / squash_;
  return base_ + Vector2{across - up, across + up} / (2 * unit_);
}

float MapProjection::TurnOf(float yaw) const {
  const float x = std::sin(yaw * engine::kRadians), z = std::cos(yaw * engine::kRadians);
  return std::atan2(-(x + z), (z - x) * squash_) * engine::kDegrees;
}

// All points that are drawn at one spot have the same sum of x and z.
std::optional<Vector3> MapProjection::GroundAt(Vector2 spot) const {
  constexpr float kAbove = 500;
  const Vector2 level = ToGround(spot);
  const int ground = LayerMask({"Nav"});
  for (float x = std::trunc(base_.x); x < base_.x + size_.x; ++x) {
    const auto hit = Physics::Ray({x, kAbove, level.x + level.y - x}, -Vector3::Up, 2 * kAbove, ground);
    // A ray may strike ground that is drawn elsewhere, so the hit is projected back and must lie
    // within 1 of the wanted point.
    if (hit && Distance(PosAmendment(hit->point), level) < 1) return hit->point;
  }
  return {};
}

std::array<Vector3, 4> MapProjection::Corners() const {
  const Vector2 far = base_ + size_;
  return {{{base_.x, 0, base_.y}, {far.x, 0, base_.y}, {base_.x, 0, far.y}, {far.x, 0, far.y}}};
}

}  // namespace G
