/*
 * Plays the server's side of the nine-towers activity through messages and notes, then reads back
 * the texts, items and requests. Joining closes the activity window; the panel inside
 * MiniActivityView is then switched by the test itself between its info, score and result looks.
 * The end ranking is a window of its own, opened by its message.
 */
#include "config/helpers/GameApp.h"
#include "features/activities/inside/MiniActivityView.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/inside/MainDungeonPanelExitMediator.h"
#include "features/dungeons/tower/NineTowersEndRankMediator.h"
#include "features/dungeons/tower/NineTowersMediator.h"
#include "features/dungeons/widgets/NineTowersInfo.h"
#include "tests/features/dungeons/TrialTest.h"

namespace G::dungeontest {

class NineTowers : public TrialTest {
 protected:
  static std::string Line(const Ref<NineTowersEndRankItem>& row) {
    return AllSeen(std::vector{row->txtRank, row->txtName, row->txtTime});
  }
  static Ref<NineTowersInfo> ShowPanel() {
    EnterScene({.id = kScene});
    const auto panel = View<MiniActivityView>()->nineTowersInfo;
    ShowPart(panel, true);
    ShowPart(panel->btnQuit, true);
    return panel;
  }
};

TEST_F(NineTowers, AreJoinedFromTheirWindowAndReportLayerScoreAndEnd) {
  Notify(N::SHOW_NINETOWERS_VIEW);
  const auto v = View<NineTowersView>();
  EXPECT_EQ(Seen(v->txtTime), "周五、六 12:00-12:30, 21:00-21:30");
  EXPECT_EQ(Items(v->rewardList), "100002x- 103001x-");
  Press(v->btnGo);
  EXPECT_TRUE(Sent<msg::C2SJoinNineTower>());

  Overheard notes({N::SHOW_NINETOWERS_INFO, N::UPDATE_NINETOWERS_SCORE, N::SHOW_NINETOWERS_RESULT});
  Receive(msg::S2CJoinNineTower{.layer = 1});
  EXPECT_FALSE(v);
  const auto panel = ShowPanel();
  panel->showViewInfo();
  EXPECT_EQ(Seen(panel->txtLayer) + " " + Items(panel->rewardList), "第1层 100002x200 103001x2");

  // Type 2 moves the player on to layer 2 without a result note: the list taken below holds one
  // SHOW_NINETOWERS_RESULT, and it follows the score.
  Receive(msg::S2CNineTowerResult{.type = 2, .layer = 2});
  Receive(msg::S2CNineTowerScore{.score = 7});
  panel->showViewScore();
  EXPECT_EQ(Seen(panel->txtLayer) + Seen(panel->txtScore) + " " + Items(panel->rewardList),
            "第2层7/20 100002x300 103001x3");

  Receive(msg::S2CNineTowerResult{.type = 1, .layer = 3});
  EXPECT_EQ(notes.Take(), "SHOW_NINETOWERS_INFO UPDATE_NINETOWERS_SCORE SHOW_NINETOWERS_RESULT");
  panel->showViewResult();
  // Going back to the info look within three seconds cancels the hiding that the result look had
  // started; the second result look, left alone, does hide the panel.
  panel->showViewInfo();
  Run(3.1f);
  EXPECT_TRUE(panel->Node().Active()) << "it is another layer's by now";
  panel->showViewResult();
  EXPECT_EQ(Seen(panel->txtLayer), "第3层");
  EXPECT_TRUE(panel->goResult->Active() && !panel->goInfo->Active());
  EXPECT_TRUE(panel->txtTime->Node().Active());
  Run(3.1f);
  EXPECT_FALSE(panel->Node().Active());
  EXPECT_TRUE(panel->btnQuit->Node().ActiveInScene());
}

TEST_F(NineTowers, ThePanelCountsToTheClosingAndAsksBeforeLeaving) {
  const auto panel = ShowPanel();
  constexpr std::int64_t kClosing = kNow + (9 * 60 + 30) * 60'000;
  for (const auto& [left, shown] : {std::pair{3907, "5:07"}, {-130, "0:00"}}) {
    // 3907 s are 1 h 5 min 7 s and show as 5:07, since whole hours are dropped; past the closing
    // the count stays at 0:00. The extra 900 ms keep it within the same second during the 0.6 s
    // run.
    GameApp::SetCurrentTime(kClosing - left * 1000 - 900);
    Run(0.6f);
    EXPECT_EQ(Seen(panel->txtTime), shown);
    EXPECT_EQ(Seen(panel->txtQuitTime), shown);
  }
  Press(panel->btnQuit);
  EXPECT_EQ(Seen(View<MainDungeonPanelExitView>()->Text_Desc), TextOf(70002207));
}

TEST_F(NineTowers, TheRankingGoesByTimeAndHasARowForThePlayer) {
  // The entries arrive unsorted, so the ranks come from the times: 61, 75, 900, 3725. The last
  // reads 01:02:05.
  Receive(msg::S2CNineTowerEndRank{.nineTowerEndRank = {{"云中鹤", 3725}, {"丁", 900}, {"乙", 61}, {"丙", 75}},
                                   .layer = 2});
  const auto v = View<NineTowersEndRankView>();
  EXPECT_EQ(Line(v->bestRows.at(0)), "1 乙 00:01:01");
  EXPECT_EQ(Line(v->bestRows.at(2)), "3 丁 00:15:00");
  EXPECT_EQ(Line(v->ownRow), "4 云中鹤 01:02:05");
  EXPECT_EQ(Seen(v->txtAward) + Items(v->itemCells), "奖励：100002x200 103001x2");

  // With one entry the second row is dashes, a player missing from the list has an empty rank,
  // hence the leading space, and layer 99 has no award.
  Receive(msg::S2CNineTowerEndRank{.nineTowerEndRank = {{"乙", 61}}, .layer = 99});
  EXPECT_EQ(Line(v->bestRows.at(1)), "- - -");
  EXPECT_EQ(Line(v->ownRow), " 云中鹤 未上榜");
  EXPECT_EQ(Seen(v->txtAward) + Items(v->itemCells), "奖励：无");
}

}  // namespace G::dungeontest
