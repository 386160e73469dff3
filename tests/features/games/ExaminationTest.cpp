/*
 * Plays the server of a quiz in three stages and checks what its paper shows and what the client
 * sends. Report delivers a whole state of the exam, Press answers a question, and Marks reads the
 * judgement off the buttons. An answer locks the paper until a judgement arrives, which is shown
 * for a moment before the next question. The first stage and the final stay on the paper, while
 * the retrial sends the player from one NPC to the next.
 */
#include "config/records/NewMonsterPo.h"
#include "features/activities/ActivityNotes.h"
#include "features/games/GameNotes.h"
#include "features/games/quiz/ImperialExaminationMediator.h"
#include "net/Asked.h"
#include "net/ReconnectProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "ui/Widgets.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/SceneController.h"

class Examination : public GameTest {
 protected:
  // These numbers go over the wire as they are, in reports as well as in requests.
  static constexpr int kFirst = 0, kRetrial = 1, kFinal = 2;
  // The examiner is where the retrial begins, the guard is the NPC named in each report, and the
  // elder is a wrong one.
  static constexpr int kElder = 201001201, kExaminer = 201001305, kGuard = 201003201;

  // By default the player is at question 4 of 10 in the first stage. In judged, the right answer
  // counts from 1 and -1 means that nothing was judged; without notify the data change but an open
  // paper doesn't. Rewards are pairs of item and count. Tests name the fields they change, which
  // must follow the order of declaration.
  struct State {
    int stage = kFirst, length = 10, right = 2, index = 4, judged = -1;
    bool over = false, notify = true;
    std::string rewards = "100001|200,100014|100,100002|50";
  };

  Examination() { GiveRole({.level = 20}); }  // gains 125% of the experience

  static G::ImperialExaminationProxy& Exams() { return *G::ImperialExaminationProxy::Instance(); }
  static void Report(const State& s) {
    using G::Varint;
    // The values have to keep this order and width, as the client reads them one after another.
    // The start lies 3720 seconds back, which the final's clock shows as 01:02:00, and the 95 is
    // the time it shows once the final is over.
    Receive(G::ProtocolOut::CMD_ANSWER_EXAM, Varint{s.length}, Varint{s.right}, Varint{77}, Varint{s.index},
            Varint{kGuard}, Varint{9}, kNow / 1000 - 3720, Varint{95}, s.rewards, Varint{s.stage},
            G::Format("Q{0}", s.index), "甲", "乙", "丙", "丁", Varint{s.judged}, std::uint8_t{s.over}, Varint{6},
            std::uint8_t{s.notify});
  }
  static engine::Ref<G::ImperialExaminationView> Paper() { return View<G::ImperialExaminationView>(); }
  // Gives one letter for each answer from first to last: R for right, W for wrong and - for
  // unmarked.
  static std::string Marks() {
    std::string marks;
    for (const auto& button : Paper()->btnAnswers) {
      marks += button->Node().Find("Right")->Active() ? 'R' : button->Node().Find("Wrong")->Active() ? 'W' : '-';
    }
    return marks;
  }
};

TEST_F(Examination, TheFirstStageGoesFromQuestionToQuestionToItsEnd) {
  Notify(G::NotificationConstant::IMPERAIL_EXAMINATION_OPEN, kFirst);
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_REQLASTREWARD, kFirst));
  // The -1 in place of an answer only asks for the current question.
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_MSG_EXAM, -1, kFirst));
  Report({});
  const auto paper = Paper();
  EXPECT_EQ(paper->kindTitle->GetText(), TextOf(21800976));
  EXPECT_EQ(paper->txtProgress->GetText(), "4/10" + TextOf(21801467));
  EXPECT_EQ(paper->Find<engine::Text>("QuestionParent/3/TxtQuest")->GetText(), "C:丙");

  // The second press must be swallowed. The request carries 2 because answers count from 1 on the
  // wire and from 0 in the list of buttons.
  Press(paper->btnAnswers.at(1));
  Press(paper->btnAnswers.at(0));
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_MSG_EXAM, 2, kFirst));
  EXPECT_FALSE(SentCommand(G::ProtocolIn::CMD_ANSWER_MSG_EXAM)) << "locked until it is judged";
  // Giving up on the answer has to lift the lock, or the player could never answer this question
  // again.
  G::AnyAsked::NoAnswer();
  Press(paper->btnAnswers.at(1));
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_MSG_EXAM, 2, kFirst)) << "the line was lost";
  // The second answer was given and the third is right, so both are marked. The report already
  // holds question 5, but question 4 stays until the judgement has been seen.
  Report({.index = 5, .judged = 3});
  EXPECT_EQ(Marks(), "-WR-");
  EXPECT_EQ(paper->Question->GetText(), "Q4");
  Run(1.1f);
  EXPECT_EQ(Marks(), "----");
  EXPECT_EQ(paper->Question->GetText(), "Q5");
  EXPECT_EQ(paper->txtScore->GetText(), "77");

  Press(paper->btnAnswers.at(3));
  // The last judgement is shown like the others, and only then does the end replace the question.
  Report({.right = 3, .index = 6, .judged = 4, .over = true});
  EXPECT_EQ(Marks(), "---R");
  EXPECT_EQ(paper->txtRight->GetText(), "3/10");
  Run(1.1f);
  EXPECT_TRUE(paper->QuestionEnd->Active() && !paper->questionParent->Active());
  EXPECT_EQ(paper->Find<engine::Text>("QuestionEnd/Expbar/Value")->GetText(), "50");
}

TEST_F(Examination, AsksForTheQuestionAnewAfterALostLine) {
  Notify(G::NotificationConstant::IMPERAIL_EXAMINATION_OPEN, kFirst);
  Report({});
  Press(Paper()->btnAnswers.at(1));
  Report({.index = 5, .notify = false});  // the judgement is lost, and the return tells where he is
  ForgetSent();
  // The answer given was never judged on the paper, so the return has to ask for the question
  // again.
  G::ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_MSG_EXAM, -1, kFirst));
  Report({.index = 5});
  EXPECT_EQ(Paper()->Question->GetText(), "Q5");

  // That of the retrial is asked elsewhere, and a stage of the new day hasn't begun.
  EnterScene();
  // With 10 questions the retrial goes on, so the paper closes and the player is led to the NPC.
  // With a length of 0 there is nothing to go on with, and it only closes.
  for (const State& now : {State{.stage = kRetrial, .index = 5}, {.stage = kRetrial, .length = 0, .index = 1}}) {
    Notify(G::NotificationConstant::IMPERAIL_EXAMINATION_OPEN, kRetrial);
    Report({.stage = kRetrial});
    State told = now;
    told.notify = false;
    Report(told);
    ForgetSent();
    // Clears any earlier path, so that the one found below can only come from the reconnection.
    G::SceneController::autoFindVo = nullptr;
    G::ReconnectProxy::Renew().Raise();
    EXPECT_TRUE(Until([] { return !Paper(); }));
    EXPECT_FALSE(SentCommand(G::ProtocolIn::CMD_ANSWER_MSG_EXAM));
    EXPECT_EQ(bool(G::SceneController::autoFindVo), now.length > 0);
  }
}

TEST_F(Examination, TheFinalRunsAClockAndSurvivesAnAnswerOutOfRange) {
  Notify(G::NotificationConstant::IMPERAIL_EXAMINATION_START_FINAL, kFirst);
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_START_FINAL));
  Report({.stage = kFinal});
  Press(Paper()->btnAnswers.at(0));
  // There is no ninth answer to mark, yet the paper has to unlock and take the next press.
  Report({.stage = kFinal, .judged = 9});
  Run(1.1f);
  // The last digit is left open because the clock goes on while the test runs.
  EXPECT_TRUE(Paper()->txtScore->GetText().starts_with("01:02:0")) << Paper()->txtScore->GetText();

  ForgetSent();
  Press(Paper()->btnAnswers.at(2));
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_MSG_EXAM, 3, kFinal));
  Report({.stage = kFinal, .judged = 3, .over = true});
  Run(1.1f);
  EXPECT_EQ(Paper()->txtScore->GetText(), "00:01:35");
  EXPECT_TRUE(Exams().checkActivityFinalFinished());
}

TEST_F(Examination, TheRetrialLeadsFromNpcToNpc) {
  const auto referral = [](int npc, int purpose) {
    return TextOf(21800418) + G::Find<G::NewMonsterPo>(npc)->name().Text() + TextOf(purpose);
  };
  EnterScene();
  EXPECT_TRUE(Exams().checkActivityRetrialAccepted());
  // Nothing has been reported yet, so the player is referred to the examiner and not to the guard.
  EXPECT_FALSE(Exams().checkRetrialIsCurrentNPC(kGuard));
  EXPECT_EQ(Tips(), referral(kExaminer, 21800419));

  Notify(G::NotificationConstant::IMPERAIL_EXAMINATION_OPEN, kRetrial);
  Report({.stage = kRetrial});
  EXPECT_EQ(Paper()->kindTitle->GetText(), TextOf(21800977));
  Press(Paper()->btnAnswers.at(0));
  // The judgement comes without notify and is held back until the order to move on arrives, which
  // reveals it and then closes the paper.
  Report({.stage = kRetrial, .judged = 2, .notify = false});
  EXPECT_EQ(Marks(), "----");
  Receive(G::ProtocolOut::CMD_ANSWER_MOVE_TO_NPC, G::Varint{3}, G::Varint{1});
  EXPECT_EQ(Marks(), "WR--");
  Run(2.5f);
  EXPECT_FALSE(Paper());

  EXPECT_TRUE(Exams().checkRetrialIsCurrentNPC(kGuard));
  EXPECT_FALSE(Exams().checkRetrialIsCurrentNPC(kElder));
  EXPECT_EQ(Tips(), referral(kGuard, 21800420));
  EXPECT_EQ(G::SceneController::autoFindVo->monsterId, kGuard);
  EXPECT_EQ(G::SceneController::autoFindVo->taskId, -2);
}

TEST_F(Examination, ANewRoleHasItAllBeforeIt) {
  for (const int stage : {kFirst, kRetrial, kFinal}) Report({.stage = stage, .over = true, .notify = false});
  EXPECT_TRUE(Exams().checkActivityFinalFinished());
  // What the finished stages left behind must not reach the next role.
  LogOut();
  EXPECT_TRUE(Exams().checkActivityRetrialAccepted());
  EXPECT_FALSE(Exams().data.isEnd || Exams().checkActivityFinalFinished());
}

TEST_F(Examination, EachStageKeepsItsOwnRewards) {
  Report({.index = 1, .notify = false});
  Receive(G::ProtocolOut::CMD_ANSWER_LASTREWARD, G::Varint{kFirst}, "100014|8");
  Report({.index = 1, .notify = false});
  // The 8 of the last reward count as 8 * 1.25 = 10, and a second report of the same question
  // leaves that alone.
  EXPECT_EQ(Exams().data.lastExp, 10);
  Report({.index = 2, .judged = 1, .notify = false, .rewards = "100001|400,101001|3,100002|60"});
  Report({.stage = kFinal, .notify = false, .rewards = ""});
  // The step to question 2 makes the earlier experience the last one: (200 + 100) * 1.25 = 375,
  // from items 100001 and 100014. The new one is 400 * 1.25 = 500. The final's empty rewards
  // change none of it.
  EXPECT_EQ(std::tuple(Exams().data.lastExp, Exams().data.exp, Exams().data.gold), std::tuple(375, 500, 60));

  Notify(G::NotificationConstant::IMPERAIL_EXAMINATION_OPEN, kFirst);
  // The last reward is known already, so opening the paper doesn't ask for it.
  EXPECT_FALSE(SentCommand(G::ProtocolIn::CMD_ANSWER_REQLASTREWARD));

  Report({.right = 0, .index = 1, .rewards = ""});  // the next day
  // Of the two texts joined here, one is 0 and the other empty, so nothing of the day before is
  // left.
  EXPECT_EQ(Paper()->txtExp->GetText() + Paper()->txtExpLast->GetText(), "0");
}
