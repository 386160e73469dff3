/*
 * Checks the tips that announce a started activity and the fixed buttons that share their layout.
 * Openings and closings come in as server messages or through the proxy, and the role's level, its
 * guild and the clock decide what becomes of them. The results are read in two places: the
 * notifications that show or hide a tip, and the items below the layout. Taking the recorded
 * notifications empties the record, so a check sees just what came since the last one.
 */
#include "config/helpers/GameApp.h"
#include "engine/assets/Sprite.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "hud/OwnNotes.h"
#include "hud/entries/MainActivityTipsView.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Events.h"
#include "net/messages/Welfare.h"
#include "tests/GiveGuild.h"
#include "tests/hud/entries/EntriesTest.h"

namespace G::entriestest {

class StartTips : public EntriesTest {
 protected:
  static void Begin(int activity) { Receive(ProtocolOut::CMD_ACTIVITY_OPEN, Varint{activity}); }
  static void End(int activity) { Receive(ProtocolOut::CMD_ACTIVITY_CLOSE, Varint{activity}); }

  // Collected anew at each call, so the list must be asked for again after a tip has come or gone.
  std::vector<Ref<MainActivityTipItem>> Items() const { return view->layout->AllBelow<MainActivityTipItem>(); }
  float X() const { return view->layout->Transform().LocalPosition().x; }

  const Ref<MainActivityTipsView> view = View<MainActivityTipsView>();
  Overheard told{N::SHOW_ACTIVITY_OPEN, N::HIDE_ACTIVITY_OPEN};
};

TEST_F(StartTips, ComeInTheOrderOfArrivalOnceTheRoleHasTheirLevel) {
  // 5147 needs a higher level than the role's 30 and is held back, and the second 5115 must not be
  // announced again. At level 60 the one held back appears without a new message from the server.
  for (const int activity : {5115, 5147, 5109, 5115}) Begin(activity);
  EXPECT_EQ(told.Take(), "SHOW_ACTIVITY_OPEN:5115 SHOW_ACTIVITY_OPEN:5109");
  GiveLevel(60);
  EXPECT_EQ(told.Take(), "SHOW_ACTIVITY_OPEN:5147");
  Run(0.2f);
  ASSERT_EQ(Items().size(), 3u);
  EXPECT_EQ(Items().front()->icon->GetSprite()->name, "activity_5115");
  EXPECT_EQ(Items().front()->imgActivity->GetSprite()->name, "activity_5115text");
  EXPECT_EQ(Items().front()->effectRoot->ChildCount(), 1);

  End(5115);
  EXPECT_EQ(told.Take(), "HIDE_ACTIVITY_OPEN:5115");
  ASSERT_EQ(Items().size(), 2u);
  // Read and dropped, so that the last check compares only the messages that the press brings.
  Tips();
  UIManager::HideUI("ActivityOpenTips");
  GameApp::SetCurrentTime(kNow + 3'600'000);
  Press(Items().back());
  EXPECT_EQ(Tips(), TextOf(13600004) + TextOf(21800632));  // by the clock, the towers are closed again
}

TEST_F(StartTips, OfTheGuildLightItsRedPointsWhileTheyShow) {
  for (const auto& [activity, point] : {std::pair{5130, RedPointType::GANG_BONFIRE}, {5141, RedPointType::GANG_BOSS}}) {
    // The tip is put in through the proxy but taken out by the server's closing message. GANG must
    // be dark after each pass, so nothing is left over for the next.
    YULActivityProxy::Instance()->addNotifyMessageByType(NotifyMessageType::Activity, activity);
    EXPECT_TRUE(RedPointMgr::IsRedPointActive(point)) << activity;
    End(activity);
    EXPECT_FALSE(RedPointMgr::IsRedPointActive(RedPointType::GANG)) << activity;
  }
}

TEST_F(StartTips, OfTheGuildBattleFollowTheClockOnItsFirstDay) {
  constexpr int kSignUp = 5198, kFirstDay = 3;
  // The notice comes on day 2, one day early, and day 3 then begins without a guild. Nothing may
  // show until the guild is there too, but the early notice must not be lost.
  Receive(ProtocolOut::CMD_OPEN_DAY, Varint{kFirstDay - 1});
  Notify(N::SHOW_GANG_BATTLE_TIP, kSignUp);
  Receive(ProtocolOut::CMD_OPEN_DAY, Varint{kFirstDay});
  Rest();
  EXPECT_EQ(told.Take(), "");
  GiveGuild();
  Rest();
  EXPECT_EQ(told.Take(), "SHOW_ACTIVITY_OPEN:5198");
  // Eight hours on, the clock alone replaces the sign-up with the next stage. The old tip has to
  // be hidden before the new one is shown.
  GameApp::SetCurrentTime(kNow + 8 * 3'600'000);
  Rest();
  EXPECT_EQ(told.Take(), "HIDE_ACTIVITY_OPEN:5198 SHOW_ACTIVITY_OPEN:5199");
}

TEST_F(StartTips, TheFixedEntriesAppearByTheirRulesAndOpenTheirWindows) {
  constexpr std::int64_t kEnd = kNow + 86'400'000;
  // Down from the fixture's level 30, because the last button appears at 24 and Check wants to see
  // it hidden first.
  GiveLevel(23);
  Check(view->layout, {
                          {"BtnSprint", 5389, "SprintPanelView",
                           [] {
                             Receive(msg::S2CSprintServerList{.type = 1001});
                             // Times here are in milliseconds, but this message takes its end in
                             // seconds.
                             Receive(msg::S2CGetOneSprintServerType{.type = 1001, .endSec = kEnd / 1000});
                           }},
                          {"BtnExcitingActivity", 5466, "ExcitingActivityView",
                           [] {
                             Receive(msg::S2CActivityOpen{1, kNow, "2024-05-21"});
                           }},
                          {"BtnRotateActivityPlan", 5469, "RotateActivityPlanPanelView",
                           [] {
                             Receive(msg::S2CRotateActivityOpen{1, kNow, kEnd, New<msg::RotateTodayPayMsg>()});
                           }},
                          {"BtnSsFeQdActivity", 0, "SsFeQdActivityView", [] { GiveLevel(24); }},
                      });
}

TEST_F(StartTips, MakeRoomForTheGrowthEntriesAndLeaveInADungeon) {
  const float home = X();
  ToggleCorner();
  Run(0.5f);
  // The tips move 55 to the left while the growth entries are out. Nobody toggles back afterwards:
  // the change of scene has to bring them home.
  EXPECT_EQ(X(), home - 55);
  EnterScene({.id = TestScene::kDungeon});
  EXPECT_FALSE(view->layout->Active());
  EnterScene();
  EXPECT_TRUE(view->layout->Active());
  EXPECT_EQ(X(), home);
}

}  // namespace G::entriestest
