/*
 * Makes sprites, which are areas of textures, and atlases that find them by name. Sprite::Read and
 * Sprite::Invent both end in Make, and SpriteAtlas::Read builds its entries with Sprite::Read. An
 * atlas takes its key from the sprite's name, so the name has to be set before Add.
 */
#include "engine/assets/Sprite.h"

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Texture.h"
#include "engine/core/Json.h"

namespace engine {

Ref<Sprite> Sprite::Make(const Ref<Texture>& texture, std::optional<Rect> area, Vector2 pivot, Margins border) {
  const Ref<Sprite> sprite = new Sprite;
  sprite->texture_ = texture;
  // The argument of value_or is worked out even when an area is given, so the texture must not be
  // null.
  sprite->area_ =
      area.value_or(Rect{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())});
  sprite->pivot_ = pivot;
  sprite->border_ = border;
  return sprite;
}

// Turns pixels into fractions of the texture: an area 32 wide at x = 16 in a texture 64 wide gives
// x = 0.25 and width = 0.5.
Rect Sprite::Uv() const {
  const float width = static_cast<float>(texture_->Width()), height = static_cast<float>(texture_->Height());
  return {area_.x / width, area_.y / height, area_.width / width, area_.height / height};
}

// {"size": [w, h]} and perhaps "at", "pivot", "border" and the path of a "texture".
Ref<Object> Sprite::Read(const Json& record) {
  // The default also sets how many numbers are expected: two for "pivot", four for "border".
  // Another count throws.
  const auto numbers = [&](std::string_view key, std::vector<float> missing) {
    const Json* value = record.Find(key);
    auto read = value ? value->As<std::vector<float>>() : missing;
    if (read.size() != missing.size()) throw Fault(Fault::Kind::Format, std::string(key) + ": wrong count of numbers");
    return read;
  };
  const Json* path = record.Find("texture");
  Ref<Texture> texture = path ? Assets::Load<Texture>(path->Text()) : nullptr;
  const auto size = texture
                        ? numbers("size", {static_cast<float>(texture->Width()), static_cast<float>(texture->Height())})
                        : numbers("size", {64, 64});
  // Without a picture a plain texture takes its place, made after the size is known so that it
  // matches.
  if (!texture) texture = Texture::Make(static_cast<int>(size[0]), static_cast<int>(size[1]));
  const auto at = numbers("at", {0, 0}), pivot = numbers("pivot", {0.5f, 0.5f}),
             border = numbers("border", {0, 0, 0, 0});
  return Make(texture, Rect{at[0], at[1], size[0], size[1]}, {pivot[0], pivot[1]},
              {border[0], border[1], border[2], border[3]});
}

Ref<Object> Sprite::Invent() { return Make(Texture::Make(64, 64)); }

Ref<Sprite> SpriteAtlas::Find(std::string_view sprite) {
  const auto found = sprites_.find(sprite);
  if (found != sprites_.end()) return found->second;
  if (sprite.empty() || !Engine::Current().options().invent) return nullptr;
  const Ref<Sprite> made = Sprite::Make(Texture::Make(64, 64));
  made->name = sprite;
  // Kept, so that the next search for this name gives the same sprite.
  Add(made);
  return made;
}

std::vector<Ref<Sprite>> SpriteAtlas::Sprites() const {
  std::vector<Ref<Sprite>> all;
  for (const auto& [name, sprite] : sprites_) all.push_back(sprite);
  return all;
}

// The key is the name at this moment; renaming the sprite later does not move it. A second sprite
// of the same name replaces the first.
void SpriteAtlas::Add(const Ref<Sprite>& sprite) { sprites_.insert_or_assign(sprite->name, sprite); }

Ref<Object> SpriteAtlas::Read(const Json& record) {
  const Ref<SpriteAtlas> atlas = new SpriteAtlas;
  for (const auto& [name, entry] : record.At("sprites").Members()) {
    // The cast holds because Sprite::Read returns what Make built, which is a Sprite.
    const Ref<Sprite> sprite(static_cast<Sprite*>(Sprite::Read(entry).Get()));
    sprite->name = name;
    atlas->Add(sprite);
  }
  return atlas;
}

Ref<Object> SpriteAtlas::Invent() { return Ref<SpriteAtlas>(new SpriteAtlas); }

}  // namespace engine
