/*
 * Drives the bridges to the channels' own libraries from both ends. Functions the game calls on
 * the host are recorded as text, and reports of the channel are sent to a scene node named
 * "Channel", whose callback component passes them on. Use puts a bridge and its callback in place
 * together, and most tests then alternate between calls on Sdk, reports, and a look at Calls,
 * which empties the record each time. The tokens in the test data all contain "secret", so one
 * search of the log at the end covers them.
 */
#include "config/records/RechargePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/device/Preferences.h"
#include "engine/device/Web.h"
#include "engine/widgets/Button.h"
#include "features/quests/QuestNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "login/GameServerProxy.h"
#include "login/OwnNotes.h"
#include "login/UserProxy.h"
#include "login/channels/AligamesSDK.h"
#include "login/channels/HuaweiSDK.h"
#include "login/channels/QuickSDKHandler.h"
#include "login/channels/TaiwanSDK.h"
#include "login/channels/YSDK.h"
#include "login/channels/YSDKLoginMediator.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/TestPlayer.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "ui/dialogs/MessageBoxView.h"
#include "util/BuildingConfig.h"

namespace G::bridgestest {

constexpr int kCard = 1;  // "product_1001", for 30
constexpr char kQuickUser[] = R"({"uid": "u7", "userName": "Li", "token": "secret"})";
constexpr char kYsdkLogin[] =
    R"({"openId": "u7", "pf": "p", "pfKey": "k", "payToken": "secret2", "accessToken": "secret"})";

class Bridges : public GameTest {
 protected:
  Bridges() {
    GiveRole({.id = 77, .name = "Yun", .level = 12});
    for (const char* function :
         {"Login", "SavePlayerInfo", "aggregator.callFunction", "aggregator.createRole", "aggregator.enterGame",
          "aggregator.exit", "aggregator.exitGame", "aggregator.login", "aggregator.pay", "aggregator.updateRole",
          "consumeOwnedPurchase", "fenwickCreateFloatView", "login", "pay", "qqLogin", "requestExit",
          "restartApplication", "wxLogin"}) {
      // Writes each call as its name, the arguments with a bar before each, and a semicolon, as in
      // "login|1;". Arguments that are not int are taken as strings. The empty result returned
      // means that the host answers nothing.
      engine::Host::On(function, [this, function](std::span<const Any> args) {
        calls_ += function;
        for (const Any& arg : args)
          calls_ += "|" + (arg.Try<int>() ? std::to_string(arg.As<int>()) : arg.As<std::string>());
        calls_ += ";";
        return Any();
      });
    }
    // These two are questions and not actions: they get a fixed answer and do not appear in the
    // record.
    Answer("aggregator.userId", std::string("id7"));
    Answer("aggregator.channelType", 9);
  }
  // Puts back the static isDebug, which outlives the fixture, and stops the listener before log_
  // goes away.
  void TearDown() override {
    engine::Output::Unlisten(listener_);
    BuildingConfig::isDebug = wasDebug_;
    EXPECT_EQ(log_.find("secret"), log_.npos) << "the log tells a token";
    GameTest::TearDown();
  }

  // The old node has to go first, because reports find their target by name and two nodes named
  // "Channel" would compete. Settle lets the removal and the new component take effect before
  // anything is reported.
  template <class Bridge, class Callback>
  static void Use() {
    HvsdkGameHandler::Sdk = New<Bridge>();
    Destroy(engine::World::Find("Channel"));
    SceneNode::Make("Channel")->Add<Callback>();
    Settle();
  }
  static SDKInterface& Sdk() { return *HvsdkGameHandler::Sdk; }
  static void Answer(std::string_view function, const Any& answer) {
    engine::Host::On(function, [answer](auto) { return answer; });
  }
  // Runs the engine a little afterwards, so that what the report sets off has happened by the time
  // the test looks.
  static void Report(std::string_view operation, std::string_view text = "") {
    engine::Host::Receive("Channel", operation, text);
    Run(0.5f);
  }
  // Empties the record as it returns it, so each check sees only the calls made since the last
  // one.
  std::string Calls() { return std::exchange(calls_, {}); }
  // The fields of the authentication data that are filled, but for the device.
  static std::string AuthForm() {
    std::string form;
    for (const auto& [key, value] : engine::Json::Parse(Sdk().getAuthInfo()).Members()) {
      // The device differs from machine to machine, so it is compared with what the bridge itself
      // says and kept out of the form.
      if (key == "deviceId") {
        EXPECT_EQ(value.Text(), Sdk().deviceInfo());
      } else if (!value.Text().empty()) {
        form += key + "=" + value.Text() + " ";
      }
    }
    return form;
  }

 private:
  std::string calls_, log_;
  // Turns the detailed log on for the whole test and remembers the former value. Together with the
  // listener this makes the search for tokens in TearDown mean something.
  bool wasDebug_ = std::exchange(BuildingConfig::isDebug, true);
  // Comes after log_, which has to exist before the first line arrives.
  int listener_ = engine::Output::Listen([this](const engine::OutputLine& line) { log_ += line.text; });
};

// Every channel goes through the same steps: a login, a reported failure, a success with unusable
// data, then a proper success. The malformed data is a near miss of the good one: cut-off JSON, a
// missing last field, nothing before the bar, or an empty text. The form at the end shows which
// parts of the answer each channel passes on; for the fields parted by bars, u7 serves as iuid,
// uid and playerId, 3 as the level and 99 as the time stamp.
TEST_F(Bridges, EachSignsInAfterAFailureAndFillsItsForm) {
  const struct {
    void (*use)();
    const char *asked, *failed, *succeeded, *malformed, *login, *form;
  } channels[] = {
      {Use<QuickSDKHandler, QuickSDKCallbackHandler>, "aggregator.login;aggregator.login;", "onLoginFailed",
       "onLoginSuccess", R"({"token": "secret)", kQuickUser,
       "iuid=u7 accName=Li channelKey=9 token=secret uid=id7 channel_code=9 type=1 isDebug=0 "},
      {Use<HuaweiSDK, HuaweiSDKCallBackHandler>, "Login;Login;", "OnLoginFail", "OnLoginSuccess", "1|u7|Li|3|secret",
       "1|u7|Li|3|secret|99",
       "iuid=u7 accName=Li channelKey=huawei_android token=secret uid=u7 channel_code=huawei ts=99 playerId=u7 "
       "playerLevel=3 isDebug=0 "},
      {Use<AligamesSDK, AligamesSDKCallbackHandler>, "login;login;", "onLoginFailed", "onLoginSuccess", "|more",
       "secret|more", "channelKey=aligames token=secret channel_code=1 isDebug=0 "},
      {Use<TaiwanSDK, TaiwanSDKCallback>, "login|1;login|0;", "onLoginFailed", "onLoginSuccess", "", "secret",
       "channelKey=fenwick_android token=secret channel_code=fenwick isDebug=0 "},
  };
  for (const auto& c : channels) {
    SCOPED_TRACE(c.form);
    c.use();
    Sdk().login();
    Report(c.failed, R"({"errMsg": "cancelled"})");
    Report(c.succeeded, c.malformed);
    // Neither the failure nor the malformed success may count as a login.
    EXPECT_FALSE(Sdk().isSDKLoginSuccess());
    Sdk().getHost();
    // Two login requests are due by now, and only the one channel that passes an argument makes
    // them differ, as "login|1;login|0;".
    EXPECT_EQ(Calls(), c.asked);
    Report(c.succeeded, c.login);
    EXPECT_TRUE(Sdk().isSDKLoginSuccess());
    EXPECT_EQ(AuthForm(), c.form);
  }
}

// Compares what each channel is told of the role and of a purchase. The same three events give
// three different reports, three alike, none, or a single one, depending on the channel. The
// values come from what is set up here: 55 is the balance, 1234 the creation time, and 12 and 77
// are the level and id of the role.
TEST_F(Bridges, EachReportsTheRoleAndPays) {
  GivePoint(100004, 55);
  MyRole().createDttm = 1234;
  Facade::Proxy<GameServerProxy>()->OnLogin("u7", "", "", "", "", 0, 0);
  const std::string role = R"(|{"serverName":"S1","serverID":"1","gameRoleName":"Yun","gameRoleID":"77",)"
                           R"("gameRoleBalance":"55","vipLevel":"1","gameRoleLevel":"12","partyName":"",)"
                           R"("roleCreateTime":"1234"};)";
  const std::string saved = "SavePlayerInfo|12|Yun|S1|;";
  const struct {
    void (*use)();
    std::string reported, paid;
  } channels[] = {
      {Use<QuickSDKHandler, QuickSDKCallbackHandler>,
       "aggregator.createRole" + role + "aggregator.enterGame" + role + "aggregator.updateRole" + role,
       R"(aggregator.pay|{"goodsID":"product_1001","goodsName":"月卡","goodsDesc":"三十天内每日领取元宝",)"
       R"("cpOrderID":"order7","extrasParams":"","amount":30.0,"price":0.0,"count":1})" +
           role},
      {Use<HuaweiSDK, HuaweiSDKCallBackHandler>, saved + saved + saved, "pay|30|月卡|三十天内每日领取元宝|order7;"},
      {Use<AligamesSDK, AligamesSDKCallbackHandler>, "",
       "pay|月卡|三十天内每日领取元宝|30|testSignature|order7|u7|ext;"},
      {Use<TaiwanSDK, TaiwanSDKCallback>, "fenwickCreateFloatView|1|77|12|角色名|Yun;",
       "pay|order7|1|77|12|角色名|Yun;"},
  };
  for (const auto& c : channels) {
    SCOPED_TRACE(c.paid);
    c.use();
    Sdk().createRole();
    Sdk().enterGame();
    Sdk().roleUpgrade();
    EXPECT_EQ(Calls(), c.reported);
    // Buying only asks the server for an order. The channel hears of it when the answer arrives,
    // which is why each answer below is preceded by a new request.
    const auto order = [] {
      RechargeProxy::buyProductByRechargetId(kCard);
      Settle();
      EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORDER_CREATE, kCard, "product_1001", 1, "127.0.0.1"));
    };
    order();
    // The order number "-1" stands for a refusal. It must lead to a tip and to no payment, which
    // the last check would reveal, since the record is not emptied in between.
    Receive(ProtocolOut::CMD_ORDER_CREATE, "-1", Varint{kCard}, "ext");
    EXPECT_EQ(Tips(), "获取订单失败！");
    order();
    Receive(ProtocolOut::CMD_ORDER_CREATE, "order7", Varint{kCard}, "ext");
    EXPECT_EQ(Calls(), c.paid);
  }
}

TEST_F(Bridges, TheBackKeyAsksTheChannelOrThePlayer) {
  Use<AligamesSDK, AligamesSDKCallbackHandler>();
  Sdk().exit();
  Use<QuickSDKHandler, QuickSDKCallbackHandler>();
  // With this answer the channel shows a dialog of its own, so the game must show none and only
  // closes once the channel reports the exit.
  Answer("aggregator.isChannelHasExitDialog", 1);
  Sdk().exit();
  Report("onExitSuccess");
  EXPECT_EQ(Calls(), "requestExit;aggregator.exit;aggregator.exitGame;");
  EXPECT_EQ(TestPlayer::Message(), "");

  Answer("aggregator.isChannelHasExitDialog", 0);
  // The order counts: the aggregator comes last because the button pressed after the loop belongs
  // to the channel in use then, and its call is the one expected.
  for (const auto use : {Use<YSDK, YSDKCallbackHandler>, Use<HuaweiSDK, HuaweiSDKCallBackHandler>,
                         Use<TaiwanSDK, TaiwanSDKCallback>, Use<QuickSDKHandler, QuickSDKCallbackHandler>}) {
    // Takes away the question of the round before, which would otherwise pass for the one awaited
    // here.
    MessageBox::Hide();
    use();
    Sdk().exit();
    Run(1);
    EXPECT_EQ(TestPlayer::Message(), "是否确认退出游戏？");
  }
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_EQ(Calls(), "aggregator.exit;");
}

TEST_F(Bridges, TheAggregatorRestartsAsksForTheRealNameAndSwitchesAccounts) {
  Use<QuickSDKHandler, QuickSDKCallbackHandler>();
  Report("onInitFailed", R"({"errMsg": "no network"})");
  EXPECT_EQ(TestPlayer::Message(), "no network");
  // The OK button of this message restarts the application, which is the first call in the record
  // below.
  Press(View<MessageBoxView>()->btnOk);
  Sdk().login();
  // Answered before the success is reported, because the bridge asks then whether the function
  // exists and calls it only if it does.
  Answer("aggregator.isFunctionSupported", 1);
  Report("onLoginSuccess", kQuickUser);
  EXPECT_EQ(Calls(), "restartApplication;aggregator.login;aggregator.callFunction|105;");

  // The channel has already signed the new account in by itself. The game has to go back to its
  // login screen and yet keep the channel's login, now with u8. There is no accName this time
  // because the report brings no userName.
  Report("onSwitchAccountSuccess", R"({"uid": "u8", "token": "secret8"})");
  ASSERT_TRUE(Until(&TestPlayer::SeesLogin));
  EXPECT_TRUE(Sdk().isSDKLoginSuccess());
  EXPECT_TRUE(AuthForm().starts_with("iuid=u8 channelKey=9 token=secret8 "));
}

TEST_F(Bridges, TheAggregatorTakesNoMoneyWhilePaymentIsClosed) {
  Use<QuickSDKHandler, QuickSDKCallbackHandler>();
  GiveTable<SystemParamPo>(R"([548, "", "0"])");
  // Ordering and paying are called one after the other directly, so each has to refuse on its own:
  // no request goes to the server and none to the channel.
  Sdk().getOrder(kCard);
  Sdk().pay(kCard, "order7", "");
  Settle();
  EXPECT_TRUE(Tips().starts_with(TextOf(21200018)));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORDER_CREATE));
  EXPECT_EQ(Calls(), "");
}

TEST_F(Bridges, TheRegionalChannelOffersTheEnterButtonAfterAFailure) {
  Use<TaiwanSDK, TaiwanSDKCallback>();
  Report("onLogout");
  Run(3);
  EXPECT_EQ(Calls(), "login|1;");
  Report("onLoginFailed", "cancelled");
  EXPECT_TRUE(Until(&TestPlayer::SeesLogin));
}

// The channel is slow to answer a logout, so the bridge signs out by itself after a while. The
// answer that then arrives late belongs to the logout already dealt with and must be swallowed
// once; a further one comes from the channel itself and counts.
TEST_F(Bridges, AChannelThatAnswersALogoutTooLateSignsOutAllTheSame) {
  Use<YSDK, YSDKCallbackHandler>();
  Report("onLoginSuccess", kYsdkLogin);
  ASSERT_TRUE(Sdk().isSDKLoginSuccess());
  Facade::Proxy<UserProxy>()->UserLogout();
  EXPECT_TRUE(Until([] { return !Sdk().isSDKLoginSuccess(); }));
  Heard thrownOut(NotificationConstant::CLEAR_ALL_TASKS);
  Report("onLogoutSuccess");
  EXPECT_EQ(thrownOut.Times(), 0) << "he may be in the game again";
  Report("onLogoutSuccess");
  EXPECT_EQ(thrownOut.Times(), 1);

  Report("onLoginSuccess", kYsdkLogin);
  Facade::Proxy<UserProxy>()->UserLogout();
  EXPECT_TRUE(Until([] { return !Sdk().isSDKLoginSuccess(); }));
  // After so long an absence the bridge no longer expects the late answer, so the next report is
  // taken as a new logout and throws the player out.
  engine_.Away(61);
  // Times returns the count and starts again from zero, so this call clears what was heard so far.
  thrownOut.Times();
  Report("onLogoutSuccess");
  EXPECT_EQ(thrownOut.Times(), 1) << "that is a new one";
}

// Follows one channel through its two kinds of login. Kind 2 pays with the payToken, "secret2",
// and kind 1 with the accessToken, "secret", while the authentication form carries the accessToken
// as its token.
TEST_F(Bridges, TheKindOfLoginDecidesThePaymentData) {
  Use<YSDK, YSDKCallbackHandler>();
  Heard listAsked(NotificationConstant::REQUEST_SERVERLIST);
  Sdk().login();
  Press(View<YSDKLoginView>()->btnQqLogin);
  // A failure and a success without the needed fields are treated alike: a message, then the
  // window with the buttons again. With the first press this makes three requests.
  for (const auto& [report, text] :
       {std::pair("onLoginFailed", "cancelled"), {"onLoginSuccess", R"({"pf": "secret"})"}}) {
    Report(report, text);
    Run(3);
    EXPECT_FALSE(Sdk().isSDKLoginSuccess());
    Press(View<MessageBoxView>()->btnOk);
    Run(1);
    Press(View<YSDKLoginView>()->btnQqLogin);
  }
  EXPECT_EQ(Calls(), "qqLogin;qqLogin;qqLogin;");

  Report("onLoginSuccess", kYsdkLogin);
  const std::string data = R"({"type":"2","openkey":"secret2","pf":"p","pfkey":"k","isDebug":"1"})";
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_YSDKORDER_EXT, data));
  // The payment data holds a token, so it belongs in the secure store and must not be in the
  // preferences. The kind of login is no secret and is kept there.
  EXPECT_EQ(engine::SecureStore::Text("yybdata"), data);
  EXPECT_FALSE(engine::Preferences::Has("yybdata"));
  EXPECT_EQ(engine::Preferences::Text("YSDK_LOGIN_TYPE"), "2");
  EXPECT_EQ(AuthForm(), "iuid=u7 channelKey=ysdk_android token=secret type=2 isDebug=1 ");
  EXPECT_FALSE(View<YSDKLoginView>());

  // This login is not part of the common interface, so the bridge is addressed by its own type.
  // The reference cast throws if another channel is in use.
  dynamic_cast<YSDK&>(Sdk()).wxLogin();
  Report("onLoginSuccess", kYsdkLogin);
  EXPECT_TRUE(YSDKPayData::Stored().starts_with(R"({"type":"1","openkey":"secret",)"));
  // Two logins have succeeded by now, but the server list may be asked for only once.
  EXPECT_EQ(listAsked.Times(), 1);

  // An invalid token wipes the account: iuid and token leave the form, the kind falls back to 0,
  // and the player is asked to choose a login again.
  Report("onLoginTokenInvalid", "secret");
  EXPECT_EQ(AuthForm(), "channelKey=ysdk_android type=0 isDebug=1 ");
  EXPECT_TRUE(Until([] { return TestPlayer::Sees("YSDKLogin"); }));
}

// The price of 12.5 becomes 125 coins, ten for each unit. Payment data found in the preferences is
// still used, as the "old" behind the address shows, but must be gone from there afterwards.
TEST_F(Bridges, PaymentInCoinsComesBeforeTheOrder) {
  Use<YSDK, YSDKCallbackHandler>();
  GiveTable<RechargePo>(R"([5, 0, "", 0, "12.5"])");
  engine::Preferences::SetText("yybdata", "old");
  RechargeProxy::buyProductByRechargetId(5);
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order7", Varint{5}, "");
  EXPECT_EQ(Calls(), "pay|1|125;");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORDER_CREATE, 5, "", 1, "127.0.0.1|old"));
  EXPECT_FALSE(engine::Preferences::Has("yybdata"));

  // Four different reports mean the same to the game server: the payment did not happen. Only
  // onPaySuccess sends the other command.
  for (const char* report : {"onPayCancel", "onPayFailed", "onPayStatemPayUnkown", "onPayStatemPayError"}) {
    Report(report);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_YSDKORDER_FAIL)) << report;
  }
  Report("onPaySuccess");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_YSDKORDER_PAY));
}

TEST_F(Bridges, OnlyAConfirmedPurchaseIsConsumed) {
  Use<HuaweiSDK, HuaweiSDKCallBackHandler>();
  // Consuming takes all of it together: an answer that can be parsed, result "0", a purchaseToken
  // and no error status. The token used is the one from the server's answer, "secret2", and not
  // the "secret" of the channel's report.
  const std::pair<engine::WebAnswer, const char*> cases[] = {
      {{R"({"result": "0", "purchaseToken": "secret2"})"}, "consumeOwnedPurchase|secret2;"},
      {{R"({"result": "1", "purchaseToken": "secret2"})"}, ""},
      {{R"({"result": "0"})"}, ""},
      {{"<html>"}, ""},
      {{R"({"result": "0", "purchaseToken": "secret2"})", 500}, ""},
  };
  for (const auto& [answer, calls] : cases) {
    engine::Web::Pairs form;
    // The answer is copied into the handler, but form is only referred to and lives for one round,
    // so each round registers its own handler before it reports.
    engine::Web::On(BuildingConfig::getRechargeURL(), [&form, answer = answer](const engine::WebCall& call) {
      form = call.fields.value();
      return answer;
    });
    Report("onPaySuccess", R"({"orderId": "o1", "productId": "p1", "purchaseToken": "secret", "price": 600})");
    EXPECT_EQ(form, (engine::Web::Pairs{{"sOrderId", "p1"}, {"purchaseToken", "secret"}, {"productId", "p1"}}));
    EXPECT_EQ(Calls(), calls) << answer.body;
  }
}

}  // namespace G::bridgestest
