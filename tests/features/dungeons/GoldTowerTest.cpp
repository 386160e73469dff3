/*
 * Checks the climb through the gold tower: the window with the floor number, the roll to the next
 * floor after each victory, the way out and the settlement. The server's two messages count
 * cleared floors, so beginning with 3 shows the fourth. The roll takes several seconds, and the
 * cases step through it with Run to see what happens when a floor, a departure or the end of the
 * dungeon falls into it.
 */
#include "engine/canvas/FadeGroup.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/GoldCopyProxy.h"
#include "features/dungeons/tower/GoldCopyUI.h"
#include "features/dungeons/tower/NineTowersMediator.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/features/dungeons/TrialTest.h"

namespace G::dungeontest {

class GoldTower : public TrialTest {
 protected:
  static constexpr int kTower = 2401;

  static Ref<GoldCopyUI> Begin(int floor) {
    Receive(ProtocolOut::CMD_TOWER_INFO, Varint{floor});
    return View<GoldCopyUI>();
  }
  // The line that stands in the counter's opening.
  static std::string Standing(const GoldCopyUI& window) {
    // Several lines move under one parent during the roll, so the one in view is found by its
    // height, -5, and not by its field.
    Texts lines;
    for (const auto& line : window.txt_animation1->Node().Parent()->Children()) {
      if (line->Transform().LocalPosition().y == -5) lines.push_back(line->Get<Text>()->GetText());
    }
    return text::Join(lines, " ");
  }
};

TEST_F(GoldTower, ATeamEntersAndEachClearedFloorRollsToTheNext) {
  GiveTeam();
  Notify(N::ACTIVITY_GOLDCOPY_ENTRY_CMD);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_RAID_APPLY, kTeam, kTower));

  const auto v = Begin(3);
  EXPECT_EQ(Seen(v->txt_floorNum), "宝塔第4层");
  EXPECT_EQ(v->cg_curFloor->alpha, 1);
  Run(5.2f);
  EXPECT_EQ(v->cg_curFloor->alpha, 0);

  Receive(ProtocolOut::CMD_TOWER_FINISH, Varint{4});
  EXPECT_EQ(Standing(*v), "第4层");
  Run(7);
  EXPECT_EQ(Standing(*v), "第5层");
  EXPECT_EQ(Seen(v->txt_prompt1), "前方");
  EXPECT_TRUE(Until([&] { return !v; }));
}

TEST_F(GoldTower, AFloorThatBeginsEarlyEndsTheRoll) {
  const auto v = Begin(0);
  Receive(ProtocolOut::CMD_TOWER_FINISH, Varint{1});
  Run(6);
  // The next floor begins six seconds into the roll. The four seconds after it show that the old
  // roll no longer closes the window.
  Begin(1);
  Run(4);
  EXPECT_TRUE(v && GoldCopyProxy::Instance()->isClimbing);
  EXPECT_EQ(Seen(v->txt_floorNum), "宝塔第2层");
}

TEST_F(GoldTower, HasAWayOutThatDoesNotAsk) {
  Enter(kTower);
  Press(Begin(4)->btn_leave);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));
  EXPECT_FALSE(View<GoldCopyUI>() || GoldCopyProxy::Instance()->isClimbing);
}

TEST_F(GoldTower, AFloorBeginsBehindTheWindowThatThePlayerHasOpen) {
  Begin(0);
  const auto open = UIManager::ShowUI({.path = NineTowersView::kTemplate});
  Receive(ProtocolOut::CMD_TOWER_FINISH, Varint{1});
  ASSERT_TRUE(Until([] { return !View<GoldCopyUI>(); }));
  // A lower index among siblings is drawn first, so the new floor stays behind the window that is
  // already open.
  EXPECT_LT(Begin(1)->Node().Index(), open->Node().Index());
}

// Floor 9 is the last, so its roll ends in 通关. The result arrives during that roll and is held
// back with its award until the roll is over. Without a window there is no roll to wait for, and
// the settlement comes at once.
TEST_F(GoldTower, TheSettlementWaitsForTheLastRollIfThereIsAWindow) {
  Heard settled(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE);
  Enter(kTower);
  const auto v = Begin(8);
  Receive(ProtocolOut::CMD_TOWER_FINISH, Varint{9});
  Run(7);
  End(kTower, 1, "100002|9");
  Run(7);
  EXPECT_EQ(Standing(*v), "通关");
  EXPECT_EQ(settled.Times(), 0);
  Run(4);
  EXPECT_EQ(settled.Take<Ptr<DungeonAccountData>>().at(0)->award, "100002|9");

  UIManager::CleanAllUIExcept();
  End(kTower, 1);
  EXPECT_EQ(settled.Times(), 1);
}

}  // namespace G::dungeontest
