/*
 * Checks the experience trial: its window with floors, stars and resets, the red point, the
 * counter during a run and the settlement after it. All of them are fed by the same message, and
 * its clientReceiveStatus says what it is about: 0 answers the window, 2 a reset, 1 and 3 come
 * during and after a run, and 5 brings the settlement. The window has to ask before the reply
 * arrives, which is why Open keeps that order.
 */
#include "engine/device/Input.h"
#include "features/activities/ActivityNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/tower/ExpTrialFinishedMediator.h"
#include "features/dungeons/tower/ExpTrialView.h"
#include "features/dungeons/widgets/ExpTrialInfo.h"
#include "features/role/RoleInfoProxy.h"
#include "net/wire/ProtocolIn.h"
#include "tests/GiveVip.h"
#include "tests/features/dungeons/TrialTest.h"

namespace G::dungeontest {

class ExpTrial : public TrialTest {
 protected:
  using Info = msg::S2CExpShilianCurInfo;
  static constexpr int kTrialScene = 204281;

  static Ref<ExpTrialView> Open(const Info& info) {
    Notify(N::OPEN_EXPTRIAL_VIEW);
    EXPECT_EQ(Sent<msg::C2SExpShilianCurInfo>()->clientReceiveStatus, 0);
    Receive(info);
    return View<ExpTrialView>();
  }
};

TEST_F(ExpTrial, ShowsTheFloorOnlyWhenTheWindowAskedForIt) {
  Heard recount(N::ACTIVITY_NUMER_UPDATE);
  // Nobody asked for this one, so it may update the count of activities but must not put a window
  // on the screen.
  Receive(Info{.curFloor = 1});
  EXPECT_FALSE(View<ExpTrialView>());
  EXPECT_EQ(recount.Times(), 1);

  GiveVip(2);
  MyRole().totalPower = 9000;
  // The stars lit are those of maxStar, 2, and not the 4 of curStar. The strength of 9000 lies
  // between the second floor mark and the third, so 8300 is plain and 10600 is red.
  const auto v = Open({.curFloor = 1, .curStar = 4, .maxStar = 2, .maxKillNum = 45, .resetNum = 1, .maxResetNum = 3});
  // The rewards are not there at first; they are filled in during the second that follows.
  EXPECT_EQ(Items(v->rewardGrids.at(1)), "");
  Run(1);
  EXPECT_EQ(AllSeen(v->NumberLevel), "shuzi01 - -");
  EXPECT_EQ(Lit(v->StarLevel), 2);
  EXPECT_EQ(Seen(v->TxtDayMaxKills), "<color=#FFE788FF>45</color>只");
  // The bar is no plain share of the last goal: 45 of 90 kills would be 0.5.
  EXPECT_NEAR(v->BarKillsValue->FillAmount(), 0.56, 0.001);
  EXPECT_EQ(AllSeen(std::vector{v->txtReset, v->TxtHaveExpCurr, v->TxtHaveExpNext, v->txtVip}),
            "重置(1/3) 15000 30000 1%");
  EXPECT_EQ(Seen(v->imgVip), "vip_Lv.2");
  EXPECT_EQ(Seen(v->txtPowers.at(1)) + Seen(v->txtPowers.at(2)), "8300<color=#FF0000FF>10600</color>");
  EXPECT_EQ(AllSeen(v->txtKills), "18 36 54 72 90");
  EXPECT_EQ(Items(v->rewardGrids.at(1)), "100001x2000 101001x3 102001x4");
  EXPECT_EQ(v->rewardGrounds.at(1)->Rect()->SizeDelta(), Vector2(76, 210));
  EXPECT_EQ(Seen(v->TxtInfoTip), "下一层需要达到<color=#FF0000>" + RoleInfoProxy::GetRankLevelStrByLv(50) + "</color>");
}

TEST_F(ExpTrial, ALevelThatOpensTheNextFloorTurnsTheWindowToIt) {
  const auto v = Open({.curFloor = 1, .maxStar = 5});
  // No new question is sent; an open window takes the message as it comes.
  Receive(Info{.curFloor = 2});
  Run(1);
  EXPECT_EQ(AllSeen(v->NumberLevel), "shuzi02 - -");
  EXPECT_EQ(Seen(v->TxtHaveExpCurr), "30000");
}

TEST_F(ExpTrial, AFloorWithoutARowShowsItsNumberAndCantBeEntered) {
  const auto v = Open({.curFloor = 1234});
  Run(1);
  // There are three places for digits, so 1234 shows 1, 2 and 3, and the last digit falls away.
  EXPECT_EQ(AllSeen(v->NumberLevel), "shuzi01 shuzi02 shuzi03");
  EXPECT_EQ(v->NumberLevel.at(2)->Node().Rect()->Anchored(), Vector2(32, 0));
  EXPECT_EQ(Seen(v->TxtInfoTip) + Seen(v->TxtHaveExpNext), "已达到顶层-");
  Press(v->BtnChallenge);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
}

TEST_F(ExpTrial, ResetsAFloorWithStarsAtThePriceOfThatReset) {
  const auto v = Open({.curFloor = 1, .maxStar = 3, .maxKillNum = 60, .resetNum = 1, .maxResetNum = 2});
  Press(v->BtnReset);
  EXPECT_TRUE(Seen(View<MessageBoxView>()->txtDetailMsg).starts_with("是否消耗 50 个 "));
  Agree();
  EXPECT_EQ(Sent<msg::C2SExpShilianCurInfo>()->clientReceiveStatus, 2);
  // The first request is still unanswered, so a second press gives a tip instead of paying twice.
  Press(v->BtnReset);
  EXPECT_EQ(Tips(), TextOf(22500103)) << "the floor is being reset";

  // The reply brings the floor back with no stars and no kills. With nothing left to clear,
  // another press is turned away without a question about the price.
  Receive(Info{.curFloor = 1, .resetNum = 2, .maxResetNum = 2, .clientReceiveStatus = 2});
  EXPECT_EQ(Seen(v->txtReset) + Seen(v->TxtDayMaxKills), "重置(2/2)0只");
  EXPECT_EQ(Lit(v->StarLevel), 0);
  EXPECT_EQ(v->BarKillsValue->FillAmount(), 0);
  Press(v->BtnReset);
  EXPECT_EQ(Tips(), "无需重置");

  // A new run has won a star, so there is something to reset again, but both resets are used up.
  Receive(Info{.curFloor = 1, .maxStar = 1, .maxKillNum = 45, .resetNum = 2, .clientReceiveStatus = 3});
  EXPECT_NEAR(v->BarKillsValue->FillAmount(), 0.56, 0.001) << "after a run";
  Press(v->BtnReset);
  EXPECT_FALSE(View<MessageBoxView>()) << "there is no third price";
}

TEST_F(ExpTrial, AsksBeforeARunThatPaysNothingAndBeforeLeavingTheTeam) {
  // A star is still open on this floor and there is no team, so the entry goes out without any
  // question.
  Press(Open({.curFloor = 2, .maxStar = 4})->BtnChallenge);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 4282));

  Run(1);  // until the window has faded
  GiveTeam();
  // All five stars are won and the player has a team, so two questions follow one another. Nothing
  // is sent until both are agreed to; then the player leaves the team and enters.
  Press(Open({.curFloor = 1, .maxStar = 5})->BtnChallenge);
  EXPECT_EQ(Seen(View<MessageBoxView>()->txtDetailMsg), TextOf(23210033));
  Agree();
  EXPECT_EQ(Seen(View<MessageBoxView>()->txtDetailMsg), TextOf(21801058));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LEAVE, kTeam, 1, kMe));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 4281));
}

TEST_F(ExpTrial, TheRedPointIsLitWhileAStarCanBeWon) {
  const struct {
    int level, floor, stars;
    bool lit;
  } cases[] = {{44, 1, 0, false}, {45, 1, 4, true}, {49, 1, 5, false}, {50, 1, 5, true}, {70, 3, 5, false}};
  // Floor 1 opens at level 45 and the next one at 50. With four stars at 45 one is left to win;
  // with five at 49 there is none, but at 50 the next floor offers new ones. At 70 with five stars
  // on floor 3 nothing remains.
  for (const auto [level, floor, stars, lit] : cases) {
    GiveRole({.level = level});
    Receive(Info{.curFloor = floor, .maxStar = stars});
    Run(1);
    EXPECT_EQ(RedPointMgr::IsRedPointActive(3501), lit) << level;
  }
}

TEST_F(ExpTrial, ARunCountsToTheNextStarAndPaysOnlyTheNewOnes) {
  EnterScene({.id = kTrialScene});
  // The third star needs 54 kills, so 40 leave 14 to go.
  Receive(Info{.curFloor = 2, .curStar = 2, .maxStar = 1, .curKillNum = 40, .clientReceiveStatus = 1});
  const auto panel = Panel<ExpTrialInfo>();
  panel->showViewInfo();
  EXPECT_EQ(AllSeen(std::vector{panel->TxtLevel, panel->TxtDayBest, panel->TxtMonsterCount}),
            "第2层 1 距离3星 还差<color=#35e53a>14</color>只怪");
  EXPECT_EQ(Lit(panel->StarLevel), 2);

  GiveVip(0);
  // The best so far was one star and this run made three, so the rewards of the second and third
  // are added up, item by item.
  Receive(Info{.curFloor = 1, .curStar = 3, .maxStar = 1, .curKillNum = 57, .clientReceiveStatus = 5, .win = true});
  const auto v = View<ExpTrialFinishedView>();
  EXPECT_TRUE(v->ImgTitle1->IsLive() && !v->ImgTitle2->IsLive());
  EXPECT_EQ(Seen(v->TxtKillMonster) + Seen(v->TxtRewardInfo), "57-");
  EXPECT_EQ(Lit(v->StarLevel), 3);
  EXPECT_EQ(Items(v->rewardList), "100001x5050 101001x3 102001x9");
  Run(0.5f);
  // Pressing and releasing Return leaves the dungeon from the settlement window.
  for (const bool down : {true, false}) Input::Key(Input::kReturn, down);
  Run(0.2f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));
}

TEST_F(ExpTrial, ALostRunPaysNothingAndItsWindowGoesWithTheSceneWithoutAnotherLeave) {
  EnterScene({.id = kTrialScene});
  Receive(Info{.curFloor = 1, .curStar = 2, .maxStar = 2, .clientReceiveStatus = 5});
  const auto v = View<ExpTrialFinishedView>();
  EXPECT_TRUE(v->ImgTitle2->IsLive());
  EXPECT_EQ(Seen(v->TxtRewardInfo) + Items(v->rewardList), TextOf(23210032));

  // The scene has already changed, so closing the window must not send a leave. The trial's state
  // is asked for afresh instead.
  EnterScene({.id = TestScene::kVillage});
  Run(1);
  EXPECT_FALSE(View<ExpTrialFinishedView>());
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LEAVE_RAID));
  EXPECT_TRUE(Sent<msg::C2SExpShilianCurInfo>());
}

}  // namespace G::dungeontest
