/*
 * Plays the server's part in a trial fight and reads what the client makes of it. A message from
 * Begin puts a roster, a score and a start time in place. Kill, buff and end messages then build
 * on that state, and the info and result panels are read back as text. Names in the feed and in
 * the result come from that roster, so Begin has to come before them.
 */
#include "features/activities/ActivityNotes.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/trial/DeathFightInfoMediator.h"
#include "features/pvp/trial/DeathFightResultMediator.h"
#include "tests/EnterScene.h"
#include "tests/features/pvp/PvpTest.h"

namespace G {

// The player fights for the red camp.
class TrialFight : public PvpTest {
 protected:
  static constexpr std::int64_t kFriend = 11, kFoe = 22, kStranger = 33;

  // The start is moved back from the server's present time, so a larger argument joins a fight
  // that is further on. kStranger is missing from the roster, which the tests for the feed and the
  // result rely on.
  static void Begin(int millisecondsAgo) {
    Receive(msg::S2CTrailBattleMsg{
        .blueCampKill = 4,
        .redCampKill = 7,
        .buffCount = 2,
        .trailMiniPlayerMsg = {{kFoe, 1, "敌", 4, 1, 55}, {kMe, 2, "我", 2, 0, 60}, {kFriend, 2, "友", 5, 0, 58}},
        .startTime = GameApp::getServerTime() - millisecondsAgo});
  }
  static std::string Picture(const DeathFightInfoView& panel) {
    std::string names;
    for (const auto& child : panel.countDown->Children()) names += Shown(child) ? child->Name() : "";
    return names;
  }
};

TEST_F(TrialFight, CountsDownToTheFightAndNeverLeavesTheScreenDimmed) {
  Heard opened(NotificationConstant::SHOW_DEATH_FIGHT_INFO_VIEW), reminders(NotificationConstant::HIDE_ACTIVITY_OPEN);
  Begin(1500);
  EXPECT_EQ(opened.Take<int>(), std::vector{8});
  EXPECT_EQ(reminders.Take<int>(), std::vector{DeathFightProxy::kActivity});
  const auto panel = View<DeathFightInfoView>();
  std::vector<std::string> seen{""};
  // Nine seconds cover the 8.5 left of a ten-second lead, in steps short enough to catch each
  // one-second picture. Changes alone are kept, and the empty seed absorbs the blank start.
  for (int i = 0; i < 90; ++i) {
    Run(0.1f);
    if (Picture(*panel) != seen.back()) seen.push_back(Picture(*panel));
  }
  EXPECT_EQ(seen, (std::vector<std::string>{"", "5", "4", "3", "2", "1", "Start", ""}));

  // Half a second in is early enough for Ready, which the first fight, joined at 1.5 seconds, no
  // longer showed.
  Begin(500);
  EXPECT_TRUE(Until([&] { return Picture(*panel) == "Ready"; }, 2));
  EXPECT_TRUE(Shown(panel->Mask));
  Run(8);
  EXPECT_FALSE(Shown(panel->Mask));
}

TEST_F(TrialFight, ShowsTimeKillsAndTheNewestOfTheFeed) {
  Begin(225'000);
  const auto panel = View<DeathFightInfoView>();
  const auto feed = panel->loopVerticalScrollRect;
  // 225 of 300 seconds are gone, so 75 remain.
  EXPECT_EQ(Line({panel->txtTime, panel->txtLeftKill, panel->txtRightKill, panel->txtBuffCount}), "01:15 7 4 2");

  Receive(msg::S2CTrailKillMsg{kFriend, kFoe, 4, 8});
  // The stranger's kill raises the right score to 5 but has no name to show, so the feed stays at
  // one line.
  Receive(msg::S2CTrailKillMsg{kStranger, kMe, 5, 8});
  Receive(msg::S2CTrailBuffCountMsg{3});
  EXPECT_EQ(Line({panel->txtLeftKill, panel->txtRightKill, panel->txtBuffCount}), "8 5 3");
  ASSERT_EQ(feed->Count(), 1);
  EXPECT_EQ(CellOf<DeathFightKillItem>(feed, 0)->txt->GetText(),
            "<color=#87CEFA>友</color>击杀了<color=#FF0000>敌</color>");
  for (int i = 0; i < 7; ++i) Receive(msg::S2CTrailBuffMsg{kFoe});
  EXPECT_EQ(CellOf<DeathFightKillItem>(feed, 7)->txt->GetText(), "<color=#FF0000>敌</color>获得了buff");
  EXPECT_FLOAT_EQ(feed->content->Rect()->Anchored().y, 21);  // scrolled by a line

  Begin(20'000);
  EXPECT_EQ(feed->Count(), 0);
}

TEST_F(TrialFight, EndsInAResultThatStaysUntilTheNextScene) {
  EnterScene({.id = DeathFightProxy::SceneId()});
  EXPECT_TRUE(DeathFightProxy::IsDeathFighting());
  Begin(20'000);
  for (const int winner : {1, 2}) {
    Receive(msg::S2CTrailEnd{{{kFriend, 3, 1, 30}, {kStranger, 9, 9, 9}, {kFoe, 4, 7, 40}, {kMe, 5, 2, 50}}, winner});
    const auto result = View<DeathFightResultView>();
    EXPECT_EQ(Shown(result->successGo), winner == 2);
    EXPECT_EQ(Shown(result->failGo), winner == 1);
  }
  const auto result = View<DeathFightResultView>();
  const auto line = [](const auto& s) { return Line({s->txtName, s->txtKill, s->txtBeKill, s->txtScore}); };
  // The stranger is skipped here too, which leaves the second right slot with dashes.
  EXPECT_EQ(line(result->leftPlayers[0]) + "," + line(result->leftPlayers[1]), "友 3 1 30,我 5 2 50");
  EXPECT_EQ(line(result->rightPlayers[0]) + "," + line(result->rightPlayers[1]), "敌 4 7 40,- - - -");
  EXPECT_EQ(SpriteOf(result->rightPlayers[0]->imgHead), "clan_4");
  EXPECT_EQ(SpriteOf(result->rightPlayers[0]->imgFrame), "frame_bamboo");
  // These are the camp scores from Begin: the two left rows alone would add up to 3 + 5 = 8.
  EXPECT_EQ(Line({result->txtLeftCount, result->txtRightCount}), "7 4");
  EXPECT_TRUE(DeathFightProxy::Instance().IsExitingDeathFight);

  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(result);
  EXPECT_FALSE(View<DeathFightInfoView>());
  EXPECT_FALSE(DeathFightProxy::IsDeathFighting());
}

}  // namespace G
