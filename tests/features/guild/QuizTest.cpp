/*
 * Plays the guild quiz as a run of server messages and checks the state kept in guildAnswerData,
 * then drives the panel on its own through showView(). The steps go in threes for a question: a
 * wait, the time for answers and the reveal, so step 5 is the answering of the second question.
 * Shown() reads guildAnswerData without a null check, so the tests call it after GiveGuild() and a
 * message that fills the data.
 */
#include "engine/assets/Assets.h"
#include "features/activities/YULActivityProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/widgets/GuildAnswerView.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolOut.h"
#include "tests/features/guild/GuildTest.h"

namespace G::guildtest {

class GuildQuiz : public GuildTest {
 protected:
  using Out = ProtocolOut;

  static std::string Shown() {
    const auto vo = Gang().guildAnswerData;
    return Format("{0} {1} {2} [{3}] {4}", vo->step, vo->turnLeftSec, vo->answerSec, vo->bestPlayer, vo->content);
  }
  // Question and answer are neighbours in the text table: question 2 of the server is text
  // 11340000 + 10 * 2 = 11340020, and its answer is 11340021.
  static std::string Reveal(int number, int question, int answer) {
    return Format("<color=#70b2ea>题目{0}:</color>{1}\n<color=#70b2ea>答案：</color>{2}", number, TextOf(question),
                  TextOf(answer));
  }
};

TEST_F(GuildQuiz, TheServerStepsThroughTheQuestions) {
  Heard updated(Said::GUILD_ANSWER_UPDATE), ended(Said::GUILD_ANSWER_END);
  GiveGuild();
  Receive(Out::CMD_GUILD_ANSWER_START);
  EXPECT_EQ(YULActivityProxy::Instance()->getNotifyMessage()->size(), 1u);
  Receive(Out::CMD_GUILD_ANSWER_PREPARE);
  EXPECT_EQ(Shown(), "1 5 0 [] 第1" + TextOf(21800402));
  Receive(Out::CMD_GUILD_START_ANSWER, Varint{2});
  EXPECT_EQ(Shown(), "2 0 60 [] " + TextOf(11340020));
  // A result raises a tip and is not counted as an update. The flag picks between two tips when
  // the result is 1.
  for (const auto& [result, flag, tip] : {std::tuple{1, 1, 21800405}, {1, 0, 21800406}, {2, 1, 21800407}}) {
    Receive(Out::CMD_GUILD_ANSWER_RESULT, Varint{result}, Varint{flag});
    EXPECT_EQ(Tips(), TextOf(tip));
  }
  Receive(Out::CMD_GUILD_ANSWER_REWARD, "unused", Varint{2}, "甲", "乙");
  EXPECT_EQ(Shown(), "3 3 0 [甲.乙] " + Reveal(1, 11340020, 11340021));
  Receive(Out::CMD_GUILD_ANSWER_PREPARE);
  // Question 999 is not taken up, so the state stays at step 4. That leaves four updates: two
  // prepares, one start and one reward.
  Receive(Out::CMD_GUILD_START_ANSWER, Varint{999});
  EXPECT_EQ(Shown(), "4 5 0 [] 第2" + TextOf(21800402));
  EXPECT_EQ(updated.Times(), 4);

  Receive(Out::CMD_GUILD_ANSWER_END);
  EXPECT_EQ(ended.Times(), 1);
  EXPECT_FALSE(Gang().guildAnswerData || Gang().currentStep);
  EXPECT_TRUE(YULActivityProxy::Instance()->getNotifyMessage()->empty());
}

TEST_F(GuildQuiz, ALateMemberCatchesUp) {
  Receive(Out::CMD_GUILD_ANSWER_PREPARE);
  EXPECT_FALSE(Gang().guildAnswerData) << "no guild yet";
  GiveGuild();
  GangProxy::requestGuildAnswerInfo();
  Settle();
  EXPECT_TRUE(WasSent(Out::CMD_GUILD_ANSWER_INFO, std::int64_t{3120}));
  Receive(Out::CMD_GUILD_ANSWER_INFO, Varint{5}, Varint{1}, Varint{41}, "", Varint{0});
  EXPECT_EQ(Shown(), "5 0 41 [] " + TextOf(11340010));
  // The number in the reveal comes from the step and the texts from the question id: step 6 closes
  // turn 6 / 3 = 2, while the server asked question 1.
  Receive(Out::CMD_GUILD_ANSWER_INFO, Varint{6}, Varint{1}, Varint{2}, "x", Varint{1}, "丙");
  EXPECT_EQ(Shown(), "6 2 0 [丙] " + Reveal(2, 11340010, 11340011));
}

TEST_F(GuildQuiz, ThePanelCountsDownAndEndsAtMostOnceASecond) {
  const auto panel = SceneNode::Copy(Assets::Load<SceneNode>("Template/Guild/GuildAnswerView"))->Get<GuildAnswerView>();
  Heard stopped(Said::INTERRUPT_TASK_AUTO_EXECUTION);
  int ends = 0;
  panel->countTimeEnd = [&] { ++ends; };
  panel->showView({.content = "问", .step = 5, .answerSec = 1.5f});
  EXPECT_EQ(Line(panel->txtContent, panel->txtTime), "问 1.5秒");
  EXPECT_FLOAT_EQ(panel->slider->FillAmount(), 1.5f / 60);
  EXPECT_EQ(stopped.Times(), 1);
  // The clock falls in steps of a second: one step leaves 1.5 - 1 = 0.5, and the step at 2 seconds
  // stops at 0 instead of -0.5 and calls countTimeEnd.
  Run(1.5f);
  EXPECT_EQ(Format("{0} {1}", panel->txtTime->GetText(), ends), "0.5秒 0");
  Run(0.7f);
  EXPECT_EQ(Format("{0} {1}", panel->txtTime->GetText(), ends), "0秒 1");
  // A view that comes with no time left does not end at once. The next step of the clock ends it,
  // which bounds the calls to one a second.
  panel->showView({.step = 5});
  EXPECT_EQ(ends, 1);
  Run(1);
  EXPECT_EQ(ends, 2);

  panel->showView({.bestPlayer = "甲.乙", .step = 6});
  EXPECT_EQ(panel->txtReveal->GetText(), "<color=#70b2ea>甲.乙</color>" + TextOf(21801427));
  EXPECT_TRUE(panel->tranReveal->Active() && !panel->tranCount->Active());
  panel->showView({.step = 9});
  EXPECT_EQ(panel->txtReveal->GetText(), TextOf(21801426));
}

TEST_F(GuildQuiz, OnlyWhoAnswersStandsStill) {
  const auto panel = SceneNode::Copy(Assets::Load<SceneNode>("Template/Guild/GuildAnswerView"))->Get<GuildAnswerView>();
  Heard stopped(Said::INTERRUPT_TASK_AUTO_EXECUTION);
  // Hiding and showing the node is what a reopened window does to the panel. Times() counts from
  // the last time it was asked, so the values below are not running totals.
  const auto reopen = [&] {
    for (const bool on : {false, true}) panel->Node().SetActive(on);
    return stopped.Times();
  };
  EXPECT_EQ(reopen(), 0) << "no quiz";
  panel->showView({.content = "问", .step = 2, .answerSec = 60});
  EXPECT_EQ(stopped.Times(), 1);
  EXPECT_EQ(reopen(), 1);
  panel->setTransparent(true);
  EXPECT_EQ(reopen(), 0) << "another channel is read";
}

}  // namespace G::guildtest
