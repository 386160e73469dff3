#pragma once

#include <string>

namespace G {
class ByteArray;
}

namespace Message {

// The commands that move the guild's quiz on. Only the reply to a request tells the step and the time that is left.
class GuildAnswerMessage {
 public:
  static void answerStart(G::ByteArray& command);
  static void answerEnd(G::ByteArray& command);
  static void answerPrepare(G::ByteArray& command);
  static void startAnswer(G::ByteArray& command);
  static void answerReward(G::ByteArray& command);
  static void answerResult(G::ByteArray& command);
  static void answerInfo(G::ByteArray& command);

 private:
  static std::string ReadBestPlayers(G::ByteArray& command);
};

}  // namespace Message
