/*
 * Tests the GameTest harness itself against the real client: repeated sign-in and logout, a cut
 * line, the order of commands and tips, the taking of sent packets, pressing buttons, and the
 * report of lacking content. Each test starts signed in on the screen that makes a role, as the
 * fixture's constructor leaves it.
 */
#include "config/helpers/GameApp.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "framework/GameFacade.h"
#include "login/LoginQueueMediator.h"
#include "login/OwnNotes.h"
#include "login/UserProxy.h"
#include "net/NetNotes.h"
#include "net/NetworkProxy.h"
#include "net/messages/Session.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "resource/bundles/AssetProxy.h"
#include "tests/GameTest.h"
#include "tests/Heard.h"
#include "ui/UIManager.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G::gametesttest {

class Fixture : public GameTest {};

TEST_F(Fixture, SignsInAndOutAnyNumberOfTimes) {
  EXPECT_EQ(GameApp::getServerTime(), kNow);
  for (int i = 0; i < 3; ++i) {
    EXPECT_EQ(Facade::Proxy<UserProxy>()->userPo->id, kUserId);
    for (const auto& window : World::FindAll<BaseUIView>()) EXPECT_EQ(window->uiAssetName(), "CreateRoleView");
    LogOut();
    // The line is down after the logout, so a packet from the server must raise instead of
    // vanishing.
    EXPECT_THROW(Receive(ProtocolOut::CMD_ERROR_MESSAGE, "too late"), Fault);
    SignIn();
  }
}

TEST_F(Fixture, KeepsTheLineThroughSilenceAndGetsItBackWhenCut) {
  Heard again(NotificationConstant::RECONECT);
  Run(100);
  EXPECT_EQ(again.Times(), 0);
  CutLine();
  EXPECT_TRUE(Until([&] { return again.Times() == 1; }, 1));
}

TEST_F(Fixture, CommandsAndTipsComeInTheirOrder) {
  Heard places(NotificationConstant::SHOW_LOGIN_QUEUE);
  InOneFrame([] {
    Receive(ProtocolOut::CMD_LOGIN_QUEUE, Varint{300});
    // Bytes within Receive adds nothing around its content, so this goes over the wire just like
    // the line before.
    Receive(ProtocolOut::CMD_LOGIN_QUEUE, Bytes(Varint{7}));
    for (const char* tip : {"one", "two", "two"}) Receive(ProtocolOut::CMD_ERROR_MESSAGE, tip);
  });
  EXPECT_EQ(places.Take<int>(), (std::vector{300, 7}));
  EXPECT_EQ(Tips(), "one\ntwo\ntwo");
  Receive(ProtocolOut::CMD_ERROR_MESSAGE, "faded");
  // Long enough for the tip to leave the screen; its text must still be there, as it was read when
  // it appeared.
  Run(5);
  EXPECT_EQ(Tips(), "faded");
  EXPECT_EQ(Tips(), "");
}

TEST_F(Fixture, WhatWasSentIsTakenOnceAndOldestFirst) {
  // Messages and commands are sent in turn, so each search has to step over packets of the other
  // kind.
  for (const int line : {3, 4}) {
    GameFacade::Send(msg::C2SReconnection::MessageType, msg::C2SReconnection{.line = line});
    UserProxy::DeleteRole(line);
  }
  EXPECT_EQ(Sent<msg::C2SReconnection>()->line, 3);
  EXPECT_EQ(Sent<msg::C2SReconnection>()->line, 4);
  EXPECT_FALSE(Sent<msg::C2SReconnection>());
  EXPECT_EQ(SentCommand(ProtocolIn::CMD_ROLE_REMOVE)->ReadLong(), 3);
  // The comparison fails, yet the packet is taken, which is why the next line finds none.
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_ROLE_REMOVE, 4));  // narrower than it was sent
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_REMOVE));
  Notify(NotificationConstant::DELETE_ROLE, 5);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_REMOVE, std::int64_t{5}));
}

TEST_F(Fixture, AMessageOpensAWindowWhoseButtonIsPressed) {
  Receive(msg::S2CForceQuit{.states = 3});
  const auto box = View<MessageBoxView>();
  EXPECT_EQ(box->txtTitle->GetText(), TextOf(21800256));
  EXPECT_THROW(Press(box->btnClose), Fault);
  Press(box->btnOk);
  EXPECT_FALSE(View<MessageBoxView>());
}

// Asks for a part "Ok" that the bare node below doesn't have.
struct Needy : Component {
  Ref<Button> button;
  void Fields(Binder& b) override { b.Part(button, "Ok"); }
};

TEST_F(Fixture, TellsWhatTheContentLacks) {
  EXPECT_EQ(TakeLacks(), "");
  Receive(ProtocolOut::CMD_ALERT_MSG, Varint{9999});
  // The alert's number is added to 21700000 to find its text: 9999 gives 21709999.
  EXPECT_EQ(TakeLacks(), "text 21709999");
  UIManager::ShowUIAsync({.path = "Template/Nowhere"});
  Settle();
  // The missing template also leaves a caught fault, which would fail the test if it stayed.
  TakeCaught();
  EXPECT_EQ(TakeLacks(), "template Template/Nowhere");
  AssetProxy::LoadEffectAsync("skill", "nothing", [](const Ref<Object>&) {});
  Settle();
  EXPECT_EQ(TakeLacks(), "figure nothing of effect_bundle_nothing");
  SceneNode::Make("Bare")->Add<Needy>();
  EXPECT_TRUE(TakeLacks().starts_with("part \"Ok\" of "));
}

}  // namespace G::gametesttest
