#pragma once

#include "engine/scene/SceneNode.h"
#include "ui/keyboard/SmallKeyboardKeyValue.h"
#include "util/Names.h"

namespace G {

// The number field of a window that buys, makes or sends so many of a thing: buttons change it, or the number keyboard.
class CountInput {
 public:
  using KeySources = SmallKeyboardKeyValue::KeySources;
  // Holds a wanted number within the window's limits, tells the player and shows it. While the player types, it may
  // still be too small.
  using Limit = std::function<int(int wanted, bool typing)>;

  CountInput(KeySources source, Limit limit) : source_(source), limit_(std::move(limit)) {}

  int Count() const { return count_; }
  void Set(int wanted) { typed_ = count_ = limit_(wanted, false); }
  void Preset(int count) { typed_ = count_ = count; }  // whatever the limits say
  void Minus() { Set(count_ - 1); }
  void Plus() { Set(count_ + 1); }
  void Most() { Set(std::numeric_limits<int>::max()); }

  // Typing begins a new number.
  void OpenKeyboard(const Ref<SceneNode>& place);
  // For SMALL_KEYBOARD_VIEW_SEND; false for the keys of other windows.
  bool Press(SmallKeyboardKeyValue::KeyValue key, const Str& source);

 private:
  KeySources source_;
  Limit limit_;
  int count_ = 1, typed_ = 0;
};

}  // namespace G
