/*
 * Drives the screens on which a player makes, picks, deletes and enters a role, through presses,
 * drags and touches. The tests also play the server: they wait for a command of the client, then
 * hand it the answer, and look at the view, the model in the scene and the next command. The order
 * matters, as an answer is given only once its request has been seen. Most steps end with a wait
 * until the role screens are at rest, because stages and models load over several frames.
 */
#include "boot/GameFsm.h"
#include "config/StaticGroup.h"
#include "config/records/CareerPo.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/motion/Animator.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextInput.h"
#include "framework/Note.h"
#include "hud/HudNotes.h"
#include "login/LoginNotes.h"
#include "login/OwnNotes.h"
#include "login/roles/CreateRoleView.h"
#include "login/roles/Hero_Create.h"
#include "login/roles/SelectRoleView.h"
#include "net/NetworkProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/TestPlayer.h"
#include "tests/GameTest.h"
#include "tests/GiveTables.h"
#include "ui/UIClean.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/helpers/KitLite.h"
#include "ui/widgets/Slider_Nad.h"

namespace G::rolescreenstest {

// The fields are in the order the initialisers below rely on; bodyDress may be left out and is
// then 0.
struct Role {
  std::int64_t id;
  const char* name;
  int clan, level, body, weapon, bodyDress = 0;
};

// In the scene Li is found as role_4(Clone) and Mei as role_brocade(Clone), which is how the tests
// tell whose model stands there.
constexpr Role kLi{7001, "Li", 4, 35, 1004, 1104}, kMei{7002, "Mei", 5, 12, 1005, 1111, 111};

class RoleScreens : public GameTest {
 protected:
  // A failed assertion here leaves only this helper; the test that called it goes on.
  static void Rest() {
    Settle();
    ASSERT_TRUE(Until(&TestPlayer::SeesRoles));
  }
  // Logs out first, so it can be called whatever the test has done before. The list of roles is
  // sent only after the client has asked for it with CMD_CREATE_USER.
  static void SignInWith(const std::vector<Role>& roles) {
    LogOut();
    ASSERT_TRUE(TestPlayer(Engine::Current()).SignIn(kAccount, "secret"));
    ASSERT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_CREATE_USER)); }));
    std::vector<ByteArray> entries;
    for (const Role& role : roles) {
      // Order and types are those of the wire, so a field can't be moved or widened here alone.
      // The zeros fill places these tests don't use.
      entries.push_back(Bytes(role.id, role.name, role.clan, role.level, 1, role.body, 0, 0, 0, role.weapon,
                              role.bodyDress, 0, 0, 0, 0, 0));
    }
    // The number of entries goes ahead of them as a 16-bit value.
    Receive(ProtocolOut::CMD_CREATE_USER, std::uint8_t{1}, kUserId, std::int64_t{0},
            static_cast<std::int16_t>(entries.size()), entries, "token", "", "", "");
    Rest();
  }
  // Careers count from 1 and the buttons from 0, so career 3 is careers.at(2).
  static void ChooseCareer(int id) {
    Press(View<CreateRoleView>()->careers.at(id - 1));
    Rest();
  }
  static Ref<Animator> CareerModel() { return World::FindOne<Hero_Create>()->Node().Get<Animator>(); }
  // The name is expected to be empty, even in the test that has typed one before.
  static testing::AssertionResult AskedToCreate(std::uint8_t clan, std::uint8_t gender) {
    return WasSent(ProtocolIn::CMD_CREATE_ROLE, kUserId, "", clan, gender, 1111, kAccount);
  }

  // Takes a place in the world and turns it into screen coordinates. Settling after each phase
  // lets the interface handle it before the next one comes.
  static void Touch(TouchPhase phase, Vector3 place) {
    const Vector3 screen = UIManager::uiCamera()->WorldToScreen(place);
    Input::Touch(0, phase, screen.x, screen.y);
    Settle();
  }
  // By its handle, from the start to that part of its length.
  static void PullBar(float part) {
    // Corners 0 and 1 bound the edge where the pull starts, so their middle is the handle's place;
    // from corner 0 to corner 3 runs the whole length. A part of 0.9 thus ends at nine tenths of
    // the bar.
    const auto corners = View<SelectRoleView>()->bar->Node().Rect()->Corners();
    const Vector3 start = (corners.at(0) + corners.at(1)) / 2, length = corners.at(3) - corners.at(0);
    Touch(TouchPhase::Began, start);
    Touch(TouchPhase::Moved, start + length * 0.05f);
    Touch(TouchPhase::Moved, start + length * part);
    Touch(TouchPhase::Ended, start + length * part);
  }
  // Deletes the role that is selected at the time, so the argument has to be that one: it only
  // says which id is expected and answered. The confirmation sends the command, and the server's
  // answer takes the role off the screen.
  static void Delete(const Role& role) {
    Press(View<SelectRoleView>()->btnDelete);
    PullBar(1);
    Press(View<MessageBoxView>()->btnOk);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_REMOVE, role.id));
    Receive(ProtocolOut::CMD_ROLE_REMOVE, std::uint8_t{1}, role.id);
    Run(0.2f);
    Rest();
  }
};

TEST_F(RoleScreens, NewAccountMakesARoleOnTheStageOfItsCareer) {
  const auto view = View<CreateRoleView>();
  EXPECT_FALSE(View<SelectRoleView>());
  // Career 1 is selected at first, so starting with 2 makes each step a real change. The loop ends
  // with 5, the career the creation below is checked for.
  for (const auto& [career, scene] :
       {std::pair{2, "2106"}, {1, "2105"}, {3, "2104"}, {4, "2103"}, {6, "2101"}, {5, "2102"}}) {
    ChooseCareer(career);
    EXPECT_TRUE(World::Loaded(scene));
    const SceneNode& model = CareerModel()->Node();
    EXPECT_EQ(model.Name(), Format("role_{0}(Clone)", career));
    EXPECT_TRUE(model.Find(Format("Bip001/Bip001 R Hand/weapon_{0}(Clone)", career)));
    EXPECT_EQ(model.Transform().Position(), World::Find("coordinaterole")->Transform().Position());
    EXPECT_EQ(view->careerName->GetText(), Find<CareerPo>(career)->name().Text());
    // Exactly one badge is lit, and the next line makes sure it is the right one.
    EXPECT_EQ(std::ranges::count_if(view->ListRadia, [](const auto& badge) { return badge->Active(); }), 1);
    EXPECT_TRUE(view->ListRadia.at(career - 1)->Active());
  }
  view->nameField->Node().SetActive(true);  // hidden, as only the game asks for the name
  // Of the six characters typed, the last two are cut off.
  Type(view->nameField, "a风清扬大侠");
  EXPECT_EQ(view->nameField->GetText(), "a风清扬");
  Press(view->btnCreate);
  EXPECT_TRUE(AskedToCreate(5, 2));
  Receive(ProtocolOut::CMD_CREATE_ROLE, std::uint8_t{1});
  EXPECT_FALSE(World::FindOne<Hero_Create>());
}

TEST_F(RoleScreens, CareerShowsOffAfterASecondAndAtATap) {
  const auto model = CareerModel();
  const auto showsOff = [&] { return model->State().name == "IsShow"; };
  // The show is due between 0.8 and 1.1 seconds after the career appears.
  Run(0.8f);
  EXPECT_FALSE(showsOff());
  Run(0.3f);
  EXPECT_TRUE(showsOff() && model->Bool("IsShow"));
  EXPECT_TRUE(Until([&] { return model->Node().Find("ring(Clone)") && model->Node().Find("streak(Clone)"); }));
  ASSERT_TRUE(Until([&] { return model->State().name == "Idle"; }, 4));

  // A drag that starts on the tap area doesn't count as a tap, so the model stays idle until the
  // press below.
  Ui::Drag(View<CreateRoleView>()->tapArea, {3, 0});
  Settle();
  EXPECT_FALSE(showsOff());
  Press(View<CreateRoleView>()->tapArea);
  EXPECT_TRUE(showsOff());
}

TEST_F(RoleScreens, SchoolsOfTheCareerAreExplained) {
  ChooseCareer(3);
  const auto view = View<CreateRoleView>();
  EXPECT_EQ(view->schools.at(1)->text->GetText(), TextOf(10100321));
  Press(view->schools.at(1));
  EXPECT_EQ(view->tipsTitle->GetText(), TextOf(10100320));
  EXPECT_EQ(view->tipsText->GetText(), TextOf(10100322));
  EXPECT_EQ(view->coreSkills.at(2)->GetText(), TextOf(12020221));
  Press(view->tipsPanel);
  EXPECT_FALSE(view->tipsPanel->Node().Active());
  // The third school answers with a tip.
  Press(view->schools.at(2));
  EXPECT_EQ(Tips(), TextOf(21800823));
}

TEST_F(RoleScreens, ClosedCareerIsRefusedAndOneWithoutAModelCanBeMade) {
  // Builds a row of 41 columns: the id, a text, gender 2, 36 fillers for columns 3 to 38, isOpen
  // in column 39 and a last 0.
  const auto career = [](int id, int isOpen) {  // of women, without a model
    std::string row = Format("[{0}, 10100100, 2", id);
    for (int column = 3; column < 39; ++column) row += ", 10100100";
    return row + Format(", {0}, 0]", isOpen);
  };
  GiveTable<CareerPo>(career(1, 0) + "," + career(2, 1) + "," + career(3, 0));
  Notify(NotificationConstant::CREATEROLEVIEW_OPEN);
  Rest();
  // Two tips, as career 1 is closed and the selection moves on to 2, whose model can't be loaded.
  EXPECT_EQ(Tips(), TextOf(21800826) + "\n角色模型加载失败");
  // A refused choice leaves career 2 selected, and that is the one created below.
  ChooseCareer(3);
  EXPECT_EQ(Tips(), TextOf(21800826));
  const auto view = View<CreateRoleView>();
  EXPECT_TRUE(view->careers.at(1)->checkmark->Active());
  Press(view->btnCreate);
  EXPECT_TRUE(AskedToCreate(2, 2));
}

TEST_F(RoleScreens, PressOnTheCreateButtonCountsWhileTheNameIsTyped) {
  const auto view = View<CreateRoleView>();
  view->nameField->Node().SetActive(true);
  Press(view->nameField);
  EXPECT_EQ(view->branchPanel->Transform().LocalPosition(), view->ChangePos);
  // Measured while the panel is still shifted for typing. Press and release both use this place,
  // though the panel is back at InitPos in the end.
  const Vector3 button = view->btnCreate->Node().Transform().Position();
  Touch(TouchPhase::Began, button);
  Touch(TouchPhase::Ended, button);
  EXPECT_TRUE(AskedToCreate(1, 1));
  // The check before has taken the one command, so a second would mean that the touch counted
  // twice.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_CREATE_ROLE));
  EXPECT_EQ(view->branchPanel->Transform().LocalPosition(), view->InitPos);
}

TEST_F(RoleScreens, BackLeadsToTheRolesOrWithoutAnyToTheLogin) {
  SignInWith({kLi});
  // With a single role the second slot is free and leads to the creation of another.
  Press(View<SelectRoleView>()->slots.at(1));
  Rest();
  EXPECT_TRUE(UIClean::CloseFront());  // by the back key
  Rest();
  EXPECT_TRUE(World::Find("role_4(Clone)"));

  // With its last role gone, the account is back at the creation screen, where the back button now
  // has no roles to return to.
  Delete(kLi);
  Press(View<CreateRoleView>()->btnBack);
  EXPECT_TRUE(Until([] { return !NetworkProxy::Instance().connected() && TestPlayer::SeesLogin(); }, 30));
}

TEST_F(RoleScreens, KnownAccountPicksARoleAndEnters) {
  SignInWith({kLi, kMei});
  EXPECT_EQ(GameFsm::LastEvent(), GameFsm::MODEL_AVATAR_LOADED);
  const auto view = View<SelectRoleView>();
  Press(view->slots.at(1));
  Rest();
  Run(0.5f);
  EXPECT_EQ(view->slots.at(0)->iconOff->GetSprite()->name, "icon_shaolin_off");
  EXPECT_EQ(view->slots.at(1)->iconOn->GetSprite()->name, "icon_emei_on");
  EXPECT_EQ(view->slots.at(1)->name->GetText(), "Mei");
  EXPECT_FALSE(view->slots.at(0)->checkmark->Active());
  EXPECT_TRUE(view->slots.at(2)->add->Active());
  EXPECT_FALSE(World::Find("role_4(Clone)"));
  const auto model = World::Find("role_brocade(Clone)");
  EXPECT_TRUE(model->Find("Bip001/Bip001 L Hand/sabre_left(Clone)"));
  EXPECT_EQ(World::Find("ShadowProjector")->Transform().Position(), model->Transform().Position() + Vector3::Up * 4);
  // Each unit of the drag turns the model by one degree against its direction: -60 gives 60.
  Ui::Drag(view->dragArea, {-60, 0});
  EXPECT_NEAR(model->Transform().Euler().y, 60, 0.01f);

  Press(view->btnEnter);
  // The login command goes out with a delay, between 1.7 and 2.1 seconds after the press.
  Run(1.7f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LOGIN));
  Run(0.4f);
  EXPECT_EQ(SentCommand(ProtocolIn::CMD_LOGIN)->ReadLong(), kMei.id);
  EXPECT_EQ(GameFsm::LastEvent(), GameFsm::LOGIN_EVENT);
  EXPECT_FALSE(model);
  Notify(NotificationConstant::MAIN_UI_READY);
  EXPECT_FALSE(view);
}

TEST_F(RoleScreens, RoleWhoseModelIsUnknownCanBeEntered) {
  SignInWith({{7003, "Wu", 9, 3, 987, 986}});
  EXPECT_EQ(Tips(), "角色模型加载失败");
  // The same event as after a successful load, so a missing model doesn't keep the player from
  // entering.
  EXPECT_EQ(GameFsm::LastEvent(), GameFsm::MODEL_AVATAR_LOADED);
  Press(View<SelectRoleView>()->btnEnter);
  Run(2.2f);
  EXPECT_EQ(SentCommand(ProtocolIn::CMD_LOGIN)->ReadLong(), 7003);
}

TEST_F(RoleScreens, DeletingTakesAFullPullAndAConfirmation) {
  SignInWith({kLi, kMei});
  const auto view = View<SelectRoleView>();
  Press(view->btnDelete);
  // Nine tenths isn't enough: the bar springs back and no question appears. At 0.97 it does, so
  // the limit lies between the two.
  PullBar(0.9f);
  EXPECT_EQ(view->bar->Value(), 0);
  EXPECT_EQ(TestPlayer::Message(), "");
  PullBar(0.97f);
  EXPECT_EQ(TestPlayer::Message(),
            Format(TextOf(22500638), "Li", TextOf(10100400), KitLite::GetLevelString(35, false)));
  // Left unanswered for 11 seconds, the question must not delete anything.
  Run(11);
  EXPECT_EQ(view->bar->Value(), 0);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ROLE_REMOVE));
  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_FALSE(view->bar->Node().Active()) << "the back key hides it first";

  Delete(kLi);
  // The remaining role moves up into the first slot and its model is shown.
  EXPECT_EQ(view->slots.at(0)->name->GetText(), "Mei");
  EXPECT_EQ(view->slots.at(1)->name->GetText(), "");
  EXPECT_TRUE(World::Find("role_brocade(Clone)"));
}

TEST_F(RoleScreens, LogoutDuringTheLoadOfAStageLeavesNoScreenBehind) {
  // Both notes arrive before a frame can pass, so the logout overtakes the load that the first one
  // starts. The five seconds give a late screen time to appear.
  InOneFrame([] {
    NoteSender::SendNotification(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI);
    NoteSender::SendNotification(NotificationConstant::MAIN_SCENE_BACK_TO_LOGIN);
  });
  Run(5);
  EXPECT_TRUE(TestPlayer::SeesLogin());
  EXPECT_FALSE(View<SelectRoleView>() || View<CreateRoleView>());
}

}  // namespace G::rolescreenstest
