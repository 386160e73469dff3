/*
 * Converts between positions on the ground of a scene and points on its map picture, which shows
 * the ground turned by 45 degrees and flattened. Both directions build a short-lived
 * MapProjection, either from numbers of the caller or from the settings in the scene's record.
 * With a record, the scene's base point is taken off before projecting and added after going back.
 */
#include <numbers>

#include "config/helpers/StringUtil.h"
#include "config/records/ScenePo.h"
#include "ui/helpers/Util_NAD.h"
#include "util/Text.h"

namespace G {

namespace {

// From the ground of a scene onto its map picture, and back.
class MapProjection {
 public:
  // For a picture 200 wide, a scene of 100 by 100, flattening 2 and no offset, scale_ * kTurn is 1
  // and the origin is (0, 50). Ground (100, 0) then falls on (100, 0) and ground (0, 100) on (100,
  // 100).
  MapProjection(float pictureWidth, Vector2 sceneSize, float flattening, Vector2 offset)
      : scale_(pictureWidth * std::numbers::sqrt2_v<float> / (sceneSize.x + sceneSize.y)),
        flattening_(flattening),
        origin_(offset + Vector2{0, sceneSize.x * scale_ * kTurn / flattening}) {}

  Vector2 ToPicture(Vector2 ground) const {
    const Vector2 v = ground * (scale_ * kTurn);
    return origin_ + Vector2{v.x + v.y, (v.y - v.x) / flattening_};
  }
  Vector2 ToGround(Vector2 picture) const {
    const float across = picture.x - origin_.x, up = (picture.y - origin_.y) * flattening_;
    // Undoes ToPicture, as twice the square of kTurn is 1. In the example above, (100, 0) gives
    // across 100 and up -100, so (200, 0) * 0.5 = (100, 0).
    return Vector2{across - up, across + up} * (kTurn / scale_);
  }

 private:
  static constexpr float kTurn = std::numbers::sqrt2_v<float> / 2;  // sine and cosine of 45 degrees

  // Must stay declared before origin_, whose initialiser reads it.
  float scale_;  // the scene's two sides together span the picture
  float flattening_;
  Vector2 origin_;
};

template <std::size_t count>
std::array<float, count> MapSetting(Cell column) {
  const auto fields = StringUtil::SplitOften1(column);
  std::array<float, count> numbers;
  for (std::size_t i = 0; i < count; ++i) numbers.at(i) = text::Float(fields.at(i));
  return numbers;
}

Vector2 MapBasePoint(const ScenePo& scene) {
  const auto [x, z] = MapSetting<2>(scene.miniMapBasePoint);
  return {x, z};
}

MapProjection ProjectionOf(const ScenePo& scene, float pictureWidth) {
  const auto [x, z] = MapSetting<2>(scene.mapSize);
  const auto [left, bottom, right, top] = MapSetting<4>(scene.miniMapStaff);
  // The angle is in degrees. Looking straight down, at 90, gives 1 and no flattening; 30 gives 2,
  // which halves heights.
  const auto flattening = static_cast<float>(1 / std::sin(scene.lookDownAngle * std::numbers::pi / 180));
  // The side margins narrow the map: 200 with 10 on either side leaves 180. The left and bottom
  // ones also move its origin.
  return {pictureWidth - left - right, {x, z}, flattening, {left, bottom}};
}

}  // namespace

Vector2 Util_NAD::GetChangePos01(Vector2 pos, float Width_x_Map, float, float Width_x_scene, float Width_z_scene,
                                 float Size, Vector2 movePos) {
  return MapProjection(Width_x_Map, {Width_x_scene, Width_z_scene}, Size, movePos).ToPicture(pos);
}

Vector2 Util_NAD::GetChangePos(Vector2 pos, float Width_x_Map, float, float Width_x_scene, float Width_z_scene,
                               float Size, Vector2 movePos) {
  return MapProjection(Width_x_Map, {Width_x_scene, Width_z_scene}, Size, movePos).ToGround(pos);
}

Vector2 Util_NAD::GetChangePos01(Vector2 pos, float Width_x_Map, float, Row<ScenePo> po, float y) {
  // What stands higher is seen where the ground farther from the camera is.
  const auto lift = static_cast<float>(y * std::numbers::sqrt3 / std::numbers::sqrt2);
  // Equal and opposite shifts cancel in x + y, so the lift moves the point up the picture and not
  // sideways.
  return ProjectionOf(*po, Width_x_Map).ToPicture(pos - MapBasePoint(*po) + Vector2{-lift, lift});
}

Vector2 Util_NAD::GetChangePos(Vector2 pos, float Width_x_Map, float, Row<ScenePo> po) {
  return ProjectionOf(*po, Width_x_Map).ToGround(pos) + MapBasePoint(*po);
}

}  // namespace G
