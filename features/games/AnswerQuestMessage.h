#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// What the server tells of the world quiz and the imperial examination.
class AnswerQuestMessage {
 public:
  static void startAnswerQuestion(G::ByteArray& command);
  static void OnExamState(G::ByteArray& command);
  static void OnMoveToNpc(G::ByteArray& command);
  static void OnLastReward(G::ByteArray& command);
};

}  // namespace Message
