#pragma once

#include "util/Names.h"

namespace G {

enum class TagKind {
  TypedEmotion,  // "#12", as a player types it
  Link,          // "<href=4.42.0.0.0>Li</href>": its data, its text, its end tag
  LinkStart,     // its data
  LinkEnd,
  Emotion,     // "<quad name=5 x=23 y=23 width=1.3/>": name, x, y, width, each perhaps with a '%'
  ColorStart,  // "<color=#00ff00>"
  ColorEnd,
  LevelRange,  // "10-50"; a number may be missing
};

struct Tag {
  int from = 0, to = 0;  // in bytes
  std::array<std::string_view, 4> parts;
};

// Finds the tags of rich text. Players write these texts, so the time grows with their length only, whatever they hold.
struct Markup {
  // The first one that begins at `from` or later.
  static std::optional<Tag> Find(std::string_view text, TagKind kind, int from = 0);
};

}  // namespace G
