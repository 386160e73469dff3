/*
 * Covers the trial outside the fight: its grades, opening hours, record, rewards, queue button and
 * card among the cross-server activities. The record arrives in a login message and in a fuller
 * one, both kept by the shared proxy, and the view draws on the two together. Open and OpenCards
 * show the windows the way the game does, by a notification. Time, level, team and points are set
 * beforehand, as the outcome of a press depends on them.
 */
#include "config/records/TrailGradePo.h"
#include "engine/widgets/Slider.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ChestItem.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/crossserver/CrossServerPanelMediator.h"
#include "features/pvp/crossserver/KuafuBattleMediator.h"
#include "features/pvp/rank/RankView.h"
#include "features/pvp/trial/DeathFightItems.h"
#include "features/pvp/trial/DeathFightMediator.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "net/wire/ProtocolIn.h"
#include "tests/GiveItem.h"
#include "tests/GiveTeam.h"
#include "tests/features/pvp/PvpTest.h"
#include "ui/helpers/CUtils.h"
#include "world/scene/SceneController.h"

namespace G {

// The trial opens on Monday, Wednesday and Friday, from 9:05 to 10:00 and from 20:00 to 21:00.
class TrialSeason : public PvpTest {
 protected:
  static Ref<DeathFightView> Open() {
    Notify(NotificationConstant::SHOW_DEATH_FIGHT_VIEW);
    return View<DeathFightView>();
  }
  static void OpenCards() { Notify(NotificationConstant::SHOW_CROSS_SERVER_PANEL_VIEW); }
  static Ref<CrossServerLoopItem> Card(int i) {
    return CellOf<CrossServerLoopItem>(View<CrossServerPanelView>()->loopScrollRect, i);
  }

  DeathFightProxy& trial = DeathFightProxy::Instance();
};

TEST_F(TrialSeason, GradesByScoreAndThenByPlace) {
  // Below 1000 points the score decides alone: first place with 999 is still grade 2. From 1000 on
  // the place counts, with steps at 50 and at 10.
  for (const auto& [place, score, grade] :
       {std::tuple(1, 299, 1), {1, 300, 2}, {51, 1000, 3}, {50, 1000, 4}, {10, 1000, 5}, {0, 1000, 5}, {1, 999, 2}}) {
    Receive(msg::S2CTrailLoginMsg{.rank = place, .sumScore = score});
    EXPECT_EQ(trial.rank, grade) << place << " " << score;
    EXPECT_EQ(DeathFightProxy::GetTrailGRadePo(place, score)->id, grade);
  }
}

TEST_F(TrialSeason, KnowsWhenItOpensNext) {
  const auto on = [](int day) { return CUtils::GetWeekValue(day) + "09:05开放"; };
  // The start minute belongs to the opening and the end minute does not: 9:05 is open, 21:00 is
  // closed. An opening later on the same day is told without its weekday, and Friday night wraps
  // round to Monday.
  const std::tuple<int, int, int, std::string> cases[] = {
      {3, 9, 4, "09:05开放"}, {3, 9, 5, "open"}, {3, 10, 0, "20:00开放"}, {3, 20, 59, "open"},
      {3, 21, 0, on(5)},      {4, 9, 30, on(5)}, {5, 22, 0, on(1)}};
  for (const auto& [day, hour, minute, expected] : cases) {
    SetTime(hour, minute, 0, day);
    const auto hours = DeathFightProxy::GetRecentOpenTime(DeathFightProxy::kActivity);
    EXPECT_EQ(hours.isOpen ? "open" : hours.Announcement(), expected);
  }
}

TEST_F(TrialSeason, OpensBeforeTheEyesOfWhoeverWaits) {
  SetTime(19, 59);
  const auto v = Open();
  EXPECT_TRUE(Shown(v->isNotOpen));
  // Nothing is sent or reopened here, so the view has to notice the new hour by itself while time
  // runs.
  SetTime(20, 1);
  Run(2);
  EXPECT_TRUE(Shown(v->isOpen));
}

TEST_F(TrialSeason, LeadsToItsRanking) {
  Press(Open()->btnRanking);
  EXPECT_TRUE(View<RankView>());
  EXPECT_EQ(Sent<msg::C2SFindRankList>()->rankType, 30103);
}

TEST_F(TrialSeason, ShowsTheRecordAndTheGrades) {
  Receive(msg::S2CTrailLoginMsg{.winCount = 2, .rank = 70, .sumScore = 1200});
  const auto v = Open();
  Receive(msg::S2CTrailMsg{.sumWinCount = 8, .rank = 40, .sumFailCount = 4, .todayScore = 500, .todayKillScore = 199});
  GivePoint(DeathFightProxy::resId, 77);
  // 8 wins out of 12 fights are 66.67 percent, cut to 66. The two wins of today come from the
  // login message, since the second message does not set them.
  EXPECT_EQ(
      Line({v->txtWinCount, v->txtWinRate, v->txtBattle, v->txtKill, v->txtPoint, v->txtTodayWinCount, v->txtSeason}),
      "8 66% 500/500 199/200 77 今日胜2场 5月1日-5月31日");
  EXPECT_TRUE(Shown(v->goBattleMax));
  EXPECT_FALSE(Shown(v->goKillMax));
  // Place 40 from the second message and 1200 points from the login give grade 4.
  EXPECT_EQ(SpriteOf(v->imgName), "sst_4");

  Press(v->btnRankReward);
  const auto grade = [&](int i) { return CellOf<DeathFightRewardItem>(v->deathFightScrollRect, i); };
  EXPECT_EQ(Line({grade(0)->txtCondition, grade(1)->txtCondition, grade(4)->txtCondition}),
            "初始 本赛季战功\n达到300 一代宗师段位\n前10名");
  EXPECT_FALSE(Shown(grade(0)->chestItem));
  EXPECT_EQ(SpriteOf(grade(3)->chestItem->imgIcon) + SpriteOf(grade(4)->chestItem->imgIcon),
            "baoxiang_lv07baoxiang_lv08");
  // The effect marks the top grade and not the player's own, which is grade 4 at index 3.
  EXPECT_FALSE(Shown(grade(3)->effectRoot));
  EXPECT_TRUE(Shown(grade(4)->effectRoot));
  Heard contents(NotificationConstant::SHOW_CHEST_TIP_VIEW);
  Press(grade(3)->chestItem);
  EXPECT_EQ(contents.Times(), 1);
  // Bit 3 stands for grade 4, the row at index 3.
  Receive(msg::S2CTrailLoginMsg{.winCount = 2, .rank = 40, .rewardGrade = 0b1000, .sumScore = 1200});
  EXPECT_TRUE(Shown(grade(3)->chestItem->goAlreadyGet));

  // Ninety days back lies February with its 29 days, so the season's end follows the calendar. The
  // empty message has no fights at all, for which the rate must come out as 0 and not as a
  // division by zero.
  GameApp::SetCurrentTime(kNow - 90 * DateTime::kDay);
  Receive(msg::S2CTrailMsg{});
  EXPECT_EQ(v->txtSeason->GetText() + v->txtWinRate->GetText(), "2月1日-2月29日0%");
}

TEST_F(TrialSeason, HandsOutTheChestsThatAreReachedAndNotTaken) {
  Receive(msg::S2CTrailLoginMsg{.winCount = 4, .rewardWinCount = 0b001});
  const auto v = Open();
  // Four wins lie halfway between the middle chest, at 3 wins and 0.5 of the bar, and the last one
  // at its end.
  EXPECT_FLOAT_EQ(v->progressBar->Value(), 0.75f);
  EXPECT_TRUE(RedPointChecker::CheckPoint(RedPointType::CROSS_SERVER_DEATH_FIGHT));
  const float half = v->progressBar->Node().Rect()->Width() / 2;
  // Chest 0 is taken and chest 2 not reached, so neither sends a claim. Chest 1 claims with its
  // number of wins, 3, and not with its index.
  for (const auto& [i, x, wins] : {std::tuple(0, -half, 0), {1, 0, 3}, {2, half, 0}}) {
    const auto entry = v->winitems.at(i);
    EXPECT_FLOAT_EQ(entry->Node().Transform().LocalPosition().x, x);
    Press(entry->chestItem);
    const auto claim = Sent<msg::C2SGetWinReward>();
    EXPECT_EQ(claim ? claim->winCount : 0, wins);
    // A chest that cannot be claimed may open its contents, which would lie over the next one to
    // be pressed.
    UIManager::HideUI("ChestTipView");
  }
  Heard contents(NotificationConstant::SHOW_CHEST_TIP_VIEW);
  Press(v->winitems.at(2)->chestItem);
  EXPECT_EQ(contents.Take<std::string>().at(0), "100007|200,101003|1");

  // The bits count wins and not chests: bit 2 stands for 3 wins, the chest at index 1. The last
  // chest needs more than 4 wins, so the red point goes out.
  Receive(msg::S2CTrailLoginMsg{.winCount = 4, .rewardWinCount = 0b101});
  EXPECT_TRUE(Shown(v->winitems.at(1)->chestItem->goAlreadyGet));
  EXPECT_FALSE(RedPointChecker::CheckPoint(RedPointType::CROSS_SERVER_DEATH_FIGHT));
}

TEST_F(TrialSeason, QueuesOnlyAloneInTheFieldAndInItsHours) {
  const auto v = Open();
  const auto refusal = [&] {
    Press(v->btnChallenge);
    return Tips();
  };
  EXPECT_EQ(refusal(), "20:00开放");
  SetTime(20, 0);
  SceneController::sceneState = 1;
  EXPECT_EQ(refusal(), "请先离开当前副本");
  SceneController::sceneState = 0;
  // Puts the player into the queue without a press on the button, as this message returns to
  // matching.
  Receive(msg::S2CTrailDeadyFail{});
  EXPECT_EQ(refusal(), "正在匹配中");
  EXPECT_TRUE(Shown(v->isOpen));
  Receive(msg::S2CTrailMatchCancel{});
  Tips();

  GiveTeam();
  // The hours are checked before the team, so the refusal comes without a question.
  SetTime(19, 0);
  EXPECT_EQ(refusal(), "20:00开放");
  EXPECT_FALSE(View<MessageBoxView>()) << "nobody leaves a team for a closed queue";
  SetTime(20, 0);
  Press(v->btnChallenge);
  // The press only asks. Leaving the team, joining the queue and closing the view wait for the
  // answer.
  EXPECT_FALSE(Sent<msg::C2STrailMatchBegin>());
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_LEAVE, 40, 1, kMe));
  EXPECT_TRUE(Sent<msg::C2STrailMatchBegin>());
  EXPECT_FALSE(v);
}

TEST_F(TrialSeason, HasACardAmongTheCrossServerActivities) {
  GiveLevel(40);
  Receive(msg::S2CTrailLoginMsg{.winCount = 1});
  OpenCards();
  EXPECT_EQ(Line({Card(0)->txtOpenTime, Card(0)->txtLevel, Card(1)->txtOpenTime, Card(2)->txtLevel}),
            "20:00开放 - - -");
  EXPECT_EQ(SpriteOf(Card(1)->imgBg) + SpriteOf(Card(2)->imgBg), "img_5153img1");
  // One win with nothing taken leaves the first chest to be claimed.
  EXPECT_TRUE(Shown(Card(0)->redPointItem));
  EXPECT_FALSE(Shown(Card(1)->redPointItem));
  Tips();
  Press(Card(1));
  Press(Card(2));
  // One tip for two presses: card 1 refuses at level 40, and card 2 stays silent.
  EXPECT_EQ(Tips(), "等级未达到");

  SetTime(20, 0);
  // Shows the cards again, so that they are read at the new hour.
  OpenCards();
  EXPECT_TRUE(Shown(Card(0)->goIsOpen));
  Press(Card(0));
  EXPECT_TRUE(Sent<msg::C2STrailMsg>());
  EXPECT_TRUE(View<DeathFightView>());
  EXPECT_FALSE(UIManager::HasView("CrossServerPanelView"));

  GiveLevel(50);
  OpenCards();
  Press(Card(1));
  EXPECT_TRUE(View<KuafuBattleView>());
}

}  // namespace G
