#include "engine/widgets/Image.h"

#include "engine/assets/Sprite.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"

namespace engine {

void Image::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(sprite_, "sprite");
  b.Field(override_, "overrideSprite");
  b.Field(type_, "type");
  b.Field(amount_, "fillAmount");
}

void Image::SetSprite(const Ref<Sprite>& sprite) {
  if (sprite == sprite_) return;
  sprite_ = sprite;
  Changed();
}

void Image::SetOverrideSprite(const Ref<Sprite>& sprite) {
  if (sprite == override_) return;
  override_ = sprite;
  Changed();
}

void Image::Changed() {
  SetVerticesDirty();
  Layout::Touch(Node());
}

void Image::SetDrawType(Type type) {
  if (type == type_) return;
  type_ = type;
  SetVerticesDirty();
}

void Image::SetFillAmount(float amount) {
  amount = amount > 0 ? std::min(amount, 1.0f) : 0;  // also for a number that is none
  if (amount == amount_) return;
  amount_ = amount;
  SetVerticesDirty();
}

void Image::NativeSize() {
  if (const auto& sprite = ShownSprite()) Box().SetSize(sprite->Size());
}

float Image::PreferredWidth() const { return Wants(0).preferred; }
float Image::PreferredHeight() const { return Wants(1).preferred; }

LayoutSize Image::Wants(int axis) const {
  const auto& sprite = ShownSprite();
  const Vector2 size = sprite ? sprite->Size() : Vector2();
  return {.min = 0, .preferred = axis == 0 ? size.x : size.y};
}

// Nothing is drawn, so one rectangle stands for sliced, tiled and filled pictures too.
void Image::OnPopulateMesh(UiMesh& toFill) {
  const auto& sprite = ShownSprite();
  toFill.AddQuad(Box().Area(), sprite ? sprite->Uv() : Rect(), GetColor());
}

}  // namespace engine
