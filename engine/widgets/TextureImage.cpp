/*
 * Draws a texture as a single quad over the widget's box. The setters mark the vertices dirty only
 * on a real change, and OnPopulateMesh takes box, uv and color as they are then.
 */
#include "engine/widgets/TextureImage.h"

#include "engine/assets/Texture.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"

namespace engine {

void TextureImage::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(texture_, "texture");
  b.Field(uv_, "uv");
}

void TextureImage::SetTexture(const Ref<Texture>& texture) {
  if (texture == texture_) return;
  texture_ = texture;
  SetVerticesDirty();
}

void TextureImage::SetUv(const Rect& uv) {
  if (Same(uv, uv_)) return;
  uv_ = uv;
  SetVerticesDirty();
}

void TextureImage::NativeSize() {
  if (!texture_) return;
  // Only the part inside the uv counts: 256 pixels at a uv width of 0.5 give 128.
  Box().SetSize(
      {static_cast<float>(texture_->Width()) * uv_.width, static_cast<float>(texture_->Height()) * uv_.height});
}

void TextureImage::OnPopulateMesh(UiMesh& toFill) { toFill.AddQuad(Box().Area(), uv_, GetColor()); }

}  // namespace engine
