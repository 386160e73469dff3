/*
 * Plays a guild battle from the server's side and checks the model, the scene view, the scoreboard
 * and the maps that follow from it. Enter() sends the opening message with both guilds and their
 * players; later messages refer to that roster, so it has to come first wherever scores, kills or
 * marks are expected. The hero's camp turns the colours around: his own guild fills the blue
 * labels although the message names it red. The proxy is a singleton, so the tests can read the
 * same state that the messages change.
 */
#include "config/records/TitelPo.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/PointerEvent.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/battle/NewGangBattleDetailMediator.h"
#include "features/guildbattles/battle/NewGangBattleSceneView.h"
#include "features/guildbattles/widgets/NewGangBattleMapView.h"
#include "hud/maps/MainUIMiniMapViewMediator.h"
#include "tests/EnterScene.h"
#include "tests/features/pvp/PvpTest.h"
#include "ui/UIManager.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// The hero fights in camp 2, which the server calls red. The halves begin at 20:00 and 20:20 and last 15 minutes.
class GangBattle : public PvpTest {
 protected:
  // kStranger is missing from the roster that Enter() sends. Messages about him test that an
  // unknown uid is passed over.
  static constexpr int kHero = TestScene::kHeroUid, kMate = 11, kFoe = 12, kStranger = 13;
  static constexpr int kOurs = 70, kTheirs = 80;
  static constexpr int kOwnTower = 900002001, kEnemyTower = 900002003;

  // The scores are chosen so that the hero starts last: 200, 170 and his 150. The guild totals
  // agree with the rows, 150 + 200 = 350 against 170.
  static Ref<NewGangBattleSceneView> Enter() {
    Receive(msg::S2CGuildBattleMsg{.guildBattleScoreMsg = {{kOurs, kHero, kMe, 2, "我", 150, 1},
                                                           {kOurs, kMate, 21, 3, "友", 200, 4},
                                                           {kTheirs, kFoe, 22, 4, "敌", 170, 6}},
                                   .blueGuildId = kTheirs,
                                   .blueGuildName = "赤霞",
                                   .blueGuildScore = 170,
                                   .redGuildId = kOurs,
                                   .redGuildName = "青云",
                                   .redGuildScore = 350,
                                   .scoreReward = {100},
                                   .camp = 2});
    return View<NewGangBattleSceneView>();
  }
  static void Kill(int killer, int victim) {
    Receive(msg::S2CKillMsg{New<msg::KillMsg>(msg::KillMsg{killer, ""}), New<msg::KillMsg>(msg::KillMsg{victim, ""})});
  }
  // Joins the names of every look that is shown, so a mark that wrongly shows two looks at once
  // fails the comparison as well.
  static std::string LookOf(const Ref<NewGangBattleMapItem>& mark) {
    std::string names;
    for (const auto& look : mark->looks) names += Shown(look) ? look->Name() : "";
    return names;
  }

  // Members are initialised in this order, so the hero is in a scene before the proxy is first
  // fetched here.
  const Ref<Hero> hero = EnterScene();
  NewGangBattleProxy& model = NewGangBattleProxy::Instance();
};

TEST_F(GangBattle, IsFoughtToItsScoreboard) {
  const auto v = Enter();
  EXPECT_EQ(hero->characterVo->camp, 2);
  Receive(msg::S2CRefreshGuildScore{kTheirs, 180});
  // The blue labels hold the hero's own guild. The new 180 replaces the guild's total but not the
  // foe's personal 170, which the scoreboard still shows further down.
  EXPECT_EQ(Line({v->txtBlueName, v->txtBlueScore, v->txtRedName, v->txtRedScore}), "青云 350 赤霞 180");
  EXPECT_EQ(Line({v->txtMyRank, v->txtMyScore, v->txtReward}), "3.我 150 300积分可领取");
  Press(v->btnGetReward);
  // 150 points fall short of the 300 that the label asks for, so the press must send nothing.
  EXPECT_FALSE(Sent<msg::C2SGuildBattleScoreReward>());

  // Were the stranger's 900 points counted, he would lead the ranking and the hero's 300 would
  // give him second place instead of first.
  Receive(msg::S2CRefreshPlayerScore{kStranger, 900});
  Receive(msg::S2CRefreshPlayerScore{kHero, 300});
  const auto second = CellOf<NewGangBattleSceneLoopItem>(v->scrollRect, 1);
  EXPECT_EQ(Line({v->txtMyRank, second->txtName, second->txtScore}), "1.我 2.友 200");
  EXPECT_EQ(v->txtReward->GetText(), "");
  Press(v->btnGetReward);
  EXPECT_TRUE(Sent<msg::C2SGuildBattleScoreReward>());
  // The claimed step is 300, so the label moves on to the next one, 600, which the hero hasn't
  // reached.
  Receive(msg::S2CGuildBattleScoreReward{300});
  EXPECT_EQ(v->txtReward->GetText(), "600积分可领取");

  Press(v->btnDetail2);
  const auto board = View<NewGangBattleSceneDetailView>();
  Receive(msg::S2CKillPlayerCount{kFoe, 7});
  const auto foe = CellOf<NewGangBattleSceneDetailLoopItem>(board->redRect, 0);
  EXPECT_EQ(Line({foe->txtRank, foe->txtName, foe->txtScore, foe->txtKill, board->tipTime}), "1 敌 170 7 -");
  Receive(msg::S2CGuildBattleEnd{});
  // One EXPECT_FALSE over the three conditions demands that each is false: the scene view is gone,
  // the scoreboard can't be closed and the battle flag is cleared. The board itself stays until
  // the scene changes.
  EXPECT_FALSE(v || Shown(board->btnClose) || model.IsInGangBattle);
  Run(2.5f);
  EXPECT_EQ(board->tipTime->GetText(), "奖励通过邮件发放，7秒后退出地图");
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(board);
}

TEST_F(GangBattle, EndsForAPlayerWhoLeavesTheScene) {
  const auto v = Enter();
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(v || model.IsInGangBattle);
}

TEST_F(GangBattle, CountsDownToTheStartAndTheEndOfEachHalf) {
  SetTime(20, 20, 10);
  const auto v = Enter();
  Receive(
      msg::S2CGuildBattleJoin{New<msg::GuildBattleScoreMsg>(msg::GuildBattleScoreMsg{kOurs, kStranger, 23, 1, "新"})});
  // The newcomer joins the hero's guild, which makes it three against one, with the hero's side
  // again in the blue label.
  EXPECT_EQ(Line({v->txtBluePlayerCount, v->txtRedPlayerCount}), "3人 1人");
  Run(20);
  EXPECT_FALSE(Shown(v->countDownPanel));
  // Time left runs to the end of the current half, or of the next one in the break. 20:10:07 is
  // 04:53 before 20:15, 20:15:07 is 19:53 before 20:35, and after 20:35 it stays at zero.
  for (const auto& [minute, left] : {std::pair(10, "04:53"), {15, "19:53"}, {35, "00:00"}}) {
    SetTime(20, minute, 7);
    Run(0.1f);
    EXPECT_EQ(v->txtTime->GetText(), left);
  }
}

// Four kills arrive at once, two of them with the stranger as victim or killer. The other two must
// follow one another on the same panel, each for about two seconds.
TEST_F(GangBattle, ShowsKillsInTurnAndSkipsThoseOfStrangers) {
  const auto v = Enter();
  Kill(kFoe, kMate);
  Kill(kFoe, kStranger);
  Receive(msg::S2CKillMonster{1, kOwnTower, kStranger});
  Receive(msg::S2CKillMonster{1, kOwnTower, kMate});
  EXPECT_EQ(Line({v->killer.name, v->victim.name}), "敌 友");
  EXPECT_EQ(SpriteOf(v->victim.head), "clan_3");
  EXPECT_TRUE(Shown(v->killRed) && Shown(v->killNumber));
  // Puts a wrong sprite on the reused frame, so the check after the next kill proves that each
  // announcement sets the frame anew.
  v->killer.frame->SetSprite(v->victim.head->GetSprite());
  Run(2.2f);
  // The row named kOwnTower is announced as the enemy's tower, because the hero's camp swaps the
  // two sides.
  EXPECT_EQ(Line({v->killer.name, v->victim.name}), "友 敌方箭塔");
  EXPECT_EQ(v->killer.frame->GetSprite()->name, "touxiang_bg3");
  EXPECT_TRUE(Shown(v->killBlue) && !Shown(v->victim.frame));
  Run(2.2f);
  EXPECT_FALSE(Shown(v->killPanel));
}

TEST_F(GangBattle, GivesTitlesByKillsAndFollowsANewUid) {
  Enter();
  // The pairs sit on both sides of each threshold: 4 kills give no title, 5 and 19 give 301, and
  // 20 gives 302.
  for (const auto& [kills, title] : {std::pair(4, 0), {5, 301}, {19, 301}, {20, 302}}) {
    Receive(msg::S2CKillPlayerCount{kMate, kills});
    const auto row = model.GetTitleByUid(kMate);
    EXPECT_EQ(row ? row->id : 0, title);
  }
  // The new uid already belongs to another player. The mate's entry must take its place, leaving
  // two players in the ranking rather than three, or two under one uid.
  Receive(msg::S2CGuildPlayerUpdateUid{kMate, kFoe});
  EXPECT_FALSE(model.PlayerOf(kMate));
  EXPECT_EQ(model.sortPlayer, (std::vector{model.PlayerOf(kFoe), model.PlayerOf(kHero)}));
  EXPECT_EQ(model.PlayerOf(kFoe)->roleName, "友");
}

TEST_F(GangBattle, BuildingsWaitForThePlayersCamp) {
  const auto scene = SceneController::Instance();
  // The building is announced before the battle message has told the player's camp. Which template
  // it gets depends on that camp, so it must not appear yet, and must not be lost either.
  Announce({{.id = 31, .row = kEnemyTower, .camp = 2}});
  Run(1);
  EXPECT_FALSE(scene->getCharacter(31));
  Enter();
  ASSERT_TRUE(Until([&] { return bool(scene->getCharacter(31)); }));
  EXPECT_EQ(scene->getCharacter(31)->characterVo->monsterTemplateId, kOwnTower);
  // The swap works in both directions: the enemy's row became the own tower above, and here the
  // own row becomes the enemy's.
  EXPECT_EQ(Appear({.id = 32, .row = kOwnTower, .camp = 1})->characterVo->monsterTemplateId, kEnemyTower);
}

TEST_F(GangBattle, TheMapMarksTheFieldAndWalksTheHero) {
  Enter();
  Notify(NotificationConstant::SHOW_NEW_GANG_BATTLE_MAP_VIEW);
  const auto v = View<NewGangBattleMapView>();
  Receive(msg::S2CMiniMap{{{kHero, 0, 0}, {kFoe, 23500, 24750}, {kStranger, 0, 0}},
                          {{kOwnTower, 50000, 0, 0}, {900002004, 1, 0, 0}}});
  EXPECT_EQ(LookOf(v->monsters.at(0)) + LookOf(v->monsters.at(1)) + LookOf(v->dicMapPlayer.at(kFoe)),
            "TowerBBaseRPlayerR");
  EXPECT_FLOAT_EQ(v->monsters.at(0)->hpBars.at(1)->FillAmount(), 0.25f);
  EXPECT_EQ(v->dicMapPlayer.at(kFoe)->Node().Transform().LocalPosition(), (Vector3{10, 20, 0}));
  EXPECT_EQ(v->dicMapPlayer.at(kHero)->Node().Transform().LocalPosition(), (Vector3{-360, -375, 0}));
  EXPECT_FALSE(v->dicMapPlayer.contains(kStranger));
  Kill(kHero, kFoe);
  // An empty message hides the marks but keeps them in their containers, so at() still finds them.
  Receive(msg::S2CMiniMap{});
  EXPECT_FALSE(Shown(v->dicMapPlayer.at(kFoe)) || Shown(v->monsters.at(0)));

  // The screen has 720 pixels for the 640 units of the canvas.
  engine::PointerData tap{.pressPosition = Vector2{640, 360} + Vector2{-320, -312} * (720.0f / 640)};
  // The tap lies at (640 - 360, 360 - 351) = (280, 9) on the screen. Without the factor of 1.125
  // the goal would miss (-320, -312) by far more than the tolerance.
  EventSystem::Raise(RefTo(&v->map->Node()), engine::PointerKind::Click, tap);
  Settle();
  EXPECT_TRUE(Shown(v->dest));
  const Vector3 goal = v->dest->Transform().LocalPosition();
  EXPECT_NEAR(goal.x, -320, 0.1);
  EXPECT_NEAR(goal.y, -312, 0.1);
}

TEST_F(GangBattle, TheCornerMapKeepsTheHeroInPlaceAndOpensTheLargeOne) {
  Enter();
  Notify(NotificationConstant::ON_SCENE_LOADED, SceneController::curScenePo);
  const auto corner = View<MainUIMiniMapView>();
  const auto map = corner->mapView->Get<NewGangBattleMapView>();
  Receive(msg::S2CMiniMap{{{kHero, 0, 0}}, {}});
  const auto mark = map->dicMapPlayer.at(kHero);
  const Vector3 before = mark->Node().Transform().Position();
  // The hero walks, yet his mark must keep its place in the middle of the mask, so the map has to
  // move beneath it.
  hero->Node().Transform().SetPosition(hero->Position() + Vector3{4, 0, 2});
  Settle();
  EXPECT_LT(Distance(mark->Node().Transform().Position(), before), 0.001f);
  EXPECT_LT(Distance(mark->Node().Transform().Position(), corner->mapMask->Transform().Position()), 0.001f);

  Press(corner->battleButton);
  // The corner already holds a NewGangBattleMapView of its own, so the large one is looked for by
  // name in the UIManager.
  EXPECT_TRUE(Until([] { return UIManager::HasView("NewGangBattleMapView"); }));
}

}  // namespace G
