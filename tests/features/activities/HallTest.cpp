/*
 * Drives the activity hall with notes, presses and server messages, then checks what the widgets
 * show and which commands went out. A test plants rows, counts or points as it needs them, opens a
 * page through the fixture and finds entries by activity id. The fixture's helpers reduce widgets
 * to strings and id lists, so one comparison can cover both order and visibility. Some data comes
 * before the page opens and some after, and several tests depend on that order. Where a bar,
 * scroll or effect needs time, the test runs the clock before reading.
 */
#include "config/records/LivePointBoxPo.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/LineLayout.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/hall/ActiveDegreeBoxView.h"
#include "features/activities/hall/ActiveDegreeItemView.h"
#include "features/activities/hall/ActiveDegreeMediator.h"
#include "features/activities/hall/NewActivityMediator.h"
#include "features/activities/hall/YULActivityPanelActivityWeekViewMediator.h"
#include "features/activities/hall/YULActivityUIMediator.h"
#include "features/activities/hall/YULActivityUIPanelActivityDetailsView.h"
#include "features/activities/reminders/ActivityNotifyMediator.h"
#include "features/activities/reminders/ActivityOpenTipsMediator.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EditRow.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/activities/ActivityTest.h"
#include "tests/features/items/CellLooks.h"
#include "ui/tabs/TabStrip.h"
#include "ui/widgets/CommonProgressBar.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"

namespace G::halltest {

namespace N = NotificationConstant;
using Details = YULActivityUIPanelActivityDetailsView;
using looks::Seen;

class ActivityHall : public ActivityTest {
 protected:
  static constexpr int kTakeReward = 17209;

  // These two features give the hall its first two tabs. A test that needs further tabs opens
  // their features itself before it opens the hall.
  ActivityHall() { OpenFeatures({OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN, OpenSystemType::OPEN_SYSTEM_LIMITED}); }

  // Sending the open note again while the page is up is allowed, and tests use it to make a page
  // look at the time or the counts afresh. Page must be the view that belongs to the tab number,
  // since nothing here ties the two together.
  template <class Page>
  static Ref<Page> OpenTab(int tab) {
    Notify(N::UI_ACTIVITYHALLVIEW_OPEN, tab);
    return View<Page>();
  }
  static Ref<ActiveDegreeView> LivePoints() { return OpenTab<ActiveDegreeView>(0); }
  static void GivePoints(int today) { Receive(ProtocolOut::CMD_ROLE_LIVENESS, Varint{900}, Varint{today}); }

  // Inactive nodes are skipped and the rest keep their order, so a single string such as "5102
  // 5101" proves which entries show and in what sequence.
  static std::string Shown(const std::vector<Ref<SceneNode>>& nodes) {
    std::vector<std::string> names;
    for (const auto& node : nodes) {
      if (node->Active()) names.push_back(node->Name());
    }
    return text::Join(names, " ");
  }
  // The button, or the text in its place.
  static std::string StateOf(const Ref<ActivityEntry>& entry) {
    // The buttons are asked first, so the text counts only when neither is active. A material on
    // the name adds " gray", which is how a finished or ended entry reads, for example "已完成 gray".
    if (entry->btnGoTo->Node().Active()) return "go";
    if (entry->btnTakeReward->Node().Active()) return "take";
    return Seen(entry->txtCompleted) + (entry->txtName->GetMaterial() ? " gray" : "");
  }
  // Each cell below the node must already have its item set, because the id is read straight
  // through itemPo.
  static std::vector<int> ItemsBelow(const SceneNode& node) {
    std::vector<int> ids;
    for (const auto& cell : node.AllBelow<ItemCell>()) ids.push_back(cell->itemPo->id);
    return ids;
  }
};

TEST_F(ActivityHall, OffersTheOpenTabsAndKeepsItsPagesWhileClosed) {
  Notify(N::UI_ACTIVITYHALLVIEW_OPEN);
  const auto hall = View<YULActivityUIView>();
  const auto page = View<ActiveDegreeView>();
  const auto& tabs = hall->cwd->M_TabObjList;
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_CAMP_GETCOUNT));
  for (const int id : {5102, 5103, 5148, 5149}) EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, id));
  // Comparing the whole string also proves that no third tab is active.
  EXPECT_EQ(Shown(tabs), tabs.at(0)->Name() + " " + tabs.at(1)->Name());

  Press(tabs.at(1));
  EXPECT_TRUE(View<NewActivityView>() && !View<ActiveDegreeView>());
  EXPECT_EQ(Seen(hall->title), TextOf(20800012));
  Press(hall->btn_close);
  // The hall does not vanish in the same step as the press, so the test waits for it before
  // sending counts to a closed hall.
  ASSERT_TRUE(Until([] { return !View<YULActivityUIView>(); }));

  GiveCounts({{.id = 5101, .num = 4}});
  // Getting the same page back shows that it was kept, and the 4 in "4/10" shows that it took in
  // counts that arrived while the hall was closed.
  EXPECT_EQ(LivePoints(), page);
  EXPECT_EQ(Seen(page->dicItemView.Find(5101)->txtProgress), "4/10");
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, 5102));

  // Only tabs 0 and 1 are open here, yet 5 and 4 are asked for. Number 5 ends with the title one
  // id below that of tab 1, while 4 has a title of its own.
  Notify(N::UI_ACTIVITYHALLVIEW_OPEN, 5);
  EXPECT_EQ(Seen(hall->title), TextOf(20800011));
  Notify(N::UI_ACTIVITYHALLVIEW_OPEN, 4);
  EXPECT_EQ(Seen(hall->title), "奖励找回");
}

TEST_F(ActivityHall, TheCampsHaveABlankPage) {
  // Added to the two features from the constructor, these bring the hall to four tabs, so indexes
  // 2 and 3 can be used below.
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_ACTIVITY_FACTION, OpenSystemType::OPEN_SYSTEM_ACTIVITY_BATTLE_FIELD});
  const auto camps = OpenTab<BlankHallPage>(2);
  Press(View<YULActivityUIView>()->cwd->M_TabObjList.at(3));
  EXPECT_EQ(Seen(View<YULActivityUIView>()->title), TextOf(20800014));
  // The reference to the first blank page is still held, so the page itself can be asked whether
  // it has given way to the next tab.
  EXPECT_FALSE(camps->IsLive());
}

TEST_F(ActivityHall, ListsWhatEarnsLivePointsAndPointsOneOut) {
  const auto daily = [](int id, int position, int level = 1) {
    return Activity{.id = id, .position = position, .level = level, .recommended = 10, .most = 10, .livePoints = 5};
  };
  // This is the row whose looks are checked below: "4|1" lights four stars, tag 1 draws tag_1, the
  // award becomes two item cells and 20 is printed as live points.
  Activity second = daily(5102, 8);
  second.stars = "4|1";
  second.icon = "activity_5102";
  second.tag = 1;
  second.award = "100001|101001";
  second.livePoints = 20;
  // The rows are planted out of order so that the list has to sort them. 5133 and 5145 need levels
  // the player lacks, and 5105 earns no live points, so these three stay out.
  GiveActivities({daily(5104, 6),
                  second,
                  daily(5101, 9),
                  daily(5103, 7),
                  daily(5133, 5, 45),
                  daily(5145, 4, 31),
                  {.id = 5105, .position = 3}});
  Notify(N::UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N, 5103);
  const auto page = View<ActiveDegreeView>();
  // 5102 leads although its position is 8 against the 9 of 5101. The other three run from high to
  // low position: 9, 7, 6.
  EXPECT_EQ(Shown(page->parent->Node().Children()), "5102 5101 5103 5104");
  EXPECT_TRUE(page->dicItemView.Find(5103)->Node().Get<ActiveDegreeItemView>()->effect->Active());
  // The wanted id is cleared once it has been used, yet the mark on 5103 must outlive the refresh
  // that new counts cause.
  EXPECT_EQ(YULActivityUIMediator::HighActivityId, 0);
  GiveCounts({{.id = 5101, .num = 1}});
  EXPECT_TRUE(page->dicItemView.Find(5103)->Node().Get<ActiveDegreeItemView>()->effect->Active());

  const auto entry = page->dicItemView.Find(5102)->Node().Get<ActiveDegreeItemView>();
  Run(1);
  EXPECT_EQ(Seen(entry->txtName) + Seen(entry->txtActivePoint), TextOf(kName) + "活跃度+20");
  EXPECT_EQ(Seen(entry->imgIcon) + " " + Seen(entry->imgTag), "activity_5102 tag_1");
  EXPECT_EQ(std::ranges::count_if(entry->star, [](const auto& star) { return star->Active(); }), 4);
  EXPECT_EQ(ItemsBelow(*entry->rewardParent), (std::vector{100001, 101001}));
  EXPECT_FALSE(entry->effect->Active());

  // Listening has to begin before the level rises, or the notes sent by GiveLevel would be missed.
  Heard opened(N::UPDATE_ACTIVITY_NORMAL_OPEN);
  GiveLevel(45);
  EXPECT_EQ(opened.Take<int>(), (std::vector{5133, 5145}));
  // Ten of ten with the box taken finishes 5101, which drops from second place to behind 5103 and
  // 5104. 5145 joins now that level 45 covers its 31.
  GiveCounts({{.id = 5101, .num = 10, .box = 1}});
  EXPECT_EQ(Shown(page->parent->Node().Children()), "5102 5103 5104 5101 5145") << "5133 needs a stone room";
  EXPECT_EQ(StateOf(page->dicItemView.Find(5101)), "已完成 gray");
}

TEST_F(ActivityHall, AnEntryFarDownIsBroughtIntoSight) {
  std::vector<Activity> many;
  for (int i = 0; i < 12; ++i) {
    // Positions fall from 20 to 9, so 5109, with position 12, is ninth of twelve in a list that
    // runs from high to low.
    many.push_back({.id = 5101 + i, .position = 20 - i, .level = 1, .recommended = 1, .livePoints = 5});
  }
  GiveActivities(many);
  Notify(N::UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N, 5109);
  Run(2);
  const auto page = View<ActiveDegreeView>();
  const Vector3 entry = page->dicItemView.Find(5109)->Node().Transform().Position();
  const auto& list = page->rect->Node();
  // The entry's position is turned into the list's own space, where less than half the height from
  // the origin means it is in view.
  EXPECT_LT(std::abs(list.Transform().ToLocal(entry).y), list.Rect()->Height() / 2);
}

TEST_F(ActivityHall, WaitingRewardsAreAskedForOnceEachWithoutATap) {
  // 5101 and 5102 have reached their count with no box taken, so a reward waits. The box of 5103
  // is already taken, and 5109 belongs to the limited page.
  GiveCounts({{.id = 5101, .num = 10}, {.id = 5102, .num = 10}, {.id = 5103, .box = 1}, {.id = 5109, .num = 1}});
  const auto page = LivePoints();
  EXPECT_EQ(StateOf(page->dicItemView.Find(5101)), "take");
  Run(3);
  EXPECT_TRUE(WasSent(kTakeReward, 5102));
  EXPECT_TRUE(WasSent(kTakeReward, 5101));
  // Nothing may be left over: no second request for 5101 or 5102, none for 5103, and none yet for
  // 5109, whose page has not been opened.
  EXPECT_FALSE(SentCommand(kTakeReward));

  // Opened twice on purpose, since the second opening must not ask for 5109 again while the first
  // request is unanswered.
  OpenTab<NewActivityView>(1);
  OpenTab<NewActivityView>(1);
  EXPECT_TRUE(WasSent(kTakeReward, 5109));
  EXPECT_FALSE(SentCommand(kTakeReward));
}

TEST_F(ActivityHall, EachBoxTakesAFifthOfTheBar) {
  const auto page = LivePoints();
  // 19 points fill 0.19 of the bar and 50 fill half. At 130 the bar stops at 1 while the text
  // still shows the true number.
  for (const auto& [points, rate] : {std::pair{19, 0.19f}, {50, 0.5f}, {130, 1.f}}) {
    GivePoints(points);
    Run(3);
    EXPECT_EQ(Seen(page->txtActiveDegree), std::to_string(points));
    EXPECT_NEAR(page->progressBar->Node().Get<Slider>()->Value(), rate, 0.001);
  }
}

TEST_F(ActivityHall, AReadyBoxShinesAndIsTakenWhileOthersShowTheirContents) {
  Receive(ProtocolOut::CMD_BOX_INFO_NEW, "1");
  GiveBagCells(5);
  // With box 1 already taken, 45 points leave the second box ready and the third, which needs 60,
  // still gray.
  GivePoints(45);
  const auto boxes = LivePoints()->listBoxView;
  Run(3);
  EXPECT_TRUE(boxes.at(0)->imgReceived->Node().Active() && !boxes.at(0)->effect->Active());
  EXPECT_TRUE(boxes.at(1)->effect->Active() && !boxes.at(1)->icon->GetMaterial());
  EXPECT_TRUE(boxes.at(2)->icon->GetMaterial());
  EXPECT_EQ(Seen(boxes.at(2)->txtActiveDegree), "60");

  Notify(N::UI_YULACTIVITY_PANEL_ACTIVITY_DETAILS_CREATE, 5101);
  // The glow goes out while the details lie over the page and returns once they are closed, both
  // after a short wait.
  EXPECT_TRUE(Until([&] { return !boxes.at(1)->effect->Active(); }, 2));
  Press(View<Details>()->Img_Mask);
  EXPECT_TRUE(Until([&] { return boxes.at(1)->effect->Active(); }, 3));

  Press(boxes.at(1)->btn);
  // The server counts boxes from 1, so index 1 in the list is box 2.
  EXPECT_TRUE(WasSent(ProtocolIn::CDM_OPEN_BOX_NEW, 2));
  Receive(ProtocolOut::CDM_OPEN_BOX_NEW, Varint{0});
  Heard contents(N::SHOW_CHEST_TIP_VIEW);
  // The row is changed just before the press, so the tip can only show this text if it reads the
  // award from the row. The box is taken by now, so the press shows contents instead of asking
  // again.
  EditRow<LivePointBoxPo>(2).itemAward = "101001|7";
  Press(boxes.at(1)->btn);
  EXPECT_EQ(contents.Take<Str>().at(0).Text(), "101001|7");
}

TEST_F(ActivityHall, ALimitedActivitySaysWhyThereIsNoGoingNow) {
  const auto timed = [](int id, const char* times, int level = 1) {
    return Activity{.id = id, .times = times, .page = 2, .position = 1, .level = level, .recommended = 1, .most = 1};
  };
  // The clock stands between 11:00 and 13:00, so the first window is running, 9:00 to 10:00 is
  // over and 20:00 is still to come. 5001 asks for level 31, and 5002 is finished by the counts
  // given below.
  const std::pair<Activity, std::string> cases[] = {
      {timed(5199, "11|00,13|00"), "开服第三天开启"},
      {timed(5001, "11|00,13|00", 31), "未达到等级"},
      {timed(5002, "11|00,13|00"), "已完成 gray"},
      {timed(5003, "11|00,13|00"), "go"},
      {timed(5004, "9|00,10|00"), "已结束 gray"},
      {timed(5005, "9|00,10|00,20|00,21|00"), "<color=#00B018FF>即将开启</color>"},
  };
  // These two must not be listed: one asks for level 999, the other has little more than its page.
  // Eight rows go in and six entries come out.
  std::vector<Activity> rows{timed(5006, "11|00,13|00", 999), {.id = 5007, .page = 2}};
  for (const auto& [row, state] : cases) rows.push_back(row);
  GiveActivities(rows);
  const auto page = OpenTab<NewActivityView>(1);
  GiveCounts({{.id = 5002, .num = 1, .box = 1}});
  EXPECT_EQ(page->dicItemView.All().size(), std::size(cases));
  for (const auto& [row, state] : cases) EXPECT_EQ(StateOf(page->dicItemView.Find(row.id)), state) << row.id;
  // With 9:00 to 10:00 past, the entry shows its next window instead of the first.
  EXPECT_EQ(Seen(page->dicItemView.Find(5005)->Node().Get<NewActivityItemView>()->txtOpenTime), "20:00-21:00");

  SceneController::sceneState = 1;
  Run(0.6f);
  Press(page->dicItemView.Find(5003)->btnGoTo);
  EXPECT_EQ(Tips(), "请先离开当前副本");
}

TEST_F(ActivityHall, TheLimitedPageFollowsTheDayAndLeadsToTheActivity) {
  GiveRole({.level = 40});
  const auto page = OpenTab<NewActivityView>(1);
  EXPECT_EQ(StateOf(page->dicItemView.Find(5141)), "请先加入帮会");

  SetTime(21, 10, 0, kFriday);
  // The page notices the new day and hour when it is opened again. 5141 keeps its entry in the
  // dictionary but is hidden.
  OpenTab<NewActivityView>(1);
  EXPECT_FALSE(page->dicItemView.Find(5141)->Node().Active());
  Open(5147);
  Heard towers(N::SHOW_NINETOWERS_VIEW);
  Run(0.6f);
  Press(page->dicItemView.Find(5147)->btnGoTo);
  EXPECT_EQ(towers.Times(), 1);
}

TEST_F(ActivityHall, TheDetailsTellAllAboutAnActivity) {
  Press(LivePoints()->dicItemView.Find(5102)->txtName);
  const auto v = View<Details>();
  EXPECT_EQ(Seen(v->Text_Time_Value) + " " + Seen(v->Text_Shape_Value) + " " + Seen(v->Text_ActiveNum_Value),
            "全天 至少3人 20");
  EXPECT_EQ(Seen(v->dianshuText), "<color=#ABC6CD>0</color>");
  EXPECT_EQ(ItemsBelow(v->Node()), (std::vector{100001, 101001}));
  EXPECT_TRUE(v->Btn_Goto->Node().Active() && !v->Tog_SetReminder->Node().Active());

  // The id travels as a string here. The details already on screen change over to 5115, so v stays
  // valid.
  NoteSender::SendAny(N::UI_ACTIVITYHALLVIEW_OPEN, 1, "5115");
  Run(1);
  EXPECT_EQ(Seen(v->Text_Time_Value), "周二、周四、周六12:00-13:00，19:30-20:00");
  EXPECT_EQ(Seen(v->dianshuText) + Seen(v->Text_Desc_Value), "-" + TextOf(13605115));
  EXPECT_EQ(ItemsBelow(v->Node()), (std::vector{100001, 100002}));
  // A timed activity offers the reminder in place of the go button, the reverse of 5102 above. It
  // starts switched on, so one press turns it off.
  EXPECT_TRUE(!v->Btn_Goto->Node().Active() && v->Tog_SetReminder->IsOn());
  Press(v->Tog_SetReminder);
  EXPECT_FALSE(YULActivityProxy::getNotifyState(5115));

  Notify(N::OPEN_NPCDIALOGPANEL_STATE, true);
  EXPECT_TRUE(Until([&] { return !v; }));
}

TEST_F(ActivityHall, TheCalendarHasAColumnForEachDay) {
  const auto timed = [](int id, const char* days, int position = 1, int calendar = 1) {
    return Activity{
        .id = id, .days = days, .times = "12|00,13|00,19|30,20|00", .position = position, .calendar = calendar};
  };
  GiveActivities({timed(5115, "2|4|6"), timed(5116, "1|2"), timed(5117, "2", 0), timed(5118, "2", 1, 0),
                  timed(5121, "7"), timed(5122, "7"), timed(5123, "7"), timed(5124, "7"), timed(5125, "7")});
  Press(LivePoints()->btnCalendar);
  const auto v = View<YULActivityUIPanelActivityWeekView>();
  std::vector<int> counts;
  for (const auto& column : v->dict_Week_Container) counts.push_back(column->ChildCount());
  // Day 1 is the first column. Tuesday gets 5115 and 5116 but neither 5117, with position 0, nor
  // 5118, with calendar 0. Sunday is given five activities and shows four.
  EXPECT_EQ(counts, (std::vector{1, 2, 0, 1, 0, 1, 4}));
  EXPECT_EQ(Shown(v->dict_Week_Bg), "Img_bg_3");

  const auto cell = v->dict_Week_Container.at(1)->Child(1)->Get<YULActivityPanelWeekItemView>();
  EXPECT_EQ(Seen(cell->text_Time), "12:00-13:00\n19:30-20:00");
  Press(cell->button);
  EXPECT_EQ(Seen(View<Details>()->Text_Name), Seen(cell->text_Name));

  Notify(N::ELF_ClOSE_SECOND_VIEW);
  EXPECT_TRUE(Until([&] { return !v && !View<Details>(); }));
}

TEST_F(ActivityHall, AReminderThatIsSwitchedStaysSoForTheNextLogin) {
  // The window is reached anew through the hall at each call, so the same steps also work after
  // the second login.
  const auto reminders = [] {
    Press(LivePoints()->btnTips);
    return View<ActivityNotifyView>()->rows;
  };
  const auto rows = reminders();
  EXPECT_FALSE(rows.contains(5147)) << "above the player's level";
  EXPECT_FALSE(rows.at(5138)->itemNotify->Active());
  EXPECT_EQ(Seen(rows.at(5115)->txtPeriod) + Seen(rows.at(5115)->txtTime), "周二、四、六12:00-13:00\n19:30-20:00");
  const bool before = rows.at(5115)->imgNotifyOn->Active();
  Press(rows.at(5115)->btnNotify);
  // Compared with the state before the press, so the test holds whether reminders start on or off.
  // The row of 5109 must stay as it was.
  EXPECT_EQ(rows.at(5115)->imgNotifyOff->Active(), before);
  EXPECT_EQ(rows.at(5109)->imgNotifyOn->Active(), before);

  LogOut();
  SignIn();
  // The new session needs its role and level again before the hall can list anything.
  GiveRole({.level = 30});
  EXPECT_NE(reminders().at(5115)->imgNotifyOn->Active(), before);
}

TEST_F(ActivityHall, TheTipOfABegunActivityLeadsThereUntilItIsWithdrawn) {
  EnterScene();
  Notify(N::SHOW_ACTIVITY_OPEN, 5109);
  Run(1);
  Notify(N::SHOW_ACTIVITY_OPEN, 5141);
  Notify(N::SHOW_ACTIVITY_OPEN, 1);
  // The tip on show is withdrawn while others wait, so the next one takes its place in the same
  // window.
  Notify(N::HIDE_ACTIVITY_OPEN, 5109);
  const auto v = View<ActivityOpenTipsView>();
  EXPECT_EQ(Seen(v->txtMsg), TextOf(13600003) + "已经开启，是否立即前往？");
  Press(v->btnOk);
  EXPECT_TRUE(v) << "a press that was meant for the last one";
  // A press within a moment of the change is ignored; after 0.6 seconds the button answers. The
  // window then closes for good, so the note for id 1 has left no tip behind.
  Run(0.6f);
  Press(v->btnOk);
  EXPECT_EQ(Tips(), TextOf(21801444));
  EXPECT_FALSE(v);

  Notify(N::SHOW_ACTIVITY_OPEN, 5109);
  // Withdrawn before any time has run, the tip must not turn up later.
  Notify(N::HIDE_ACTIVITY_OPEN, 5109);
  Run(1);
  EXPECT_FALSE(View<ActivityOpenTipsView>());

  GiveRole({.level = 45});
  Heard trial(N::OPEN_EXPTRIAL_VIEW);
  Notify(N::SHOW_ACTIVITY_OPEN, 5146);
  Run(1);
  Press(View<ActivityOpenTipsView>()->btnOk);
  EXPECT_EQ(trial.Times(), 1);
}

}  // namespace G::halltest
