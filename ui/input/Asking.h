#pragma once

#include <functional>

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// What a press asks the server for. Until the answer, and at least as long as a double tap takes, its place takes no
// other press, so that nobody pays twice in haste, or at a price that he hasn't seen.
class Asking {
 public:
  static void Press(SceneNode& button, const PointerData& finger, const std::function<void()>& act);
  // What the server sends now may be what the player has asked for; else it is news.
  static bool Awaits();

 private:
  struct Last {
    Ref<SceneNode> button;
    Vector2 place;
    float time = -10;
    int heard = 0;  // by then
  };
  static Last& last();
  static bool IsHasty(const SceneNode& button, const PointerData& finger);
};

}  // namespace G
