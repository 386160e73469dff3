/*
 * Reads the quiz and examination messages and hands their contents to the proxies of the games.
 * The reads move through the message one after another, so their order is the format: swapping two
 * would put values into the wrong fields.
 */
#include "features/games/AnswerQuestMessage.h"

#include "engine/scene/Clock.h"
#include "features/games/GameNoticeProxy.h"
#include "features/games/ImperialExaminationProxy.h"
#include "net/wire/ByteArray.h"

namespace Message {

void AnswerQuestMessage::startAnswerQuestion(G::ByteArray& command) {
  G::QuizQuestion question{.text = command.ReadString(), .arrival = engine::Clock::Time()};
  // The size of the array sets how many strings are read.
  for (auto& answer : question.answers) answer = command.ReadString();
  const auto notices = G::GameNoticeProxy::Instance();
  notices->enqueue(G::GameNotice::ANSWERQUESTION, G::New<G::QuizQuestion>(std::move(question)));
  // The question passes through the queue of notices, and the type asked for here has to match the
  // one put in above.
  notices->answerQuestionData = notices->dequeue(G::GameNotice::ANSWERQUESTION).As<G::Ptr<G::QuizQuestion>>();
}

void AnswerQuestMessage::OnExamState(G::ByteArray& command) {
  G::ExaminationVo stage;
  stage.length = command.ReadVarint32();
  stage.rightNum = command.ReadVarint32();
  stage.score = command.ReadVarint32();
  stage.nowIndex = command.ReadVarint32();
  stage.npcId = command.ReadVarint32();
  stage.rate = command.ReadVarint32();
  stage.stageTime = command.ReadLong();
  stage.serverTime = command.ReadVarint32();
  stage.rewards = command.ReadString();
  stage.type = command.ReadVarint32();
  stage.question = command.ReadString();
  for (auto& answer : stage.answers) answer = command.ReadString();
  stage.lastAnswer = command.ReadVarint32();
  stage.isEnd = command.ReadBool();
  stage.rank = command.ReadVarint32();
  // Not part of the stage, so it is passed on beside it.
  const bool notify = command.ReadBool();
  G::ImperialExaminationProxy::Instance()->TakeState(stage, notify);
}

void AnswerQuestMessage::OnMoveToNpc(G::ByteArray& command) {
  const auto exams = G::ImperialExaminationProxy::Instance();
  exams->NPC_MOVE_NPC_INDEX = command.ReadVarint32();
  exams->NPC_TYPE = command.ReadVarint32();
  // Takes no arguments, so both fields have to be set before.
  exams->MoveOn();
}

void AnswerQuestMessage::OnLastReward(G::ByteArray& command) {
  // Read in a statement of its own: C++ doesn't fix the order in which arguments are evaluated,
  // and the string could be read first.
  const int stage = command.ReadVarint32();
  G::ImperialExaminationProxy::Instance()->TakeLastReward(stage, command.ReadString());
}

}  // namespace Message
