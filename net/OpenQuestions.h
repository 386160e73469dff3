#pragma once

#include "util/Names.h"

namespace G {

class GamePacket;

// What the player's windows have asked the server for. The line may have taken an answer along, or that to a deed which
// has changed one: so once it is back they are asked again, and no window has to see to it.
class OpenQuestions {
 public:
  // Each packet that goes out, and each that comes. Most are neither a question nor its answer.
  static void Note(const Ptr<GamePacket>& sent);
  static void Hear(const GamePacket& answer);
  // Something was, maybe one of those without an answer: the player needn't read it again after each lost line.
  static void Refused();
  static void AskAnew();
  static void Forget();

 private:
  static int KindOf(const GamePacket& packet);
};

}  // namespace G
