/*
 * Converts points between world, viewport and screen, builds the matrices for drawing and tests
 * which boxes are in view. All of this rests on the node's place and turn and on HalfExtent, so
 * points, boxes and matrices agree on what is seen. Enabled and Disabled keep the list of live
 * cameras that Main and All search. Render draws into the target between the painter's Begin and
 * End.
 */
#include "engine/space/Camera.h"

#include "engine/assets/Texture.h"
#include "engine/device/Screen.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ScreenPainter.h"
#include "engine/scene/Binder.h"
#include "engine/scene/SceneNode.h"

namespace engine {
namespace {

std::vector<Camera*> liveCameras;

}  // namespace

void Camera::Fields(Binder& b) {
  b.Field(orthographic, "orthographic");
  b.Field(size, "size");
  b.Field(fieldOfView, "fieldOfView");
  b.Field(nearPlane, "near");
  b.Field(farPlane, "far");
  b.Field(depth, "depth");
  b.Field(cullingMask, "cullingMask");
  b.Field(clearMode, "clearMode");
  b.Field(background, "background");
}

void Camera::Enabled() { liveCameras.push_back(this); }
void Camera::Disabled() { std::erase(liveCameras, this); }

// With several cameras tagged so, the one enabled first wins; without one the reference is empty.
Ref<Camera> Camera::Main() {
  for (Camera* camera : liveCameras) {
    if (camera->Alive() && camera->Node().Tag() == "MainCamera") return camera;
  }
  return {};
}

std::vector<Ref<Camera>> Camera::All() {
  std::vector<Ref<Camera>> all;
  for (Camera* camera : liveCameras) {
    if (camera->Alive()) all.emplace_back(camera);
  }
  return all;
}

// The angle spans the whole height, hence the half: 60 degrees at distance 10 give 10 * tan(30°),
// about 5.77. An orthographic camera sees the same height at every distance.
Vector2 Camera::HalfExtent(float distance) const {
  const float half = orthographic ? size : distance * std::tan(fieldOfView * kRadians / 2);
  return {half * Aspect(), half};
}

float Camera::Aspect() const {
  if (aspect > 0) return aspect;
  const bool toTexture = target && target->Height() > 0;
  const int width = toTexture ? target->Width() : Screen::Width(),
            height = toTexture ? target->Height() : Screen::Height();
  return static_cast<float>(width) / static_cast<float>(height);
}

Vector3 Camera::WorldToViewport(Vector3 world) const {
  const Transform& place = Node().Transform();
  const Vector3 local = place.Rotation().Inverse() * (world - place.Position());
  const Vector2 half = HalfExtent(local.z);
  // In perspective the seen area shrinks to nothing at depth 0, so the middle is given instead of
  // dividing by zero.
  if (half.x == 0 || half.y == 0) return {0.5f, 0.5f, local.z};
  // With half.x 4, a local.x of 2 gives 2 / 4 / 2 + 0.5 = 0.75; the edges at -4 and 4 give 0 and
  // 1.
  return {local.x / half.x / 2 + 0.5f, local.y / half.y / 2 + 0.5f, local.z};
}

// Undoes WorldToViewport as long as z is the same depth: 0.75 with half.x 4 gives (1.5 - 1) * 4 =
// 2 again.
Vector3 Camera::ViewportToWorld(Vector3 point) const {
  const Transform& place = Node().Transform();
  const Vector2 half = HalfExtent(point.z);
  return place.Position() + place.Rotation() * Vector3{(point.x * 2 - 1) * half.x, (point.y * 2 - 1) * half.y, point.z};
}

Vector3 Camera::WorldToScreen(Vector3 world) const {
  const Vector3 point = WorldToViewport(world);
  return {point.x * Screen::Size().x, point.y * Screen::Size().y, point.z};
}

Vector3 Camera::ScreenToWorld(Vector3 point) const {
  return ViewportToWorld({point.x / Screen::Size().x, point.y / Screen::Size().y, point.z});
}

// Starts on the near plane, not at the node, and aims at the same pixel on the far plane. That
// serves both kinds of camera, as orthographic rays run side by side.
Ray Camera::ScreenRay(Vector2 screen) const {
  const Vector3 from = ScreenToWorld({screen.x, screen.y, nearPlane});
  return {from, Normalized(ScreenToWorld({screen.x, screen.y, farPlane}) - from)};
}

bool Camera::Sees(const Bounds& bounds) const {
  // Outside when all corners lie beyond the same side of the seen space.
  std::array<int, 6> beyond{};
  const Vector3 low = bounds.Min(), high = bounds.Max();
  for (int i = 0; i < 8; ++i) {
    const Vector3 corner{i & 1 ? high.x : low.x, i & 2 ? high.y : low.y, i & 4 ? high.z : low.z};
    const Transform& place = Node().Transform();
    const Vector3 local = place.Rotation().Inverse() * (corner - place.Position());
    const Vector2 half = HalfExtent(local.z);
    beyond[0] += local.x < -half.x;
    beyond[1] += local.x > half.x;
    beyond[2] += local.y < -half.y;
    beyond[3] += local.y > half.y;
    beyond[4] += local.z < nearPlane;
    beyond[5] += local.z > farPlane;
  }
  // A count of 8 means that one side has all corners beyond it. Corners beyond different sides
  // exclude nothing, so a large box around the camera still counts as seen.
  return std::find(beyond.begin(), beyond.end(), 8) == beyond.end();
}

Matrix Camera::View() const {
  const Transform& place = Node().Transform();
  return Matrix::Place(place.Position(), place.Rotation()).Inverse();
}

// Depth runs from -1 at the near plane to 1 at the far plane. In perspective the last row puts z
// into w, and the division by it narrows distant things; at z = near the third row gives -near,
// and divided by near that is -1.
Matrix Camera::Projection() const {
  Matrix result;
  const float depthRange = farPlane - nearPlane;
  const Vector2 half = HalfExtent(1);
  result.m[0][0] = 1 / half.x;
  result.m[1][1] = 1 / half.y;
  if (orthographic) {
    result.m[2][2] = 2 / depthRange;
    result.m[2][3] = -(farPlane + nearPlane) / depthRange;
  } else {
    result.m[2][2] = (farPlane + nearPlane) / depthRange;
    result.m[2][3] = -2 * farPlane * nearPlane / depthRange;
    result.m[3][2] = 1;
    result.m[3][3] = 0;
  }
  return result;
}

void Camera::Render() {
  if (!target) return;
  Painter& painter = Painter::Current();
  painter.Begin(target->Width(), target->Height());
  painter.Clear(Color::Clear);  // behind what is filmed for a window there is that window
  ScreenPainter::Draw(*this);
  painter.Read(*target);
  painter.End();
}

}  // namespace engine
