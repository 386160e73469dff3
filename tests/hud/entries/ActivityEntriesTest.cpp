/*
 * Drives the strip of activity buttons in the main HUD from outside and checks which buttons show,
 * where they stand and what a press opens. Features, server messages, notifications and the clock
 * go in, and the view's nodes, the shown windows and the sent requests are read back. The strip
 * follows a change with a delay, so a test usually lets time run between the two. The last test
 * works without the shared fixture and adds an entry of its own.
 */
#include "config/helpers/GameApp.h"
#include "features/activities/ActivityNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/events/CumulativeProxy.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OperateProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/guide/NewGuideView.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/RoleNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/entries/MainActivityEntryView.h"
#include "hud/entries/MainActivityTipsView.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Dungeons.h"
#include "net/messages/Events.h"
#include "net/messages/Games.h"
#include "net/messages/Recharge.h"
#include "net/messages/SideDungeons.h"
#include "net/messages/Welfare.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveQuest.h"
#include "tests/hud/entries/EntriesTest.h"
#include "world/scene/SceneController.h"

namespace G::entriestest {

class ActivityButtons : public EntriesTest {
 protected:
  // Feature ids, as OpenFeature takes them. In the tables for Check the same number says which
  // feature a button waits for.
  static constexpr int kHall = 5211, kBoss = 5354, kTower = 5150, kMall = 5208, kWelfare = 5210, kLuckDraw = 5398;

  // The first message lists the event, the second gives it its remaining time in seconds. A later
  // call with a smaller number cuts a running event short.
  static void GiveLuckDraw(int seconds) {
    Receive(msg::S2CZhaocaijinbao{{1}});
    Receive(msg::S2CZhaocaijinbaoInfo{.id = 1, .luckId = 1, .endPlusTime = seconds});
  }
  // Exactly one child is asked for, so an effect that was never loaded fails here, and so does one
  // that was loaded twice.
  bool Glows(std::string_view button) const {
    const auto root = group->Find(button)->Find("EffectRoot");
    return root->ActiveInScene() && root->ChildCount() == 1;
  }

  // The base constructor has entered the scene before these are filled. The group is looked up
  // through the view, so it must stay declared after it.
  const Ref<MainActivityEntryView> view = View<MainActivityEntryView>();
  const Ref<SceneNode> group = view->Find("Group");
};

TEST_F(ActivityButtons, OfTheUpperRowAppearByTheirRulesAndOpenTheirWindows) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_BUSINESS_MAIN);
  // Check takes the rows in turn and undoes nothing, so a row runs with the features and data of
  // those above it. A button has to be hidden at first; where a row has both a feature and data,
  // it must still be hidden with the feature alone. Feature 0 means that the data decides by
  // itself.
  Check(group, {
                   {"BtnActivityCenter", kHall, "YULActivityUITemplate"},
                   {"BtnBoss", kBoss, "BossTrial"},
                   {"BtnDragonTower", kTower, "DragonTowerView"},
                   {"BtnArena", 5375, "ArenaPanelView"},
                   {"BtnGuildDragon", 5305, "GangCreateView"},
                   {"BtnMall", kMall, "CommerceView"},
                   {"BtnRank", 5207, "RankView"},
                   {"BtnCrossServer", 5463, "CrossServerPanelView"},
                   {"BtnDarksteel", 5447, "DarksteelView",
                    [] {
                      const msg::BlackironMsg pass{.period = 1, .blackironRewardMsg = New<msg::BlackironRewardMsg>()};
                      Receive(msg::S2CBlackironMsg{.endTime = 900, .blackironMsg = New<msg::BlackironMsg>(pass)});
                    }},
                   {"BtnTorvinBoss", 5467, "TorvinBossView"},
                   {"BtnTorvinPanelBoss", 0, "TorvinBossPanelView",
                    [] {
                      Receive(msg::S2CWaitRedeemList{{{1, 104001, "乙", 0}}});
                    }},
               });
}

TEST_F(ActivityButtons, OfTheLowerRowAppearByTheirRulesAndOpenTheirWindows) {
  // Some of these rows only write a field, such as ServerDays or operateList, and send no message.
  // They count on the SERVER_DAY_UPDATE that Check sends after the data to have the strip look
  // again.
  Check(group,
        {
            {"BtnFirstCharge", 5213, "FirstRecharge_New"},
            {"BtnEverydayFirstRecharge", 5468, "EverydayFirstRechargeView"},
            {"BtnMergeServer", 0, "MergeServerPanelView",
             [] {
               // This event ends at kNow plus one day. The weekend row further down moves the
               // clock to kNow plus three days, so this row has to stay above it.
               Receive(msg::S2CHefuActivityOpen{2, kNow, kNow + DateTime::kDay});
             }},
            {"BtnFreeBuy", 5376, "FreeBuyView",
             [] {
               Receive(msg::S2CFreeBuyList{{{1, 0, 0, 50}}});
             }},
            {"BtnEverydayRecharge", 5399, "NewEverydayRechargeView", [] { Receive(msg::S2CEverydayMsg{}); }},
            {"BtnNewServerChargeActivity", 5364, "NewAreaActivityPanel",
             [] { NewAreaProxy::Instance()->isInRechargeActivity = true; }},
            {"BtnLuckDraw", kLuckDraw, "LuckDrawView", [] { GiveLuckDraw(900); }},
            {"BtnWeekendReward", 5363, "WeekGiftView", [] { GameApp::SetCurrentTime(kNow + 3 * DateTime::kDay); }},
            {"BtnTeHui", 5400, "OperateView", [] { OperateProxy::Instance()->operateList = {New<OperateListData>()}; }},
            {"BtnWelfare", kWelfare, "Welfare"},
            {"BtnFourteenDay", 5421, "FourteenDayView"},
            {"btnCollect", 5446, "CollectView",
             [] {
               Receive(msg::S2CCarnivalMsg{.endTime = 900, .carnivalMsg = New<msg::CarnivalMsg>(msg::CarnivalMsg{1})});
             }},
            {"BtnSevenDay", 0, "SevenRankPanel", [] { Message::ExpAddMessage::ServerDays = 8; }},
        });
  for (const char* offer : {"BtnFirstCharge", "BtnFreeBuy", "BtnEverydayRecharge", "BtnWeekendReward"}) {
    EXPECT_TRUE(Glows(offer)) << offer;
  }
  // The feature has been open since its row in the table. The button must be dark until the
  // sign-in message brings a reward, which shows that the glow follows the reward and not the
  // feature.
  EXPECT_FALSE(Glows("BtnFourteenDay"));
  Receive(msg::S2CSevenDaySignInfo{.isReward = true, .daySign = {{1, 1}}});
  Run(0.7f);
  EXPECT_TRUE(Glows("BtnFourteenDay"));
}

TEST_F(ActivityButtons, ACumulativeEventAloneLeadsToTheCollection) {
  // Period 1 comes first, so that 0 has to take away a button that really stood there. No feature
  // is opened for it here.
  for (const int period : {1, 0}) {
    Receive(msg::S2CCumulativeRecharge{.period = period, .periodAwards = ""});
    Rest();
    EXPECT_EQ(view->btnCollect->Node().Active(), period == 1);
  }
}

TEST_F(ActivityButtons, OfATimedEventComeAndGoWithIt) {
  // The features are opened ahead of the loop, so that the event alone decides whether a button
  // shows. The merge button has none to open; its row in the table above has feature 0.
  OpenFeatures({5364, 5446, 5466, 5469});
  const auto tips = View<MainActivityTipsView>();
  // Sends the number of events and then the events themselves. Called with none, it sends a count
  // of 0, and that empty list is what ends the event.
  const auto listNewServer = [](auto... events) {
    Receive(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, std::int16_t{sizeof...(events)}, events...);
  };
  const Varint one{1}, zero{0};
  const auto event = Bytes(one, one, zero, zero, zero, zero, zero, zero, "", "", "", "");
  // The collection button has an empty end, because its event must run out by itself: the loop
  // sees the button after 1 second and expects it gone 3 seconds later.
  const struct {
    Ref<Button> button;
    std::function<void()> begin, end;
  } events[] = {
      {tips->btnExcitingActivity, [] { Receive(msg::S2CActivityOpen{1}); }, [] { Receive(msg::S2CActivityClose{1}); }},
      {tips->btnRotateActivityPlan, [] { Receive(msg::S2CRotateActivityOpen{2}); },
       [] { Receive(msg::S2CRotateActivityClose{2}); }},
      {view->btnMergeServer, [] { Receive(msg::S2CHefuActivityOpen{1}); },
       [] { Receive(msg::S2CHefuActivityClose{1}); }},
      {view->btnCollect, [] { Receive(msg::S2CCarnivalMsg{3}); }, [] {}},
      {view->btnNewServerChargeActivity, [&] { listNewServer(event); }, [&] { listNewServer(); }},
  };
  Rest();
  for (const auto& [button, begin, end] : events) {
    SCOPED_TRACE(button->Node().Name());
    EXPECT_FALSE(button->Node().Active());
    begin();
    Run(1);
    EXPECT_TRUE(button->Node().Active());
    end();
    Run(3);
    EXPECT_FALSE(button->Node().Active());
  }
}

TEST_F(ActivityButtons, SlideIntoTheirOrderAndTakeNoPressOnTheWay) {
  Heard walkthrough(N::START_DO_NOVICE), tower(N::SHOW_DRAGON_TOWER_VIEW);
  OpenFeatures({kMall, kTower, kWelfare, 5324, 5307});
  Rest();
  // The upper row starts at x -33 and goes left in steps of 60, so the second place is -93; the
  // lower row starts at 33, 66 further down. The mall was opened before the tower but stands
  // behind it, so the order of opening doesn't matter.
  EXPECT_EQ(Places(group), "BtnDragonTower(-33,-33) BtnMall(-93,-33) BtnWelfare(33,-99)");
  EXPECT_EQ(walkthrough.Take<int>(), std::vector{24});

  OpenFeature(kBoss);
  Run(0.6f);
  // After 0.6 seconds the tower is still sliding to make room for the boss, and a press on it must
  // open nothing.
  Press(view->btnDragonTower);
  EXPECT_EQ(tower.Times(), 0);
  OpenFeature(kHall);  // while they are still on their way
  Rest();
  // Two newcomers in front push the tower two places on, from -33 to -153, although the second
  // came in the middle of the first slide. The lower row stays where it was.
  EXPECT_EQ(
      Places(group),
      "BtnActivityCenter(-33,-33) BtnBoss(-93,-33) BtnDragonTower(-153,-33) BtnMall(-213,-33) BtnWelfare(33,-99)");
}

TEST_F(ActivityButtons, ThatComeWhileTheyAreHiddenStandInPlaceOnceSeen) {
  view->Node().SetActive(false);
  OpenFeatures({kMall, kTower});
  // No time runs between this call and the check, so the buttons can't slide here: they have to be
  // put straight into their final places.
  view->setEntryState();
  view->Node().SetActive(true);
  EXPECT_EQ(Places(group), "BtnDragonTower(-33,-33) BtnMall(-93,-33)");
}

TEST_F(ActivityButtons, CollapseIntoTheirSwitchAndComeBack) {
  OpenFeatures({kBoss, kWelfare});
  Rest();
  const std::string expanded = Places(group);
  view->changeExpandState();
  Run(0.2f);
  // Both buttons still count as shown, since Places asks whether a node is active, not how large
  // it is. Collapsing moves them onto one point and shrinks them to nothing without switching them
  // off.
  EXPECT_EQ(Places(group), "BtnBoss(33,-33) BtnWelfare(33,-33)");
  EXPECT_EQ(view->btnBoss->Node().Transform().LocalScale(), Vector3());
  view->changeExpandState();
  Run(0.2f);
  EXPECT_EQ(Places(group), expanded);
  EXPECT_EQ(view->btnBoss->Node().Transform().LocalScale(), Vector3::One);
}

TEST_F(ActivityButtons, TheRechargeHasAPanelOfItsOwnThatClosesWithItsChoice) {
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_BUSINESS_CHARGE, OpenSystemType::OPEN_SYSTEM_MAIN_UI_VIP});
  Rest();
  const auto panel = view->SubGroupRecharge;
  for (const auto& [button, window] :
       {std::pair{view->btnSubCharge, "CommerceView"}, {view->btnSubVip, "NewVIPView"}}) {
    // The choice in the pass before has closed the panel, so it is opened anew each time. The
    // windows are cleared at the end of a pass because ShownWindows would otherwise name the old
    // one too.
    Press(view->btnCharge);
    EXPECT_TRUE(panel->Active());
    Press(button);
    EXPECT_FALSE(panel->Active());
    EXPECT_EQ(ShownWindows(), window);
    UIManager::CleanAllUIExcept({});
  }
  Press(view->btnCharge);
  Press(view->btnCloseSubRecharge);
  EXPECT_FALSE(panel->Active());
  Press(view->btnCharge);
  view->showMallSub(true);
  // Only the number of the map changes, with no message and no loading. Both panels have to notice
  // that by themselves and close.
  ++SceneController::curMapUid;
  Run(0.1f);
  EXPECT_FALSE(panel->Active());
  EXPECT_FALSE(view->SubGroupMall->Active());
}

TEST_F(ActivityButtons, TheLuckDrawCountsDownAndLeaves) {
  GiveLuckDraw(3725);
  OpenFeature(kLuckDraw);
  const auto timer = view->Find<Text>("Group/BtnLuckDraw/Timer");
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds; one second later the text is 1:2:4, without
  // leading zeros.
  ASSERT_TRUE(Until([&] { return timer->GetText() == "1:2:4"; }));
  // Requests sent while the button was appearing are forgotten here, so that they can't pass for
  // the one that the press makes.
  ForgetSent();
  Rest();
  Press(view->btnLuckDraw);
  EXPECT_EQ(Sent<msg::C2SGetZhaocaijinbaoInfo>()->id, 1);
  // One second is left and Rest lasts 2.1, so the time runs out on the way and the button has to
  // go without a closing message.
  GiveLuckDraw(1);
  Rest();
  EXPECT_EQ(Places(group), "");
}

TEST_F(ActivityButtons, InADungeonShowOnlyBesideTheGrowthEntriesAndInAnArenaNotAtAll) {
  constexpr int kTrialOfLife = 205003;
  const auto shown = [&] { return view->btnBoss->Node().Active(); };
  OpenFeature(kBoss);
  EnterScene({.id = TestScene::kDungeon});
  Rest();
  EXPECT_EQ(SceneController::sceneState, 1);
  EXPECT_FALSE(shown());
  // The first toggle brings the growth entries and the activity buttons with them, the second
  // takes both away. The third shows that this can be repeated.
  for (const bool expanded : {true, false, true}) {
    ToggleCorner();
    EXPECT_EQ(shown(), expanded);
  }

  EnterScene({.id = kTrialOfLife});
  EXPECT_EQ(SceneController::sceneState, 2);
  // The same toggle that brought the buttons in the dungeon must not bring them in scene state 2.
  ToggleCorner();
  Rest();
  EXPECT_FALSE(shown());

  EnterScene();
  Rest();
  EXPECT_EQ(SceneController::sceneState, 0);
  EXPECT_TRUE(shown());
  // These two notifications work at once and without a change of scene, so no time runs before the
  // checks.
  Notify(N::UI_MAIN_DUNGEON_IN_SCENE);
  EXPECT_FALSE(shown());
  Notify(N::UI_MAIN_DUNGEON_OUT_SCENE);
  EXPECT_TRUE(shown());
}

TEST_F(ActivityButtons, OffersFollowTheirOwnMessagesAtOnce) {
  OpenFeature(5376);
  Rest();
  Receive(msg::S2CFreeBuyList{{{1, 0, 0, 50}}});
  Notify(N::UPDATE_FREEBUY_INFO);
  // This arrives while the feature behind its button is still closed. The data has to be kept,
  // because the feature is opened below and the message isn't sent again.
  Receive(msg::S2CEverydayMsg{});
  Rest();
  EXPECT_EQ(Places(group), "BtnFreeBuy(33,-99)") << "the other one's feature is closed";
  OpenFeature(OpenSystemType::OPEN_SYSTEM_EVERY_DAY_RECHARGE);
  Rest();
  EXPECT_EQ(Places(group), "BtnFreeBuy(33,-99) BtnEverydayRecharge(-27,-99)");
}

TEST_F(ActivityButtons, OneThatTheServerHasClosedLeavesNoGap) {
  OpenFeatures({kHall, kBoss, kTower});
  Rest();
  // The 2 is the number of ids that follow.
  Receive(ProtocolOut::CMD_CLOSEDSYATEM_INFO, 2, kHall, kBoss);
  OpenFeature(kWelfare);  // a closing alone redraws nothing
  Rest();
  // With all three open the tower stood third, at -153. It now has to move up to the first place,
  // so closed entries are left out of the counting and not merely hidden.
  EXPECT_EQ(Places(group), "BtnDragonTower(-33,-33) BtnWelfare(33,-99)");
}

TEST_F(ActivityButtons, TheHallAsksForItsDataAndOpensOnTheTabOfTheWalkthrough) {
  Overheard opened({N::UI_ACTIVITYHALLVIEW_OPEN});
  StopTracker();
  OpenFeature(kHall);
  Rest();
  ForgetSent();
  Press(view->btnActivityCenter);
  for (const int activity : {5102, 5103, 5148, 5149}) EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, activity));
  EXPECT_EQ(Sent<msg::C2SExpShilianCurInfo>()->clientReceiveStatus, 0);

  // The hall is closed before the second press, which then has to open it afresh and send its
  // notification again.
  UIManager::CleanAllUIExcept({});
  // With this quest the second opening carries the argument 1; the first carried none. Take lists
  // both in the order in which they came.
  GiveQuests({{.id = 5500060}});
  Press(view->btnActivityCenter);
  EXPECT_EQ(opened.Take(), "UI_ACTIVITYHALLVIEW_OPEN UI_ACTIVITYHALLVIEW_OPEN:1");
}

TEST_F(ActivityButtons, OfAFullRowKeepOffThePortrait) {
  // Every button is added by hand, whether its feature is open or not, to get the fullest rows
  // possible. At steps of 60 from -33 the eleventh place is -633, and a twelfth would lie at -693,
  // beyond the limit of -688.
  for (const auto& button : group->Children()) view->addOpen(button);
  view->sortBtnsByState();
  Rest();
  for (const auto& button : group->Children()) EXPECT_GE(button->Rect()->Anchored().x, -688) << button->Name();
}

TEST_F(ActivityButtons, TheGuidePointsAtTheHall) {
  Heard shown(N::SHOW_NEW_GUIDE_VIEW);
  // The fixture has set the guide to 0, which means that it is over. A step has to be set before
  // the hall opens, so that the guide finds it when the button appears.
  Receive(msg::S2CLeading{10});
  OpenFeature(kHall);
  Rest();
  EXPECT_EQ(shown.Times(), 1);
  EXPECT_TRUE(View<NewGuideView>());
}

TEST_F(ActivityButtons, ShowTheirRedPoints) {
  OpenFeatures({kWelfare, kTower});
  Rest();
  // The two dots are fed in different ways, one by a notification with a number and the other
  // through RedPointMgr. They also show it differently: the first switches its node, the second
  // its image.
  for (const int lit : {1, 0}) {
    Notify(N::WELFARE_RED_POINT, lit);
    EXPECT_EQ(view->welfareRedPoint->Node().Active(), lit == 1);
    RedPointMgr::SetUpdate(RedPointType::DRAGONTOWER, lit == 1);
    EXPECT_EQ(view->Find<Image>("Group/BtnDragonTower/RedPoint")->IsEnabled(), lit == 1);
  }
}

TEST_F(ActivityButtons, StopCallingOnceThePlayerHasBeenThere) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_LUCKY_ROUND_TABLE);
  CumulativeRechargeProxy::Instance().state.period = 1;  // one of those behind the second button
  // In the first pass both calls for attention must be on, in the second both off, while the
  // buttons themselves stay.
  for (const int turned : {0, 1}) {
    Receive(ProtocolOut::CMD_LUCKYWHEEL_INFO, Varint{1}, Varint{turned}, Varint{0}, Varint{0});
    RedPointMgr::SetUpdate(RedPointType::COLLECT, turned == 0);
    Rest();
    EXPECT_EQ(group->Find("BtnLuckyRoundTable/radPoint")->ActiveInScene(), turned == 0);
    EXPECT_EQ(group->Find("btnCollect/EffectRoot")->Active(), turned == 0);
  }
}

// Built on GameTest directly, because EntriesTest enters the scene in its constructor and the
// entry has to be added before that.
class NewEntry : public GameTest {};

TEST_F(NewEntry, NeedsOnlyItsRowAndItsPlaceInTheLayout) {
  constexpr int kFeature = OpenSystemType::OPEN_SYSTEM_FLY;
  int pressed = 0;
  // The row names the strip, the node in its layout, what a press does and the feature to wait
  // for. The button must then hide, appear and answer with no further code.
  AddEntry({.strip = EntryStrip::Activities,
            .button = "Group/BtnDownloadPack",
            .press = [&] { ++pressed; },
            .feature = kFeature});
  EnterScene();
  const auto button = View<MainActivityEntryView>()->btnDownloadPack;
  Run(1);
  EXPECT_FALSE(button->Node().Active());
  OpenFeature(kFeature);
  Run(1);
  Press(button);
  EXPECT_EQ(pressed, 1);
}

}  // namespace G::entriestest
