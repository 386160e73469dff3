/*
 * Sends the corridor's server commands in and checks the stage counter, the refusal tips, the
 * stored record, the blessing row and the result board. Commands update one record in the proxy
 * and raise notifications, and the views are opened, refreshed or closed by these. The counter
 * joins two sources: the stage message brings the progress, while the dungeon's report brings the
 * time left, from which the time passed is worked out. Fields are read in the order and width in
 * which they were sent, so Byte, Short and plain int must match the command.
 */
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/EndlessCorridorProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/tower/BlessingItem.h"
#include "features/dungeons/tower/EndlessCorridorMediator.h"
#include "features/dungeons/tower/TimeCounterMediator.h"
#include "net/wire/ProtocolOut.h"
#include "tests/Touchable.h"
#include "tests/features/dungeons/TrialTest.h"

namespace G::dungeontest {

class Corridor : public TrialTest {
 protected:
  using Byte = std::uint8_t;

  // Gives the proxy's own record and not a copy, so a reference taken once shows later messages
  // too.
  static const EndlessRorridorVO& Record() { return EndlessCorridorProxy::Instance()->m_endlessRorridorVo; }
  // The message opens the counter by itself. Its last two values are the progress, 50, and the
  // total, 400.
  static Ref<TimeCounterView> BeginStage() {
    Receive(ProtocolOut::CMD_LIMITLESSTOWER_PLAYER_ENTER, Byte{9}, Byte{3}, Byte{2}, Short{50}, Short{400});
    return View<TimeCounterView>();
  }
};

TEST_F(Corridor, TheCounterShowsStageProgressAndTheTimeThatHasPassed) {
  Heard renamed(N::UI_ENDLESS_CORRIDOR_UPDATE_MAP_NAME);
  EnterScene({.id = kScene});
  // 120 seconds are left of ten minutes, so 08:00 have passed.
  Report(4121, 120'000);
  const auto v = BeginStage();
  EXPECT_EQ(Seen(v->m_layerText) + Seen(v->m_timeText), "第3关08:00");
  EXPECT_EQ(std::pair(Record().m_layerNum, Record().m_totalProgress), std::pair(2, 400));
  // The fill is twice the share of the total: 50/400 gives 0.25, and 150/400 below gives 0.75.
  EXPECT_FLOAT_EQ(v->m_currentProgress->FillAmount(), 0.25f);
  // The dot runs from -92 over a width of 184, and 80% of the time puts it at -92 + 147.2 = 55.2.
  // The bar is 13 longer than the dot's way, 160.2.
  EXPECT_NEAR(v->m_dotTran->Transform().LocalPosition().x, 55.2, 0.1);
  EXPECT_NEAR(v->m_currentTimeProgress->Node().Rect()->SizeDelta().x, 160.2, 0.1);

  Receive(ProtocolOut::CMD_LIMITLESSTOWER_PROGRESS, Short{150});
  EXPECT_FLOAT_EQ(v->m_currentProgress->FillAmount(), 0.75f);
  EXPECT_EQ(renamed.Times(), 2);
  // Hiding keeps the view alive for the next show; leaving the dungeon destroys it, which may take
  // some frames.
  Notify(N::UI_TIMECOUNT_SHOW_OR_HIDE, false);
  EXPECT_FALSE(v->Node().Active());
  Notify(N::UI_TIMECOUNT_SHOW_OR_HIDE, true);
  Notify(N::UI_MAIN_DUNGEON_OUT_SCENE);
  EXPECT_TRUE(Until([&] { return !v; }));
}

TEST_F(Corridor, TheCounterStopsAtTheLimitAndStandsWithoutOne) {
  // No time has been reported yet, so the dot stays at the left end.
  EXPECT_EQ(BeginStage()->m_dotTran->Transform().LocalPosition().x, -92);
  EnterScene({.id = kScene});
  // The old counter has to be gone before the stage begins again with a report of its own.
  Notify(N::UI_TIMECOUNT_CLOSE);
  Run(1);
  Report(4121, 2000);
  const auto v = BeginStage();
  // Two seconds were left and four go by, yet the time stays at 10:00 and the bar at its full 184.
  Run(4);
  EXPECT_EQ(Seen(v->m_timeText), "10:00");
  EXPECT_EQ(v->m_currentTimeProgress->Node().Rect()->SizeDelta().x, 184);
}

TEST_F(Corridor, RefusalsFloatTheirTips) {
  // A tip of 0 means that nothing floats, as for result 1, which is no refusal.
  const struct {
    int command, result, tip;
  } cases[] = {{19502, 1, 0},        {19502, 2, 21800178}, {19502, 6, 21800182}, {19503, 2, 21800189},
               {19504, 2, 21800190}, {19508, 2, 21800184}, {19509, 4, 21800179}, {19510, 5, 21800188}};
  for (const auto [command, result, tip] : cases) {
    Receive(command, static_cast<Byte>(result));
    EXPECT_EQ(Tips(), tip ? TextOf(tip) : "") << command;
  }
}

TEST_F(Corridor, KeepsItsNumbersAndPassesResultsOn) {
  Overheard notes({N::UI_ENDLESS_CORRIDOR_OPEN, N::UI_DAILY_REWARD_UPDATE, N::UI_ENDLESS_CORRIDOR_DAILY_REWARD_CLOSE});
  EnterScene();
  Receive(ProtocolOut::CMD_LIMITLESSTOWER_GATECOUNT, Short{1}, Short{2}, 300, "a", 4000, Short{5});
  const auto& r = Record();
  EXPECT_EQ(std::tie(r.m_chuangGuanNum, r.m_jingSuNum, r.m_jiFen, r.m_randomReward, r.m_exp, r.m_MaxBraveCount),
            std::tuple(1, 2, 300, "a", 4000, 5));
  // Both commands carry a reward and a score. The change stores both, while fetching the award
  // stores the score, 200, and leaves the reward at "b".
  Receive(ProtocolOut::CMD_LIMITLESSTOWER_AWARD_CHANGE, Byte{1}, "b", 280);
  Receive(ProtocolOut::CMD_LIMITLESSTOWER_GETAWARD, Byte{1}, "c", 200);
  EXPECT_EQ(std::tie(r.m_randomReward, r.m_jiFen), std::tuple("b", 200));
  // The order counts as well: the list is updated before its window is told to close.
  EXPECT_EQ(notes.Take(),
            "UI_ENDLESS_CORRIDOR_OPEN UI_DAILY_REWARD_UPDATE UI_DAILY_REWARD_UPDATE "
            "UI_ENDLESS_CORRIDOR_DAILY_REWARD_CLOSE");

  Heard won(N::UI_ENDLESS_CORRIDOR_JINGSU_WIN_OPEN);
  Receive(ProtocolOut::CMD_LIMITLESSTOWER_COMSPEED_WIN, Byte{4}, Short{321}, Byte{6}, Byte{7});
  const auto race = won.Take<Ptr<JingSuWinData>>().at(0);
  EXPECT_EQ(std::tie(race->curLevel, race->time, race->best, race->rank), std::tuple(4, 321, 6, 7));
}

TEST_F(Corridor, ABlessingShowsItsBuffAndTellsTheListOfAPurchase) {
  const auto row = Panel<BlessingItem>();
  int bought = 0;
  row->OnSelectHandler = [&](DynamicInfinityItem&) { ++bought; };
  // maxLayerCount isn't set here; SetData fills it in on the offer, which the check for 5 below
  // relies on.
  const auto offer =
      New<BlessingItemVO>(BlessingItemVO{.value = "4120001", .cost = "30", .isShowLayer = true, .layerCount = 2});
  row->SetData(offer);
  Run(1);
  const std::vector texts{row->m_name, row->m_describe, row->m_layerCount, row->m_cost};
  EXPECT_EQ(AllSeen(texts), "勇武祝福 攻击提升5%，防御提升3% 2层 30");
  EXPECT_EQ(Seen(row->m_skillImage), "buff_yongwu");
  EXPECT_EQ(offer->maxLayerCount, 5);
  // Raised above its siblings, so that the touch meets the button.
  row->m_buy->Node().ToLast();
  Press(Touchable(RefTo(&row->m_buy->Node())));
  EXPECT_EQ(bought, 1);

  // Without isShowLayer the layer text goes away, even though the row showed "2层" before.
  row->SetData(New<BlessingItemVO>(BlessingItemVO{.value = "1", .cost = "45"}));
  EXPECT_EQ(AllSeen(texts), "勇武祝福 攻击提升5%，防御提升3% - 45");
}

TEST_F(Corridor, ItsBoardTellsTheRunsAndHowOneHasEnded) {
  // The view is looked up on each call, so the row read is the one of the board now open.
  const auto row = [] {
    Texts cells;
    for (const auto& cell : View<BattleBoardView>()->Node().Below<BattleBoardRow>()->cells) cells.push_back(Seen(cell));
    return cells;
  };
  EnterScene();
  Receive(ProtocolOut::CMD_LIMITLESSTOWER_GATECOUNT, Short{1}, Short{2}, 300, "a", 4000, Short{5});
  EXPECT_EQ(row(), (Texts{"1/5", "2", "300", "4000", "-", "-"}));
  // The same cells now tell of a race, with 65 seconds written as 01:05.
  Receive(ProtocolOut::CMD_LIMITLESSTOWER_COMSPEED_WIN, Byte{7}, Short{65}, Byte{2}, Byte{9});
  EXPECT_EQ(row(), (Texts{"7", "01:05", "2", "9", "-", "-"}));
  Notify(N::UI_ENDLESS_CORRIDOR_WIN_OPEN, New<DungeonAccountData>(4121, 1, "101001|3", 77));
  EXPECT_EQ(row().at(1), "3");
  // Entering the next stage takes the board of the last one down.
  Receive(ProtocolOut::CMD_LIMITLESSTOWER_PLAYER_ENTER, Byte{9}, Byte{3}, Byte{2}, Short{50}, Short{400});
  EXPECT_FALSE(View<BattleBoardView>());
}

}  // namespace G::dungeontest
