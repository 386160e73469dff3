#pragma once

#include "engine/draw/Figure.h"
#include "engine/draw/Raster.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"

namespace engine {

// A camera's place and lens. In its own space x runs to the right, y up and z ahead.
struct Eye {
  Eye(const Camera& camera, int width, int height)
      : at(camera.Node().Transform().Position()),
        turn(camera.Node().Transform().Rotation()),
        inverse(turn.Inverse()),
        near(std::max(camera.nearPlane, 0.01f)),
        flat(camera.orthographic),
        center{static_cast<float>(width) / 2, static_cast<float>(height) / 2},
        scale(flat ? center.y / std::max(camera.size, 0.001f)
                   : center.y / std::tan(std::clamp(camera.fieldOfView, 1.0f, 170.0f) * kRadians / 2)),
        far(camera.farPlane),
        world(Axes::Of(inverse * -at, inverse)) {}

  Vector3 at;
  Quaternion turn, inverse;
  float near;
  bool flat;  // orthographic
  Vector2 center;
  float scale, far;
  Axes world;  // the scene as the camera has it

  Vector2 OnScreen(const Vector3& p) const {
    const float by = flat ? scale : scale / p.z;
    return {center.x + p.x * by, center.y - p.y * by};
  }
  bool Faces(const Vector3& normal, const Vector3& point) const { return (flat ? normal.z : Dot(normal, point)) < 0; }
  Raster::Plane PlaneOf(const Vector3& normal, const Vector3& point) const {
    const float distance = Dot(normal, point);
    const Vector3 n = flat ? Vector3{normal.x, normal.y, 0} / (normal.z * scale) : normal / (distance * scale);
    // Seen flat, nearness falls evenly from 1 to 0 at the far plane.
    const float by = flat ? 1 / far : 1;
    const float start = flat ? 1 - distance / normal.z * by : normal.z / distance;
    return {start - (n.x * center.x - n.y * center.y) * by, n.x * by, -n.y * by};
  }
  // Whether a ball around a point can be seen.
  bool Sees(const Vector3& p, float reach) const {
    if (p.z + reach < near || p.z - reach > far) return false;
    const float by = flat ? 1 : std::max(p.z, 0.0f), slack = flat ? reach : reach * 1.6f;
    return std::abs(p.x) - slack < center.x / scale * by && std::abs(p.y) - slack < center.y / scale * by;
  }

  // The part of a shape that lies before the camera, on the picture. False when there is none.
  bool Project(std::span<const Vector3> shape, std::vector<Vector2>& flat) const {
    flat.clear();
    for (std::size_t i = 0; i < shape.size(); ++i) {
      const Vector3 &from = shape[i], &to = shape[i + 1 == shape.size() ? 0 : i + 1];
      const bool before = from.z >= near;
      if (before) flat.push_back(OnScreen(from));
      if (before != (to.z >= near)) flat.push_back(OnScreen(Lerp(from, to, (near - from.z) / (to.z - from.z))));
    }
    return flat.size() > 2;
  }
};

}  // namespace engine
