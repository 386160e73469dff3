#include "hud/maps/MapProjection.h"

#include "config/helpers/StringUtil.h"
#include "config/records/ScenePo.h"
#include "engine/scene/Layers.h"
#include "engine/space/Physics.h"
#include "ui/helpers/Util_NAD.h"

namespace G {

MapProjection::MapProjection(Row<ScenePo> scene) : scene_(scene) {
  const auto base = StringUtil::SplitFloatArray1(scene->miniMapBasePoint);
  const auto size = StringUtil::SplitFloatArray1(scene->mapSize);
  base_ = {base.at(0), base.at(1)};
  size_ = {size.at(0), size.at(1)};
}

Vector2 MapProjection::Picture() const {
  return {static_cast<float>(scene_->miniMapX), static_cast<float>(scene_->miniMapZ)};
}

Vector2 MapProjection::PosAmendment(Vector3 place) {
  const float shift = place.y * std::sqrt(1.5f);
  return {place.x - shift, place.z + shift};
}

Vector2 MapProjection::ToMap(Vector3 place) const {
  return Util_NAD::GetChangePos01({place.x, place.z}, Picture().x, Picture().y, scene_, place.y);
}

// All points that are drawn at one spot have the same sum of x and z.
std::optional<Vector3> MapProjection::GroundAt(Vector2 spot) const {
  constexpr float kAbove = 500;
  const Vector2 level = Util_NAD::GetChangePos(spot, Picture().x, Picture().y, scene_);
  const int ground = LayerMask({"Nav"});
  for (float x = std::trunc(base_.x); x < base_.x + size_.x; ++x) {
    const auto hit = Physics::Ray({x, kAbove, level.x + level.y - x}, -Vector3::Up, 2 * kAbove, ground);
    if (hit && Distance(PosAmendment(hit->point), level) < 1) return hit->point;
  }
  return {};
}

std::array<Vector3, 4> MapProjection::Corners() const {
  const Vector2 far = base_ + size_;
  return {{{base_.x, 0, base_.y}, {far.x, 0, base_.y}, {base_.x, 0, far.y}, {far.x, 0, far.y}}};
}

}  // namespace G
