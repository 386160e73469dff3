/*
 * Checks the sprint panel and its pages: the rank, level and power races, the daily gifts and the
 * daily quests. Tabs open only through what the server has sent, so a test first delivers a race,
 * gifts or a theme day and then opens the panel or presses a tab. The proxies gather these
 * messages, and the pages must show just their own part of them, also when the answer for another
 * race arrives meanwhile. Claims and purchases are checked by the type and id they send.
 */
#include "features/items/ItemNotes.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/OpenServerRankProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/sprint/OpenServerRankView.h"
#include "features/welfare/sprint/SprintPanelMediator.h"
#include "features/welfare/sprint/SprintRaceView.h"
#include "features/welfare/themedays/EveryDayGiftMediator.h"
#include "features/welfare/themedays/EveryDayTaskFinishRewardMediator.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Role.h"
#include "tests/EnterScene.h"
#include "tests/features/welfare/TracksTest.h"
#include "util/Span.h"

namespace G::rewardstest {

class Sprint : public TracksTest {
 protected:
  // The values serve as indexes into the panel's toggles, so their order has to match that list.
  enum : int { kRank, kLevel, kPower, kRecharge, kGifts, kQuests };  // the tabs
  // kNow is in milliseconds, but the races tell their end in seconds.
  static constexpr int kSecond = kNow / 1000;

  Sprint() {
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_SPRINT, OpenSystemType::OPEN_SYSTEM_OPENSERVER_SPRINT,
                  OpenSystemType::OPEN_SYSTEM_POWER_SPRINT, OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT});
  }

  static Ref<SprintPanelView> Open() {
    Notify(N::SHOW_SPRINT_PANEL_VIEW);
    return View<SprintPanelView>();
  }
  // Gifts that are for sale, by id; 0 leaves a slot out.
  static void GiveGifts(int forGold, int forJade, int forMoney, int state = 0) {
    // Id 0 gives an empty pointer, which stands for a slot that the message doesn't mention.
    const auto gift = [state](int id) {
      return id ? New<msg::SevenDayThemeGift>(msg::SevenDayThemeGift{.giftId = id, .giftState = state})
                : Ptr<msg::SevenDayThemeGift>();
    };
    Receive(
        msg::S2CSevenDayTheme{.themeGift1 = gift(forGold), .themeGift2 = gift(forJade), .themeGift3 = gift(forMoney)});
  }
  static void GiveThemeDay(int day, const char* handedIn, int state = 0) {
    // The ids of handed-in quests are joined by a bar; state 1 means that the reward for all of
    // them has been taken.
    const msg::SevenDayThemeTask tasks{.taskIds = handedIn, .allTaskState = state};
    Receive(msg::S2CSevenDayTheme{.openDay = day, .themeTask = New<msg::SevenDayThemeTask>(tasks)});
  }
  static void GiveRankRace(int type, int seconds, std::vector<msg::KvIntInt> gears = {}) {
    Receive(msg::S2CGetOneSprintServerType{.type = type, .rank = 7, .endSec = kSecond + seconds, .info = gears});
  }
};

TEST_F(Sprint, ThePanelOpensOnTheFirstTabThatIsOpenAndCountsOnlyRacesDown) {
  GiveRankRace(1001, 26 * span::kHour + 60);
  auto panel = Open();
  EXPECT_TRUE(View<OpenServerRankView>());
  // 26 hours are one day and two hours. The extra minute keeps the hours from dropping to 01 while
  // frames run.
  EXPECT_EQ(panel->txtLeftTime->GetText(), Localized(23210024, 1, "02"));
  for (const int closed : {kGifts, kLevel, kPower}) EXPECT_FALSE(panel->toggles.at(closed)->IsLive()) << closed;
  Press(panel->btnClose);

  GiveGifts(1, 2, 3);
  panel = Open();
  // The rank race is still open, but the gifts have their turn before it when the panel picks a
  // tab.
  EXPECT_TRUE(View<EveryDayGiftView>());
  EXPECT_FALSE(panel->txtLeftTime->IsLive());
  // An end one second ago closes the race, so the press on its tab has to leave the gifts in
  // place.
  GiveRankRace(1001, -1);
  Press(panel->toggles.at(kRank));
  EXPECT_TRUE(View<EveryDayGiftView>());
  Press(panel->toggles.at(kGifts));
  GiveGifts(1, 0, 0, 1);
  // Only the first gift is sent, now with state 1, and the open page has to show it as bought.
  EXPECT_EQ(StatesOf(View<EveryDayGiftView>()->EveryDayGiftItems.at(0)->gobjStates), "1");
}

TEST_F(Sprint, EachGiftIsPaidInItsOwnWay) {
  GiveGifts(1, 2, 3);
  EXPECT_TRUE(Lit(RedPointType::EVERY_DAY_GIFT));
  // Gift 4 replaces the first. The slot left out and the unknown gift 999 must leave gifts 2 and 3
  // as they were, which the prices 60 and 6 below confirm.
  GiveGifts(4, 0, 999);
  EXPECT_FALSE(Lit(RedPointType::EVERY_DAY_GIFT));
  Open();
  const auto page = View<EveryDayGiftView>();
  const auto gifts = page->EveryDayGiftItems;
  EXPECT_EQ(RowsOf<EveryDayGiftItemView>(page, [](const auto& gift) { return gift.TxtPrice->GetText(); }),
            (Lines{"200", "60", "6"}));

  Press(gifts.at(2)->BtnBuy);
  EXPECT_EQ(OrderedKey(), 8101);
  Run(5);
  Press(gifts.at(2)->BtnBuy);
  EXPECT_EQ(Tips(), Localized(22200077, 11));
  // The second press within the waiting time may show a tip but must not place another order.
  EXPECT_EQ(OrderedKey(), 0);

  GivePoint(kJade, 60);
  Press(gifts.at(1)->BtnBuy);
  EXPECT_EQ(Sent<msg::C2SBuyThemeGift>()->giftId, 2);

  Heard prompts(N::HANDLER_GOLD_NOT_HAVE);
  GivePoint(kGold, 150);
  Press(gifts.at(0)->BtnBuy);
  // The prompt carries the whole price of 200, not the 50 that are lacking, and an action that
  // repeats the purchase once there is gold.
  const auto prompt = prompts.Take<Ptr<GoldNotHaveMessage>>().at(0);
  EXPECT_EQ(prompt->GoldNeedNum, 200);
  EXPECT_FALSE(Sent<msg::C2SBuyThemeGift>());
  GivePoint(kGold, 350);
  // Nothing is pressed again: the stored action alone must send the request for gift 4, now that
  // 350 gold cover the price.
  prompt->ActionBuy();
  Settle();
  EXPECT_EQ(Sent<msg::C2SBuyThemeGift>()->giftId, 4);
}

TEST_F(Sprint, TheDaysRewardIsClaimedOnceAllItsQuestsAreHandedIn) {
  EnterScene();
  // The part x is no quest id and must be passed over. Without the quest list the page stays
  // closed.
  GiveThemeDay(1, "5592010|x");
  EXPECT_FALSE(EveryDayTaskFinishRewardProxy::Instance().IsOpen());
  GiveQuests({{.id = 5592020, .count = 3}, {.id = 5592030, .count = 15}});
  EXPECT_TRUE(Lit(RedPointType::EVERY_DAY_TASK_FINISH_REWARD));
  Open();
  const auto page = View<EveryDayTaskFinishRewardView>();
  using Quest = EveryDayTaskFinishRewardItemView;
  EXPECT_EQ(
      RowsOf<Quest>(page->list, [](const auto& row) { return StatesOf(row.gobjStates) + row.TxtTaskName->GetText(); }),
      (Lines{"0等级达到15级 <color=#429A31FF>(15/15)</color>", "1等级达到10级 <color=#429A31FF>(3/10)</color>",
             "2等级达到5级 <color=#429A31FF>(5/5)</color>"}));
  Press(RowOf<Quest>(page->list, 0)->BtnGet);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, 5592030));

  // With all three ids handed in, the button claims the day's reward; state 1 in the next message
  // then marks it as taken.
  GiveThemeDay(1, "5592010|5592020|5592030");
  Press(page->BtnGet);
  EXPECT_TRUE(Sent<msg::C2SGetAllTaskAward>());
  GiveThemeDay(1, "5592010|5592020|5592030", 1);
  EXPECT_TRUE(page->GobjFinished->Active());
  EXPECT_EQ(Grey(page->BtnGet->Node().Get<Graphic>()), "") << "it still shows what it held";
  EXPECT_FALSE(Lit(RedPointType::EVERY_DAY_TASK_FINISH_REWARD));

  // A new day starts with nothing handed in, so the same button now only previews the reward.
  GiveThemeDay(2, "");
  EXPECT_EQ(OpenServerRankProxy::GetCurIcon().description, "race_wuxue_text");
  Heard preview(N::SHOW_CHEST_TIP_VIEW);
  Press(page->BtnGet);
  EXPECT_EQ(preview.Take<Str>().at(0).Text(), "101002|10");
  EXPECT_FALSE(Sent<msg::C2SGetAllTaskAward>());
  Notify(N::HIDE_CHEST_TIP_VIEW);
  Press(RowOf<Quest>(page->list, 0)->BtnGoWay);
  // Going to the place of a quest closes the whole panel.
  EXPECT_FALSE(View<SprintPanelView>());
}

TEST_F(Sprint, ARaceListsItsMarksFromTheLowestAndScrollsToTheNext) {
  const auto& model = SprintProxy::Instance();
  const auto giveGears = [](std::array<int, 6> states) {
    // The marks are sent from 6 down to 1 after an unknown key 999, so the page has to sort them
    // and drop the stranger. A value of 0 is not reached, 1 can be claimed and 2 is taken.
    msg::S2CGetOneSprintType race{.type = 102, .endSec = kSecond + 3 * span::kHour + 60, .info = {{.key = 999}}};
    for (int id = 6; id >= 1; --id) race.info.push_back({.key = id, .value = states.at(id - 1)});
    Receive(race);
  };
  Receive(msg::S2CSprintList{.types = {{.type = 102, .haveReward = true}}});
  // The list only names the race; it opens once its own data with an end time has come.
  EXPECT_FALSE(model.IsSystemOpen(OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT));
  giveGears({2, 1, 1, 0, 0, 0});
  EXPECT_TRUE(model.IsSystemOpen(OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT));
  EXPECT_FALSE(model.IsSystemOpen(OpenSystemType::OPEN_SYSTEM_POWER_SPRINT));
  EXPECT_TRUE(Lit(RedPointType::SPRINT_LEVEL) && !Lit(RedPointType::SPRINT_POWER));

  Press(Open()->toggles.at(kLevel));
  const auto page = View<SprintLevelView>();
  const auto offset = [&] { return page->sprintListParent->Transform().LocalPosition().x; };
  const auto state = [](const auto& gear) {
    return Shown(gear.txtTips, "-") + Shown(gear.btnAward, "!") + Shown(gear.mask, "x");
  };
  EXPECT_EQ(RowsOf<SprintItem>(page, state), (Lines{"x", "!", "!", "-", "-", "-"}));
  EXPECT_EQ(page->txtLeftTime->GetText(), Localized(23210024, 0, "03"));
  // The first mark is taken, so the strip moves one step of 222 to the next one.
  EXPECT_EQ(offset(), -222);
  Press(RowOf<SprintItem>(page, 2)->btnAward);
  const auto claim = Sent<msg::C2SGetOneSprintReward>();
  EXPECT_EQ(std::pair(claim->type, claim->id), std::pair(102, 3));
  giveGears({2, 2, 2, 2, 2, 0});
  // Five marks taken would ask for five steps, but the strip ends after three, 3 * 222 = 666, and
  // there the last mark is in view.
  EXPECT_EQ(offset(), -666) << "the last, which waits";

  Receive(msg::S2CSprintList{.types = {{.type = 102, .isClose = true}}});
  // The end lies three hours ahead, so it is the close flag that shuts the race.
  EXPECT_FALSE(model.IsSystemOpen(OpenSystemType::OPEN_SYSTEM_LEVEL_SPRINT));
}

TEST_F(Sprint, ThePowerRaceShowsOnlyItsOwnMarks) {
  MyRole().totalPower = 25000;
  Receive(msg::S2CSprintList{.types = {{.type = 102}, {.type = 103}}});
  Receive(msg::S2CGetOneSprintType{.type = 103, .endSec = kSecond + span::kHour, .info = {{11, 2}, {12, 1}, {13, 0}}});
  Press(Open()->toggles.at(kPower));
  // The level race answers while the power page is open. Its mark 1 must not show up among the
  // marks 11 to 13.
  Receive(msg::S2CGetOneSprintType{.type = 102, .endSec = kSecond + span::kHour, .info = {{1, 1}}});
  const auto page = View<SprintPowerView>();
  EXPECT_EQ(page->numRoot->Child(0)->Name(), "25000");
  EXPECT_EQ(RowsOf<SprintItem>(page, [](const auto& gear) { return Seen(gear.txtTitle); }),
            (Lines{Localized(23210023, 2000), Localized(23210023, 3000), Localized(23210023, 4000)}));
  Press(RowOf<SprintItem>(page, 1)->btnAward);
  const auto claim = Sent<msg::C2SGetOneSprintReward>();
  EXPECT_EQ(std::pair(claim->type, claim->id), std::pair(103, 12));
}

TEST_F(Sprint, TheRankRacePaysItsGoalsAndShowsOnlyItsOwnRanking) {
  MyRole().totalPower = 4321;
  GiveRankRace(1001, span::kHour, {{.key = 1, .value = 2}, {.key = 4, .value = 1}});
  // The second message adds to the first and doesn't replace it: goal 1 stays taken, goal 2 can be
  // claimed, and goal 3, which was never told, counts as not reached.
  GiveRankRace(1001, span::kHour, {{.key = 2, .value = 1}});
  EXPECT_TRUE(Lit(RedPointType::SPRINT_OPEN_SERVER));
  Open();
  const auto page = View<OpenServerRankView>();
  EXPECT_EQ(Sent<msg::C2SGetOneSprintServerType>()->type, 1001);
  // Only requests made after the reconnect may count below.
  ForgetSent();
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SModulePower>()) << "the answers went down with the line";
  EXPECT_TRUE(Sent<msg::C2SGetOneSprintServerType>()) << "its answer shows the power";
  EXPECT_EQ(StatesOf(page->taken) + " " + StatesOf(page->unachieved), "0 2");
  EXPECT_EQ(page->txtMyPowerValue->GetText() + " " + page->txtMyRank->GetText(), "4321 7");
  EXPECT_EQ(page->txtGoals.at(1)->GetText(), "战力达到<color=#d66731>3500</color>");
  Press(page->btnTakeGoalRewards.at(1));
  const auto claim = Sent<msg::C2SGetOneSprintServerReward>();
  // Goals count from 1, so the button at index 1 claims goal 2.
  EXPECT_EQ(std::pair(claim->type, claim->index), std::pair(1001, 2));

  Press(page->btnCheckRank);
  EXPECT_EQ(Sent<msg::C2SFindRankList>()->rankType, 10100);
  const auto giveRanking = [](int rankId) {
    const auto first = New<RankItemVO>(RankItemVO{.rank = 1, .roleId = "5", .name = "甲", .rankInfo4 = "9000"});
    // The ranking is put straight into the shared proxy, which holds one ranking at a time, and
    // the notification makes the page read it. The page must therefore check whose ranking it is.
    NewRankProxy::Instance().rankVo =
        New<RankVO>(RankVO{.rankId = rankId, .myScoreDescription = 12, .rankList = {first}});
    Notify(N::UPDATE_RANK);
    return RowsOf<OpenServerRankItem>(View<OpenServerRankView>(),
                                      [](const auto& row) { return row.texValue->GetText(); });
  };
  // Ranking 10300 isn't the one asked for, so no row may appear; with 10100 his own score comes
  // first and the list after it.
  EXPECT_EQ(giveRanking(10300), Lines{});
  EXPECT_EQ(giveRanking(10100), (Lines{"<color=#d66731>12</color>", "9000"}));
  Press(page->btnCloseRank);
  // An update that arrives after closing must not bring the ranking back up.
  Notify(N::UPDATE_RANK);
  EXPECT_FALSE(page->panelRank->Active()) << "only its likes are told again";

  EXPECT_EQ(ItemsIn(RefTo(&page->txtRanks.at(0)->Node())), "103004x3 100004x100");
  Receive(msg::S2CSprintServerList{.type = 1002});
  // Another race type changes the rewards on the open page: the second item goes from 100 to 200.
  EXPECT_EQ(ItemsIn(RefTo(&page->txtRanks.at(0)->Node())), "103004x3 100004x200");
}

}  // namespace G::rewardstest
