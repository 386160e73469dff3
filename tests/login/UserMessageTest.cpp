/*
 * Feeds commands to the client byte for byte, as if they came from the game server, and checks the
 * windows, the proxies and the line state that follow. A test writes an id and the fields behind
 * it into a ByteArray and passes it to Deliver, which runs the handler at once. An answer to a
 * sign-in counts only if one was asked for, so most tests go through AnswerSignIn, which makes the
 * request first.
 */
#include "engine/scene/Clock.h"
#include "features/circle/CircleProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "login/UserMessage.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "net/CommandManager.h"
#include "net/LineState.h"
#include "net/NetMgr.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G::usermessagetest {

class UserMessages : public WindowTest {
 protected:
  UserMessages() : WindowTest({.invent = true}) { CommandManager::init(); }

  // As the server sends it.
  static ByteArray Command(int id) { return ByteArray(std::int64_t{id}); }
  // Hands over the plain bytes in a buffer of their own, as they would arrive, so reading does not
  // depend on the state of the buffer that was written.
  static void Deliver(const ByteArray& command) {
    ByteArray received(command.ToArray());
    CommandManager::Deliver(received);
  }
  // The fields must be written in the order and width in which the client reads them. Of the
  // values, the tests use the result, the account id 42 and the last text, the circle's address.
  static void Answer(std::uint8_t result) {
    auto command = Command(ProtocolOut::CMD_CREATE_USER);
    command.WriteByte(result).WriteInt(42).WriteLong(0).WriteShort(0);
    for (const char* text : {"token", "", "", "http://circle/"}) command.WriteString(text);
    Deliver(command);
  }
  // Leads a closed line through Connecting to SigningIn one state at a time. A line that is
  // already further on is left alone, which lets a test sign in twice in a row.
  static void AnswerSignIn(std::uint8_t result) {
    const auto net = NetMgr::Instance();
    if (net->state() == LineState::Closed) {
      for (const LineState next : {LineState::Connecting, LineState::SigningIn}) net->To(next);
    }
    UserProxy::UserSuperLogin("player");
    Answer(result);
  }
  static std::string Message() { return TextAt("MessageBoxView-OK", "BG/Scroll View/Viewport/Content/Msg"); }
};

// The end is 24 * 3600 seconds after the start of 1970, midnight of January 2nd, and the zone adds
// eight hours, hence 08:00:00. Kind 1 also puts a window on the Quit layer, kind 4 only tells, and
// kind 9 has no text for its reason, so the sentence starts with the blank.
TEST_F(UserMessages, BansNameReasonAndEnd) {
  GiveTexts(R"([21800274, "{0} until {1}"], [22500783, "cheating"], [22500784, "insults"])");
  engine::Clock::SetZone([](auto) { return 8 * 3600; });
  const struct {
    int kind;
    const char* text;
    bool leaves;
  } cases[] = {{1, "cheating until 1970-01-02 08:00:00", true},
               {4, "insults until 1970-01-02 08:00:00", false},
               {9, " until 1970-01-02 08:00:00", false}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.kind);
    auto command = Command(ProtocolOut::CMD_LEGAL_GAG);
    Deliver(command.WriteByte(static_cast<std::uint8_t>(c.kind)).WriteRawVarint32(24 * 3600));
    EXPECT_EQ(Message(), c.text);
    EXPECT_EQ(Shown(CanvasLayerOption::Quit) != "", c.leaves);
  }
}

TEST_F(UserMessages, AnEnteredRoleKeepsTheServersId) {
  AnswerSignIn(1);
  auto command = Command(ProtocolOut::CMD_LOGIN);
  // 300 does not fit into one byte of a varint, so a reader that took only one would be found out.
  Deliver(command.WriteByte(1).WriteRawVarint32(300));
  EXPECT_EQ(UserPersistentData::Get()->newServerId, 300);
  EXPECT_TRUE(NetMgr::Instance()->isHeartBeatRoleLogin);
}

TEST_F(UserMessages, WhatComesForARoleThatLeavesIsForgotten) {
  AnswerSignIn(1);
  MyRole().level = 12;
  auto command = Command(ProtocolOut::CMD_ROLE_LOGOFF);
  Deliver(command.WriteShort(0));
  EXPECT_NE(MyRole().level, 12);
}

TEST_F(UserMessages, ARefusalEndsTheWaitInTheQueue) {
  auto command = Command(ProtocolOut::CMD_LOGIN_QUEUE);
  Deliver(command.WriteRawVarint32(3));
  Settle();
  ASSERT_EQ(Shown(CanvasLayerOption::Loading), "LoginQueuePanel");
  AnswerSignIn(4);
  EXPECT_EQ(Shown(CanvasLayerOption::Loading), "");
}

TEST_F(UserMessages, AnAccountTakenUpAgainOpensNoScreen) {
  const auto showLogin = [this] {
    NoteSender::SendAny("SHOW_LOGIN_VIEW");
    Settle();
    return Shown();
  };
  ASSERT_EQ(showLogin(), "RootLoginView");
  AnswerSignIn(1);
  EXPECT_EQ(Shown(), "");
  EXPECT_TRUE(NetMgr::Instance()->isReconnect());
  // Remembered and not spelled out, because what matters is that the second acceptance changes
  // nothing on the screen.
  const std::string before = showLogin();
  AnswerSignIn(1);
  EXPECT_EQ(Shown(), before);
  EXPECT_EQ(Facade::Proxy<UserProxy>()->userPo->id, 42);
}

TEST_F(UserMessages, OnlyAnAcceptedSignInNamesTheCirclesAddress) {
  const std::string before = CircleProxy::circleUrl;
  // Even an accepting answer is ignored while no request is open. This has to run before the first
  // AnswerSignIn, which makes one.
  for (const std::uint8_t result : {0, 1}) Answer(result);  // nobody asked
  AnswerSignIn(0);
  EXPECT_EQ(CircleProxy::circleUrl, before);
  EXPECT_FALSE(Facade::Proxy<UserProxy>()->userPo);
  AnswerSignIn(1);
  EXPECT_EQ(CircleProxy::circleUrl, "http://circle/");
}

}  // namespace G::usermessagetest
