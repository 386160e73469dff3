/*
 * Shows the login windows and feeds them answers of web servers that exist only inside the test.
 * Web handlers hand out the texts held by the fixture, a note or a click makes the client ask for
 * them, and after the engine has run for a while the tests read what the windows show and what was
 * stored. Since the handlers read the texts at the time of each request, a test changes an answer
 * by assigning the member before it triggers the next request.
 */
#include <asio.hpp>

#include "engine/device/Preferences.h"
#include "engine/device/Web.h"
#include "engine/widgets/Toggle.h"
#include "framework/Facade.h"
#include "login/EnterGameMediator.h"
#include "login/GameServerProxy.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/LoginNotes.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "login/channels/PMSDK.h"
#include "login/channels/SDKType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveTables.h"
#include "tests/WindowTest.h"
#include "ui/dialogs/PopTips.h"
#include "util/BuildingConfig.h"

namespace G::loginwindowstest {

// The windows with what the servers send to them.
class LoginWindows : public WindowTest {
 protected:
  LoginWindows() : WindowTest({.invent = true}) {
    BuildingConfig::serverListURL = "http://host/{0}_server_info/serverInfo.json";
    BuildingConfig::noticeURL = "http://host/{0}_notice_info/noticeInfo.json";
    BuildingConfig::clientChannel = "test";
    // The client puts its channel, "test", in place of {0}. The handler names only the beginning
    // of the address that results.
    engine::Web::On("http://host/test_server_info", [this](auto&) { return engine::WebAnswer{serverList}; });
    engine::Web::On("http://host/test_notice_info", [this](auto&) { return engine::WebAnswer{notices}; });
    GiveTexts(R"([21800411, "old"], [21800412, "too old"], [21800991, "before you: "], [21800992, "!"],
                 [21801055, "no notices"], [21800415, "try again"])");
  }

  static std::string Entry(int group, int id) {
    // Doubled braces stand for single ones in the result. Entry(1, 4) gives group 1 named "G1" and
    // server 4 named "S4", with state 1.
    return Format(R"({{"groupId":{0},"groupName":"G{0}","serverId":{1},"serverName":"S{1}","serverState":1}})", group,
                  id);
  }
  // Puts the answer in place before asking for it, then gives the client time to take it up.
  // Whatever is passed as more is set in front of the code field and so has to end with a comma.
  void FetchList(const std::string& entries, const std::string& more = {}) {
    serverList = "{" + more + "\"code\":0,\"ServerList\":[" + entries + "]}";
    NoteSender::SendNotification(NotificationConstant::REQUEST_SERVERLIST);
    engine_.Run(1);
  }
  // Joins the labels of the visible rows, each followed by a space, as in "G2 G1 ". Rows that are
  // inactive or lack the label are passed over, so the result tells what the player sees and not
  // how many children there are.
  static std::string Texts(std::string_view window, std::string_view path, std::string_view label) {
    std::string texts;
    for (const auto& row : UIManager::GetUI(window)->Find(path)->Children()) {
      const auto text = row->Find(label);
      if (row->Active() && text) texts += text->Get<engine::Text>()->GetText() + " ";
    }
    return texts;
  }

  std::string serverList, notices = R"({"list":[],"isEject":0})";
};

// Tells which server is offered for the number stored last time. A number still in the list is
// kept, as 5 is; one that is missing gives way to the first entry, so 9 becomes 4 and is stored as
// such. With an empty list nothing is chosen, the window shows "-", and the stored 9 survives for
// a later list.
TEST_F(LoginWindows, StartsWithTheServerOfLastTime) {
  // A server numbered 0 must be selected as well, although 0 is also the number used below for a
  // player who has not chosen yet.
  FetchList(Entry(1, 0));
  EXPECT_TRUE(HttpRequestServerListProxy::SelectedServer()) << "the first time, whatever its number";
  const struct {
    int stored;
    std::string entries;
    const char* shown;
    int storedThen;
  } cases[] = {
      {0, Entry(1, 4) + "," + Entry(1, 5), "S4", 4},  // the first one, the first time
      {5, Entry(1, 4) + "," + Entry(1, 5), "S5", 5},
      {9, Entry(1, 4) + "," + Entry(1, 5), "S4", 4},  // gone meanwhile
      {9, "", "-", 9},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.shown);
    // Removes the window of the round before, so that its text cannot pass for the result of this
    // one.
    UIManager::CleanAllUI();
    const auto record = New<UserPersistentDataVO>();
    record->nSelectedServerId = c.stored;
    UserPersistentData::Save(record);
    FetchList(c.entries);
    EXPECT_EQ(TextAt("EnterGameView", "BtnChangeServer/TxtServer"), c.shown);
    EXPECT_EQ(UserPersistentData::Get()->nSelectedServerId, c.storedThen);
  }
}

TEST_F(LoginWindows, WithoutAListThePlayerMayTryAgain) {
  constexpr char kMessage[] = "BG/Scroll View/Viewport/Content/Msg";
  // Takes connections and never answers.
  asio::io_context context;
  // Port 0 lets the system pick a free port, which is read back below. The system completes
  // connections by itself while the acceptor lives, so the client gets through and then waits in
  // vain.
  const asio::ip::tcp::acceptor silent(context, {asio::ip::address_v4::loopback(), 0});
  // Exchange hands back the usual address, which is put in place again once the silent server has
  // had its turn.
  const std::string there = std::exchange(
      BuildingConfig::serverListURL, "http://127.0.0.1:" + std::to_string(silent.local_endpoint().port()) + "/{0}");
  FetchList("");
  // Has to last longer than the client is willing to wait for an answer.
  engine_.Run(31);
  EXPECT_EQ(TextAt("MessageBoxView-OK", kMessage), "try again");
  // Set back before the click, since the button sends the request anew. The answer is now the
  // empty list that FetchList stored, which leads to the same message.
  BuildingConfig::serverListURL = there;
  ASSERT_TRUE(Click("MessageBoxView-OK", "BG/Style01/BtnOK"));
  engine_.Run(1);
  EXPECT_EQ(TextAt("MessageBoxView-OK", kMessage), "try again") << "an empty list";
  // This answer lacks the code field too, and the list must be accepted nevertheless.
  serverList = R"({"ServerList":[)" + Entry(1, 4) + "]}";
  ASSERT_TRUE(Click("MessageBoxView-OK", "BG/Style01/BtnOK"));
  engine_.Run(1);
  EXPECT_EQ(TextAt("EnterGameView", "BtnChangeServer/TxtServer"), "S4");
}

TEST_F(LoginWindows, AnOutdatedClientGoesNoFurther) {
  BuildingConfig::versionCode = 2009001;
  BuildingConfig::isDebug = false;
  FetchList(Entry(1, 4), R"("version1":"2.9.1","version2":"2.10.0",)");
  EXPECT_NE(TextAt("EnterGameView", "BtnChangeServer/TxtServer"), "-");
  UIManager::CleanAllUI();
  BuildingConfig::isDebug = true;
  FetchList(Entry(1, 4), R"("version1":"2.9.1","version2":"2.10.0",)");
  EXPECT_EQ(TextAt("EnterGameView", "BtnChangeServer/TxtServer"), "-");
  EXPECT_EQ(TextAt("MessageBoxView-OK", "BG/Scroll View/Viewport/Content/Msg"), "too old");
}

TEST_F(LoginWindows, AnotherServerIsChosenByItsGroup) {
  // The groups are mixed on purpose: they must appear in the order of their first server, 2 before
  // 1, and each must gather its own servers, so 21 and 22 stand together.
  FetchList(Entry(2, 21) + "," + Entry(1, 11) + "," + Entry(2, 22));
  ASSERT_TRUE(Click("EnterGameView", "BtnChangeServer"));
  engine_.Run(1);
  constexpr char kGroups[] = "ServerGroupScrollView/Viewport/Content",
                 kServers[] = "ServerListScrollView/Viewport/Content";
  EXPECT_EQ(Texts("ServerListView", kGroups, "Text"), "G2 G1 ");
  EXPECT_EQ(Texts("ServerListView", kServers, "TxtServerName"), "S21 S22 ");
  // Child 1 is the second group, G1. Switching its toggle on must replace the servers shown, not
  // add to them.
  UIManager::GetUI("ServerListView")->Find(kGroups)->Child(1)->Find("Toggle")->Get<Toggle>()->SetOn(true);
  EXPECT_EQ(Texts("ServerListView", kServers, "TxtServerName"), "S11 ");
  ASSERT_TRUE(engine::Ui::Click(UIManager::GetUI("ServerListView")->Find(kServers)->Child(0)));
  engine_.Run(1);
  EXPECT_EQ(TextAt("EnterGameView", "BtnChangeServer/TxtServer"), "S11");
  EXPECT_EQ(UserPersistentData::Get()->nSelectedServerId, 11);
  EXPECT_FALSE(UIManager::GetUI("ServerListView"));
}

// The uid arrives as a number, 1001, and has to come out as the text "1001" wherever it is kept.
// The token of the answer takes the place of the one the channel began with.
TEST_F(LoginWindows, AuthenticationMayAnswerInNumbers) {
  const auto channel = New<PMSDK>();
  // Gives the channel a login of its own, so that the click goes on to the authentication server.
  channel->onTokenVerify("u1|t1");
  // Sdk is static and outlives the test. The clearing is registered before it is set, so a test
  // that stops early leaves no channel to the next.
  engine::AtReset([] { HvsdkGameHandler::Sdk = {}; });
  HvsdkGameHandler::Sdk = channel;
  engine::Web::On("http://auth",
                  [](auto&) { return engine::WebAnswer{R"({"success":"true","uid":1001,"token":"t2"})"}; });
  FetchList(R"({"serverId":4,"serverState":1,"authAddServerIp":"http://auth"})");
  ASSERT_TRUE(Click("EnterGameView", "BtnGameLogin"));
  engine_.Run(1);
  EXPECT_EQ(Facade::Proxy<GameServerProxy>()->getIuid(), "1001");
  EXPECT_EQ(channel->getExt(), "t2") << "for its payments";
  EXPECT_EQ(Facade::Proxy<UserProxy>()->userLoginVo->uid, "1001");
}

// Both the authentication and the notices answer with something that is not JSON. Each has to end
// in a tip for the player and one caught error, hence two of both.
TEST_F(LoginWindows, WhatIsNoAnswerIsToldOf) {
  const auto channel = New<PMSDK>();
  channel->onTokenVerify("u1|t1");
  engine::AtReset([] { HvsdkGameHandler::Sdk = {}; });
  HvsdkGameHandler::Sdk = channel;
  engine::Web::On("http://auth", [](auto&) { return engine::WebAnswer{"<html>"}; });
  FetchList(R"({"serverId":4,"serverState":1,"authAddServerIp":"http://auth"})");
  notices = "<html>";
  const auto tips = [] { return engine::World::FindAll<Poptip>().size(); };
  ASSERT_TRUE(Click("EnterGameView", "BtnGameLogin"));
  // Kept short so that the first tip is still on the screen when the second is counted.
  engine_.Run(0.5f);
  EXPECT_EQ(tips(), 1u);
  NoteSender::SendAny(NotificationConstant::GameNotice_OPEN, 1);
  engine_.Run(0.5f);
  EXPECT_EQ(tips(), 2u);
  EXPECT_EQ(TakeCaught(), 2u);
}

TEST_F(LoginWindows, SomeChannelsLetOnlyThoseInWhoAgree) {
  // Differs from the plain channel only in its code, which is enough to make the client insist on
  // the agreement.
  struct Asking : PMSDK {
    int channleCode() override { return SDKType::QUICK_CHANNLE_CODE_VIVO; }
  };
  const auto channel = New<Asking>();
  channel->onTokenVerify("u1|t1");
  engine::AtReset([] { HvsdkGameHandler::Sdk = {}; });
  HvsdkGameHandler::Sdk = channel;
  engine::Web::On("http://auth", [](auto&) { return engine::WebAnswer{R"({"success":"true","uid":"u1"})"}; });
  FetchList(R"({"serverId":4,"serverState":1,"authAddServerIp":"http://auth"})");
  // The refusal has to come first: once a sign-in has succeeded, the uid would be there and the
  // check for an empty one would mean nothing. The choice itself is stored in both rounds.
  for (const bool agreed : {false, true}) {
    engine::World::FindOne<EnterGameView>()->toggleAgree->SetOn(agreed);
    ASSERT_TRUE(Click("EnterGameView", "BtnGameLogin"));
    engine_.Run(1);
    EXPECT_EQ(Facade::Proxy<GameServerProxy>()->getIuid(), agreed ? "u1" : "");
    EXPECT_EQ(engine::Preferences::Int(EnterGameView::USER_AGREE), agreed);
  }
}

TEST_F(LoginWindows, NoticesAreShownByKind) {
  // Returns whether the window is up after the request, which may also be one left open by an
  // earlier call.
  const auto open = [&](int kind) {
    NoteSender::SendAny(NotificationConstant::GameNotice_OPEN, kind);
    engine_.Run(1);
    return bool(UIManager::GetUI("NoticeView"));
  };
  EXPECT_FALSE(open(1));
  notices = R"({"list":[{"type":"A","title":"t1","content":"c1"},{"type":"B","title":"t2","content":"c2"},
                        {"type":"A","title":"t3","content":"c3"}],"isEject":0})";
  EXPECT_FALSE(open(2)) << "only when asked";
  ASSERT_TRUE(open(1));
  // Types make the tabs, one for each in order of appearance, although A occurs twice. The first
  // tab is open and strings its notices together, t1 and then t3.
  EXPECT_EQ(Texts("NoticeView", "Menu ScrollView/TabMenu", "Label"), "A B ");
  EXPECT_EQ(TextAt("NoticeView", "Scroll View/Viewport/Text"),
            "<color=#b02917><size=28>t1</size></color>\n\nc1\n\n\n\n"
            "<color=#b02917><size=28>t3</size></color>\n\nc3\n\n\n\n");
  notices = R"({"list":[{"type":"A","title":"t4","content":"c4"},{"type":"B","title":"t2","content":"c2"}]})";
  ASSERT_TRUE(open(1));
  EXPECT_EQ(TextAt("NoticeView", "Scroll View/Viewport/Text"),
            "<color=#b02917><size=28>t4</size></color>\n\nc4\n\n\n\n")
      << "while the window is open";
  // Child 2 is the tab of B, so the tabs do not begin at child 0.
  UIManager::GetUI("NoticeView")->Find("Menu ScrollView/TabMenu")->Child(2)->Get<Toggle>()->SetOn(true);
  EXPECT_EQ(TextAt("NoticeView", "Type/Text"), "B");
}

TEST_F(LoginWindows, TheQueueShowsThePlace) {
  NoteSender::SendAny(NotificationConstant::SHOW_LOGIN_QUEUE, 15);
  engine_.Run(1);
  // The place stands between the two texts given in the constructor: "before you: ", then 15, then
  // "!".
  EXPECT_EQ(TextAt("LoginQueuePanel", "NumText"), "before you: 15!");
}

// The stored kind "2" starts the second login without a click, which logs "2". The kind "7" is
// unknown, so nothing starts and the window waits; the button then runs the first login, which
// makes the log "21".
TEST_F(LoginWindows, TheKindOfTheLastLoginIsTakenAgain) {
  std::string log;
  const YsdkLogins logins{[&] { log += "1"; }, [&] { log += "2"; }};
  for (const char* kind : {"2", "7"}) {
    engine::Preferences::SetText("YSDK_LOGIN_TYPE", kind);
    NoteSender::SendNotification(NotificationConstant::SHOW_YSDK_LOGIN_VIEW, logins);
    engine_.Run(4);
  }
  ASSERT_TRUE(Click("YSDKLogin", "BtnWxLogin"));
  EXPECT_EQ(log, "21");
}

}  // namespace G::loginwindowstest
