/*
 * Draws a cut-out of the current scene's map as one quad, by shifting and scaling the sprite's
 * texture coordinates.
 */
#include "ui/images/SliceImage.h"

#include "config/records/ScenePo.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/UiRect.h"
#include "world/scene/SceneController.h"

namespace G {

void SliceImage::SetCenter(Vector2 center) {
  if (center == center_) return;
  center_ = center;
  SetVerticesDirty();
}

void SliceImage::OnPopulateMesh(UiMesh& toFill) {
  const auto sprite = GetSprite() ? GetSprite() : OverrideSprite();
  // A centre of (0, 0) counts as not set and shows the whole sprite.
  if (!sprite || center_ == Vector2()) return Image::OnPopulateMesh(toFill);
  const auto scene = SceneController::curScenePo;
  if (!scene || scene->miniMapX <= 0 || scene->miniMapZ <= 0) return;
  const Rect uv = sprite->Uv(), area = Box().Area();
  // Texture units for a pixel of the map.
  const Vector2 pixel{uv.width / static_cast<float>(scene->miniMapX), uv.height / static_cast<float>(scene->miniMapZ)};
  // With a full texture, a map 1000 wide, an area 200 wide and centre 500, the cut-out runs from
  // 0.4 to 0.6.
  const Vector2 size{area.width * pixel.x, area.height * pixel.y};
  toFill.AddQuad(area,
                 {uv.x + center_.x * pixel.x - size.x / 2, uv.y + center_.y * pixel.y - size.y / 2, size.x, size.y},
                 GetColor());
}

}  // namespace G
