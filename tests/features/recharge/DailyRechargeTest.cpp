/*
 * Checks three recharge events: tiers with a strip of day rewards, tiers with energy rewards, and
 * tiers with boxes for several days of payment. Fixture helpers pack the server's state into one
 * short call; the tests then read red points and page texts, press, and look at the request that
 * went out. A reward turns to taken when the matching server message is received, so the tests
 * send that message themselves after a claim. The proxies outlive a page and are reset by a
 * logout.
 */
#include "features/items/PropTip.h"
#include "features/recharge/EverydayFirstRechargeProxy.h"
#include "features/recharge/EverydayRechargeProxy.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/daily/EverydayFirstRechargeMediator.h"
#include "features/recharge/daily/NewEverydayRechargeMediator.h"
#include "features/recharge/newserver/NewServerRechargeView.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/LabelledTab.h"

namespace G::rewardstest {

class DailyFirstRecharge : public RewardsTest {
 protected:
  using Day = msg::FirstRechargeMsg;

  static auto Today(int recharge, bool claimed) { return New<msg::EverydayFirstRechargeMsg>(recharge, claimed); }
  // The other tier is fixed at 29 paid, one counted day and no day records. That keeps its red
  // point dark, so what lights up comes from the arguments.
  static void GiveTier6(int today, bool claimed, int sumDay, std::vector<Day> days) {
    Receive(msg::S2CEverydayFirstRecharge{Today(today, claimed), Today(29, false), sumDay, std::move(days), 1, {}});
  }
  static Ref<EverydayFirstRechargeView> Open() {
    Notify(N::SHOW_EVERYDAY_FIRSTRECHARGE_VIEW);
    return View<EverydayFirstRechargeView>();
  }
  static Lines Strip(const Ref<EverydayFirstRechargeView>& v) {
    Lines cells;
    for (const auto& c : v->strip->AllBelow<EverydayFirstRechargeItem>()) {
      cells.push_back(ItemsOf(std::array{c->itemCell}) + Shown(c->line, " counted") + Shown(c->red, " !") +
                      Shown(c->claimed, " taken") + Grey(c->itemCell->imgItemIcon));
    }
    return cells;
  }
};

TEST_F(DailyFirstRecharge, ThePointIsLitByTodayOrByADayThatHasCome) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_EVERYDAY_FIRSTRECHARGE);
  // Today's payment lights the point from 6 on while it is unclaimed. A day lights it when its own
  // amount reaches 6, it is unclaimed, it lies within the 4 days counted and there is a reward for
  // it; the unlit rows each miss one of these. An empty Day lights nothing.
  const struct {
    int today;
    bool claimed;
    Day day;
    bool lit;
  } cases[] = {{6, false, {}, true},
               {5, false, {}, false},
               {6, true, {}, false},
               {0, false, {3, 6, false}, true},
               {0, false, {3, 5, false}, false},
               {0, false, {3, 6, true}, false},
               {0, false, {5, 6, false}, false},   // beyond the days counted
               {0, false, {4, 6, false}, false}};  // has no reward
  for (const auto& c : cases) {
    GiveTier6(c.today, c.claimed, 4, {c.day});
    EXPECT_EQ(Lit(RedPointType::EVERY_DAY_FIRST_RECHARGE), c.lit) << &c - cases;
  }
}

TEST_F(DailyFirstRecharge, TheWindowShowsATierAndClaimsForIt) {
  GiveTier6(8, false, 2, {{1, 6, true}, {2, 7, false}, {3, 6, false}});
  auto v = Open();
  // The "counted" line follows the number of days, 2 here, so the third cell has a record and a
  // red point but no line yet. The cells after it have no record and are grey.
  EXPECT_EQ(Strip(v), (Lines{"100002x5000 counted taken", "101003x4 counted !", "103006x5 !", "101007 grey",
                             "102001x20 grey", "106131 grey", "107014 grey"}));
  EXPECT_EQ(v->strip->Transform().LocalPosition().x, -120);
  EXPECT_EQ(Seen(v->tab6.days) + Seen(v->tab30.days) + Seen(v->txtRecharge), "已累计2天已累计1天8元");
  EXPECT_EQ(Seen(v->txtGet) + Grey(v->txtGet) + Shown(v->tab6.red, " 6") + Shown(v->tab30.red, " 30"), "领取 6");

  Press(v->strip->AllBelow<ItemCell>().at(1));
  const auto claim = Sent<msg::C2SGetType2Reward>();
  EXPECT_EQ(std::pair(claim->type, claim->day), std::pair(1, 2));
  // The refresh that follows carries the counts but no day records. These two answers are what
  // marks days 2 and 3 as taken, and the refresh must leave them in place.
  for (const int day : {2, 3}) Receive(msg::S2CFirstRecharge{1, New<Day>(day, 6, true)});
  Receive(msg::S2CEverydayFirstRechargeRefresh{Today(8, true), Today(29, false), 3, 1});
  EXPECT_EQ(Strip(v).at(2), "103006x5 counted taken");
  // The strip has moved by 120, from -120 to -240, as the count went from 2 to 3.
  EXPECT_EQ(v->strip->Transform().LocalPosition().x, -240);
  EXPECT_EQ(Seen(v->txtGet) + Grey(v->txtGet), "已领取 grey");

  Press(v->tab30.toggle);
  EXPECT_EQ(Strip(v), (Lines{"100004x60 grey", "102004x2 grey", "107015 grey"}));
  EXPECT_EQ(ItemsOf(std::array{v->itemCell}) + Shown(v->tab6.decoration, " 6") + Shown(v->tab30.decoration, " 30"),
            "102003x3 30");
  EXPECT_EQ(Seen(v->txtGet), TextOf(21801397));
  Press(v->btnGet);  // the server refuses both
  // This tier stands at 29 and has not been earned, yet both presses send a request: the page does
  // not hold them back.
  EXPECT_EQ(Sent<msg::C2SGetType1Reward>()->type, 2);
  Press(v->strip->AllBelow<ItemCell>().at(1));
  EXPECT_EQ(Sent<msg::C2SGetType2Reward>()->type, 2);

  Press(v->btnClose);
  v = Open();
  EXPECT_EQ(ItemsOf(std::array{v->itemCell}), "101002x2");
}

class DailyRecharge : public RewardsTest {
 protected:
  static std::string Tier(const Ref<NewEverydayRechargeView>& v) {
    return Seen(v->texRechargeTips) + Shown(v->btnRecharge, " pay") + Shown(v->btnGet, " claim") +
           Shown(v->finish, " taken");
  }
};

TEST_F(DailyRecharge, ATierIsClaimedAndStaysSelected) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_EVERY_DAY_RECHARGE);
  Notify(N::SHOW_NEW_EVERYDAY_RECHARGE, 2);
  const auto v = View<NewEverydayRechargeView>();
  // The argument 2 selects the third tier, counted from 0. It lacks 980 while nothing is known to
  // be paid, and 660 once 320 is.
  EXPECT_EQ(Tier(v), "再充值980玉璧即可领取 pay");  // before the server has told anything

  // After the amount come the states of the three tiers: 2 is taken, 1 ready, 0 not reached. So it
  // is the second tier that lights the point.
  Receive(msg::S2CEverydayMsg{320, 2, 1, 0, 30});
  EXPECT_TRUE(Lit(RedPointType::EVERY_DAY_RECHARGE));
  EXPECT_EQ(Tier(v), "再充值660玉璧即可领取 pay");
  const auto second = v->rechargeTogs.at(1);
  EXPECT_EQ(Seen(second->offLabel) + Seen(second->onLabel) + Shown(second->redPoint, "!"), "充值300玉璧-!");
  Press(second);
  EXPECT_FALSE(v->rechargeTogs.at(2)->checkmark->Active());
  EXPECT_EQ(ItemsOf(v->rewardItems) + Seen(v->texGetEnergy), "101002x3 102001x4 100002x8000可获得20点能量");
  Press(v->btnGet);
  const auto claim = Sent<msg::C2SGetEverydayReward>();
  // Tier ids count from 1, so the toggle at index 1 asks for id 2. Type 1 claims a tier, type 2 an
  // energy reward.
  EXPECT_EQ(std::pair(claim->type, claim->id), std::pair(1, 2));
  // The message redraws the page, and the chosen tier must survive that; otherwise the text would
  // be about the third tier again.
  Receive(msg::S2CEverydayMsg{320, 2, 2, 0, 30});
  EXPECT_EQ(Tier(v), TextOf(24200007) + " taken");
  EXPECT_FALSE(Lit(RedPointType::EVERY_DAY_RECHARGE));
}

TEST_F(DailyRecharge, OnlyAnEarnedEnergyRewardIsAskedFor) {
  Receive(msg::S2CEverydayMsg{.energy = 30, .energyReward = {{11, 1}}});
  Notify(N::SHOW_NEW_EVERYDAY_RECHARGE, 0);
  const auto cells = View<NewEverydayRechargeView>()->Node().AllBelow<EnergyRewardItem>();
  ASSERT_EQ(cells.size(), 2u);
  EXPECT_EQ(Seen(cells[0]->texEnergy) + Shown(cells[0]->redPoint, "!"), "能量30/25!");
  Press(cells[0]->itemCell);
  const auto claim = Sent<msg::C2SGetEverydayReward>();
  EXPECT_EQ(std::pair(claim->type, claim->id), std::pair(2, 11));

  Receive(msg::S2CEverydayMsg{.energy = 30, .energyReward = {{11, 2}}});
  EXPECT_EQ(Shown(cells[0]->finish, "taken") + Grey(cells[0]->itemCell->imgItemIcon), "taken grey");
  // A taken reward answers with a tip, an unearned one with a tip and the item's details. Neither
  // may send a request.
  Press(cells[0]);
  EXPECT_EQ(Tips(), TextOf(24200009));
  Press(cells[1]);
  EXPECT_EQ(Tips(), TextOf(24200008));
  EXPECT_TRUE(PropTip::IsActivated());
  EXPECT_FALSE(Sent<msg::C2SGetEverydayReward>());
}

TEST_F(DailyRecharge, ItIsOnOfferUntilAllThatWasEarnedIsTaken) {
  const auto& model = EverydayRechargeProxy::Instance();
  // True means that something is left: 979 is one short of the last tier, a tier in state 0 is not
  // taken, and an energy reward in state 1 still waits. An energy reward in state 0, like 12, does
  // not keep the offer going.
  const std::pair<msg::S2CEverydayMsg, bool> cases[] = {{{980, 2, 2, 2, 70, {{11, 2}, {12, 0}}}, false},
                                                        {{979, 2, 2, 2}, true},
                                                        {{980, 2, 0, 2}, true},
                                                        {{980, 2, 2, 2, 70, {{11, 1}}}, true}};
  for (const auto& [state, offered] : cases) {
    Receive(state);
    EXPECT_EQ(model.ReceiveAwardCompleted(), offered);
  }
  LogOut();
  // After a logout the answer is false as well, so false alone does not prove that everything was
  // taken.
  EXPECT_FALSE(model.ReceiveAwardCompleted() || model.Uncollected());
}

class NewServerRecharge : public RewardsTest {
 protected:
  static void GiveDay(int money, std::string claimed, std::vector<msg::TargetMsgs> boxes = {}) {
    Receive(msg::S2CServerRecharge{false, New<msg::ServerRechargeMsg>(3, money, std::move(claimed), std::move(boxes))});
  }
  static Ref<NewServerRechargeView> Open() { return OpenPage<NewServerRechargeView>(N::SHOW_NEWSERVER_RECHARGE_VIEW); }
};

TEST_F(NewServerRecharge, TiersThatWaitComeFirst) {
  // The x is not a number and must be passed over without losing the 60 before it.
  GiveDay(300, "60,x");
  const auto page = Open();
  for (const int hour : {12, 25}) {  // after midnight the day goes on
    // Noon of day 3 is 15 May, so the event began on the 13th. Hour 25 is 1:00 on the 16th; two
    // days back from there would be the 14th, so the page must still count from the day before.
    GameApp::SetCurrentTime(kNow + (hour - 12) * 3'600'000);
    Open();
    EXPECT_EQ(Seen(page->texDay), "活动时间：<color=#24ff00>2024年5月13日-2024年5月19日</color>") << hour;
  }
  EXPECT_EQ(Seen(page->dayHeads.at(1)), "累充5天");
  const auto rows = page->rechargeLoop->Node().AllBelow<NewServerRechargeRechargeItem>();
  const auto tiers = [&] {
    Lines lines;
    for (const auto& row : rows) lines.push_back(Seen(row->texRecharge) + Seen(row->texClick));
    return lines;
  };
  // Ready tiers come first, then those not reached, then the taken ones, which puts 60 below 980.
  EXPECT_EQ(tiers(), (Lines{"今日充值<color=#24ff00>300/300</color>玉璧领取",
                            "今日充值<color=#bb1b1b>300</color>/980玉璧<color=#4d5061>未达成</color>",
                            "今日充值<color=#24ff00>60/60玉璧</color><color=#4d5061>已领取</color>"}));
  for (const auto& row : rows) Press(row->btnClick);
  EXPECT_EQ(Sent<msg::C2SGetEveryday>()->needTarget, 300);
  EXPECT_FALSE(Sent<msg::C2SGetEveryday>());

  auto& model = NewServerRechargeProxy::Instance();
  EXPECT_TRUE(model.RedPoint());
  Receive(msg::S2CGetEveryday{300});
  EXPECT_EQ(ItemsOf(rows.at(2)->rewardIcons), "101002x3");
  EXPECT_FALSE(model.RedPoint());
  Receive(msg::S2CServerRecharge{.isEnd = true});
  // The end of the event closes it but keeps the amount; the logout is what clears the amount and
  // sets the day to -1.
  EXPECT_EQ(std::pair(model.isOpen, model.money), std::pair(false, 300));
  LogOut();
  EXPECT_EQ(std::pair(model.nowDay, model.money), std::pair(-1, 0));
}

TEST_F(NewServerRecharge, ABoxIsClaimedFromItsPopup) {
  // Both entries report 4 days for the 60 tier: the box for 3 days is ready, the one for 5 is not.
  // The count is capped at the goal, so the first reads 3/3 and the second 4/5; boxes without an
  // entry read 0.
  const auto giveBoxes = [&] { GiveDay(0, "", {{3, {{60, 4, 1}}}, {5, {{60, 4, 0}}}}); };
  giveBoxes();
  Receive(msg::S2CServerRecharge{.isEnd = true});
  EXPECT_FALSE(NewServerRechargeProxy::Instance().RedPoint()) << "its page has gone";
  giveBoxes();
  EXPECT_TRUE(NewServerRechargeProxy::Instance().RedPoint());
  const auto page = Open();
  const auto boxes = page->giftLoop->Node().AllBelow<RechargeBoxIcon>();
  const auto states = [&] {
    Lines lines;
    for (const auto& box : boxes) {
      const bool glows = box->effectRawImage && box->effectRawImage->Active();
      lines.push_back(Seen(box->texProgress) + (glows ? " glows" : "") + Shown(box->receive, " taken"));
    }
    return lines;
  };
  EXPECT_EQ(states(), (Lines{"<color=#24ff00>3/3</color> glows", "4/5", "0/7", "0/3", "0/5"}));

  Press(boxes.at(2));
  Press(page->btnReceive);
  EXPECT_FALSE(Sent<msg::C2SGetTarget>());
  Press(page->btnCloseBox);
  Press(boxes.at(0));
  EXPECT_EQ(ItemsOf(page->itemList), "103001x10 100002x9000");
  Press(page->btnReceive);
  const auto claim = Sent<msg::C2SGetTarget>();
  EXPECT_EQ(std::pair(claim->day, claim->needTarget), std::pair(3, 60));
  EXPECT_FALSE(page->boxPanel->Active());

  // Of a day that is known, only the tiers that it has.
  for (const auto& [day, tier] : {std::pair(3, 60), {3, 300}, {7, 60}}) Receive(msg::S2CGetTarget{day, tier});
  // Day 3 is known but lists no 300 tier, so that answer is dropped and the box keeps its state.
  // Day 7 was not listed at all, so its answer is kept and marks the box as taken.
  EXPECT_EQ(states(), (Lines{"<color=#24ff00>3/3</color> taken", "4/5", "0/7 taken", "0/3", "0/5"}));
}

}  // namespace G::rewardstest
