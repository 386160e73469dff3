#pragma once

#include <array>

#include "framework/Facade.h"
#include "framework/ModelProxy.h"

namespace G {

// The stages of the examination.
struct EXAM_CONSTANT {
  static constexpr int EXAM_FIRST = 0, EXAM_RETRIAL = 1, EXAM_FINAL = 2;
};

// One stage, as the server last reported it.
struct ExaminationVo {
  static constexpr int kNoAnswer = -1;  // asks for the current question, and marks the reply to that

  int length = 0;  // questions; 0 until the stage has begun
  int rightNum = 0, score = 0;
  int nowIndex = 1;
  std::string rewards;
  int exp = 0, gold = 0;  // of the rewards
  int rate = 0;
  int npcId = 0;  // who asks the retrial's current question
  int type = EXAM_CONSTANT::EXAM_FIRST;
  std::string question;
  std::array<std::string, 4> answers;
  int lastAnswer = 1;  // the right one of the question just judged, from 1
  bool isEnd = false;
  int rank = -1;
  std::int64_t stageTime = 0;  // the server's second at which it began
  int serverTime = 0;          // seconds that it took
  int lastExp = 0;             // `exp` as of the previous question
};

// The imperial examination. The server asks, judges and keeps score; the retrial leads from NPC to NPC.
class ImperialExaminationProxy : public ModelProxy {
 public:
  static Ref<ImperialExaminationProxy> Instance();
  ImperialExaminationProxy() : ModelProxy("ImperialExaminationProxy") {}
  void Reset() override { data = retrialData = finalData = {}; }

  ExaminationVo data, retrialData, finalData;
  int SEND_TYPE = EXAM_CONSTANT::EXAM_FIRST;  // the stage opened last
  int NPC_MOVE_NPC_INDEX = 0, NPC_TYPE = 0;   // where the retrial has led last
  int Answer = 1, rightAnswer = 1;            // the last one sent, and the server's

  ExaminationVo* Stage(int type);  // null for a number that is no stage
  const ExaminationVo& Opened();   // last; the first one for such a number
  static void ParseReward(ExaminationVo& vo);

  // Requests.
  void Open(int type);
  void answerQuestion(int answer, int type);
  static void chooseQuestionType(int type);
  void startFinal();

  // Each tells the player what stands in the way.
  bool checkRetrialIsCurrentNPC(int npcId) const;
  bool checkActivityRetrialAccepted() const;  // true while it may still be taken up
  bool checkActivityFinalFinished() const { return TellIfOver(finalData); }

  // Replies.
  void TakeState(const ExaminationVo& state, bool notify);
  void MoveOn();
  void TakeLastReward(int type, const std::string& rewards);

 private:
  static constexpr int kToBegin = 21800419, kToGoOn = 21800420;

  static int ExperienceOf(const std::string& rewards);
  static bool TellIfOver(const ExaminationVo& stage);
  static void ReferTo(int npcId, int purposeText);
};

// Opens the stage that the notification names, or begins the final.
class ExamVewCommand : public Command {
 public:
  void Execute(const Note& note) override;
};

}  // namespace G
