/*
 * The tests put the role panel in front of a role with known values and feed it server messages,
 * points, answers of the device or plain time, then read its texts and nodes back or press its
 * buttons. The fixture gives the role first, enters the scene and only then looks the panel up.
 * Some parts change as soon as a message comes, while ping, battery and feature buttons are
 * refreshed as time passes and need a Run before they are read.
 */
#include "config/helpers/GameApp.h"
#include "engine/assets/Sprite.h"
#include "engine/device/Host.h"
#include "features/items/ResourcePointType.h"
#include "features/pets/PetNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/shop/ShopNotes.h"
#include "framework/Facade.h"
#include "framework/Mediator.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/buffs/BuffView.h"
#include "hud/main/MainRoleInforView.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

class RolePanel : public GameTest {
 protected:
  static constexpr Varint kHero{TestScene::kHeroUid};

  RolePanel() {
    GiveRole({.clan = 4, .level = 12, .power = 987});
    EnterScene();
    panel = View<MainRoleInforView>();
  }

  Ref<MainRoleInforView> panel;
};

TEST_F(RolePanel, FollowsTheRole) {
  // The avatar's image may not be enabled right after the entry, so its sprite is read only after
  // this wait.
  EXPECT_TRUE(Until([&] { return panel->imgAvatar->IsEnabled(); }));
  EXPECT_EQ(panel->imgAvatar->GetSprite()->name, "clan_4");
  // The power of 987 is drawn with one image for each digit.
  EXPECT_EQ(panel->numRoot->AllBelow<Image>().size(), 3);
  Receive(ProtocolOut::CMD_MAP_HP, kHero, Varint{640}, Varint{0});
  EXPECT_EQ(panel->txtHP->GetText(), "640/1000");

  GivePoint(ResourcePointType::GOLDINGOT, 23456);
  // Copper of 10000 is still written out, while 19999 is shortened with the rest cut off, not
  // rounded up to 2. The gold given before stays in full at 23456.
  for (const auto& [copper, shown] : {std::pair{10000, "10000"}, {19999, "1万"}}) {
    GivePoint(ResourcePointType::COPPER, copper);
    EXPECT_EQ(panel->txtCoin->GetText(), shown);
  }
  EXPECT_EQ(panel->txtGold->GetText(), "23456");

  Receive(ProtocolOut::CMD_OPEN_DAY, Varint{1});
  EXPECT_FALSE(panel->goMaxLevel->Active());
  // Clears earlier commands, so that the request found below was caused by the rise to level 30.
  ForgetSent();
  GiveLevel(30);
  EXPECT_TRUE(panel->goMaxLevel->Active());
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV));
}

TEST_F(RolePanel, ThePingIsColouredByItsLength) {
  // The fraction is dropped, so 199.9 reads 199 and keeps the first colour; 200 and 800 are the
  // first values of the next two.
  for (const auto& [ping, shown] : {std::pair{199.9f, "<color=#66E50FFF>199ms</color>"},
                                    {200, "<color=#E5C40FFF>200ms</color>"},
                                    {800, "<color=#E50F0FFF>800ms</color>"}}) {
    GameApp::PING = ping;
    Run(0.5f);
    EXPECT_EQ(panel->txtPing->GetText(), shown);
  }
}

TEST_F(RolePanel, TheDeviceTellsItsBatteryAndSignal) {
  EXPECT_FALSE(panel->txtBattery->Node().Active() || panel->txtSignal->Node().Active());
  engine::Host::On("monitorBatteryLevel", [](auto) { return Any(80); });
  engine::Host::On("ObtainWifiInfo", [](auto) { return Any(-60); });
  // Long enough for the panel to ask the device again, now that both handlers are there to answer.
  Run(61);
  EXPECT_EQ(panel->txtBattery->GetText(), Format(TextOf(70002986), 80));
  EXPECT_EQ(panel->txtSignal->GetText(), "<color=#E5C40FFF>" + TextOf(70002985) + "</color>");
  EXPECT_TRUE(panel->txtBattery->Node().Active() && panel->txtSignal->Node().Active());
}

TEST_F(RolePanel, TheFightModeIsChosenFromItsMenu) {
  EXPECT_TRUE(panel->peace->Active());
  Press(panel->btnMode);
  Press(panel->btnPKGuild);
  // The press only sends the wish and closes the menu. The badges change with the server's
  // message, which the loop below plays for each mode.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_PKMODE, 2));
  EXPECT_FALSE(panel->IsPKModeActicve());

  for (const auto& [mode, badge] : {std::pair{2, panel->guild}, {4, panel->team}, {3, panel->all}}) {
    Receive(ProtocolOut::CMD_ROLE_PKMODE, kHero, static_cast<std::uint8_t>(mode));
    // All four are checked each time, so a badge left on from the mode before is noticed.
    for (const auto& each : {panel->peace, panel->guild, panel->team, panel->all}) {
      EXPECT_EQ(each->Active(), each == badge) << mode;
    }
  }
  EnterScene({.id = TestScene::kVillage});
  EXPECT_TRUE(panel->peace->Active()) << "as the server lets the hero appear";
}

TEST_F(RolePanel, ButtonsComeWithTheirFeatures) {
  Run(0.5f);
  EXPECT_FALSE(panel->btnVip->Node().Active() || panel->btnPet->Node().Active());
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_VIP, OpenSystemType::OPEN_SYSTEM_NEW_PET});
  Run(0.5f);
  const std::vector<std::pair<Ref<Button>, std::string_view>> buttons = {
      {panel->btnRoleHead, NotificationConstant::ROLE_ATTRIBUTE_TAB_SHOW},
      {panel->btnVip, NotificationConstant::SHOW_VIP_VIEW},
      {panel->btnAddGold, NotificationConstant::OPEN_AE_GOLD},
      {panel->btnPet, NotificationConstant::PET_TAB_SHOW},
  };
  for (const auto& [button, opens] : buttons) {
    Heard opened(opens);
    Press(button);
    EXPECT_EQ(opened.Times(), 1) << opens;
    // Closes what the press has opened, so that no window lies over the buttons in the next round.
    UIManager::CleanAllUIExcept();
    UIManager::HideUI("CurrencyExchangeView");
  }

  // The pet feature is still open here, so it is the scene's state that hides the button.
  SceneController::sceneState = 1;
  Run(0.5f);
  EXPECT_FALSE(panel->btnPet->Node().Active());
}

TEST_F(RolePanel, ShowsTheBuffsThatCameWhileTheScreenWasLoading) {
  // Answers the ready note within the same call, which brings the buff at the earliest moment the
  // interface says it can take one.
  struct QuickServer : Mediator {
    QuickServer() : Mediator("QuickServer") { On(NotificationConstant::MAIN_UI_READY, &QuickServer::Answer); }
    void Answer() { RoleInfoProxy::Instance()->addBuff({.id = 4000001}); }
  } server;
  LogOut();
  SignIn();
  Facade::RegisterMediator(server);
  EnterScene();
  // Taken out by hand, because the object ends with the test and has no destructor that would do
  // it.
  Facade::RemoveMediator("QuickServer");
  // Looked up afresh: the fixture's panel was fetched before the logout.
  EXPECT_EQ(View<MainRoleInforView>()->buffView->Node().ChildCount(), 1);
}

TEST_F(RolePanel, AClickOnABuffOpensTheirList) {
  // Of these two buffs just one gets an icon, and the list that opens holds one as well.
  for (const int id : {4000001, 4000003}) RoleInfoProxy::Instance()->addBuff({.id = id});
  Heard opened(NotificationConstant::BUFF_LIST_VIEW_OPEN);
  ASSERT_EQ(panel->buffView->Node().ChildCount(), 1);
  Press(panel->buffView->Node().Child(0));
  EXPECT_EQ(opened.Take<RoleInfoProxy::Buffs>().at(0).size(), 1);
}

}  // namespace G
