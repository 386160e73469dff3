/*
 * Holds the guild's bonfire as the server tells it, builds the four answers to the present
 * question, and sends the player's answer, drink and dice. ReceiveBonFireState is the main path:
 * it stores the step, takes the answers from the server's text, the guild's data or the question
 * table, and notifies the views. The player's dice and the others' arrive separately, in either
 * order, and CheckAllReady reports once both are in. ForgetDice clears them, so that one fire's
 * rolls don't count for the next.
 */
#include "features/guildbattles/FactionBonfireProxy.h"

#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/ShownName.h"
#include "config/records/GameSystemPo.h"
#include "config/records/QuestionBankPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/scene/Clock.h"
#include "features/activities/ActivityId.h"
#include "features/chat/ChatNotes.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Request.h"
#include "net/messages/GuildBattles.h"
#include "net/wire/ProtocolIn.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G {

void FactionBonfireProxy::Init() {
  On(&FactionBonfireProxy::OnMemberAnswered);
  DataModelManager::RegisterDataModel(this);
}

void FactionBonfireProxy::Reset() {
  // -1 marks what the server hasn't told yet, as 0 could be a real value.
  m_state = m_remainderTime = m_bonfireTime = m_curQuestionCount = m_curQuestId = -1;
  m_peopleNums = kDefaultPeople;
  m_expCount = kDefaultExp;
  m_rightNum = 0;
  IsIng = false;
  _drinkNum = 0;
  m_curQbp = {};
  ForgetDice();
}

// The tables.

int FactionBonfireProxy::BonfireScene() { return ParamInt(SystemParamType::Guild_MapId); }

int FactionBonfireProxy::GetLevelLimit() {
  const auto row = Find<GameSystemPo>(ActivityId::kGuildBonfire);
  // Without a record the limit is 0, which keeps nobody out.
  return row ? row->openLv : 0;
}

int FactionBonfireProxy::FactionBonfireMaxActivityTime() {
  return Find<GameSystemPo>(ActivityId::kGuildBonfire)->lastTime;
}

std::vector<int> FactionBonfireProxy::GuildBonfireAnswerTimes() { return StringUtil::SplitInt1(Param(166)); }

int FactionBonfireProxy::MaxDrinkRate() { return ParamInt(kRulesParam, 2, -1); }

int FactionBonfireProxy::DrinkPrice() { return ParamInt(kRulesParam, 3); }

int FactionBonfireProxy::AnswerRightNumOfEnterDice() { return ParamInt(kRulesParam, 4, -1); }

Row<QuestionBankPo> FactionBonfireProxy::GetCurQuestionData(int id) { return Find<QuestionBankPo>(id); }

// What the player does.

void FactionBonfireProxy::SendToOpenBonFire() {
  if (MyRole().guildId <= 0) return Tip(21800389);
  if (MyRole().level < GetLevelLimit())
    return PopTips::ShowPopTips(std::to_string(GetLevelLimit()) + Localized(21800388));
  // Kept as a callback, because a player in another dungeon has to agree to leave before it may
  // run.
  const auto enter = [] { Request(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND); };
  const auto scene = SceneController::curScenePo;
  // Outside a dungeon, or on the bonfire's map already, the request goes out at once. If the
  // player is in a dungeon and its scene isn't known, he is asked as well.
  if (!SceneController::isInDungeon || (scene && scene->id == BonfireScene())) return enter();
  Message::SceneMessage::AskToLeaveScene(enter);
}

void FactionBonfireProxy::SendTheRightAnswerToServer(int selectedAnswer) const {
  // The server gets the step, 1 or 0 for right or wrong, and the text of the chosen answer. The
  // text is looked up in QuestionContent, which must still belong to the question on show.
  Request(ProtocolIn::CMD_GUILDFIRE_ANSWER_RIGHT, m_state, int{selectedAnswer == kRightAnswer},
          At1(QuestionContent, selectedAnswer));
}

void FactionBonfireProxy::SendToDrink() { Request(ProtocolIn::CMD_GUILDFIRE_DRINK); }

void FactionBonfireProxy::SendToDice() { Request(ProtocolIn::CMD_GUILDFIRE_DICENUMBER); }

void FactionBonfireProxy::ReceiveAnswerData() { SendNotification(NotificationConstant::FACTION_START_ANSWER); }

void FactionBonfireProxy::TipAnswersNeeded(int before, int after) {
  PopTips::ShowPopTips(Localized(before) + std::to_string(AnswerRightNumOfEnterDice()) + Localized(after));
}

// What the server tells.

void FactionBonfireProxy::ReceiveBonFireData(int bonfireTime, int peopleNum, int exp, int questionCount) {
  constexpr float kSameFire = 60;
  const float end = Clock::RealTime() + static_cast<float>(bonfireTime);
  // Tells a repeated report from a new fire by the end it implies. 600 seconds left at clock 100
  // and 480 left at 221 give ends of 700 and 701, so it is the same fire and the dice and drink
  // stay. An end more than 60 seconds later is a new one. The exchange stores the new end while
  // the old one is compared.
  if (end - std::exchange(fireEnds_, end) > kSameFire) {
    ForgetDice();
    _drinkNum = 0;
  }
  m_bonfireTime = bonfireTime;
  m_peopleNums = peopleNum;
  m_expCount = exp;
  m_curQuestionCount = questionCount == -1 ? 5 : questionCount;
  IsIng = true;
  ++SystemOpenProxy::Instance()->StateChangeTime;
  SendNotification(NotificationConstant::FACTION_BONFIRE_SHOW);
}

void FactionBonfireProxy::ReceiveBonFireState(int state, int leftTime, int rightNum, int curQuestionId,
                                              std::string_view param) {
  // Dice that are held this early are those of the bonfire before.
  if (state >= BonFireState::Start && state < BonFireState::Dice) ForgetDice();
  m_state = state;
  m_remainderTime = leftTime;
  m_rightNum = rightNum;
  m_curQuestId = curQuestionId;
  m_curQbp = GetCurQuestionData(curQuestionId);
  // Cleared first, so that a step without a question doesn't keep the answers of the last one.
  QuestionContent = {};
  // Text from the server goes before the other sources. Next comes the guild's level, which no
  // table can know, and last the fixed answers of the table, with the right one in front.
  if (!param.empty()) {
    SetAnswers(param);
  } else if (Asks(kGuildLevelQuestion)) {
    if (!GangProxy::Instance()->gangVO) return;
    SetGuildLevel(GangProxy::Instance()->GuildLevel());
  } else if (m_curQbp) {
    QuestionContent = {m_curQbp->answer().Text(), m_curQbp->wrongAnswer1().Text(), m_curQbp->wrongAnswer2().Text(),
                       m_curQbp->wrongAnswer3().Text()};
  }
  SendNotification(NotificationConstant::FACTION_BONFIRE_STATE);
}

void FactionBonfireProxy::ReceiveDiceResult(const ThreeDice& dice) {
  m_diceRusult = dice;
  m_meIsReady = true;
  SendNotification(NotificationConstant::FACTION_UPDATE_DICE);
  CheckAllReady();
}

void FactionBonfireProxy::ReceiveAllDiceResult(const std::vector<DiceResult>& rolls) {
  // The rolls are added to those already held; ForgetDice is what empties the list.
  m_drList.insert(m_drList.end(), rolls.begin(), rolls.end());
  m_otherIsReady = true;
  CheckAllReady();
}

void FactionBonfireProxy::SetDrinkNum(int n) {
  _drinkNum = n;
  SendNotification(NotificationConstant::FACTION_SET_BTN_DRINK_GRAY, !isCanDrink());
}

void FactionBonfireProxy::OnMemberAnswered(const msg::S2CGuildFireAnswer& answer) {
  constexpr int kLongest = 30;
  SendNotification(NotificationConstant::CHAT_ON_SCREEN_SHOW,
                   FlyingLine{Localized(22200069, ShownName(answer.name.Text()),
                                        StringUtil::StringOutBoxProcess(answer.answer.Text(), kLongest)),
                              false});
}

// False as well when there is no present question.
bool FactionBonfireProxy::Asks(int question) const { return m_curQbp && m_curQbp->questionId == question; }

void FactionBonfireProxy::SetAnswers(std::string_view list) {
  const auto given = StringUtil::SplitOften1(list);
  // For the member count the text is a number, not a list of answers. If it can't be read it
  // becomes 0, for which SetGangMember uses the guild's own count.
  if (Asks(kMemberCountQuestion)) return SetGangMember(text::Int(given.at(0), 0));
  for (std::size_t i = 0; i < QuestionContent.size(); ++i) {
    // If the server gives fewer than four answers, the remaining places are filled with random
    // names.
    QuestionContent.at(i) = i < given.size() ? given.at(i) : CUtils::GetRamdomName();
  }
}

// The wrong answers are the rest of a band of four levels.
void FactionBonfireProxy::SetGuildLevel(int level) {
  // Level 5 starts at 3, so the band is 3 to 6 and the wrong answers are 3, 4 and 6. Level 3
  // starts at 1 and gets 1, 2 and 4. From 7 up the band is 7 to 10.
  const int first = level >= 7 ? 7 : level >= 4 ? 3 : 1;
  std::vector<int> others;
  // A level below 1 gets no wrong answers, and their places stay empty.
  if (level >= 1) others = {first, first + 1, first + 2, first + 3};
  std::erase(others, level);
  SetNumbers(level, others);
}

void FactionBonfireProxy::SetGangMember(int n) {
  if (const auto guild = GangProxy::Instance()->gangVO; n == 0 && guild) n = guild->memberAmount;
  std::vector<int> near;
  for (const int step : {-3, -2, -1, 1, 2, 3}) {
    // Keeps the wrong counts above zero. For 2 members the steps -3 and -2 fall out, which leaves
    // 1, 3, 4 and 5 to choose three from.
    if (step > 0 || n > -step) near.push_back(n + step);
  }
  SetNumbers(n, CUtils::NextTArray(near, 3));
}

void FactionBonfireProxy::SetNumbers(int right, const std::vector<int>& wrong) {
  QuestionContent.front() = std::to_string(right);
  // Stops at the shorter of the two lists: surplus wrong numbers are ignored, and places without
  // one stay as they were.
  for (std::size_t i = 1; i < QuestionContent.size() && i <= wrong.size(); ++i) {
    QuestionContent.at(i) = std::to_string(wrong.at(i - 1));
  }
}

void FactionBonfireProxy::ForgetDice() {
  m_diceRusult = kNotRolled;
  m_drList.clear();
  // The flags have to go with the dice, or the first new roll would be reported as complete beside
  // an emptied list.
  m_meIsReady = m_otherIsReady = false;
}

void FactionBonfireProxy::CheckAllReady() const {
  if (m_meIsReady && m_otherIsReady) SendNotification(NotificationConstant::FACTION_DICE_RESULT);
}

}  // namespace G
