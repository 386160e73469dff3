/*
 * Plays a hurried player against buttons that send requests, with the server's messages fed in by
 * hand. Once a tap has sent one, further taps at that spot are held back until something shows
 * that the server has dealt with it, such as its answer, a refusal or a later heartbeat, or until
 * enough time has passed. Paid takes the requests out as it counts, so a figure covers the time
 * since the call before.
 */
#include "boot/GameReadyProxy.h"
#include "config/helpers/GameApp.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Image.h"
#include "features/recharge/VipExProxy.h"
#include "framework/Facade.h"
#include "net/Asked.h"
#include "net/NetMgr.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Items.h"
#include "net/messages/Recharge.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/Tap.h"
#include "ui/UIManager.h"
#include "ui/input/Haste.h"
#include "ui/input/PointerClickListener.h"

namespace G {

// A button that pays, and a player with real fingers.
class HastyTaps : public GameTest {
 protected:
  static Ref<SceneNode> Button(float x) {
    const auto node = SceneNode::Make("Pay", &UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node());
    node->Add<engine::Image>();
    node->Rect()->SetSizeDelta({100, 100});
    node->Rect()->SetAnchored({x, 0});
    Click(node, [] { Request(kPay); });
    return node;
  }
  static void Tap(float x = 0) { ::Tap(Vector2{640 + x, 360}); }
  static int Paid() {
    int times = 0;
    while (SentCommand(kPay)) ++times;
    return times;
  }
  // What nobody answers is a report.
  static constexpr int kPay = ProtocolOut::CMD_MAIL_INFO, kReport = ProtocolIn::CMD_GM_MSG;
};

TEST_F(HastyTaps, PayOnceUntilTheirOwnAnswer) {
  const auto button = Button(0);
  Tap();
  Tap();
  EXPECT_EQ(Paid(), 1);
  EXPECT_EQ(Tips(), "") << "a double tap is no haste";
  // After 0.6 seconds a tap no longer passes for half of a double tap, so holding it back now
  // brings a tip.
  Run(0.6f);
  Receive(msg::S2CItemList{});
  Tap();
  EXPECT_EQ(Paid(), 0) << "loot is no answer";
  EXPECT_EQ(Tips(), TextOf(22500103));
  Receive(kPay);
  Tap();
  EXPECT_EQ(Paid(), 1);
}

TEST_F(HastyTaps, GoOnOnceTheListOfPurchasesHasCome) {
  Click(Button(0), [] { VipExProxy::SendC2SVipLvPackageBuy(1); });
  Tap();
  Run(0.6f);
  Receive(msg::S2CVipLvPackageList{.lv = {1}});
  Tap();
  // Each call takes one request out, so this needs two of them.
  EXPECT_TRUE(Sent<msg::C2SVipLvPackageBuy>() && Sent<msg::C2SVipLvPackageBuy>());
}

TEST_F(HastyTaps, AreMeantOnceTheyGoOn) {
  const auto button = Button(0);
  // The first tap pays and is answered at once, but 0.2 seconds later the second still looks like
  // a double tap and pays nothing. The taps at 0.4 and 0.6 seconds pay again.
  for (const int paid : {1, 0, 1, 1}) {
    Tap();
    EXPECT_EQ(Paid(), paid);
    Receive(kPay);
    Run(0.2f);
  }
}

TEST_F(HastyTaps, AreTakenAgainWithoutAnAnswer) {
  // Each case names a command and the one thing that frees its button: a refusal or ten seconds
  // for a payment, 1.5 seconds or some other message for a report.
  const struct {
    int command;
    std::function<void()> happen;
  } cases[] = {
      {kPay, [] { Receive(ProtocolOut::CMD_ALERT_MSG, Varint{2008}); }},
      {kPay, [] { Run(10); }},
      {kReport, [] { Run(1.5f); }},
      {kReport, [] { Receive(msg::S2CItemList{}); }},
  };
  for (const auto& [command, happen] : cases) {
    const auto button = Button(0);
    Click(button, [command] { Request(command); });
    Tap();
    Run(0.6f);
    Tap();
    happen();
    Tap();
    // The first and the last tap went out, and the one between them left nothing behind.
    EXPECT_TRUE(SentCommand(command) && SentCommand(command)) << command;
    EXPECT_FALSE(SentCommand(command));
    // Longer than the longest wait, so the next case finds the same spot free.
    Run(11);
    Tips();
    button->SetActive(false);
  }
}

TEST_F(HastyTaps, WaitNoLongerThanForTheNextHeartbeat) {
  const auto button = Button(0);
  LogRoleIn();
  const auto isSent = [] { return bool(SentCommand(ProtocolIn::CMD_MAP_HEARTBEAT)); };
  const auto answer = [] { Receive(ProtocolOut::CMD_MAP_HEARTBEAT, std::int64_t{kNow}); };
  ASSERT_TRUE(Until(isSent));
  Run(0.1f);
  Tap();
  ASSERT_TRUE(Until(isSent, 5));
  // Two heartbeats are under way, one sent before the tap and one after it. The first answer says
  // nothing about the tap; the second shows that the server has got past it.
  answer();
  Tap();
  EXPECT_EQ(Paid(), 1) << "this one went out before the press";
  answer();
  Tap();
  EXPECT_EQ(Paid(), 1);
}

TEST_F(HastyTaps, WaitWhileTheLineIsSilent) {
  const auto button = Button(0);
  // With this count at 1 even eleven seconds free nothing, though ten are enough elsewhere. The
  // next message ends the silence.
  GameApp::pingCount = 1;
  Tap();
  Run(11);
  Tap();
  EXPECT_EQ(Paid(), 1) << "both would be carried out once the server goes on";
  Receive(msg::S2CItemList{});
  Run(0.6f);
  Tap();
  EXPECT_EQ(Paid(), 1);
}

TEST_F(HastyTaps, LeaveTheAnswerToTheNextOneOnceTheyAreRefused) {
  const auto left = Button(-200), right = Button(200);
  Tap(-200);
  // The refusal settles the left press, so the answer that follows counts for the right one and
  // lets its second tap make the third payment.
  Receive(ProtocolOut::CMD_ALERT_MSG, Varint{2008});
  Tap(200);
  Run(0.6f);
  Receive(kPay);
  Tap(200);
  EXPECT_EQ(Paid(), 3);
}

TEST_F(HastyTaps, WaitUntilAReturnedLineHasShownWhatTheyDid) {
  const auto button = Button(0);
  Facade::Proxy<GameReadyProxy>()->OnGameReady();
  Tap();
  Run(1);
  // Neither the missing answer nor the renewed line frees the button. That takes a message that
  // comes over the new line.
  AnyAsked::NoAnswer();
  ReconnectProxy::Renew().Raise();
  Tap();
  EXPECT_EQ(Paid(), 1);
  Receive(ProtocolOut::CMD_MAP_HEARTBEAT, std::int64_t{});
  Run(0.6f);
  Tap();
  EXPECT_EQ(Paid(), 1);
}

TEST_F(HastyTaps, AreTakenOnceAReturnedLineHasBeenClosed) {
  const auto button = Button(0);
  Facade::Proxy<GameReadyProxy>()->OnGameReady();
  Tap();
  ReconnectProxy::Renew().Raise();
  NetMgr::Instance()->Close();
  Run(1);
  int taken = 0;
  // This handler asks for nothing; it counts whether the press itself got through.
  Click(button, [&] { ++taken; });
  Tap();
  EXPECT_EQ(taken, 1) << "or nobody could answer why";
}

TEST_F(HastyTaps, WaitForWhatWasAskedLast) {
  const auto button = Button(0);
  // The presses go out at 0 and 6 seconds. The tap at 12 is late enough for the first, but only 6
  // seconds after the second, so it has to wait.
  for (int time = 0; time < 2; ++time) {
    Press(button);
    Run(6);
  }
  EXPECT_EQ(Paid(), 2);
  Tap();
  EXPECT_EQ(Paid(), 0);
}

TEST_F(HastyTaps, MeanOnePlace) {
  const auto left = Button(-200), right = Button(200);
  Tap(-200);
  Tap(200);
  EXPECT_EQ(Paid(), 2);
  Click(right, [=] { right->SetActive(false), Request(kPay); });
  // Outlasts the wait for the first tap, so the next one pays again and hides its button.
  Run(11);
  Tap(200);
  const auto next = Button(200);
  Tap(200);
  EXPECT_EQ(Paid(), 1) << "another one has come there";
}

TEST_F(HastyTaps, PayOnceThoughThePressGoesOnToAnotherButton) {
  const auto paying = Button(300);
  // The tapped button sends nothing itself, so the request made through the other one has to hold
  // back the second tap here.
  Click(Button(0), [=] { engine::Ui::Click(paying); });
  Tap();
  Tap();
  EXPECT_EQ(Paid(), 1);
}

TEST_F(HastyTaps, PayOnceThoughThePressFails) {
  Click(Button(0), [] {
    Request(kPay);
    throw Fault("afterwards");
  });
  Tap();
  Tap();
  EXPECT_EQ(Paid(), 1);
  TakeCaught();
}

}  // namespace G
