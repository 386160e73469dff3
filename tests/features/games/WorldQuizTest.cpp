/*
 * Plays the world quiz from the server's question to the closing of its window. Ask delivers a
 * question, Open raises the view on the question that the proxy holds, and ButtonOf and Marks read
 * the buttons through the stored view, so Open has to come before them. Simulated seconds passed
 * with Run drive the marking and the expiry.
 */
#include "features/games/GameNotes.h"
#include "features/games/quiz/AnswerQuestionMediator.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"

class WorldQuiz : public GameTest {
 protected:
  WorldQuiz() { GiveRole({.level = 20}); }

  static engine::Ptr<G::QuizQuestion> Current() { return G::GameNoticeProxy::Instance()->answerQuestionData; }
  static void Ask(const char* question) {
    Receive(G::ProtocolOut::CMD_ANSWER_ATTR, question, "华山", "泰山", "衡山", "恒山");
  }
  void Open() {
    Notify(G::NotificationConstant::ANSWER_QUESTION_UI_OPEN, Current());
    quiz = View<G::AnswerQuestionView>();
  }
  engine::Ref<engine::SceneNode> ButtonOf(const std::string& answer) {
    // Finds the button by its text, so that a test does not depend on where an answer stands. The
    // text must be one of the four that Ask sends, as nothing else ends the loop.
    int i = 0;
    while (quiz->AnswerOn(i) != answer) ++i;
    return engine::RefTo(&quiz->btnAnswers.at(i)->Node());
  }
  std::string Marks(const std::string& answer) {
    std::string marks;
    for (const char* mark : {"OutLine", "Tick", "Wrong"}) marks += ButtonOf(answer)->Find(mark)->Active() ? mark : "";
    return marks;
  }

  engine::Ref<G::AnswerQuestionView> quiz;
};

TEST_F(WorldQuiz, AWrongAnswerIsSentOnceAndTheRightOneFollows) {
  Heard notices(G::NotificationConstant::GAME_NOTICE_ADD);
  Ask("西岳是哪座山");
  EXPECT_EQ(notices.Take<int>(), std::vector{1});
  Open();
  EXPECT_EQ(quiz->txtQuestion->GetText(), "西岳是哪座山");

  quiz->setButton(false);
  Press(ButtonOf("泰山"));
  EXPECT_FALSE(SentCommand(G::ProtocolIn::CMD_ANSWER_MSG));
  quiz->setButton(true);
  Press(ButtonOf("泰山"));
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_MSG, "泰山"));
  EXPECT_TRUE(SentCommand(G::ProtocolIn::CMD_GM_MSG)) << "said in the world channel";
  EXPECT_EQ(Marks("泰山"), "OutLineWrong");
  EXPECT_EQ(Marks("华山"), "");
  Press(ButtonOf("华山"));
  EXPECT_FALSE(SentCommand(G::ProtocolIn::CMD_ANSWER_MSG));
  // The right answer is ticked about a second after the wrong one was marked; by 4.1 seconds the
  // window and the question are gone.
  Run(1.1f);
  EXPECT_EQ(Marks("华山"), "Tick");
  Run(3);
  EXPECT_FALSE(quiz);
  EXPECT_FALSE(Current());
}

TEST_F(WorldQuiz, AQuestionThatComesWhileTheLastIsMarkedStays) {
  Ask("first");
  Open();
  Press(ButtonOf("华山"));
  EXPECT_EQ(Marks("华山"), "OutLineTick");
  Ask("second");
  Run(61);
  EXPECT_EQ(Current()->text, "second");
}

TEST_F(WorldQuiz, AnAnswerNeverGoesToANewerQuestion) {
  Ask("first");
  Open();
  Ask("second");
  // The window still shows the first question, so this press just brings up the second. The next
  // press answers it.
  Press(ButtonOf("华山"));
  EXPECT_FALSE(SentCommand(G::ProtocolIn::CMD_ANSWER_MSG));
  EXPECT_EQ(quiz->txtQuestion->GetText(), "second");
  Press(ButtonOf("华山"));
  EXPECT_TRUE(WasSent(G::ProtocolIn::CMD_ANSWER_MSG, "华山"));
}

TEST_F(WorldQuiz, AQuestionLastsAMinute) {
  Ask("first");
  Run(58);
  Open();
  // 60 - 58 = 2 seconds are left, and 3 more take the question past its minute.
  EXPECT_EQ(quiz->txtTime->GetText(), "2");
  Run(3);
  EXPECT_FALSE(quiz || Current());

  Ask("second");
  Run(60);
  Open();
  EXPECT_EQ(Tips(), TextOf(21800776));
  Run(1);
  EXPECT_FALSE(quiz);
}
