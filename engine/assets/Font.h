#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Event.h"

namespace engine {

class Json;

// All fonts measure alike: from U+1100 up a character is as wide as the font is high, before that half as wide.
class Font : public Asset {
 public:
  static float Advance(char32_t character, float size) {
    constexpr char32_t kUnseenBreak = 0x200B;
    return character == kUnseenBreak ? 0 : character < 0x1100 ? size / 2 : size;
  }
  // The texture of a font's glyphs was made anew. The drawing looks after that itself, so only tests raise it.
  static inline Event<const Ref<Font>&> textureRebuilt;

  static Ref<Object> Read(const Json&) { return Invent(); }
  static Ref<Object> Invent() { return Ref<Font>(new Font); }
};

}  // namespace engine
