#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"

namespace engine {

class Json;
class Texture;

struct Margins {
  float left = 0, bottom = 0, right = 0, top = 0;
};

// A part of a texture.
class Sprite : public Asset {
 public:
  // The whole texture unless a part is given.
  static Ref<Sprite> Make(const Ref<Texture>& texture, std::optional<Rect> area = {}, Vector2 pivot = {0.5f, 0.5f},
                          Margins border = {});

  const Ref<Texture>& Source() const { return texture_; }
  const Rect& Area() const { return area_; }  // in pixels of the texture
  Vector2 Size() const { return area_.Size(); }
  Vector2 Pivot() const { return pivot_; }  // from 0 to 1
  const Margins& Border() const { return border_; }
  Rect Uv() const;

  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();

 private:
  Ref<Texture> texture_;
  Rect area_;
  Vector2 pivot_;
  Margins border_;
};

// Sprites by name.
class SpriteAtlas : public Asset {
 public:
  // None when missing, unless the engine makes up what is missing.
  Ref<Sprite> Find(std::string_view sprite);
  std::vector<Ref<Sprite>> Sprites() const;
  void Add(const Ref<Sprite>& sprite);

  static Ref<Object> Read(const Json& record);
  static Ref<Object> Invent();

 private:
  std::map<std::string, Ref<Sprite>, std::less<>> sprites_;
};

}  // namespace engine
