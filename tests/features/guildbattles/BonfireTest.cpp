/*
 * Runs a guild bonfire through its messages: the time left, the questions, the drink, the dice and
 * their ranking. Light() sends the time left and State() the current stage, and the tests check
 * which windows open, close or stay shut. Much of this concerns repeated messages: the same stage
 * told twice must not shuffle answers or reopen a window that the player has closed. The proxy
 * outlives scenes and roles, so several tests check what it keeps within one bonfire and what it
 * drops for the next.
 */
#include "engine/motion/Particles.h"
#include "features/chat/ChatNotes.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/bonfire/FactionBonfireMediator.h"
#include "features/mail/MailNotes.h"
#include "features/mail/mailbox/MailMediator.h"
#include "net/messages/GuildBattles.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveGuild.h"
#include "tests/features/pvp/PvpTest.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G {

// It burns for 900 seconds, with a moment of the timeline every 60. Three right answers open the dice.
class Bonfire : public PvpTest {
 protected:
  static constexpr int kScene = 203001;
  static constexpr int kPlainQuestion = 1, kLevelQuestion = 3101, kMembersQuestion = 3102;
  static constexpr int kDice = 11, kResult = 12;

  // The result is empty when no panel is open, as after Light(0). The 1250 is shown as 12%, so it
  // counts hundredths of a percent and the rest is cut off.
  static Ref<FactionBonFireView> Light(int seconds) {
    Receive(ProtocolOut::CMD_GUILDFIRE_LEFTTIME, seconds, 23, 1250, -1);
    return View<FactionBonFireView>();
  }
  // The right answer stands first in the list, with the others behind it, separated by bars.
  // Without a list the model has to find the answers itself.
  static void State(int state, int seconds, int right, int question = 0, const char* answers = "") {
    Receive(ProtocolOut::CMD_GUILDFIRE_STATE, state, seconds, right, question, answers);
  }
  // Finds a line by its text, since the place of an answer on the window isn't fixed. The first
  // two bytes of the label come before the answer and are cut off; a shorter label would make
  // substr throw.
  static Ref<AnswerData> ChoiceOf(const std::string& answer) {
    for (const auto& line : View<FactionAnswerView>()->m_adList()) {
      if (line->m_textAnswer->GetText().substr(2) == answer) return line;
    }
    return {};
  }
  static std::string MarkOf(const std::string& answer) {
    return Shown(ChoiceOf(answer)->check) ? SpriteOf(ChoiceOf(answer)->check) : "-";
  }
  std::string Answers() const { return text::Join({model.QuestionContent.begin(), model.QuestionContent.end()}, " "); }

  FactionBonfireProxy& model = FactionBonfireProxy::Instance();
};

TEST_F(Bonfire, IsOpenToMembersOfItsLevelAndADungeonAsksFirst) {
  Notify(NotificationConstant::FACTION_BONFIRE_START);
  GiveRole({.level = 19, .guildId = 5});
  Notify(NotificationConstant::FACTION_BONFIRE_START);
  // Tips() joins what has piled up, one tip to a line. The first line answers the player without a
  // guild and the second the one who is a level short of 20.
  EXPECT_EQ(Tips(), TextOf(21800389) + "\n20" + TextOf(21800388));
  GiveRole({.level = 20, .guildId = 5});
  EnterScene({.id = TestScene::kDungeon});
  SceneController::isInDungeon = true;
  Notify(NotificationConstant::FACTION_BONFIRE_START);
  // In a dungeon nothing may be sent before the player confirms, because entering would take him
  // out of it.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND));
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND));
}

TEST_F(Bonfire, BurnsUntilItsTimeIsUpOrThePlayerLeaves) {
  EnterScene({.id = kScene});
  const auto fire = SceneNode::Make("FX_gouhuo");
  fire->Add<Particles>()->loop = true;
  auto v = Light(605);
  // With 605 of 900 seconds left, 295 have passed. The next moment comes at 300, which is why the
  // tip below names 5 seconds, and 4 after one more.
  EXPECT_EQ(Line({v->txtTime, v->txtPeople, v->txtExp, v->txtQuestions}), "10：05 23 12% 5/10");
  Press(v->btnAnswer);
  EXPECT_EQ(Tips(), Localized(40410043, 5, 5));
  State(0, 0, 0);
  Run(1);
  Press(v->btnAnswer);
  EXPECT_EQ(Tips(), Localized(40410043, 4, 5));
  Press(v->btnDrink);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDFIRE_DRINK));
  Receive(ProtocolOut::CMD_GUILDFIRE_DRINK_RATE, "甲", 150);
  Receive(ProtocolOut::CMD_GUILDFIRE_DRINK, 0, 2);
  // The rate of 150 is again in hundredths of a percent and reads 1.5%.
  EXPECT_EQ(Tips(), TextOf(21800195) + "甲" + TextOf(21800196) + "1.5%\n" + TextOf(21800194));
  Receive(ProtocolOut::CMD_GUILDFIRE_DRINK, 1, 0);
  Press(v->btnDrink);
  EXPECT_EQ(Tips(), TextOf(21800193));
  EXPECT_FALSE(View<MessageBoxView>()) << "one drink is all";

  Light(2);
  Run(2.1f);
  EXPECT_FALSE(v || model.IsIng || fire->Active());
  // A bonfire without time left must not open the panel, nor start again what has just ended.
  EXPECT_FALSE(Light(0));
  v = Light(600);
  // The fire was switched off when the time ran out, so its particles have to be started again
  // along with the node.
  EXPECT_TRUE(model.IsIng && fire->Active() && fire->Get<Particles>()->IsPlaying());
  State(5, 30, 4, kPlainQuestion);
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(v || model.IsIng || View<FactionAnswerView>());

  Light(500);
  model.SetDrinkNum(1);
  LogOut();
  SignIn();
  // 400 seconds after 500 could still be the same bonfire, so the clock alone wouldn't give the
  // drink back. The logout has to clear it.
  Light(400);
  EXPECT_TRUE(model.isCanDrink()) << "the next role";
}

TEST_F(Bonfire, AQuestionTakesOneAnswer) {
  const auto v = Light(800);
  State(2, 20, 1, kPlainQuestion, "对|错一|错二|错三");
  const auto quiz = View<FactionAnswerView>();
  // Were the four lines shuffled evenly on each repeat, one repeat would leave the answer in its
  // place one time in four. Five in a row make that one in 1024.
  for (int again = 0; again < 5; ++again) {
    const auto place = ChoiceOf("对");
    State(2, 20, 1, kPlainQuestion, "对|错一|错二|错三");
    ASSERT_EQ(ChoiceOf("对"), place) << "told again after a lost line";
  }
  EXPECT_EQ(Line({quiz->m_title()->m_textAnswer, quiz->m_textNum, quiz->m_textTime}), TextOf(11340010) + " 1/10 20秒");
  // A press right after the window opens doesn't count. Half a second later the first press is
  // taken, and the one after it is ignored.
  Press(ChoiceOf("错一")->button);  // meant for what lay there before
  Run(0.5f);
  Press(ChoiceOf("错二")->button);
  Press(ChoiceOf("对")->button);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDFIRE_ANSWER_RIGHT, 2, 0, "错二"));
  // WasSent takes the command it finds off the record, so this proves that neither the early press
  // nor the third one sent anything.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDFIRE_ANSWER_RIGHT));
  Press(quiz->m_buttonClose);
  Run(1);
  Press(v->btnAnswer);
  // Reopened, the window still shows the outcome: the right answer and the wrong choice are
  // marked, the untouched one is not.
  EXPECT_EQ(Format("{0} {1} {2}", MarkOf("对"), MarkOf("错一"), MarkOf("错二")), "touzi_right - touzi_wrong");
  Press(View<FactionAnswerView>()->m_buttonClose);
  Run(1);
  State(2, 18, 1, kPlainQuestion, "对|错一|错二|错三");
  EXPECT_FALSE(View<FactionAnswerView>()) << "it was put aside";

  State(3, 2, 1, kPlainQuestion);
  Run(0.5f);
  Press(ChoiceOf(TextOf(11340011))->button);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDFIRE_ANSWER_RIGHT, 3, 1, TextOf(11340011)));
  EXPECT_EQ(View<FactionAnswerView>()->m_textNum->GetText(), "2/10");
  // Two seconds were left and 2.5 have passed, so the window closes by itself. With two right
  // answers the player is told about the three he needs.
  Run(2);
  EXPECT_FALSE(View<FactionAnswerView>());
  EXPECT_EQ(Tips(), TextOf(21800886) + "3" + TextOf(21800887));
  State(4, 0, 1, kPlainQuestion);
  Run(1.1f);
  EXPECT_FALSE(View<FactionAnswerView>());

  State(5, 1, 2, kPlainQuestion);
  Run(0.5f);
  Press(ChoiceOf(TextOf(11340011))->button);
  Run(1.1f);
  // Unlike before, the window outlasts its time, as the third right answer is the one that opens
  // the dice.
  EXPECT_TRUE(View<FactionAnswerView>()) << "the third right answer";
  // 290 seconds left means 610 have passed, beyond the tenth minute. The question still has time
  // of its own, so the button must bring it back.
  const auto late = Light(290);
  State(10, 50, 3, kPlainQuestion);
  Run(1);
  Press(View<FactionAnswerView>()->m_buttonClose);
  Press(late->btnAnswer);
  EXPECT_TRUE(View<FactionAnswerView>()) << "the last question runs on";
}

TEST_F(Bonfire, MakesUpWrongAnswers) {
  State(1, 20, 0, kLevelQuestion);
  EXPECT_FALSE(View<FactionAnswerView>()) << "no guild";
  GiveGuild();
  const std::pair<int, std::string> levels[] = {
      {0, "0   "}, {1, "1 2 3 4"}, {5, "5 3 4 6"}, {10, "10 7 8 9"}, {11, "11 7 8 9"}};
  for (const auto& [level, answers] : levels) {
    GangProxy::Instance()->gangVO->building1Lv = level;
    State(1, 20, 0, kLevelQuestion);
    EXPECT_EQ(Answers(), answers);
  }
  GangProxy::Instance()->gangVO->memberAmount = 1;
  State(1, 20, 0, kMembersQuestion, "0");
  // The right answer stays in front and the rest is sorted, as its order may vary. The guild's own
  // count of 1 wins over the 0 in the message.
  std::sort(model.QuestionContent.begin() + 1, model.QuestionContent.end());
  EXPECT_EQ(Answers(), "1 2 3 4");
  State(1, 20, 0, kPlainQuestion, "甲|乙");
  EXPECT_TRUE(Answers().starts_with("甲 乙 ") && !model.QuestionContent.back().empty());

  Heard line(NotificationConstant::CHAT_ON_SCREEN_SHOW);
  Receive(msg::S2CGuildFireAnswer{1, 2, "丙", "丁"});
  EXPECT_EQ(line.Take<FlyingLine>().at(0).text, Localized(22200069, "丙", "丁"));
}

TEST_F(Bonfire, TheDiceAreRolledOnceAndRanked) {
  const auto v = Light(235);
  State(kDice, 30, 2);
  EXPECT_EQ(Tips(), TextOf(21800883) + "3" + TextOf(21800884));
  State(kDice, 30, 3);
  const auto table = View<FactionDiceView>();
  Press(table->btnDice);
  Press(table->btnDice);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDFIRE_DICENUMBER));
  Receive(ProtocolOut::CMD_GUILDFIRE_DICENUMBER, 2, 5, 6);
  // The dice 2, 5 and 6 make 13, but the panel must not give the sum away before the shaking ends.
  EXPECT_EQ(v->txtDicePoints->GetText(), Localized(40410048, 3)) << "the bowl still shakes";
  Run(3);
  EXPECT_EQ(SpriteOf(table->dice.at(1)) + v->txtDicePoints->GetText(), "touzi_513点");
  Press(table->btnClose);
  Press(v->btnDice);
  EXPECT_FALSE(Shown(View<FactionDiceView>()->timeNode) || SentCommand(ProtocolIn::CMD_GUILDFIRE_DICENUMBER));

  // Ranking and stage arrive within one frame, so the result window has to show the names though
  // it opens after the ranking was received.
  InOneFrame([] {
    Receive(ProtocolOut::CMD_GUILDFIRE_DICERANK, 0, 2, "甲", 6, 6, 4, "乙", 1, 3, 2);
    State(kResult, 3, 3);
  });
  const auto result = View<FactionDiceResultView>();
  EXPECT_EQ(Line({result->rows.at(0)->txtName, result->rows.at(1)->txtName, result->rows.at(2)->txtName}), "甲 乙 -");
  EXPECT_EQ(SpriteOf(result->rows.at(1)->dice.at(1)) + SpriteOf(result->myDice.at(2)), "touzi_3touzi_6");
  Run(3.1f);
  EXPECT_FALSE(result);
  Receive(ProtocolOut::CMD_GUILDFIRE_STATE, 13);
  EXPECT_EQ(Tips(), TextOf(21800192));

  Light(175);
  Run(1);
  // The ranking isn't sent again. The window must fill from what the model kept, since 175 seconds
  // left still belong to the same bonfire.
  State(kResult, 30, 3);
  ASSERT_TRUE(View<FactionDiceResultView>()) << "also for who comes in later";
  EXPECT_EQ(View<FactionDiceResultView>()->rows.at(0)->txtName->GetText(), "甲");

  // A question after the result can't belong to the same bonfire, so the roll and the ranking are
  // cleared.
  State(4, 20, 3, kPlainQuestion);
  EXPECT_TRUE(model.IsCanDice() && model.m_drList.empty()) << "the next bonfire";
}

TEST_F(Bonfire, WhatItsTimeBringsOpensOverTheWindowThatThePlayerIsIn) {
  Light(800);
  Notify(NotificationConstant::MAIL_VIEW_OPEN);
  State(2, 20, 1, kPlainQuestion);
  EXPECT_TRUE(View<FactionAnswerView>());
  State(kDice, 30, 3);
  Press(View<FactionDiceView>()->btnClose);
  State(kDice, 20, 3);
  EXPECT_FALSE(View<FactionDiceView>()) << "told again after a lost line";
  Run(30);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDFIRE_DICENUMBER)) << "who has closed them doesn't roll";
  State(kResult, 20, 3);
  EXPECT_TRUE(View<FactionDiceResultView>());
}

TEST_F(Bonfire, TheNextOneBeginsWithoutTheDiceAndTheDrinkOfTheLast) {
  Light(235);
  Receive(ProtocolOut::CMD_GUILDFIRE_DICENUMBER, 2, 5, 6);
  Receive(ProtocolOut::CMD_GUILDFIRE_DRINK, 1, 0);
  EnterScene({.id = TestScene::kVillage});
  Run(5);
  // Five seconds passed and the time left fell from 235 to 230, so it is the same bonfire and the
  // roll and the drink stay used. After 235 more seconds it would be over, so 200 left must be a
  // new one.
  Light(230);
  EXPECT_FALSE(model.IsCanDice() || model.isCanDrink()) << "the same";
  Run(235);
  Light(200);
  EXPECT_TRUE(model.IsCanDice() && model.isCanDrink());
}

TEST_F(Bonfire, RollsByItselfFiveSecondsBeforeTheEnd) {
  const auto v = Light(235);
  State(kDice, 9, 3);
  Press(View<FactionDiceView>()->btnClose);
  Run(2);
  Press(v->btnDice);
  const auto table = View<FactionDiceView>();
  // The window was closed at nine seconds and reopened at about seven. Having it open again is
  // enough for the roll to happen by itself at five.
  ASSERT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_GUILDFIRE_DICENUMBER)); }));
  EXPECT_EQ(table->txtTime->GetText(), "5秒");
  Run(3.2f);
  Receive(ProtocolOut::CMD_GUILDFIRE_DICENUMBER, 1, 2, 4);
  // The reply comes after the shaking has ended, so the faces have to be set at once instead of at
  // its end.
  EXPECT_EQ(SpriteOf(table->dice.at(2)), "touzi_4") << "also after the shaking";
  Run(2);
  EXPECT_FALSE(table);
}

TEST_F(Bonfire, ADrinkChangesThePanelBehindTheWindowThatThePlayerIsIn) {
  const auto v = Light(800);
  Press(v->btnDrink);
  Press(View<MessageBoxView>()->btnOk);  // and the answer is still awaited
  Notify(NotificationConstant::MAIL_VIEW_OPEN);
  Light(700);
  EXPECT_EQ(v->txtTime->GetText(), "11：40");
  // The later time reaches the panel, but the panel must not be raised above the mail window.
  EXPECT_LT(v->Node().Index(), View<MailView>()->Node().Index());
}

}  // namespace G
