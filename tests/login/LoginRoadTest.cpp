#include "engine/scene/Scene.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "framework/Facade.h"
#include "login/AccountVO.h"
#include "login/LoginNotes.h"
#include "login/LoginQueueMediator.h"
#include "login/OwnNotes.h"
#include "login/UserPersistentData.h"
#include "login/UserProxy.h"
#include "net/NetMgr.h"
#include "net/NetworkProxy.h"
#include "tests/StandInTest.h"
#include "ui/UIManager.h"
#include "util/BuildingConfig.h"

namespace G::loginroadtest {

class LoginRoad : public StandInTest {
 protected:
  explicit LoginRoad(const std::string& channelKey = "YUL") : StandInTest(channelKey) { standIn.Set("noScenes", "1"); }

  // Stops listening before the log is read and before the members go, since the listener writes
  // into log through this. The password that the tests type and the token in use at the end must
  // not turn up in what was gathered.
  void TearDown() override {
    engine::Output::Unlisten(listener);
    const std::string token(UserPersistentDataVO::token.Text());
    for (const std::string& secret : {std::string("secret"), std::string("u1|t1"), token}) {
      // The token may be empty. An empty string is found at position 0 of every text, so without
      // the first condition such a test would fail for nothing.
      EXPECT_TRUE(secret.empty() || log.find(secret) == log.npos) << "the log tells " << secret;
    }
    EngineTest::TearDown();
  }

  bool Until(const TestPlayer::Test& test) { return player.Wait(test); }
  static Ref<UserProxy> User() { return Facade::Proxy<UserProxy>(); }
  bool ReachLogin() { return Until(&TestPlayer::SeesLogin); }
  // Accepted by the game server, after which there is nothing of the last account left to mistake for it.
  bool SignIn(const std::string& account = "player") {
    BuildingConfig::isDebug = true;  // to log all there is
    // A second sign-in within one test would otherwise be satisfied at once by the record of the
    // first.
    User()->userPo = {};
    return player.SignIn(account, "secret") && Until([] { return bool(User()->userPo); });
  }
  // Waits for two things in turn: the line has to be down before the login screen counts. A
  // sign-in that starts while the old line is still up would not be a fresh one.
  bool BackToLogin() {
    NoteSender::SendNotification(NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN);
    return Until([] { return !NetworkProxy::Instance().connected(); }) && ReachLogin();
  }

 private:
  std::string log;
  // Declared after log because members are initialised in this order, and the callback may append
  // to log as soon as it is registered.
  int listener = engine::Output::Listen([this](const engine::OutputLine& line) { log += line.text + "\n"; });
};

// The same road with another channel key. Its tests can sign in with an empty account and
// password, because the channel vouches for the player.
class ChannelRoad : public LoginRoad {
 protected:
  ChannelRoad() : LoginRoad("PM") {}
};

TEST_F(LoginRoad, TenTimesInARow) {
  ASSERT_TRUE(ReachLogin());
  for (int i = 0; i < 10; ++i) {
    SCOPED_TRACE(i);
    ASSERT_TRUE(SignIn());
    // Checked before this round makes its own role, so round i finds the i roles of the rounds
    // before: none in round 0, nine in round 9. The count also shows that roles outlive a return
    // to the login.
    EXPECT_EQ(User()->userPo->listRoleBriefVo.size(), static_cast<std::size_t>(i));
    EXPECT_EQ(UserPersistentData::Get()->strAccountPassword, "secret");
    const auto role = New<CreateRoleDataVO>();
    role->roleName = "Wanderer";
    role->clan = 5;
    NoteSender::SendAny(NotificationConstant::CREATE_ROLE, role);
    // The server has to have confirmed the role before the line is closed, or the count of the
    // next round could not be relied on.
    ASSERT_TRUE(Until([] { return User()->GetCreateRole(); }));
    ASSERT_TRUE(BackToLogin());
  }
  ASSERT_TRUE(SignIn());
  const auto role = User()->userPo->listRoleBriefVo.at(0);
  EXPECT_EQ(role->roleName().Text(), "Wanderer");
  EXPECT_EQ(role->clan, 5);
}

// Fills the form, cancels it and opens it again without typing anew. The sign-in can only succeed
// if the reopened form still holds both texts.
TEST_F(LoginRoad, SignsInWithWhatTheFormShows) {
  static constexpr char kForm[] = "UserLoginView";
  ASSERT_TRUE(ReachLogin());
  const auto open = [&] {
    return player.Press("EnterGameView", "BtnGameLogin") && Until([] { return TestPlayer::Sees(kForm); });
  };
  ASSERT_TRUE(open());
  // Looks the field up at each use, so no reference is carried over from the form that was
  // cancelled to the one opened after it.
  const auto field = [&](const char* path) { return UIManager::GetUI(kForm)->Find<engine::TextInput>(path); };
  field("Panel/UserName/InputAccount")->SetText("player");
  field("Panel/Password/InputPassword")->SetText("secret");
  ASSERT_TRUE(player.Press(kForm, "Panel/Button/BtnCancle") && open());
  field("Panel/Password/InputPassword")->Focus();
  // A line break typed into the focused password field has to submit the form; no button is
  // pressed for it.
  field("Panel/Password/InputPassword")->Type("\n");
  EXPECT_TRUE(Until([] { return bool(User()->userPo); }));
}

// Each case makes the server refuse in its own way, waits for the sign of it, then undoes the
// setting and signs in normally. That last step proves that the refusal left nothing behind that
// blocks the next attempt.
TEST_F(LoginRoad, GoesOnAfterEveryRefusal) {
  const struct {
    const char *setting, *value, *account;
    bool (*refused)();
  } cases[] = {
      {"", "", "", [] { return TestPlayer::Message() == "Account or password is not correct!"; }},
      {"state", "2", "player", [] { return TestPlayer::Message() == "服务器维护中，请稍后再试"; }},
      {"drop", "1", "player", &TestPlayer::SeesLogin},  // the line is lost after the request
      {"queue", "100000", "player", [] { return bool(engine::World::FindOne<LoginQueueView>()); }},  // never its turn
  };
  ASSERT_TRUE(ReachLogin());
  for (const auto& c : cases) {
    SCOPED_TRACE(c.setting);
    engine_.Step(16);  // the client takes up no loss that follows the last close sooner
    standIn.Set(c.setting, c.value);
    // The previous round ended with an accepted sign-in. Its record has to go, or the check below
    // that nobody was accepted would fail.
    User()->userPo = {};
    // Calls the player directly, because SignIn of the fixture waits for an acceptance that must
    // not come here.
    ASSERT_TRUE(player.SignIn(c.account, "secret"));
    EXPECT_TRUE(Until(c.refused)) << TestPlayer::Message();
    EXPECT_FALSE(User()->userPo);
    standIn.Set(c.setting, "");
    ASSERT_TRUE(BackToLogin());
    EXPECT_TRUE(SignIn());
    ASSERT_TRUE(BackToLogin());
  }
}

TEST_F(LoginRoad, ALineLostWhileSigningInLeadsBackByItself) {
  standIn.Set("drop", "1");
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(player.SignIn("player", "secret"));
  // Makes sure the login screen has really been left. Otherwise the wait that follows would be met
  // by the screen from before the loss.
  ASSERT_FALSE(TestPlayer::SeesLogin());
  EXPECT_TRUE(ReachLogin());
  // The setting is still in force, yet this attempt is expected to go through: one loss is all it
  // causes.
  EXPECT_TRUE(SignIn());
}

TEST_F(LoginRoad, RolesAreMadeLeftAndDeleted) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(SignIn());
  const auto role = New<CreateRoleDataVO>();
  role->roleName = "Wanderer";
  NoteSender::SendAny(NotificationConstant::CREATE_ROLE, role);
  ASSERT_TRUE(Until([] { return User()->GetCreateRole(); }));
  // A reference into the current userPo, so it shows the list as it changes, but only while that
  // record is not replaced. No new sign-in may happen below it.
  const auto& roles = User()->userPo->listRoleBriefVo;
  User()->RoleLogout();
  ASSERT_TRUE(Until([&] { return roles.size() == 1; }));
  EXPECT_TRUE(UserProxy::isSelectRole);
  EXPECT_TRUE(NetworkProxy::Instance().connected());
  NoteSender::SendAny(NotificationConstant::DELETE_ROLE, roles.at(0)->roleId);
  // Leaving again straight after the deletion must not bring the role back, so the list is checked
  // at once and once more after a pause.
  User()->RoleLogout();
  EXPECT_TRUE(roles.empty());
  // The condition cannot come true, so this only lets time pass for answers still under way.
  player.Wait([] { return false; }, 2);
  EXPECT_TRUE(roles.empty());
  ASSERT_TRUE(BackToLogin());
}

TEST_F(LoginRoad, ARoleThatTheServerRefusesCanBeChosenAgain) {
  ASSERT_TRUE(ReachLogin() && SignIn());
  NoteSender::SendAny(NotificationConstant::CREATE_ROLE, New<CreateRoleDataVO>());
  ASSERT_TRUE(Until([] { return User()->GetCreateRole(); }));
  User()->RoleLogout();
  // Asks for both the scene with the roles and the window for choosing, since either alone does
  // not yet let the player choose.
  const auto choice = [] { return TestPlayer::SeesRoles() && TestPlayer::Sees("SelectRoleView"); };
  ASSERT_TRUE(Until(choice));
  constexpr char kBusy[] = "9";
  standIn.Set("refuseRole", kBusy);
  ASSERT_TRUE(player.Press("SelectRoleView", "Button_Enter"));
  // The choice has to disappear first. Without this wait the next one would be met by the window
  // that was there before the button was pressed.
  ASSERT_TRUE(Until([&] { return !choice(); }));
  ASSERT_TRUE(Until(choice));
  standIn.Set("refuseRole", "");
  ASSERT_TRUE(player.Press("SelectRoleView", "Button_Enter"));
  EXPECT_TRUE(Until([] { return NetMgr::Instance()->isHeartBeatRoleLogin; }));
}

TEST_F(LoginRoad, WhoeverIsThrownOutCanReadWhy) {
  ASSERT_TRUE(ReachLogin() && SignIn());
  constexpr char kExpired[] = "4";
  standIn.Set("refuseRole", kExpired);
  UserProxy::RoleLogin(1);
  // Both must hold at the same moment: a message that vanishes on the way back to the login would
  // fail here.
  EXPECT_TRUE(Until([] { return TestPlayer::SeesLogin() && TestPlayer::Message() == "登录已过期，请重新登录"; }));
}

// Goes through two obstacles in one session, a game server that cannot be reached and a queue. The
// queue is held at place 1 so that its text can be read, then released, after which the account is
// accepted and the panel goes away.
TEST_F(LoginRoad, QueueAndServerThatIsNotThere) {
  standIn.Set("gamePort", "1");
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(player.SignIn("player", "secret"));
  EXPECT_TRUE(Until([] { return TestPlayer::Message() == "Connect Failed"; }));
  standIn.Set("gamePort", "");
  standIn.Set("queue", "3");
  standIn.Set("queueStuckAt", "1");
  ASSERT_TRUE(BackToLogin());
  User()->userPo = {};
  ASSERT_TRUE(player.SignIn("player", "secret"));
  const auto place = [] {
    const auto panel = UIManager::GetUI("LoginQueuePanel");
    // The panel appears only some time after the request, so a missing one means to go on waiting.
    return panel && panel->Find<engine::Text>("NumText")->GetText() == "前方排队人数：1，请耐心等待";
  };
  EXPECT_TRUE(Until(place));
  standIn.Set("queueStuckAt", "");
  EXPECT_TRUE(Until([] { return bool(User()->userPo); }));
  EXPECT_FALSE(UIManager::GetUI("LoginQueuePanel"));
}

TEST_F(LoginRoad, MalformedListIsAskedForAgain) {
  standIn.Set("list", "<html>");
  ASSERT_TRUE(Until([] { return TestPlayer::Message() == "获取服务器列表失败，请重试"; }));
  // Mended before the button is pressed, because pressing it asks for the list again.
  standIn.Set("list", "");
  ASSERT_TRUE(player.Press("MessageBoxView-OK", "BG/Style01/BtnOK"));
  EXPECT_TRUE(ReachLogin());
}

// Goes through two kinds of bad token before a good one. Each setting is changed while the message
// box is still open, so the attempt after OK meets the new behaviour.
TEST_F(ChannelRoad, SignsInThroughTheChannel) {
  ASSERT_TRUE(ReachLogin());
  standIn.Set("channelToken", "another");
  ASSERT_TRUE(player.SignIn("", ""));
  EXPECT_TRUE(Until([] { return TestPlayer::Message() == "登录已失效，请重新登录"; }));
  standIn.Set("channelToken", "");
  standIn.Set("staleToken", "1");
  ASSERT_TRUE(player.Press("MessageBoxView-OK", "BG/Style01/BtnOK"));
  player.Wait([] { return false; }, 3);
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(player.SignIn("", ""));
  EXPECT_TRUE(Until([] { return TestPlayer::Message() == "Account or password is not correct!"; }));
  standIn.Set("staleToken", "");
  ASSERT_TRUE(player.Press("MessageBoxView-OK", "BG/Style01/BtnOK"));
  EXPECT_TRUE(SignIn());
  EXPECT_NE(UserPersistentDataVO::token.Text(), "");
}

TEST_F(ChannelRoad, AClosedServerIsToldOfAtTheLogin) {
  ASSERT_TRUE(ReachLogin());
  standIn.Set("state", "2");
  ASSERT_TRUE(player.SignIn("", ""));
  const auto told = [] { return TestPlayer::Message() == "服务器维护中，请稍后再试"; };
  ASSERT_TRUE(Until(told));
  // Lets time pass, to show that the message stays and is not swept away by a late change of
  // screen.
  player.Wait([] { return false; }, 3);
  EXPECT_TRUE(told());
  EXPECT_TRUE(TestPlayer::SeesLogin());
}

class EachChannelRoad : public LoginRoad, public testing::WithParamInterface<const char*> {
 protected:
  // The parameter can be read this early because googletest sets it before it constructs the
  // fixture.
  EachChannelRoad() : LoginRoad(GetParam()) {}
};

TEST_P(EachChannelRoad, SignsInAndOutAndInAgain) {
  ASSERT_TRUE(ReachLogin() && SignIn());
  ASSERT_TRUE(BackToLogin());
  EXPECT_TRUE(SignIn());
}

// The keys also serve as test names, so each must be unique and made of letters, digits or
// underscores, as googletest demands.
INSTANTIATE_TEST_SUITE_P(Keys, EachChannelRoad, testing::Values("Quick", "YSDK", "Huawei", "Aligames", "Fenwick"),
                         [](const auto& key) { return key.param; });

}  // namespace G::loginroadtest
