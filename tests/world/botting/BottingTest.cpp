/*
 * Plays the server's side of botting: Tell delivers its messages, and the tests check the window,
 * the hero's status, the tips and the commands sent back. The window is opened by a notification,
 * and its buttons send a command only when nothing stands in the way. What the server last told
 * decides most answers, so the order of the Tell calls matters. The last test is about lines told
 * in a scene and uses only the hero.
 */
#include "features/items/ItemNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/botting/BotMediator.h"
#include "world/botting/BotProxy.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// The hero stands on the edge of the area.
class Botting : public GameTest {
 protected:
  static constexpr int kWine = 101041;
  // The border belongs to the area: z 135 is inside and 134.9 is outside.
  static constexpr Vector3 kEdge{30.5f, 0, 135}, kOutside{30.5f, 0, 134.9f};

  static void Tell(bool botting, int runsUsed, int pointsUsed, std::int64_t role = TestRole::kId) {
    // The values must stand in the order and width in which the message is read. Another role than
    // the hero's own tells of somebody else.
    Receive(ProtocolOut::CMD_ITEM_EFFECT_QINGYIJIU, std::uint8_t{botting}, Varint{runsUsed}, Varint{pointsUsed}, role,
            std::int64_t{0});
  }
  static Ref<BotView> Open() {
    Notify(NotificationConstant::SHOW_BOT_VIEW);
    return View<BotView>();
  }
  bool Sits() const { return hero->currentStatus() == CharacterStatusType::PLAY_ANIMATION; }

  // The scene is entered while the test object is built, so each test begins with the hero inside
  // the area.
  const Ref<Hero> hero = EnterScene({.id = TestScene::kVillage, .at = kEdge});
};

TEST_F(Botting, StartingTakesARunAnItemAndThePlace) {
  const auto view = Open();
  const auto refusal = [&] {
    Press(view->btnStartCostItem);
    return Tips();
  };
  EXPECT_TRUE(view->mask->Active() && view->add->Active());
  // The refusals come in a fixed order: runs, then the item, then the place. Each is cured before
  // the next is tried. Until the server has told the count, the runs are taken as used up.
  EXPECT_EQ(refusal(), "今日清心酒的使用次数已用完");
  Tell(false, 0, 0);
  EXPECT_EQ(refusal(), "清心酒不足");
  const int slot = GiveItem(kWine);
  Notify(NotificationConstant::UPDATE_BOT_TIME);
  EXPECT_FALSE(view->mask->Active());
  hero->SetPosition(kOutside);
  // Throws away what the walk may have announced, so that the next line reads only the refusal.
  Tips();
  EXPECT_EQ(refusal(), TextOf(21800303));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE));
  hero->SetPosition(kEdge);
  Press(view->btnStartCostItem);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, slot, 1, std::int64_t{kWine}));
  EXPECT_FALSE(View<BotView>());
}

TEST_F(Botting, WhoLeavesTheAreaNeedsNoWindow) {
  const auto bot = BotProxy::Instance();
  Heard entered(NotificationConstant::ENTER_BOT_AREA);
  for (int i = 0; i < 2; ++i) bot->validateHeroInBotArea();
  // Checking twice while inside announces the entry once.
  EXPECT_EQ(entered.Times(), 1);
  EXPECT_TRUE(Open());
  hero->SetPosition(kOutside);
  bot->validateHeroInBotArea();
  EXPECT_FALSE(View<BotView>());
}

TEST_F(Botting, ARunIsBrokenOffAndContinued) {
  Heard entered(NotificationConstant::ENTER_BOTTING), left(NotificationConstant::LEAVE_BOTTING);
  Tell(true, 1, 0);
  // Of the 120 points of a run 90 are used, which leaves the "30/120" shown below.
  Tell(true, 1, 90);
  EXPECT_TRUE(Sits());
  EXPECT_EQ(Tips(), TextOf(21800308));
  const auto view = Open();
  EXPECT_EQ(view->text->GetText(), "30/120");
  EXPECT_FALSE(view->btnStartCostItem->Node().Active());
  Press(view->btnContinue);
  // While the run is still on, continuing is refused with a tip.
  EXPECT_EQ(Tips(), TextOf(21800306));

  Notify(NotificationConstant::START_PLAYER_MOVE_CLICK_GROUD);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_STOP_QINGYIJIU, TestRole::kId));
  hero->FindRoad(kOutside);  // as errands do
  Settle();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_STOP_QINGYIJIU)) << "he gets up already";
  // A new message from the server ends the wait for the first stop, so walking off asks to stop
  // once more.
  Tell(true, 1, 90);
  hero->FindRoad(kOutside);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_STOP_QINGYIJIU, TestRole::kId));
  hero->RunStop(false);
  Tell(false, 1, 0);
  EXPECT_FALSE(Sits());
  EXPECT_EQ(Tips(), TextOf(21800309));
  // Each of the three messages that he is botting announces an entry, even if he already was,
  // while the single end announces one leave.
  EXPECT_EQ((std::array{entered.Times(), left.Times()}), (std::array{3, 1}));
  Press(view->btnContinue);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_CONTINUE_QINGYIJIU));
  EXPECT_FALSE(View<BotView>());
}

TEST_F(Botting, WhatIsLeftOfARunIsKnownFromTheLoginOn) {
  Tell(false, 1, 90);
  // The hero has not botted since the login; the rest comes from the message alone, and it is
  // enough to continue.
  EXPECT_EQ(Open()->text->GetText(), "30/120");
  Press(View<BotView>()->btnContinue);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_CONTINUE_QINGYIJIU));
}

TEST_F(Botting, AtTheEndOfARunTheNextBeginsUnlessItWasTheLast) {
  GiveItem(kWine, 2);
  // The third run is the last, so its end offers nothing. The second run ends at 120 points and
  // opens the box, for which the wine given above is needed.
  Tell(true, 3, 120);
  EXPECT_FALSE(View<MessageBoxView>());
  Tell(true, 2, 119);
  Tell(true, 2, 120);
  EXPECT_TRUE(!Sits() && View<MessageBoxView>());
  // Nobody presses anything: the box starts the next run by itself within twelve seconds.
  EXPECT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_ITEM_USE)); }, 12));
}

TEST_F(Botting, ChatFliesOnlyAmongThoseWhoBot) {
  const auto bot = BotProxy::Instance();
  Tell(true, 1, 0, 8);
  // Role 8 is botting but the hero is not, so nothing is shown. Both have to be, and role 9 was
  // never reported.
  EXPECT_FALSE(bot->showBotBulletScreen(8));
  Tell(true, 1, 0);
  EXPECT_TRUE(bot->showBotBulletScreen(8) && !bot->showBotBulletScreen(9));
  // Entering a scene anew ends the hero's share in the chat, and logging out clears the points and
  // the list of players.
  EnterScene({.at = kEdge});
  EXPECT_FALSE(bot->showBotBulletScreen(8));
  LogOut();
  EXPECT_FALSE(bot->InBot() || bot->currentLeftTime != 0 || !bot->inBotAreaPlayers.empty());
}

TEST_F(Botting, ASceneTellsEachOfItsLinesOnce) {
  // Static because curScenePo goes on pointing at it after the test has returned.
  static ScenePo scene;
  scene = *SceneController::curScenePo;
  // Each entry reads x, z, radius and line. From z 5.5 both centres are exactly one radius away, 3
  // and 0.5, and that is still outside; 5.4 lies inside both.
  scene.storyLineID = "1.5|2.5|3|5600010,1.5|5|0.5|5600040";
  SceneController::curScenePo = Row<ScenePo>(&scene);
  Heard lines(NotificationConstant::OPEN_NPCMINIDIALOGPANEL);
  // Only one line is told per visit though both are in reach at 5.4, so the second comes on the
  // next visit and the last finds none left.
  const std::pair<float, std::vector<int>> visits[] = {{5.5f, {}}, {5.4f, {5600010}}, {5.4f, {5600040}}, {5.4f, {}}};
  for (const auto& [z, told] : visits) {
    hero->SetPosition({1.5f, 0, z});
    Run(5);
    EXPECT_EQ(lines.Take<int>(), told);
  }
}

}  // namespace G
