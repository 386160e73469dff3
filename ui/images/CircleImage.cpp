/*
 * Builds the mesh of a round picture as a fan of triangles about the local origin, each with its
 * matching piece of the sprite. A new segment count only marks the vertices as dirty.
 */
#include "ui/images/CircleImage.h"

#include <numbers>

#include "engine/assets/Sprite.h"
#include "engine/canvas/UiRect.h"

namespace G {

void CircleImage::Fields(Binder& b) {
  Image::Fields(b);
  b.Field(segments_, "segments");
}

void CircleImage::SetSegments(int value) {
  if (value == segments_) return;
  segments_ = value;
  SetVerticesDirty();
}

void CircleImage::OnPopulateMesh(UiMesh& toFill) {
  const Vector2 size = Box().Size();
  const Rect uv = ShownSprite() ? ShownSprite()->Uv() : Rect();
  const float radius = -Box().Pivot().x * size.x;  // the first corner lies on the left
  const auto corner = [&](Vector2 at) {
    // Positions run about the centre, so adding 0.5 gives the share of the rectangle: -50 of 100
    // is 0. A rectangle without area would divide by zero.
    const Vector2 share = size.x > 0 && size.y > 0 ? Vector2{at.x / size.x + 0.5f, at.y / size.y + 0.5f} : Vector2();
    return UiVertex{at, GetColor(), {uv.x + uv.width * share.x, uv.y + uv.height * share.y}};
  };
  const int segments = std::clamp(segments_, 1, kMostSegments);
  toFill.Clear();
  Vector2 last;
  for (int i = 0; i <= segments; ++i) {
    const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / static_cast<float>(segments);
    const Vector2 next{radius * std::cos(angle), radius * std::sin(angle)};
    // The doubled centre makes the quad a triangle. The first round has no area and only sets the
    // starting corner.
    toFill.AddQuad({corner(last), corner(next), corner({}), corner({})});
    last = next;
  }
}

}  // namespace G
