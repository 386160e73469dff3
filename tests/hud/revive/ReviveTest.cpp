/*
 * Plays the hero's death through server messages and checks the window that offers ways to revive.
 * A test sets counts and gold, Die writes the scene's ways and sends the death, and then buttons
 * are pressed or countdowns run out. Asked reads the requests the client has sent, and Rise sends
 * the messages that bring the hero back. Timing matters, because some ways are asked for without a
 * press and others cannot be pressed at first.
 */
#include "config/records/RelivePo.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/exchange/GoldNotHaveMediator.h"
#include "hud/HudNotes.h"
#include "hud/revive/ReviveProxy.h"
#include "hud/revive/ReviveView.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

class Revive : public GameTest {
 protected:
  static constexpr int kGold = 100004;
  static constexpr Varint kHero{TestScene::kHeroUid};

  Revive() {
    GiveRole({.level = 12});
    EnterScene();
  }

  // Edits the current scene's row in place, which is why the const is cast away. Ways and limits
  // have to be written before the death arrives, as the window is built from them.
  static ScenePo& Map() { return const_cast<ScenePo&>(*SceneController::curScenePo); }
  // The second number is what is left in this scene: with 4 left of 5 the window shows 1 used.
  static void GiveCounts(int free, int inScene) {
    Receive(ProtocolOut::CMD_ROLE_REVIVE_INFO, Varint{free}, Varint{inScene}, Varint{9});
  }
  void Die(const char* ways, int killer = -1) {
    Map().reliveWay = ways;
    Receive(ProtocolOut::CMD_MAP_HP, kHero, Varint{0}, Varint{0});
    Receive(ProtocolOut::CMD_MAP_DIE, kHero, Varint{killer}, "");
    // The view is looked up anew at each death and stays empty where no window opens.
    view = View<ReviveView>();
  }
  static void Rise() {
    Receive(ProtocolOut::CMD_ROLE_REVIVE, kHero);
    Receive(ProtocolOut::CMD_MAP_HP, kHero, Varint{500}, Varint{0});
    Receive(ProtocolOut::CMD_ROLE_REVIVE_RESULT, Varint{1});
  }
  Ref<SceneNode> Way(int index) { return view->m_btnParent->Child(index); }
  std::string Label(int index) { return Way(index)->Below<Text>()->GetText(); }
  // Takes the requests out as it reads them, so a later call returns only those sent since.
  static std::vector<int> Asked() {
    std::vector<int> ways;
    while (const auto request = SentCommand(ProtocolIn::CMD_ROLE_REVIVE_INFO)) ways.push_back(request->ReadInt());
    return ways;
  }

  Ref<ReviveView> view;
};

TEST_F(Revive, TheDeadChooseAWayAndTheServerDecides) {
  Heard resumed(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
  Map().reliveNum = 5;
  GiveCounts(2, 4);
  Die("7|99|2");
  // Way 99 gets no button, so index 1 is way 2.
  ASSERT_EQ(view->m_btnParent->ChildCount(), 2);
  EXPECT_EQ(view->m_reliveTip->GetText(), Format(TextOf(22500321), 2, 3));
  EXPECT_EQ(view->m_curSceneReviveCount->GetText(), Format(TextOf(22500323), 1, 5));
  Press(Way(0));
  Press(Way(1));
  EXPECT_EQ(Asked(), (std::vector{7, 2}));

  // A refusal leaves the window open. It closes when the hero has risen.
  Receive(ProtocolOut::CMD_ROLE_REVIVE_RESULT, Varint{0});
  EXPECT_TRUE(view);
  Rise();
  EXPECT_FALSE(view || ReviveProxy::Instance()->m_roleDied);
  EXPECT_EQ(resumed.Times(), 1);
}

TEST_F(Revive, OnlyOtherPlayersAreNamedAsKillers) {
  Appear({.id = 1});
  Appear({.id = 2, .kind = RoleType::PLAYER, .name = "丁春秋", .roleId = 8});
  // The order matters: -1 names nobody at first, but after the player it repeats his name. A
  // killer that is no player gives an empty name, and one that is not in the scene the general
  // text.
  const std::pair<int, std::string> cases[] = {
      {-1, TextOf(21801105)}, {1, ""}, {2, "丁春秋"}, {-1, "丁春秋"}, {77, TextOf(21801105)}};
  for (const auto& [killer, name] : cases) {
    Die("1", killer);
    EXPECT_EQ(view->m_killer->GetText(), Format(TextOf(22500324), name));
    Rise();
  }
}

TEST_F(Revive, ThePaidWayChecksTheLimitAndThePrice) {
  Heard lacking(NotificationConstant::HANDLER_GOLD_NOT_HAVE);
  Map().reliveNum = 5;
  GiveCounts(0, 0);
  GivePoint(kGold, 19);
  Die("2");
  EXPECT_EQ(Label(0), "20元宝复活");
  EXPECT_FALSE(view->m_reliveTip->Node().Active());
  // Both the limit and the gold stand in the way, and the limit is the one reported, so it is
  // checked first.
  Press(Way(0));
  EXPECT_EQ(Tips(), TextOf(22500326));

  // One revival is left now, so the missing piece of gold stops the press and brings up the
  // prompt.
  GiveCounts(0, 1);
  Press(Way(0));
  EXPECT_TRUE(Asked().empty());
  const auto prompt = lacking.Take<Ptr<GoldNotHaveMessage>>().at(0);
  EXPECT_EQ(prompt->GoldNeedNum, 20);
  Press(View<GoldNotHaveView>()->BtnClose);
  // Buying through the prompt sends the first of the two requests. The press with exactly 20 gold
  // sends the second.
  prompt->ActionBuy();
  GivePoint(kGold, 20);
  Press(Way(0));
  EXPECT_EQ(Asked(), (std::vector{2, 2}));
}

TEST_F(Revive, AnAutomaticWayIsTakenAtTheEndOfItsCountdownAndAskedForUntilTheHeroLives) {
  Die("8|3");
  Run(2);
  // Two of ten seconds have passed, hence the 8. Pressing this way sends nothing, while way 8 only
  // closes the window.
  EXPECT_EQ(Label(1), "<color=#17334b>" + TextOf(10210003) + "(8)</color>");
  Press(Way(1));
  Press(Way(0));
  EXPECT_FALSE(view);
  Facade::SendAny(NotificationConstant::ROLE_REVIVE, true, "0");  // as when the dungeon is lost, too
  view = View<ReviveView>();
  EXPECT_EQ(view->m_btnParent->ChildCount(), 2);
  Press(Way(0));
  // The countdown runs on from the death while the window is closed and reopened: nothing is asked
  // after 9 seconds, and way 3 is asked for by 10.5.
  Run(7);
  EXPECT_TRUE(Asked().empty());
  Run(1.5f);
  EXPECT_EQ(Asked(), std::vector{3});
  Run(6);
  // With no answer the request is repeated about every three seconds, until Rise ends it.
  EXPECT_EQ(Asked(), (std::vector{3, 3}));

  Rise();
  Die("8");
  Run(7);
  EXPECT_TRUE(Asked().empty());
}

TEST_F(Revive, AManualWayCanBePressedAfterItsCountdownAndTheLastOneCounts) {
  Die("3|4");
  Press(Way(1));
  Run(5.5f);
  EXPECT_TRUE(Asked().empty());
  // The early press was ignored, but after 5.5 seconds the way is open. The repeat three seconds
  // later asks for 4 again and not for the automatic 3.
  Press(Way(1));
  EXPECT_EQ(Asked(), std::vector{4});
  Run(3);
  EXPECT_EQ(Asked(), std::vector{4});
}

TEST_F(Revive, ThePaidWayIsNeverForced) {
  // Gives way 2 a row for this test. The gold is there and 8 seconds pass, and still nothing may
  // be spent without a press.
  GiveTable<RelivePo>(R"([2, 2, 0, 0, "", 1, 1, 1, 0, 10210002])");
  GivePoint(kGold, 500);
  Die("2");
  Run(8);
  EXPECT_TRUE(Asked().empty());
}

TEST_F(Revive, WhereTheDeadOnlyWaitATipCountsInsteadOfTheWindow) {
  Map().subType = 3;
  Die("3");
  EXPECT_FALSE(view);
  Run(1);
  // One second after the death the tip stands at 9.
  EXPECT_TRUE(Tips().starts_with(Format(TextOf(21200025), 9)));
}

TEST_F(Revive, RecommendationsAndShortcutsOpenTheirWindows) {
  Heard forge(NotificationConstant::SHOW_EQUIP_VIEW);
  GiveRole({.level = 25});
  Die("1");
  EXPECT_EQ(view->btnRoot->Child(0)->Below<Text>()->GetText(), TextOf(10602320));
  // Drops the tips gathered so far, so that the next reading holds only what the press brings.
  Tips();
  Press(view->Find("Content/Shortcuts/Companions"));
  EXPECT_EQ(Tips(), TextOf(21801657));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_FORGE_MAIN);
  Press(view->Find("Content/Shortcuts/Forge"));
  EXPECT_EQ(forge.Take<int>(), std::vector{4});
}

TEST_F(Revive, ALogoutEndsTheCountdown) {
  GiveCounts(2, 4);
  Die("4");
  LogOut();
  SignIn();
  EnterScene();
  Run(10);
  EXPECT_TRUE(Asked().empty());
  EXPECT_FALSE(View<ReviveView>());
  // The count given before the logout is forgotten, and -1 stands until the server sends a new
  // one.
  EXPECT_EQ(ReviveProxy::Instance()->m_freeNum, -1);
}

}  // namespace G
