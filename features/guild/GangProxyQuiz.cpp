/*
 * Turns the phases of the guild quiz into one snapshot, guildAnswerData, that listeners read when
 * notified. Preparing, asking and revealing each build a new snapshot through updateGuildAnswer,
 * which stamps it with currentStep, so that step has to be up to date before a phase is handled.
 * Ending the quiz drops the snapshot and sets the step back to 0.
 */
#include "config/StaticGroup.h"
#include "config/records/QuestionBankPo.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildAnswerVO.h"
#include "features/guild/GuildNotes.h"
#include "hud/HudNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "world/scene/SceneController.h"

namespace G {

void GangProxy::requestGuildAnswerInfo() {
  if (haveGuild()) Request(ProtocolIn::CMD_GUILD_ANSWER_INFO, Instance()->gangVO->id);
}

void GangProxy::startGuildAnswer() {
  static constexpr int kGuildChatTab = 3;
  // While a scene is loading the invitation is skipped, not put off until later.
  if (!haveGuild() || !SceneController::loadingFinished) return;
  BoxSpec box = OkCancelBox("", Localized(21800400),
                            [] { SendNotification(NotificationConstant::MAIN_UI_CHAT_SHOW, kGuildChatTab); });
  box.timeoutAction = [] {};
  box.remainTime = 30;
  InvitationProxy::Instance()->Ask(InvitationKind::GuildQuiz, box, [] { return haveGuild(); });
}

void GangProxy::guildAnswerPrepare(int sec) {
  if (!haveGuild()) return;
  // Whole questions already passed, plus one. With three steps to a question, say, step 1 gives 1
  // / 3 + 1 = 1 and step 4 gives 2.
  const int number = currentStep / GuildAnswerVO::kStepsOfQuestion + 1;
  updateGuildAnswer({.turnLeftSec = static_cast<float>(sec),
                     .content = Format("{0}{1}{2}", Localized(21800401), number, Localized(21800402))});
}

void GangProxy::guildAnswerStart(int id, int sec) {
  const auto row = Find<QuestionBankPo>(id);
  if (!haveGuild() || !row) return;
  updateGuildAnswer({.content = row->question().Text(), .id = id, .answerSec = static_cast<float>(sec)});
}

void GangProxy::guildAnswerReward(int quest, std::string players, int sec) {
  const auto row = Find<QuestionBankPo>(quest);
  // The answer is shown only on top of an earlier snapshot, so someone who has seen no phase of
  // this quiz isn't shown a reveal.
  if (!haveGuild() || !guildAnswerData || !row) return;
  // No 1 is added, because the question's own steps are counted by now: with three steps, step 3
  // gives 3 / 3 = 1, the number announced at step 1.
  const int number = currentStep / GuildAnswerVO::kStepsOfQuestion;
  updateGuildAnswer(
      {.turnLeftSec = static_cast<float>(sec),
       .content = Format("<color=#70b2ea>{0}{1}:</color>{2}\n<color=#70b2ea>{3}</color>{4}", Localized(21800403),
                         number, row->question(), Localized(21800404), row->answer()),
       .bestPlayer = std::move(players)});
}

void GangProxy::guildAnswerResult(int results, int flag) {
  if (!haveGuild()) return;
  // The flag matters only when results is 1.
  if (results != 1) return Tip(21800407);
  Tip(flag == 1 ? 21800405 : 21800406);
}

// Doesn't ask for a guild, so the state is cleared even for a player who has left during the quiz.
void GangProxy::guildAnswerEnd() {
  guildAnswerData = nullptr;
  currentStep = 0;
  SendNotification(NotificationConstant::GUILD_ANSWER_END);
}

// Replaces the whole snapshot: fields that the caller doesn't name fall back to their defaults
// instead of lasting from the previous phase.
void GangProxy::updateGuildAnswer(GuildAnswerVO data) {
  data.step = currentStep;
  guildAnswerData = New<GuildAnswerVO>(std::move(data));
  SendNotification(NotificationConstant::GUILD_ANSWER_UPDATE);
}

}  // namespace G
