/*
 * Turns the quiz's network commands into calls on GangProxy, which holds the state of the quiz.
 * Prepare, start and reward each move currentStep on by one and use GangProxy's own durations, so
 * the count is right only if they arrive in turn. answerInfo instead overwrites the step and takes
 * the seconds from the message. Fields must be read in the order they were written.
 */
#include "features/guild/GuildAnswerMessage.h"

#include "features/activities/ActivityId.h"
#include "features/activities/YULActivityProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildAnswerVO.h"
#include "net/wire/ByteArray.h"
#include "util/Text.h"

namespace Message {

void GuildAnswerMessage::answerStart(G::ByteArray&) {
  G::YULActivityProxy::Instance()->addNotifyMessageByType(G::NotifyMessageType::Activity, G::ActivityId::kGuildQuiz);
}

void GuildAnswerMessage::answerEnd(G::ByteArray&) {
  G::GangProxy::Instance()->guildAnswerEnd();
  G::YULActivityProxy::Instance()->clearNotifyMessage(G::NotifyMessageType::Activity, G::ActivityId::kGuildQuiz);
}

void GuildAnswerMessage::answerPrepare(G::ByteArray&) {
  const auto gang = G::GangProxy::Instance();
  // The first question takes steps 1 to 3, so the second is prepared at step 4, and 4 % 3 = 1
  // means waiting.
  ++gang->currentStep;
  gang->guildAnswerPrepare(G::GangProxy::wait);
}

void GuildAnswerMessage::startAnswer(G::ByteArray& command) {
  const int question = command.ReadVarint32();
  const auto gang = G::GangProxy::Instance();
  ++gang->currentStep;
  gang->guildAnswerStart(question, G::GangProxy::answer);
}

void GuildAnswerMessage::answerReward(G::ByteArray& command) {
  const std::string players = ReadBestPlayers(command);
  const auto gang = G::GangProxy::Instance();
  ++gang->currentStep;
  // This command carries no question id, so the one on show is used. With none on show the step
  // still advances, which keeps the count right for the next command.
  if (gang->guildAnswerData) gang->guildAnswerReward(gang->guildAnswerData->id, players, G::GangProxy::reveal);
}

void GuildAnswerMessage::answerResult(G::ByteArray& command) {
  const int result = command.ReadVarint32();
  const int flag = command.ReadVarint32();
  G::GangProxy::guildAnswerResult(result, flag);
}

void GuildAnswerMessage::answerInfo(G::ByteArray& command) {
  const int step = command.ReadVarint32();
  const int question = command.ReadVarint32();
  const int seconds = command.ReadVarint32();
  const auto gang = G::GangProxy::Instance();
  // Setting the step outright puts a client that missed commands back in line: step 5 is the
  // answering of the second question.
  gang->currentStep = step;
  switch (G::GuildAnswerVO::StateOf(step)) {
    case G::Guild_Answer_State::None:
      return gang->guildAnswerEnd();
    case G::Guild_Answer_State::Waiting:
      return gang->guildAnswerPrepare(seconds);
    case G::Guild_Answer_State::Answering:
      return gang->guildAnswerStart(question, seconds);
    case G::Guild_Answer_State::Revealing:
      return gang->guildAnswerReward(question, ReadBestPlayers(command), seconds);
  }
}

std::string GuildAnswerMessage::ReadBestPlayers(G::ByteArray& command) {
  command.ReadString();  // a text that is not shown
  std::vector<std::string> names;
  // The count is read once, before the names. Zero gives an empty text, and "A" and "B" give
  // "A.B".
  for (int left = command.ReadVarint32(); left > 0; --left) names.push_back(command.ReadString());
  return G::text::Join(names, ".");
}

}  // namespace Message
