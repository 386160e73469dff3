/*
 * Sends the player's steps through the examination and keeps one state for each stage. Open and
 * answerQuestion send requests; the replies come back through TakeState, MoveOn and
 * TakeLastReward, which store them and notify the windows. SEND_TYPE remembers the stage that was
 * opened, and Opened reads it. The check methods use the stored retrial and final, so they are
 * only as recent as the last reply.
 */
#include "features/games/ImperialExaminationProxy.h"

#include "config/Entries.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/activities/ActivityId.h"
#include "features/games/GameNotes.h"
#include "features/games/OwnNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

// An item that is listed more than once is summed, and one that is missing gives 0.
static int ExamRewardAmount(const std::string& rewards, int itemId) {
  int amount = 0;
  for (const Reward reward : ReadEntries<Reward>(Cell(rewards))) {
    if (reward.itemId == itemId) amount += reward.itemNum;
  }
  return amount;
}

Ref<ImperialExaminationProxy> ImperialExaminationProxy::Instance() { return Facade::Proxy<ImperialExaminationProxy>(); }

ExaminationVo* ImperialExaminationProxy::Stage(int type) {
  if (type == EXAM_CONSTANT::EXAM_FIRST) return &data;
  if (type == EXAM_CONSTANT::EXAM_RETRIAL) return &retrialData;
  return type == EXAM_CONSTANT::EXAM_FINAL ? &finalData : nullptr;
}

const ExaminationVo& ImperialExaminationProxy::Opened() {
  const auto* stage = Stage(SEND_TYPE);
  return stage ? *stage : data;
}

void ImperialExaminationProxy::ParseReward(ExaminationVo& vo) {
  vo.exp = ExperienceOf(vo.rewards);
  vo.gold = ExamRewardAmount(vo.rewards, ResourcePointType::COPPER);
}

void ImperialExaminationProxy::Open(int type) {
  SEND_TYPE = type;
  // Below 1 the experience of the previous question isn't known here, so the server is asked for
  // it; TakeLastReward stores the reply.
  if (const auto* stage = Stage(type); stage && stage->lastExp < 1) Request(ProtocolIn::CMD_ANSWER_REQLASTREWARD, type);
  // No answer is given, which makes this a request for the current question.
  answerQuestion(ExaminationVo::kNoAnswer, type);
}

void ImperialExaminationProxy::answerQuestion(int answer, int type) {
  Answer = answer;
  Request(ProtocolIn::CMD_ANSWER_MSG_EXAM, answer, type);
}

void ImperialExaminationProxy::chooseQuestionType(int type) { Request(ProtocolIn::CMD_ANSWER_CHOOSE_EXAM, type); }

void ImperialExaminationProxy::startFinal() {
  // Set before the request, so that Opened already means the final when the reply arrives.
  SEND_TYPE = EXAM_CONSTANT::EXAM_FINAL;
  Request(ProtocolIn::CMD_ANSWER_START_FINAL);
}

bool ImperialExaminationProxy::checkRetrialIsCurrentNPC(int npcId) const {
  if (TellIfOver(retrialData)) return false;
  // A length of 0 sends the player to the NPC of the activity, where the retrial begins. A
  // negative length passes at any NPC, and a positive one only at the NPC of the current question.
  if (retrialData.length == 0) {
    ReferTo(Find<GameSystemPo>(ActivityId::kRetrial)->npcId, kToBegin);
    return false;
  }
  if (retrialData.length < 0 || npcId == retrialData.npcId) return true;
  ReferTo(retrialData.npcId, kToGoOn);
  return false;
}

bool ImperialExaminationProxy::checkActivityRetrialAccepted() const {
  if (TellIfOver(retrialData)) return false;
  if (retrialData.length < 1) return true;
  ReferTo(retrialData.npcId, kToGoOn);
  return false;
}

void ImperialExaminationProxy::TakeState(const ExaminationVo& state, bool notify) {
  namespace N = NotificationConstant;
  const bool judged = state.lastAnswer != ExaminationVo::kNoAnswer;
  rightAnswer = state.lastAnswer;
  if (auto* stage = Stage(state.type)) {
    // Must be read before the new state overwrites the stage. A new question turns the experience
    // so far into the previous one; a repeat of the same question keeps what was stored.
    const int lastExp = state.nowIndex == stage->nowIndex ? stage->lastExp : stage->exp;
    const bool hasGained = judged || state.nowIndex == stage->nowIndex;
    *stage = state;
    // Fills exp from the reward text, which the next line may need.
    ParseReward(*stage);
    // Say the stage held 300 at question 4 and question 5 arrives with 400. After a judged answer
    // lastExp is 300, a gain of 100; without one it becomes 400, so no gain appears.
    stage->lastExp = hasGained ? lastExp : stage->exp;  // a login or a new day leads to another question, too
  }
  if (state.type == EXAM_CONSTANT::EXAM_RETRIAL) SendNotification(N::IMPERAIL_EXAM_UPDATE_MAIN);
  if (!notify) return;
  // A judged answer updates the question on show, while a plain state starts the stage's window.
  SendNotification(judged ? N::IMPERAIL_EXAMINATION_UPDATE : N::IMPERAIL_EXAMINATION_START, state.type);
}

// The window marks the last answer before it makes way for the walk.
void ImperialExaminationProxy::MoveOn() {
  SendNotification(NotificationConstant::IMPERAIL_EXAMINATION_UPDATE, EXAM_CONSTANT::EXAM_RETRIAL);
  GameCDMgr::Instance().startCDTimer(GameCDMgr::delayCD, 1.5f, 0.05f)->addTimeEndListener(this, [](GameCD&) {
    SendNotification(NotificationConstant::IMPERAIL_EXAMINATION_CLOSE);
    SendNotification(NotificationConstant::IMPERAIL_EXAM_MOVE_TO_NPC);
  });
}

void ImperialExaminationProxy::TakeLastReward(int type, const std::string& rewards) {
  if (auto* stage = Stage(type)) stage->lastExp = ExperienceOf(rewards);
}

int ImperialExaminationProxy::ExperienceOf(const std::string& rewards) {
  const int base =
      ExamRewardAmount(rewards, ResourcePointType::EXPERIENCE) + ExamRewardAmount(rewards, ResourcePointType::LEVELEXP);
  const auto level = Find<NewLvConfigPo>(MyRole().level);
  // The level's parameter is a percentage: a base of 200 at 150 gives 300. Working in double keeps
  // the product from overflowing an int. The player's present level counts, so the same rewards
  // can give another sum later.
  return level ? ToInt(static_cast<double>(base) * level->lvExpParam / 100) : base;
}

// Shows the tip as a side effect, so call it only where the player should be told.
bool ImperialExaminationProxy::TellIfOver(const ExaminationVo& stage) {
  if (stage.isEnd) Tip(21800417);
  return stage.isEnd;
}

void ImperialExaminationProxy::ReferTo(int npcId, int purposeText) {
  // The NPC's name goes between the two texts, so npcId must have a row in NewMonsterPo.
  PopTips::ShowPopTips(Localized(21800418) + Find<NewMonsterPo>(npcId)->name().Text() + Localized(purposeText));
}

void ExamVewCommand::Execute(const Note& note) {
  const auto exams = ImperialExaminationProxy::Instance();
  if (note.name == NotificationConstant::IMPERAIL_EXAMINATION_START_FINAL) return exams->startFinal();
  const auto written = note.body.Try<Str>();
  // The stage may come as text or as a number; text that isn't none is parsed, and any other body
  // is read as an int.
  exams->Open(written && !written->None() ? text::Int(*written) : note.body.As<int>());
}

}  // namespace G
