#pragma once

#include <functional>

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

class GamePacket;

// What a press asks the server for. Until the answer, or that to the next heartbeat, its place takes no other one, so
// that nobody pays twice in haste, or at a price that he hasn't seen. Nor is the second half of a double tap meant; but
// who goes on tapping means it.
class Haste {
 public:
  static void Press(SceneNode& button, const PointerData& finger, const std::function<void()>& act);
  // What the server sends now may be what the player has asked for; else it is news.
  static bool Awaits();

  // Each packet that goes out, and each that comes.
  static void Note(const GamePacket& sent);
  static void Hear(const GamePacket& packet);

 private:
  struct Place;
  struct Pressing;
  struct Open;
  static Open& open();
};

}  // namespace G
