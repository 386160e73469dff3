/*
 * Checks the experience trail in its two halves, both kept by the one ExperienceProxy. Stage
 * messages and quest progress drive the map, the quest rows, the splash and the menu entry, while
 * trail points and award replies drive a row of rewards that are taken in order. The helpers turn
 * what a window shows into short strings, so one comparison covers several marks at once. Passing
 * a stage or taking a reward can also send the player on to the meridians, which the tests count
 * as notices.
 */
#include "config/records/ExperienceRewardPo.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/panel/WuXuePanelMediator.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/trail/ExperienceInfoMediator.h"
#include "features/welfare/trail/ExperienceMediator.h"
#include "features/welfare/trail/ExperienceMenuItem.h"
#include "features/welfare/trail/ExperienceOpenMediator.h"
#include "features/welfare/trail/ExperienceRows.h"
#include "features/welfare/trail/ExperienceTaskView.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Welfare.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveQuest.h"
#include "tests/GiveTables.h"
#include "tests/OpenFeature.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/UIClean.h"

namespace G::rewardstest {

class ExperienceTrail : public RewardsTest {
 protected:
  // The first two are quests of stage 2; the third is the item shown as that stage's reward.
  static constexpr int kBeasts = 5560110, kRivals = 5560120, kChart = 120001;

  ExperienceTrail() { OpenFeature(OpenSystemType::OPEN_SYSTEM_EXPERIENCE); }

  static void GiveStage(int id, int state, std::string handedIn = "") {
    Receive(msg::S2CLilianInfo{.experienceId = id, .questIds = std::move(handedIn), .state = state});
  }
  static Ref<ExperienceTaskView> OpenTrail() {
    Notify(N::SHOW_EXPERIENCE_VIEW);
    Run(0.2f);
    return View<ExperienceTaskView>();
  }
  // Points, then lines: passed "x", current "o", ahead "-".
  static std::string Map(const ExperienceTaskView& panel) {
    std::string map;
    for (const auto& point : panel.TranPoint->AllBelow<ExperiencePointItem>()) {
      map += Shown(point->passedEffect, "x") + Shown(point->currentEffect, "o") + Shown(point->image, "-");
    }
    map += " ";
    for (const auto& line : panel.TranRay->AllBelow<ExperienceRayItem>())
      map += Shown(line->passedLine, "x") + Shown(line->lineAhead, "-");
    return map;
  }
  // Puts the progress first and then whichever of the three endings is lit, so two lit together
  // would show up as a longer string.
  static std::string Quest(const ExperienceItem& row) {
    return Seen(row.txtProgress) + Shown(row.btnGo, " go") + Shown(row.btnReceive, " receive") +
           Shown(row.handedIn, " done");
  }
};

TEST_F(ExperienceTrail, ShowsTheStageAndHandsItsQuestsIn) {
  EnterScene();
  GiveRole({.clan = 2});
  GiveStage(2, 0);
  GiveQuests({{.id = kBeasts, .count = 2}});
  EXPECT_FALSE(Lit(RedPointType::EXPERIENCE));
  // One quest ready to hand in is enough for the red point: 3/3 lights it, though the other quest
  // is still at 2/5.
  GiveQuests({{.id = kRivals, .count = 3}});
  EXPECT_TRUE(Lit(RedPointType::EXPERIENCE));

  // This panel is opened beneath the trail so that the last check can tell that setting out on a
  // quest closes both.
  Notify(N::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::NeiGongAssembleView);
  const auto panel = OpenTrail();
  // Three points and two lines: the first is passed, the second is current and the third is ahead,
  // so only the line between the first two counts as passed.
  EXPECT_EQ(Map(*panel), "xo- x-");
  const auto line = panel->TranRay->AllBelow<ExperienceRayItem>().at(1);
  EXPECT_FLOAT_EQ(line->lineAhead->Node().Rect()->Width(), 200);
  EXPECT_NEAR(line->Node().Transform().LocalEuler().z, 233.13f, 0.01f);
  EXPECT_EQ(Seen(panel->txtPower), "300");
  EXPECT_NE(Seen(panel->txtAttr).find(" +204\n"), std::string::npos);
  EXPECT_EQ(panel->rewardItem->itemPo->id, kChart);
  const auto quests = panel->Node().AllBelow<ExperienceItem>();
  EXPECT_EQ(Quest(*quests.at(0)), "2/5 go");
  EXPECT_EQ(Seen(quests.at(0)->txtReward), TextOf(10700057) + "*10" + TextOf(10701001));
  EXPECT_EQ(Quest(*quests.at(1)), "3/3 receive");

  Press(quests.at(1)->btnReceive);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, kRivals));
  // No new stage message comes here. The quest leaving the player's list is enough to turn its row
  // to done, and the row keeps its 3/3.
  RemoveQuest(kRivals);
  EXPECT_EQ(Quest(*quests.at(1)), "3/3 done");
  EXPECT_FALSE(Lit(RedPointType::EXPERIENCE));
  Press(quests.at(0)->btnGo);
  EXPECT_FALSE(View<ExperienceView>() || View<WuXuePanelView>()) << "it would lie over the journey";
}

TEST_F(ExperienceTrail, AFinishedStageIsOpenedAmongTheMeridians) {
  // State 1 means the quests are finished but the stage is not opened yet, so the quest area gives
  // way to the open button.
  GiveStage(3, 1);
  EXPECT_TRUE(Lit(RedPointType::EXPERIENCE));
  const auto panel = OpenTrail();
  EXPECT_FALSE(panel->taskArea->Active());
  Press(panel->btnOpen);
  EXPECT_TRUE(Sent<msg::C2SLilianOpen>());
  EXPECT_FALSE(View<ExperienceView>());
  EXPECT_TRUE(View<WuXuePanelView>());
}

TEST_F(ExperienceTrail, OnlyPassingAStageWhoseChartIsHeldOpensTheMeridians) {
  OpenAllFeatures();
  struct Case {
    int stage, state, opened, unlocked, position;
  };
  Heard meridians(N::SHOW_WUXUE_PANEL_VIEW);
  // Stage 3 gives way to 4 here as well, but without the chart in the bag no meridians may open.
  GiveStage(3, 0);
  GiveStage(4, 0);
  EXPECT_EQ(meridians.Times(), 0);
  GiveItem(kChart);
  // A running stage, state 0, unlocks only up to the one before it, so 3 gives 2; with state 1 or
  // 2 it counts itself. The position starts again with each chapter, so stage 4 is 1, and the
  // unknown stage 77 has position 0.
  for (const auto& [stage, state, opened, unlocked, position] :
       std::vector<Case>{{3, 0, 0, 2, 3}, {3, 1, 0, 3, 3}, {4, 0, 1, 3, 1}, {5, 2, 0, 5, 2}, {77, 0, 0, 76, 0}}) {
    GiveStage(stage, state);
    int cur = 0, max = 0;
    ExperienceProxy::Instance().GetProgress(cur, max);
    // Times() counts from its last reading: the step from 3 to 4 gives 1 and the next row is back
    // at 0.
    EXPECT_EQ(meridians.Times(), opened) << stage;
    EXPECT_EQ(ExperienceProxy::Instance().experienceUnlockId, unlocked);
    EXPECT_EQ(cur, position) << stage;
  }
}

TEST_F(ExperienceTrail, TheSplashMovesOnToTheNextChapter) {
  GiveStage(3, 1);
  const auto panel = OpenTrail();
  Notify(N::SHOW_EXPERIENCE_OPEN_VIEW, 4);
  EXPECT_EQ(Seen(View<ExperienceOpen>()->imgBg) + Seen(View<ExperienceOpen>()->imageName),
            "lilian_bg_number2lilian_text_1_2");
  Press(View<ExperienceOpen>()->btnContinue);
  // Stage 3 is not opened yet, so on the map of the next chapter no point is passed or current.
  EXPECT_EQ(Map(*panel), "-- -");
  EXPECT_FALSE(panel->tranShow->Active());

  // Even a stage without a chapter must bring up a splash that can be closed, and closing it takes
  // the trail along.
  Notify(N::SHOW_EXPERIENCE_OPEN_VIEW, 77);
  Press(View<ExperienceOpen>()->btnClose);
  EXPECT_FALSE(View<ExperienceView>());
}

TEST_F(ExperienceTrail, TheMenuEntryTellsHowFarItsChapterIs) {
  GiveStage(4, 0);
  OpenTrail();
  const auto entry = View<ExperienceView>()->menuItem;
  entry->Node().SetActive(true);
  // The same entry is set up twice, so the second call also proves that the marks and items of the
  // first are cleared. The id has to be set before the state is worked out from it.
  const auto chapter = [&](int id) {
    entry->setContextId(id);
    entry->setState();
    Settle();
    return Seen(entry->imageName) + " " + ItemsIn(RefTo(&entry->Node())) + Shown(entry->txtStage, " running") +
           Shown(entry->txtEnd, " done");
  };
  EXPECT_EQ(chapter(1), "lilian_text_1_1 120001 done");
  EXPECT_EQ(chapter(2), "lilian_text_1_2 101006x2 running");
}

TEST_F(ExperienceTrail, ThePopUpTellsWhatAStageGives) {
  GiveStage(2, 0);
  Notify(N::SHOW_EXPERIENCE_INFO_VIEW, List<int>(std::vector{1, 3}));
  const auto info = View<ExperienceInfo>();
  EXPECT_EQ(Seen(info->txtTitle) + Seen(info->txtPower) + Seen(info->txtTips), "历练：少商战斗力:150-");
  EXPECT_EQ(Seen(info->xueWeiItem->icon) + Shown(info->itemCell, "item"), "lilian_3");
  EXPECT_EQ(Seen(info->attrValues.at(1)), "30");

  // The open pop-up is filled again rather than replaced. Stage 5 lies ahead of the running stage
  // 2, so its power is worded as something still to be gained, unlike that of stage 1.
  Notify(N::SHOW_EXPERIENCE_INFO_VIEW, List<int>(std::vector{5, 1}));
  EXPECT_EQ(Seen(info->txtPower) + Seen(info->txtWord), "打通后获得战斗力:750-");
  EXPECT_EQ(ItemsIn(RefTo(&info->Node())), "101006x2");
  Notify(N::ELF_ClOSE_SECOND_VIEW);
  EXPECT_FALSE(info);
}

TEST_F(ExperienceTrail, TrailPointsFreeTheirRewards) {
  OpenAllFeatures();
  auto& trail = ExperienceProxy::Instance();
  const auto shown = [&] {
    std::string states;
    for (const auto& reward : trail.AssignmentExperienceRewardList())
      states += std::to_string(static_cast<int>(reward.status));
    return states;
  };
  trail.SetCurRecAwardId(1);
  GivePoint(100057, 20);
  // 2 stands for taken, 1 for ready and 0 for not reached: the first was set as taken, and 20
  // points reach the second.
  EXPECT_EQ(shown(), "21000000");
  EXPECT_TRUE(trail.DicRedPoint().at(ExperienceProxy::ExperienceTab2));
  Heard meridians(N::SHOW_WUXUE_PANEL_VIEW);
  trail.RecExperienceTaskReward();
  EXPECT_EQ(meridians.Times(), 1);

  Notify(N::SHOW_EXPERIENCE_VIEW);
  const auto window = View<ExperienceView>();
  Press(window->btnRewards);
  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_TRUE(window && !window->rewards->Active()) << "the back key only closes the list";
  Press(window->btnRewards);
  Press(window->btnTake);
  EXPECT_TRUE(Sent<msg::C2SLilianExperienceAward>());
  // A reply that names no award moves on by exactly one, from 1 to 2.
  Receive(msg::S2CLilianExperienceAward{});
  EXPECT_EQ(trail.CurRecAwardId(), 2);
  EXPECT_EQ(meridians.Times(), 1);

  GivePoint(100057, 40);
  // The award is compared with the rewards within reach. It is that of the fourth, so the third is
  // skipped as taken too, and the same reply again changes nothing.
  Receive(msg::S2CLilianExperienceAward{.awardMsg = {{100002, 4000}}});
  EXPECT_EQ(trail.CurRecAwardId(), 4) << "the third one's reply was lost";
  Receive(msg::S2CLilianExperienceAward{.awardMsg = {{100002, 4000}}});
  EXPECT_EQ(trail.CurRecAwardId(), 4) << "told again";

  trail.SetCurRecAwardId(6);
  GivePoint(100057, 69);
  EXPECT_EQ(shown(), "222222000");
  EXPECT_FALSE(trail.DicRedPoint().at(ExperienceProxy::ExperienceTab2));
  trail.SetCurRecAwardId(10);
  EXPECT_EQ(trail.GetNextVo().po->id, 10);

  F::Item::StaticGroup<ExperienceRewardPo>::Get().Clear();
  trail.SyncListReward();
  EXPECT_EQ(shown(), "");
}

TEST_F(ExperienceTrail, ARewardThatIsToldAgainTakesNoneThatIsLikeIt) {
  // Rewards 1 and 3 give the same thing but need 10 and 30 points. At 10 points a repeated reply
  // finds 3 out of reach and stays at 1; at 30 the replies of 6 and 5 lead to 2 and then 3.
  GiveTable<ExperienceRewardPo>(R"([1,10,0,"100002|5",0], [2,20,0,"100002|6",0], [3,30,0,"100002|5",0])");
  GivePoint(100057, 10);
  for (int i = 0; i < 2; ++i) Receive(msg::S2CLilianExperienceAward{.awardMsg = {{100002, 5}}});
  EXPECT_EQ(ExperienceProxy::CurRecAwardId(), 1);
  GivePoint(100057, 30);
  for (const int count : {6, 5}) Receive(msg::S2CLilianExperienceAward{.awardMsg = {{100002, count}}});
  EXPECT_EQ(ExperienceProxy::CurRecAwardId(), 3);
}

TEST_F(ExperienceTrail, AnotherRoleHasRewardsOfItsOwn) {
  auto& trail = ExperienceProxy::Instance();
  GivePoint(100057, 20);
  Receive(msg::S2CLilianExperienceAward{});
  EXPECT_EQ(trail.GetNextVo().po->id, 2);
  // Without a reset at logout the next role would start at the second reward and never be offered
  // the first.
  LogOut();
  EXPECT_EQ(trail.GetNextVo().po->id, 1);
}

}  // namespace G::rewardstest
