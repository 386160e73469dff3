/*
 * Builds the mesh of a sprite, as one quad or as nine, and tells the layout what size the picture
 * would like. Setters ignore equal values and otherwise mark the vertices dirty; a new sprite also
 * touches the layout, since the preferred size comes from it. Sizes, mesh and change reports all
 * go by the shown sprite, which is the override while there is one.
 */
#include "engine/widgets/Image.h"

#include "engine/assets/Sprite.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/draw/Look.h"
#include "engine/scene/Binder.h"

namespace engine {

void Image::Fields(Binder& b) {
  Graphic::Fields(b);
  b.Field(sprite_, "sprite");
  b.Field(override_, "overrideSprite");
  b.Field(type_, "type");
  b.Field(amount_, "fillAmount");
}

static void TellChange(const Ref<Sprite>& before, const Ref<Sprite>& now) {
  // Both are dereferenced, so a first sprite or a removed one is not reported.
  if (Dresser::changed && before && now) Dresser::changed(*before, *now);
}

void Image::SetSprite(const Ref<Sprite>& sprite) {
  if (sprite == sprite_) return;
  // A Ref of its own, not a reference: ShownSprite() returns the member itself, which the next
  // line may overwrite.
  const Ref<Sprite> before = ShownSprite();
  sprite_ = sprite;
  Changed();
  TellChange(before, ShownSprite());
}

void Image::SetOverrideSprite(const Ref<Sprite>& sprite) {
  if (sprite == override_) return;
  const Ref<Sprite> before = ShownSprite();
  override_ = sprite;
  Changed();
  TellChange(before, ShownSprite());
}

void Image::Changed() {
  SetVerticesDirty();
  Layout::Touch(Node());
}

void Image::SetDrawType(Type type) {
  if (type == type_) return;
  type_ = type;
  // The type has no part in Wants(), so the layout needn't be touched.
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
  // Without a sprite both axes want 0.
  const auto& sprite = ShownSprite();
  const Vector2 size = sprite ? sprite->Size() : Vector2();
  return {.min = 0, .preferred = axis == 0 ? size.x : size.y};
}

static bool HasBorder(const Sprite& sprite) {
  const Margins& border = sprite.Border();
  return border.left + border.right + border.bottom + border.top > 0;
}

// Nine parts: the corners keep their size, unless the rectangle is too small for them.
static void AddSliced(UiMesh& mesh, const Rect& area, const Sprite& sprite, const Color& color) {
  const Margins& border = sprite.Border();
  const Rect uv = sprite.Uv();
  // The share of the texture that one unit of border takes: a sprite 64 wide over 0.25 of the
  // texture gives a border of 16 a width of 0.0625.
  const Vector2 size = sprite.Size(), texel{uv.width / size.x, uv.height / size.y};
  // The four edges of three parts: length 100 from 0 with borders 10 and 20 gives 0, 10, 80 and
  // 100.
  const auto stops = [](float from, float length, float low, float high, float scale) {
    return std::array{from, from + low * scale, from + length - high * scale, from + length};
  };
  // Shrinks both borders alike, so that the inner stops don't cross: borders 10 and 30 in a room
  // of 20 get the factor 0.5 and take 5 and 15.
  const auto fits = [](float room, float taken) { return taken > room ? room / taken : 1; };
  const auto x = stops(area.x, area.width, border.left, border.right, fits(area.width, border.left + border.right)),
             y = stops(area.y, area.height, border.bottom, border.top, fits(area.height, border.bottom + border.top)),
             u = stops(uv.x, uv.width, border.left, border.right, texel.x),
             v = stops(uv.y, uv.height, border.bottom, border.top, texel.y);
  for (std::size_t i = 0; i < 3; ++i) {
    for (std::size_t j = 0; j < 3; ++j) {
      mesh.AddQuad({x[i], y[j], x[i + 1] - x[i], y[j + 1] - y[j]}, {u[i], v[j], u[i + 1] - u[i], v[j + 1] - v[j]},
                   color);
    }
  }
}

void Image::OnPopulateMesh(UiMesh& toFill) {
  const auto& sprite = ShownSprite();
  Rect area = Box().Area(), uv = sprite ? sprite->Uv() : Rect();
  // Sliced without a border would only give empty outer parts, so one quad does.
  if (sprite && type_ == Type::Sliced && HasBorder(*sprite)) {
    return AddSliced(toFill, area, *sprite, GetColor());
  }
  if (type_ == Type::Filled) {  // along its longer side
    // Area and texture are cut by the same share, so the picture is cropped, not squeezed: 200 by
    // 50 at 0.25 shows the first quarter of its width on 50 by 50.
    const bool wide = area.width >= area.height;
    (wide ? area.width : area.height) *= amount_;
    (wide ? uv.width : uv.height) *= amount_;
  }
  toFill.AddQuad(area, uv, GetColor());
}

}  // namespace engine
