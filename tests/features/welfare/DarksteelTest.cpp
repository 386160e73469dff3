/*
 * Feeds server messages for the darksteel pass into the client and checks the texts, row states
 * and red point that follow. Open sends a pass and returns its reward page, which takes turns with
 * the task page in one window. Button presses, later messages and passing time then change that
 * window, and the tests read it again.
 */
#include "features/welfare/DarksteelRewardProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/darksteel/DarksteelMediator.h"
#include "features/welfare/darksteel/DarksteelRewardMediator.h"
#include "features/welfare/darksteel/DarksteelTaskMediator.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/features/welfare/TracksTest.h"

namespace G::rewardstest {

class Darksteel : public TracksTest {
 protected:
  using Pass = msg::BlackironRewardMsg;

  Darksteel() { OpenFeature(OpenSystemType::OPEN_DARKSTEEL); }

  // The two end times do different work: the outer one bounds the whole window, as the tests with
  // 3 and 0 show, while the inner 4 runs out under the reset text of the task page.
  static Ref<DarksteelRewardView> Open(const Pass& pass, int seconds = 5000) {
    const msg::BlackironMsg state{
        .period = 1,
        .endTime = 4,
        .blackironTaskMsg = {{.taskId = 5590010, .count = 3}, {.taskId = 5590030, .count = 1}},
        .blackironRewardMsg = New<Pass>(pass)};
    Receive(msg::S2CBlackironMsg{.endTime = seconds, .blackironMsg = New<msg::BlackironMsg>(state)});
    Notify(N::SHOW_DARKSTEEL_VIEW);
    return View<DarksteelRewardView>();
  }
  // The free and the first paid reward of the first levels.
  static Lines Levels() {
    // Joins whatever marks are lit, so a cell with two at once, or none, matches no expected line.
    const auto word = [](const auto& cell) {
      return Shown(cell->ready, "ready") + Shown(cell->notYet, "locked") + Shown(cell->taken, "taken");
    };
    Lines levels = RowsOf<DarksteelRewardItemView>(View<DarksteelRewardView>()->list, [&](const auto& row) {
      return word(row.FreeItemCell) + " " + word(row.MoneyItemCells.front());
    });
    levels.resize(3);
    return levels;
  }
};

TEST_F(Darksteel, BothTracksAreClaimedAndThePaidOneIsBought) {
  const auto page = Open({.level = 2, .exp = 70, .receiveLevel = 1, .rechargeState = 2});
  EXPECT_TRUE(DarksteelRewardProxy::Instance().IsOpen());
  EXPECT_EQ(page->TxtTextSderProgress->GetText(), "70/300");
  // At level 2 with free rewards claimed up to 1, level 1 is taken, 2 is ready and 3 is out of
  // reach.
  EXPECT_EQ(Levels(), (Lines{"taken locked", "ready locked", "locked locked"}));
  EXPECT_TRUE(Lit(RedPointType::DARKSTEEL));
  Press(page->BtnActiveMoneyReward);
  EXPECT_EQ(OrderedKey(), 7001);
  Press(page->BtnAllOfGet);
  EXPECT_TRUE(Sent<msg::C2SGetBlackironRewardMsg>());

  const auto answer = [](const Pass& pass) {
    Receive(msg::S2CGetBlackironRewardMsg{.blackironRewardMsg = New<Pass>(pass)});
  };
  answer({.level = 2, .receiveLevel = 2});
  EXPECT_FALSE(Lit(RedPointType::DARKSTEEL));
  // The free rewards are claimed up to 8 but the paid ones only to 2, so the paid ones after that
  // keep the red point lit.
  answer({.level = 8, .exp = 9, .receiveLevel = 8, .receiveRechargeLevel = 2, .rechargeState = 1});
  EXPECT_TRUE(Lit(RedPointType::DARKSTEEL));
  EXPECT_EQ(Levels().back(), "taken ready");
  EXPECT_EQ(page->TxtTextSderProgress->GetText(), "9/9");
  EXPECT_EQ(
      Shown(page->BtnGetExp, "exp") + Shown(page->BtnActiveMoneyReward, "buy") + Shown(page->GobjAlreadyFull, "full"),
      "full");
  DataModelManager::ResetDataModel();
  EXPECT_FALSE(DarksteelRewardProxy::Instance().IsOpen()) << "for the next role";
}

TEST_F(Darksteel, ThePassOpensAtTheLevelThatWasClaimedLast) {
  const auto list = Open({.level = 6, .receiveLevel = 3})->list;
  // Two cells, 3 - 1, have moved out to the left, so the third level stands first; level 6 plays
  // no part.
  EXPECT_EQ(list->content->Rect()->Anchored().x, -2 * list->cell->Rect()->Width());
}

TEST_F(Darksteel, TasksAreListedByStateAndLeadOutOfTheWindow) {
  GiveQuests({{.id = 5590030, .count = 4}});
  Press(Open({.level = 1})->BtnGetExp);
  const auto page = View<DarksteelTaskView>();
  EXPECT_FALSE(View<DarksteelRewardView>());
  const auto tasks = [&] {
    return RowsOf<DarksteelTaskItemView>(
        page->list, [](const auto& row) { return row.TxtItemNum->GetText() + " " + StatesOf(row.GobjStates); });
  };
  EXPECT_EQ(tasks(), (Lines{"300 0", "200 1", "100 2"}));
  EXPECT_TRUE(RowOf<DarksteelTaskItemView>(page->list, 0)->TxtDes->GetText().ends_with("(4/20)"));
  Receive(msg::S2CBlackironTaskRefresh{
      .blackironTaskMsg = {{.taskId = 5590010, .count = 2}, {.taskId = 5590030, .count = 2}}});
  // A count of 2 completes 5590030, which moves last, but reopens 5590010, which was complete at
  // 3. The row worth 200 has no entry and stays in the middle.
  EXPECT_EQ(tasks(), (Lines{"100 0", "200 1", "300 2"}));

  EXPECT_TRUE(page->TxtResetTime->IsLive());
  Run(5);
  EXPECT_FALSE(page->TxtResetTime->IsLive());
  Press(RowOf<DarksteelTaskItemView>(page->list, 0)->BtnGetWay);
  EXPECT_FALSE(View<DarksteelView>());
}

TEST_F(Darksteel, TheWindowGoesWithThePass) {
  EXPECT_TRUE(Open({.level = 1}, 3));
  Run(4);
  EXPECT_FALSE(View<DarksteelView>());

  Press(Open({.level = 1})->BtnGetExp);
  // An empty message takes the pass away, but the window lives on until time next runs, so
  // changing pages in between has to work without a pass.
  Receive(msg::S2CBlackironMsg{});
  Press(View<DarksteelView>()->ToggleReward);
  EXPECT_EQ(View<DarksteelRewardView>()->TxtLevel->GetText(), "0");
  Run(1);
  EXPECT_FALSE(View<DarksteelView>());

  Open({.level = 1}, 0);
  EXPECT_FALSE(View<DarksteelView>());
}

}  // namespace G::rewardstest
