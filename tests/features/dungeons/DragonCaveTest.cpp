/*
 * Checks the tower from choosing a floor to its result: the view that offers the next floor, the
 * request to enter it, the result window and the panel inside the dungeon. The server sends how
 * many floors are cleared, so the floor on offer is one above that number. Entering is refused
 * below the floor's level or inside another dungeon, and a team member has to leave the team
 * first. The proxy keeps the cleared floor between messages, and the result is judged by comparing
 * the new number with it.
 */
#include "boot/BootNotes.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/tower/DragonTowerFinishedMediator.h"
#include "features/dungeons/tower/DragonTowerView.h"
#include "features/dungeons/widgets/DragonTowerInfo.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "tests/OpenFeature.h"
#include "tests/features/dungeons/TrialTest.h"
#include "world/scene/SceneController.h"

namespace G::dungeontest {

class DragonCave : public TrialTest {
 protected:
  static constexpr int kTop = 16;
  static constexpr int kTeamLeft = 5007;

  // The cleared floor is sent first, so the view already finds it when it opens.
  static Ref<DragonTowerView> Open(int cleared) {
    Receive(msg::S2CDragonCave{.layer = cleared});
    Notify(N::SHOW_DRAGON_TOWER_VIEW);
    return View<DragonTowerView>();
  }
  // The first message sets the number to compare with, and the second, with status 1, ends the
  // fight. Equal numbers mean that no floor was gained.
  static Ref<DragonTowerFinishedView> Fight(int before, int after) {
    Receive(msg::S2CDragonCave{.layer = before});
    Receive(msg::S2CDragonCave{.layer = after, .status = 1});
    return View<DragonTowerFinishedView>();
  }
  static std::tuple<int, int, int> Bonuses() {
    const auto& tower = DragonTowerProxy::Instance();
    return {tower.BonusNeiLi, tower.BonusMoney, tower.BonusMaxNeiLi};
  }
};

TEST_F(DragonCave, ShowsTheNextFloorAndEntersIt) {
  const auto v = Open(0);
  EXPECT_EQ(Seen(v->txtFunctions.front()), "解锁魂石孔位1、2");

  // The open view must follow the message: 6 cleared floors put the seventh on offer.
  Receive(msg::S2CDragonCave{.layer = 6});
  EXPECT_EQ(Seen(v->txtFloor3) + " " + Seen(v->txtPower), "第七层 15100");
  EXPECT_EQ(Items(v->itemIconCells), "100002x3500 129104x-");
  EXPECT_EQ(AllSeen(v->txtFunctions),
            "运功产出内力增加到35 运功产出铜钱增加到140 内力上限增加到700 解锁宝石" + TextOf(22500692) + "孔位3 - -");
  EXPECT_FALSE(v->warning->Active());
  // Above the top floor there is nothing to offer, so the warning takes over.
  Receive(msg::S2CDragonCave{.layer = kTop});
  EXPECT_TRUE(v->warning->Active());

  Receive(msg::S2CDragonCave{.layer = 6});
  Press(v->btnChallenge);
  // Floor n is dungeon 4340 + n, here 4347 for the seventh.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 4347));
  EXPECT_FALSE(v);
}

TEST_F(DragonCave, RefusesBelowTheFloorsLevelAndInsideADungeon) {
  GiveRole({.level = 19});
  // Floor 2 asks for more than level 19. The second press, for floor 1, is refused because of the
  // scene.
  Press(Open(1)->btnChallenge);
  SceneController::sceneState = 1;
  Press(Open(0)->btnChallenge);
  EXPECT_EQ(Tips(), "请先离开当前副本");
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
}

TEST_F(DragonCave, TheClearedFloorGrantsBonusesAndADailyRewardUntilTheLogout) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER);
  const auto v = Open(1);
  EXPECT_EQ(Bonuses(), std::tuple(0, 0, 0));
  EXPECT_FALSE(v->btnGetDaliyReward->Node().Active());

  // Bonuses belong to the cleared floor: none at 1, but 15, 60 and 300 at 3.
  Receive(msg::S2CDragonCave{.layer = 3, .dailyReward = true});
  EXPECT_EQ(Bonuses(), std::tuple(15, 60, 300));
  Run(1);
  EXPECT_TRUE(RedPointMgr::IsRedPointActive(2600));
  Press(v->btnGetDaliyReward);
  EXPECT_TRUE(Sent<msg::C2SDragonCave>());

  // The proxy outlives the login, so it has to drop the old role's bonuses and reward.
  LogOut();
  EXPECT_EQ(Bonuses(), std::tuple(0, 0, 0));
  EXPECT_FALSE(DragonTowerProxy::Instance().isHaveReward);
}

TEST_F(DragonCave, AMemberEntersWhenTheTeamIsLeftButNotLongAfter) {
  // The delay is the time between asking to leave the team and the server's word that it is done.
  for (const float delay : {1.f, 15.f}) {
    GiveTeam();
    Press(Open(1)->btnChallenge);
    Agree();
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LEAVE, kTeam, 1, kMe));
    Run(delay);
    // Asking to leave isn't enough to enter. A word that comes after 1 second leads into floor 2,
    // while after 15 the wish has lapsed.
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
    Receive(kTeamLeft);
    EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_ENTER_RAID, 4342)), delay < 10);
  }
}

TEST_F(DragonCave, AFloorWhoseEndWentDownWithTheLineShowsItsGainsOnceItCountsAsCleared) {
  constexpr int kSixth = 4346;
  Receive(msg::S2CDragonCave{.layer = 5});
  Enter(kSixth);
  // Inside the sixth floor an unchanged 5 says nothing about the fight, so no window opens. The 6
  // that follows has no status, yet it counts as the win.
  Receive(msg::S2CDragonCave{.layer = 5});
  EXPECT_FALSE(View<DragonTowerFinishedView>());
  Receive(msg::S2CDragonCave{.layer = 6});
  ASSERT_TRUE(View<DragonTowerFinishedView>());
  EXPECT_EQ(Seen(View<DragonTowerFinishedView>()->txtDragonTower), "第六层");
}

TEST_F(DragonCave, AWonFloorShowsItsGainsAndGoesOnAfterTenSeconds) {
  const auto v = Fight(5, 6);
  EXPECT_EQ(AllSeen(std::vector{v->txtDragonTower, v->txtNeiLi, v->txtMoney, v->txtNeiLiLimit, v->txtNextTime}),
            "第六层 30 120 600 挑战下一层(9)");
  EXPECT_TRUE(v->tipGem->ActiveInScene() && !v->tipHunShi->Active());
  EXPECT_EQ(Items(v->rewardList), "100002x3000 129901x-");
  // The countdown hasn't run out after 9 seconds; 3 more carry it past the tenth, and floor 7 is
  // asked for.
  Run(9);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
  Run(3);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 4347));
  // The request from the countdown is still unanswered, so a press doesn't send a second one. Once
  // it has gone without an answer, the button works again.
  Press(v->btnNext);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
  AnyAsked::NoAnswer();
  Press(v->btnNext);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_ENTER_RAID)) << "the line was down";

  Notify(N::SHOW_LOADING_SCENE_VIEW);
  EXPECT_FALSE(v);
}

TEST_F(DragonCave, ThereIsNoGoingOnAfterALossAtTheTopOrBelowTheLevel) {
  GiveRole({.level = 20});
  const struct {
    int before, after;
    const char *floor, *headline;
  } cases[] = {{2, 2, "第三层", "挑战失败"},
               {kTop - 1, kTop, "第十六层", "挑战成功"},
               {kTop, kTop, "第十六层", "挑战结束"},
               {1, 2, "第二层", "挑战成功"}};
  for (const auto [before, after, floor, headline] : cases) {
    const auto v = Fight(before, after);
    EXPECT_EQ(Seen(v->txtDragonTower), floor);
    EXPECT_EQ(v->nullObject->ActiveInScene(), before == after);
    EXPECT_EQ(v->reward->Active(), before != after);
    EXPECT_EQ(Seen(v->txtHeadline), headline);
    EXPECT_FALSE(v->btnNext->Node().Active());
    // Longer than the ten-second countdown, which must not run when there is no next floor.
    Run(11);
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
    Press(v->BtnOk);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));
  }
}

TEST_F(DragonCave, ThePanelNamesTheBossAndRepeatsTheDungeonsTime) {
  Receive(msg::S2CDragonCave{.layer = 1});
  // Dungeon 4342 is the second floor, one above the cleared number.
  Enter(4342);
  const auto panel = Panel<DragonTowerInfo>();
  panel->updatePanel();
  Settle();
  EXPECT_EQ(Seen(panel->txtLayer) + Seen(panel->txtDest), "第二层击败守塔弟子");
  EXPECT_EQ(Items(panel->rewardList), "100002x1000 129013x-");
  // The clock is moving, so the test waits until it passes this value.
  EXPECT_TRUE(Until([&] { return Seen(panel->txtTime) == "01:28"; }));
}

}  // namespace G::dungeontest
