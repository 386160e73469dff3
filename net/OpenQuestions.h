#pragma once

#include <initializer_list>

#include "util/Names.h"

namespace G {

class GamePacket;

// What the player's windows have asked the server for. The line may have taken an answer along, or that to a deed which
// has changed one: so once it is back they are asked again, and no window has to see to it.
class OpenQuestions {
 public:
  // For `AskAnew` and `AskUntilAnswered`.
  static void Add(std::initializer_list<int> messages, std::initializer_list<int> commands, bool once);
  // Each packet that goes out, and each that comes. Most are neither a question nor its answer.
  static void Note(const Ptr<GamePacket>& sent);
  static void Hear(const GamePacket& answer);
  // Something was, maybe one of those without an answer: the player needn't read it again after each lost line.
  static void Refused();
  static void Repeat();
  static void Forget();
};

// Which messages and commands are such questions is told by each feature in its `Register` function. The pages take
// these answers at any time: each stays where the player has scrolled to, and keeps what he has chosen.
template <class... Messages>
void AskAnew(std::initializer_list<int> commands = {}) {
  OpenQuestions::Add({Messages::MessageType...}, commands, false);
}

// For those that begin a list anew, or bring other people: one answer is enough.
template <class... Messages>
void AskUntilAnswered(std::initializer_list<int> commands = {}) {
  OpenQuestions::Add({Messages::MessageType...}, commands, true);
}

}  // namespace G
