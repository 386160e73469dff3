/*
 * Finds the canvas that a node belongs to and fits the topmost canvas to the screen or to its
 * camera. Camera and ScaleFactor both ask the root, so what an inner canvas has of its own does
 * not count there. Order is passed down from the nearest canvas that sets one.
 */
#include "engine/canvas/Canvas.h"

#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Screen.h"
#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"

namespace engine {

void Canvas::Fields(Binder& b) {
  b.Field(sortingOrder, "sortingOrder");
  b.Field(camera_, "camera");
}

Ref<Canvas> Canvas::Of(const SceneNode& node) { return node.Above<Canvas>(); }

Ref<Canvas> Canvas::Root() const {
  Ref<Canvas> root;
  // Of begins at the node itself, so the search goes on from the parent, or it would find the same
  // canvas for ever.
  for (auto canvas = Of(Node()); canvas;) {
    root = canvas;
    const auto above = canvas->Node().Parent();
    canvas = above ? Of(*above) : nullptr;
  }
  return root;
}

int Canvas::Order() const {
  if (sortingOrder != 0) return sortingOrder;
  const auto above = Node().Parent();
  const auto outer = above ? Of(*above) : nullptr;
  // A canvas with 0 inside another with 0 inside one with 5 gets 5; with no number up to the top
  // it is 0.
  return outer ? outer->Order() : 0;
}

Ref<Camera> Canvas::Camera() const {
  const auto root = Root();
  return root ? root->camera_ : nullptr;
}

float Canvas::ScaleFactor() const {
  const auto root = Root();
  const auto scale = root ? root->Node().Get<CanvasScale>() : nullptr;
  return scale ? scale->Factor() : 1;
}

void Canvas::Turned(bool on) { Layout::Follow(*this, on); }

void Canvas::SetCamera(const Ref<engine::Camera>& camera) {
  camera_ = camera;
  if (IsLive()) Fit();
}

// Each frame, so only what differs is set: all below would be placed anew.
void Canvas::Fit() {
  if (Root().Get() != this) return;
  const float factor = ScaleFactor();
  // In units of the canvas: 1920 pixels at a factor of 1.5 are 1280 units, which the scale below
  // turns back into 1920 pixels.
  const Vector2 size = Screen::Size() / factor;
  if (!Same(Box().SizeDelta(), size)) Box().SetSizeDelta(size);
  Transform& place = Node().Transform();
  Vector3 at = Screen::Size() / 2, scale{factor, factor, factor};
  if (camera_) {
    // One unit of the canvas is one of the world, and the camera sees all of it.
    const Transform& eye = camera_->Node().Transform();
    // The size of the camera is half the height it sees: 360 for a canvas 720 units high.
    if (camera_->orthographic) camera_->size = size.y / 2;
    at = eye.Position() + eye.Forward() * kFromCamera;
    scale = Vector3::One;
    if (place.Rotation() != eye.Rotation()) place.SetRotation(eye.Rotation());
  }
  if (!Same(place.LocalScale(), scale)) place.SetLocalScale(scale);
  if (place.Position() != at) place.SetPosition(at);
}

}  // namespace engine
