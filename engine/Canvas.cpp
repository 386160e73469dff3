/*
 * Works out how a canvas is ordered, scaled and placed. Canvases can be nested: camera and scale
 * come from the outermost one, which Root finds by climbing the parents, while the order comes
 * from the nearest one that sets it.
 */
#include "engine/Canvas.h"

#include "engine/Binder.h"
#include "engine/Camera.h"
#include "engine/CanvasScale.h"
#include "engine/Layout.h"
#include "engine/Screen.h"
#include "engine/UiRect.h"

namespace engine {

void Canvas::Fields(Binder& b) {
  b.Field(sortingOrder, "sortingOrder");
  b.Field(camera_, "camera");
}

Ref<Canvas> Canvas::Of(const SceneNode& node) { return node.Above<Canvas>(); }

Ref<Canvas> Canvas::Root() const {
  Ref<Canvas> root;
  // Each turn searches on from the parent of the canvas just found, so the last one found is the
  // outermost.
  for (auto canvas = Of(Node()); canvas;) {
    root = canvas;
    const auto above = canvas->Node().Parent();
    canvas = above ? Of(*above) : nullptr;
  }
  return root;
}

int Canvas::Order() const {
  // Zero means inherit: a canvas with 0 inside one with 5 has order 5, and 0 remains if no canvas
  // above sets one.
  if (sortingOrder != 0) return sortingOrder;
  const auto above = Node().Parent();
  const auto outer = above ? Of(*above) : nullptr;
  return outer ? outer->Order() : 0;
}

// A nested canvas gets the root's camera, whatever its own camera_ holds.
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

void Canvas::Fit() {
  // Inner canvases are left alone; only the outermost is fitted to the screen.
  if (Root() != RefTo(this)) return;
  const float factor = ScaleFactor();
  // A screen of 1920 x 1080 with factor 1.5 gives a canvas of 1280 x 720, and an orthographic
  // camera then gets size 360, half the height.
  const Vector2 size = Screen::Size() / factor;
  UiRect& box = Box();
  box.SetSizeDelta(size);
  Transform& place = Node().Transform();
  if (camera_) {
    // One unit of the canvas is one of the world, and the camera sees all of it.
    const Transform& eye = camera_->Node().Transform();
    if (camera_->orthographic) camera_->size = size.y / 2;
    place.SetRotation(eye.Rotation());
    place.SetPosition(eye.Position() + eye.Forward() * kFromCamera);
  } else {
    // Without a camera the scale brings the canvas back to screen pixels: 1280 units times 1.5 are
    // 1920.
    place.SetLocalScale({factor, factor, factor});
    place.SetPosition(Screen::Size() / 2);
  }
}

}  // namespace engine
