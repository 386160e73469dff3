/*
 * Tests the record a client keeps of questions to the server that still wait for an answer.
 * Answers are taken in the order of asking; a refusal, silence or a lost line ends the waiting and
 * calls the owner's function with what was asked. That function may ask again at once, which the
 * last two tests rely on.
 */
#include "net/Asked.h"
#include "net/wire/ProtocolOut.h"
#include "standin/TestPlayer.h"
#include "tests/GameTest.h"
#include "ui/dialogs/ActivityIndicator.h"

namespace G::nettest {

class Questions : public GameTest {
 protected:
  // Declared before asked, whose function writes to it, and so destroyed after it.
  std::vector<int> lost;
  Asked<int> asked{[this](int what) { lost.push_back(what); }};
};

TEST_F(Questions, AreAnsweredInTheirOrder) {
  EXPECT_TRUE(asked.Begin(1));
  // Begin refuses while a question is open; Add queues one behind it.
  EXPECT_FALSE(asked.Begin(2));
  asked.Add(3);
  EXPECT_EQ(asked.Take(), 1);
  EXPECT_EQ(asked.Take(), 3);
  EXPECT_FALSE(asked || asked.Take());
  AnyAsked::NoAnswer();
  EXPECT_TRUE(lost.empty());
}

TEST_F(Questions, EndWhenNoAnswerWillCome) {
  struct Case {
    const char* what;
    std::function<void()> happen;
    // False for a logout, which ends the question without telling its owner.
    bool told = true;
  };
  const Case cases[] = {
      {"a refusal", [] { Receive(ProtocolOut::CMD_ALERT_MSG, Varint{2008}); }},
      {"a refusal in words", [] { Receive(ProtocolOut::CMD_ERROR_MESSAGE, "条件不满足"); }},
      {"silence", [] { Run(11); }},
      {"a lost line", &CutLine},
      {"a logout", &LogOut, false},
  };
  for (const auto& [what, happen, told] : cases) {
    asked.Begin(7);
    happen();
    EXPECT_FALSE(asked) << what;
    EXPECT_EQ(std::exchange(lost, {}), told ? std::vector{7} : std::vector<int>()) << what;
  }
}

TEST_F(Questions, WhoseAnswerSaysNoOutliveOtherRefusals) {
  // Here a general refusal may belong to some other request, so only the box's own answer or a
  // lost line ends the wait.
  Asked<int> box{AnswerSaysNo{}};
  box.Add(3);
  Receive(ProtocolOut::CMD_ALERT_MSG, Varint{2008});
  EXPECT_EQ(box.Take(), 3);
  box.Add(4);
  CutLine();
  EXPECT_FALSE(box);
}

TEST_F(Questions, ThatAreRefusedKeepNobodyWaitingAndTellWhy) {
  const struct {
    std::function<void()> refuse;
    std::string told;
  } cases[] = {
      {[] { Receive(ProtocolOut::CMD_ALERT_MSG, Varint{2008}); }, TextOf(21702008)},
      {[] { Receive(ProtocolOut::CMD_ALERT_MSG, Varint{2500}); }, "操作失败（2500）"},
      {[] { Receive(ProtocolOut::CMD_ERROR_MESSAGE, "换个名字"); }, "换个名字"},
  };
  for (const auto& [refuse, told] : cases) {
    ActivityIndicator::ShowActivityIndicatorView(ActivityIndicatorViewType::NO_TXT_TIP);
    refuse();
    EXPECT_FALSE(TestPlayer::Sees("ActivityIndicatorView")) << told;
    EXPECT_EQ(Tips(), told);
  }
  TakeLacks();
}

TEST_F(Questions, AskedWhileTheLineIsDownEndWithItsReturn) {
  int ended = 0;
  Asked<> again{[&] {
    // Only the first end asks anew, or the chain would never stop.
    if (++ended == 1) again.Begin();
  }};
  again.Begin();
  CutLine();
  EXPECT_TRUE(Until([&] { return ended == 2; }, 5));
}

TEST_F(Questions, HaveAllEndedBeforeOneIsAskedAnew) {
  Asked<> other;
  // Expects 0 in lost: other must already have ended when this function runs, while the question
  // begun here survives.
  Asked<> first{[&] { first.Begin(), lost.push_back(bool(other)); }};
  first.Begin();
  other.Begin();
  AnyAsked::NoAnswer();
  EXPECT_TRUE(first);
  EXPECT_EQ(lost, std::vector{0});
}

}  // namespace G::nettest
