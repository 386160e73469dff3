/*
 * Holds what a picture widget shows and how: a sprite, one that may stand in for it, a draw type
 * and a fill amount. Changes go through setters, so that mesh and layout can follow.
 */
#pragma once

#include "engine/canvas/Graphic.h"
#include "engine/core/EnumNames.h"

namespace engine {

class Sprite;

// Shows a sprite.
class Image : public Graphic {
 public:
  enum class Type { Simple, Sliced, Tiled, Filled };

  const Ref<Sprite>& GetSprite() const { return sprite_; }
  void SetSprite(const Ref<Sprite>& sprite);
  // Shown in place of the sprite while set.
  const Ref<Sprite>& OverrideSprite() const { return override_; }
  void SetOverrideSprite(const Ref<Sprite>& sprite);
  // Refers to a member, so a later setter changes what the caller sees; take a Ref to keep the old
  // sprite.
  const Ref<Sprite>& ShownSprite() const { return override_ ? override_ : sprite_; }

  Type DrawType() const { return type_; }
  void SetDrawType(Type type);
  float FillAmount() const { return amount_; }
  void SetFillAmount(float amount);  // 0 to 1

  // Takes the size of the picture; without one nothing changes.
  void NativeSize();
  float PreferredWidth() const;
  float PreferredHeight() const;

  LayoutSize Wants(int axis) const override;
  void OnPopulateMesh(UiMesh& toFill) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void Changed();

  Ref<Sprite> sprite_, override_;
  Type type_ = Type::Simple;
  // Counts only while the type is Filled, but is kept through other types.
  float amount_ = 1;
};

// A new type needs its entry here, too, to have a name.
constexpr auto EnumTable(Image::Type) {
  using enum Image::Type;
  return std::to_array<EnumEntry<Image::Type>>(
      {{Simple, "Simple"}, {Sliced, "Sliced"}, {Tiled, "Tiled"}, {Filled, "Filled"}});
}

}  // namespace engine
