/*
 * Covers two separate ways of getting missed rewards back. One is a list bought with ingots, kept
 * by AwardFindProxy and fed by list messages; the other is a row in the activity hall, kept by
 * Welfare_AwardFindProxy, which can be found for free until its time runs out. Both are tested by
 * sending what the server would and reading the rows, the tips and the orders sent.
 */
#include "config/records/AwardRetrievePo.h"
#include "features/activities/ActivityNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/AwardFindProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/WelfareProxy.h"
#include "features/welfare/Welfare_AwardFindProxy.h"
#include "features/welfare/findback/AwardFindMediator.h"
#include "features/welfare/findback/AwardFindTipsMediator.h"
#include "features/welfare/findback/Welfare_AwardFindPanel.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/SideDungeons.h"
#include "net/messages/Welfare.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveTables.h"
#include "tests/features/recharge/RewardsTest.h"

namespace G::rewardstest {

class FindBack : public RewardsTest {
 protected:
  static constexpr int kIngots = 100004;

  // The level is given before the list, because rows are picked to fit the player. isClear starts
  // the list afresh, while the later messages without it change only the rows they name.
  static std::vector<Ref<AwardFindItem>> OpenList(std::vector<msg::KvIntInt> missed) {
    GiveRole({.level = 20});
    Receive(msg::S2CAwardRetrieveList{.data = std::move(missed), .isClear = true});
    Notify(N::SHOW_AWARDFIND_VIEW);
    Run(1);
    return View<AwardFindView>()->Node().AllBelow<AwardFindItem>();
  }
  // Gives the row id and the count, such as 5101x2, or an empty string when no order went out.
  static std::string Bought() {
    const auto order = Sent<msg::C2SAwardRetrieveFetch>();
    return order ? Format("{0}x{1}", order->data->key, order->data->value) : "";
  }
};

TEST_F(FindBack, ListsTheRowsThatFitThePlayerUntilNoneIsLeft) {
  GivePoint(kIngots, 10);
  Receive(msg::S2CDungeonList{.dungeonId = {{2401, 0}, {77, 0}}});
  const auto rows = OpenList({{5120, 1}, {5101, 4}, {5103, 2}, {5102, 0}, {9, 1}});
  // Only 5101 and 5120 remain, in order of id and not of arrival; 5102, for one, has nothing left
  // to find.
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(Seen(rows.at(0)->texNum) + Seen(rows.at(0)->texCostNum), "可找回4次<color=red>20</color>");
  EXPECT_EQ(ItemsOf(rows.at(0)->awardList), "100001x1253 101001x2");
  Press(rows.at(0)->btnFind);
  EXPECT_EQ(Tips(), TextOf(10700004) + "不足");
  // A row with a single miss is ordered at once, without the window that asks how many.
  Press(rows.at(1)->btnFind);
  EXPECT_EQ(Bought(), "5120x1");

  Receive(msg::S2CAwardRetrieveList{.data = {{5120, 0}}});
  EXPECT_EQ(View<AwardFindView>()->Node().AllBelow<AwardFindItem>().size(), 1u);
  Receive(msg::S2CAwardRetrieveList{.data = {{5101, 0}}});
  EXPECT_FALSE(View<AwardFindView>());
}

TEST_F(FindBack, SeveralAreChosenFromWhatThePlayerCanPay) {
  GivePoint(kIngots, 70);
  Press(OpenList({{5101, 5}}).at(0)->btnFind);
  Run(1);
  const auto ask = View<AwardFindTipsView>();
  const auto after = [&](const Ref<Button>& button, int presses) {
    while (presses-- > 0) Press(button);
    return Seen(ask->texFindNum) + " " + Seen(ask->texCostNum);
  };
  // It starts at what 70 ingots can pay at 20 each, which is 3 for 60. Three more presses stop at
  // the 5 that were missed, and the cost of 100 turns red.
  EXPECT_EQ(after(ask->btnAdd, 0), "3 60");
  EXPECT_EQ(after(ask->btnAdd, 3), "5 <color=red>100</color>");
  // New ingots change only the colour; the chosen count stays at 5.
  GivePoint(kIngots, 100);
  EXPECT_EQ(after(ask->btnAdd, 0), "5 100");
  GivePoint(kIngots, 70);
  Press(ask->btnFind);
  EXPECT_EQ(Bought(), "");
  EXPECT_EQ(after(ask->btnReduce, 6), "1 20");
  EXPECT_EQ(after(ask->btnAdd, 1), "2 40");
  Press(ask->btnFind);
  EXPECT_EQ(Bought(), "5101x2");
  EXPECT_FALSE(ask);
}

TEST_F(FindBack, TheListOpensByItselfOnceALogin) {
  GiveRole({.level = 20});
  Receive(msg::S2CAwardRetrieveList{.data = {{5101, 1}}, .isClear = true});
  EnterScene();
  const auto list = View<AwardFindView>();
  Press(list->btnClose);
  // The reward is still missed, so only the memory of having opened once keeps the list shut in
  // the next scene.
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(View<AwardFindView>());
}

TEST_F(FindBack, WhatCostsNothingIsAllAffordable) {
  // The price is 0, so the count cannot come from dividing the ingots by it; all 4 misses are
  // offered instead.
  GiveTable<AwardRetrievePo>(R"([1, 5102, 1, 1, 100, "100002|500", "100004|0"])");
  Press(OpenList({{5102, 4}}).at(0)->btnFind);
  EXPECT_EQ(Seen(View<AwardFindTipsView>()->texFindNum), "4");
}

TEST_F(FindBack, AMissedActivityCountsDownAndIsFoundForFree) {
  // The end is 30 seconds from now, given in seconds while kNow is in milliseconds. The text
  // reaches 20 after about ten, and the later run of 25 passes the end, where it must stop at 0.
  Receive(ProtocolOut::CMD_AWARDRETRIEVE_INFO, Varint{1}, Varint{300}, Varint{2}, std::int64_t{kNow / 1000 + 30},
          Varint{0}, Varint{1});
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN);
  EXPECT_FALSE(Lit(RedPointType::ACTIVITY_AWARDFIND));  // its tab is still hidden
  OpenFeature(OpenSystemType::OPEN_SYSTEM_AWARDFIND);
  Notify(N::UI_ACTIVITYHALLVIEW_OPEN, 4);
  EXPECT_TRUE(Lit(RedPointType::ACTIVITY_AWARDFIND));
  const auto row = View<Welfare_AwardFindItem>();
  EXPECT_EQ(Seen(row->text_Name), TextOf(11330141));
  EXPECT_EQ(Shown(row->btn_TokenFind, "token") + Shown(row->text_ylpzh, "done"), "done");
  EXPECT_TRUE(Until([&] { return Seen(row->text_Time) == "20秒"; }, 11));
  Run(25);
  EXPECT_EQ(Seen(row->text_Time), "0秒");

  Press(row->btn_FreeFind);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_AWARDRETRIEVE_GET, 300, 1));
  Receive(ProtocolOut::CMD_AWARDRETRIEVE_GET, Varint{300}, Varint{1}, Varint{0});
  EXPECT_FALSE(Lit(RedPointType::ACTIVITY_AWARDFIND));
  // The free find is used up by the reply, so the row now offers the one paid with a token.
  EXPECT_EQ(Shown(row->btn_FreeFind, "free") + Shown(row->btn_TokenFind, "token"), "token");
  Welfare_AwardFindProxy::Instance()->AwardInfo();
  EXPECT_EQ(WelfareProxy::Instance()->IsOPenAwardFind, 1);
  Heard shop(N::COMMERCETOTALVIEW_OPEN);
  Press(row->btn_GetWay);
  EXPECT_EQ(shop.Take<int>(), std::vector{2});
}

TEST_F(FindBack, TheNextRoleIsOfferedOnlyWhatItMissed) {
  OpenList({{5101, 4}});
  LogOut();
  EXPECT_FALSE(AwardFindProxy::Instance().IsFind());
}

TEST_F(FindBack, TheTimeLeftHasTwoUnits) {
  for (const auto& [seconds, shown] : std::map<int, std::string>{
           {86401, "1天0小时"}, {86400, "24小时0分钟"}, {3725, "1小时2分钟"}, {3600, "60分钟0秒"}, {60, "60秒"}}) {
    EXPECT_EQ(Welfare_AwardFindItem::GetTime(seconds), shown);
  }
}

}  // namespace G::rewardstest
