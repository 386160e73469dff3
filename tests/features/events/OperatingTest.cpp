/*
 * Tests the window of timed activities by feeding it the messages a server would send. A list
 * message brings the activities with their gears, and a progress message tells how far the player
 * has come. The fixture turns the menu and gear rows that result into short strings, which the
 * tests compare. A list has to arrive before the window is opened, as it doesn't open without one.
 * Presses then show which command goes out, or which tip comes instead.
 */
#include "engine/assets/Texture.h"
#include "engine/widgets/ScrollView.h"
#include "features/events/EventNotes.h"
#include "features/events/OperateProxy.h"
#include "features/events/operating/OperateBanner.h"
#include "features/events/operating/OperatePageItem.h"
#include "features/events/operating/OperateView.h"
#include "hud/entries/MainActivityEntryView.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "tests/EnterScene.h"
#include "tests/features/welfare/TracksTest.h"
#include "ui/helpers/KitLite.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G::rewardstest {

class OperatingActivities : public TracksTest {
 protected:
  enum : int { kRecharge = 2, kSpend, kPurchase, kExchange = 9 };
  // kNow counts milliseconds and the messages carry seconds, so an activity given here ends 30
  // seconds after kNow.
  static constexpr int kEnd = kNow / 1000 + 30;

  // For recharge and spending need is an amount such as "300", for purchases and exchanges it
  // lists items such as "101005|3,101006|1". Rows are sorted by order, not by place in the
  // message: gears 7 and 8 with orders 2 and 1 show as 8, 7.
  static ByteArray Gear(int id, const char* need, int order, int times, const char* gives = "101002|1") {
    return Bytes(Varint{id}, need, Varint{order}, Varint{times}, gives, Format("档{0}", id));
  }
  // The id is what tells the kinds apart here, since the number 11 after it stays the same. The
  // name is split at its bars into a title and two texts, and the count must precede the gears.
  static ByteArray Activity(int id, const char* name, const std::vector<ByteArray>& gears, const char* banner = "") {
    return Bytes(Varint{id}, Varint{11}, Varint{kEnd}, Varint{kEnd + 900}, name, banner,
                 static_cast<std::int16_t>(gears.size()), gears);
  }
  static void GiveList(const std::vector<ByteArray>& activities) {
    Receive(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_LIST, static_cast<std::int16_t>(activities.size()), activities);
  }
  // The numbers 21 to 26 fill fields that no test looks at. What the texts mean depends on the
  // kind: recharge reads available and taken by the needed amount, spending goes by amount and
  // spent, and an exchange reads taken by gear id, so that "4|2" is gear 4 exchanged twice.
  static void GiveProgress(int id, int amount, const char* spent, const char* taken = "", const char* available = "") {
    Receive(ProtocolOut::CMD_DYNOPERATING_ACTIVITY_INFO, std::int16_t{1}, Varint{id}, Varint{21}, Varint{22},
            Varint{23}, Varint{amount}, Varint{24}, Varint{25}, spent, taken, available, "26");
    // The rows get a moment to follow the message before a test reads them.
    Run(0.2f);
  }
  // The reference is empty when the window refused to open, which a test can check directly.
  static Ref<OperateView> Open() {
    Notify(N::OPERATE_VIEW_SHOW);
    Run(1);
    return View<OperateView>();
  }
  static void Choose(int row) {
    Press(RowOf<OperateItem>(View<OperateView>()->m_Dl, row));
    Run(0.5f);
  }
  static Ref<OperatePageItem> GearRow(int i) { return RowOf<OperatePageItem>(View<OperateView>()->m_PageList, i); }

  // ">充值charge_selected!" reads as the arrow of the chosen row, its name, its icon and a lit red
  // point.
  static Lines Menu() {
    return RowsOf<OperateItem>(View<OperateView>()->m_Dl, [](const auto& row) {
      return Shown(row.m_GoArrow, ">") + Seen(row.m_TxtName) + Seen(row.m_ImgIcon) + Shown(row.m_GoRedPoint, "!");
    });
  }
  // A hidden text reads as "-". So "档8领取--" is a gear with a claim label and no progress or count,
  // while "档8-已领取-" has been taken.
  static Lines Gears() {
    return RowsOf<OperatePageItem>(View<OperateView>()->m_PageList, [](const auto& row) {
      return Seen(row.titleText) + Seen(row.lingQuLabel) + Seen(row.txtProgress) + Seen(row.leftTime);
    });
  }
  // Walks the parts from first to last. Item cells print as items, and the signs between them are
  // told by node name: "add" at the start gives a plus, another name an equals sign.
  static std::string Formula(const OperatePageItem& row) {
    std::string formula;
    for (const auto& part : row.exchangeRoot->Children()) {
      const auto cell = part->Get<ItemCell>();
      formula += cell ? ItemsOf(std::array{cell}) : Shown(part, part->Name().starts_with("add") ? " + " : " = ");
    }
    return formula;
  }
};

TEST_F(OperatingActivities, TheEntryShowsThatARewardWaits) {
  EnterScene();
  Run(1);
  const auto dot = View<MainActivityEntryView>()->btnOperateActivity->Node().Find("RedPoint");
  GiveList({Activity(kRecharge, "充值", {Gear(8, "300", 1, 1)})});
  // The gear is reported as available both times. Naming 300 in taken as well is what puts the dot
  // out.
  for (const bool waits : {true, false}) {
    GiveProgress(kRecharge, 680, "", waits ? "" : "300", "300|1");
    Run(0.6f);
    EXPECT_EQ(dot->Active(), waits);
  }
}

TEST_F(OperatingActivities, RechargeAndSpendingAreClaimedByTheirAmounts) {
  const int changes = SystemOpenProxy::Instance()->StateChangeTime;
  GiveList(
      {Activity(kRecharge, "充值|已充 |多充多得", {Gear(7, "900", 2, 1), Gear(8, "300", 1, 1, "101003|5,100003|1")}),
       Activity(kSpend, "消费|坏", {Gear(1, "100", 1, 1), Gear(2, "500", 2, 1), Gear(3, "800", 3, 1)})});
  // One message counts as one change, although it carries two activities.
  EXPECT_EQ(SystemOpenProxy::Instance()->StateChangeTime, changes + 1);
  // 900 stands in spent, which recharge doesn't go by, so gear 7 stays unreached while 300 in
  // available opens gear 8.
  GiveProgress(kRecharge, 680, "900", "", "300|1");
  EXPECT_TRUE(OperateProxy::Instance()->haveRewardUnTaken());
  const auto window = Open();
  const auto lines = [&] { return Seen(window->m_DesText) + Seen(window->m_DesText1) + Shown(window->btnCharge, "+"); };
  EXPECT_EQ(Menu(), (Lines{">充值charge_selected!", "消费charge_everyday_unselected"}));
  EXPECT_EQ(lines(), "已充 <color=#FFFFFFFF>680</color>多充多得+");
  EXPECT_EQ(Gears(), (Lines{"档8领取--", "档7未达成--"}));
  EXPECT_EQ(ItemsIn(GearRow(0)->iconFather), "101003x5 100003x1");
  Press(GearRow(0)->lingQuBtn);
  // The claim names the gear by its needed amount 300, not by its id 8.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DYNOPERATING_GET_AWARD, int{kRecharge}, 300, 1));
  GiveProgress(kRecharge, 900, "", "300", "300|1");
  EXPECT_EQ(lines(), "已充 <color=#FFFFFFFF>900</color>多充多得+");
  EXPECT_EQ(Gears().front(), "档8-已领取-");
  EXPECT_FALSE(OperateProxy::Instance()->haveRewardUnTaken());

  Choose(1);
  // Here taken and available contradict the rest to show that spending ignores them. The 500 spent
  // reaches gear 2 although taken names it, gear 3 needs 800 although available names it, and 100
  // in spent marks gear 1 as claimed.
  GiveProgress(kSpend, 500, "100", "500|1", "800|1");
  EXPECT_EQ(Menu(), (Lines{"充值charge_unselected", ">消费charge_everyday_selected!"}));
  // "消费|坏" has two parts instead of three, and both texts stay empty.
  EXPECT_EQ(lines(), "");
  EXPECT_EQ(Gears(), (Lines{"档1-已领取-", "档2领取--", "档3未达成--"}));
  // 500 is the one amount named now, yet the gear at 100 still counts as claimed.
  GiveProgress(kSpend, 500, "500");
  EXPECT_EQ(Gears(), (Lines{"档1-已领取-", "档2-已领取-", "档3未达成--"}));
  GiveProgress(kSpend, 0, "");
  EXPECT_EQ(Gears(), (Lines{"档1未达成--", "档2未达成--", "档3未达成--"}));
}

TEST_F(OperatingActivities, APurchaseNeedsItsPriceAndStopsAtTheEnd) {
  GivePoint(kJade, 45);
  GiveList({Activity(kPurchase, "抢购| |", {Gear(5, "100003|60", 1, 3), Gear(6, "100003|10", 2, 1)})});
  // One purchase of each gear leaves 3 - 1 = 2 of gear 5 and 1 - 1 = 0 of gear 6.
  GiveProgress(kPurchase, 7, "", "5|1,6|1", "5|1,6|1");
  const auto window = Open();
  EXPECT_EQ(Seen(window->m_DesText) + Shown(window->btnCharge, "+"), " ");
  // GiveProgress and Open have run 1.2 of the 30 seconds, and the countdown stands at 29.
  EXPECT_EQ(Seen(window->m_DesText2),
            Format("剩余时间：<color=#FFFFFFFF>{0}</color>", KitLite::GetTimeFormatDHMS(29, 15)));
  EXPECT_EQ(Gears(), (Lines{"档5抢购-剩余2个", "档6-已售罄剩余0个"}));
  EXPECT_EQ(Seen(GearRow(0)->limitTimeBuyDes), Localized(22500439, CUtils::GetItemName(kJade), "45/60"));
  Press(GearRow(0)->lingQuBtn);
  EXPECT_EQ(Tips(), TextOf(21801521) + CUtils::GetItemName(kJade) + TextOf(21800301));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_DYNOPERATING_QIANGGOUORDUIHUAN));
  // Exactly the price is enough.
  GivePoint(kJade, 60);
  Run(0.2f);
  EXPECT_EQ(Seen(GearRow(0)->limitTimeBuyDes), Localized(22500439, CUtils::GetItemName(kJade), "60/60"));
  Press(GearRow(0)->lingQuBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DYNOPERATING_QIANGGOUORDUIHUAN, int{kPurchase}, 5));

  // This carries the clock past kEnd with the window open. The purchase label gives way to the
  // text for the end, while the count of 2 stays.
  Run(31);
  EXPECT_EQ(Seen(window->m_DesText2), TextOf(21801515));
  EXPECT_EQ(Gears().front(), "档5-" + TextOf(21801515) + "剩余2个");
}

TEST_F(OperatingActivities, AnExchangeNeedsEveryItem) {
  GiveItem(101005, 5);
  GiveList({Activity(kExchange, "兑换||", {Gear(4, "101005|3,101006|1", 1, 2, "102003|7")})});
  GiveProgress(kExchange, 0, "");
  Open();
  // A cost shows what is owned over what is needed. With 5/3 and 0/1, the one lacking item bars
  // the exchange and keeps the red point off.
  EXPECT_EQ(Formula(*GearRow(0)), "101005x5/3 + 101006x0/1 = 102003x7");
  EXPECT_EQ(Menu(), (Lines{">兑换exchange_selected"}));
  EXPECT_EQ(Gears(), (Lines{"----"}));
  Press(GearRow(0)->btnExchange);
  EXPECT_EQ(Tips(), TextOf(21801522));

  GiveItem(101006);
  Run(0.2f);
  EXPECT_EQ(Formula(*GearRow(0)), "101005x5/3 + 101006x1/1 = 102003x7");
  EXPECT_EQ(Menu(), (Lines{">兑换exchange_selected!"}));
  Press(GearRow(0)->btnExchange);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_DYNOPERATING_QIANGGOUORDUIHUAN, int{kExchange}, 4));

  // Two of two exchanges are used up, which now bars the way although the items are still there.
  GiveProgress(kExchange, 0, "", "4|2");
  EXPECT_EQ(Seen(GearRow(0)->txtExchangesLeft) + Grey(GearRow(0)->imgExchange), "剩余0个 grey");
  Press(GearRow(0)->btnExchange);
  EXPECT_EQ(Tips(), TextOf(21801520));
  // WasSent took the earlier exchange out of the record, so this speaks for the last press alone.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_DYNOPERATING_QIANGGOUORDUIHUAN));
}

TEST_F(OperatingActivities, BannersComeFromTheWebOnceForEachWindow) {
  Lines asked;
  const auto serve = [&](const engine::WebCall& call) {
    asked.push_back(call.address);
    // The lost address answers with a proper picture too, so its status 404 has to be what keeps
    // the banner away.
    return engine::WebAnswer{Texture::Make(64, 32)->Png(), call.address.ends_with("lost") ? 404 : 200};
  };
  // The file prefix gets the same handler so that a request to it would show up in asked.
  for (const char* prefix : {"https://cdn/", "file:///"}) engine::Web::On(prefix, serve);
  GiveList({Activity(1, "甲", {}, "https://cdn/a"), Activity(2, "乙", {}, "https://cdn/lost"),
            Activity(6, "丙", {}, "file:///secret.png")});
  const auto window = Open();
  EXPECT_EQ(window->m_Banner->Node().Rect()->Width(), 64);
  // Row 0 comes last to show that its banner returns within the same window without a second
  // request.
  for (const int row : {1, 2, 0}) {
    Choose(row);
    EXPECT_EQ(window->m_Banner->IsLive(), row == 0) << row;
  }
  Press(window->m_BtnClose);
  Run(1);
  Open();
  EXPECT_EQ(asked, (Lines{"https://cdn/a", "https://cdn/lost", "https://cdn/a"}));
}

TEST_F(OperatingActivities, MalformedTextsCostOnlyTheirOwnActivity) {
  // Rows keep the order of the list. Opening draws the broken purchase in row 0, and the two
  // choices go on to the broken exchange and to the sound activity.
  GiveList({Activity(kPurchase, "", {Gear(1, "x", 1, 1, "|,y|")}),
            Activity(kExchange, "兑换", {Gear(1, ",7", 1, 1, "")}),
            Activity(kRecharge, "充值", {Gear(1, "50", 1, 1)})});
  GiveProgress(kPurchase, 0, "", "|x,", ",");
  // "50" without a count behind it is enough to make the gear available.
  GiveProgress(kRecharge, 0, "", "", "50");
  Open();
  Choose(1);
  Choose(2);
  EXPECT_EQ(Gears(), (Lines{"档1领取--"}));
}

TEST_F(OperatingActivities, AListThatIsToldAgainStaysWhereItWasScrolled) {
  std::vector<ByteArray> gears;
  for (int i = 1; i <= 12; ++i) gears.push_back(Gear(i, "50", i, 1));
  GiveList({Activity(kRecharge, "充值", gears)});
  const auto list = Open()->m_PageList->Node().Above<ScrollView>();
  list->SetVertical(0.5f);
  const float place = list->Position().y;
  // The same list is told again on purpose: rebuilding the rows must not throw the player back to
  // the top.
  GiveList({Activity(kRecharge, "充值", gears)});
  Run(0.5f);
  EXPECT_NEAR(list->Position().y, place, 0.01f);
}

TEST_F(OperatingActivities, TheWindowFollowsANewListAndGoesWithAnEmptyOne) {
  EXPECT_FALSE(Open());
  GiveList({Activity(1, "甲", {}), Activity(2, "乙", {})});
  Open();
  Choose(1);
  // This comes while activity 2 has no gear yet. It has to be kept, as the gear that the next list
  // brings is claimable because of it.
  GiveProgress(2, 0, "", "", "50");
  GiveList({Activity(6, "丙", {}), Activity(2, "丁", {Gear(1, "50", 1, 1)})});
  EXPECT_EQ(Menu(), (Lines{"丙charge_unselected", ">丁charge_selected!"}));
  EXPECT_EQ(Gears(), (Lines{"档1领取--"}));
  GiveList({});
  EXPECT_FALSE(View<OperateView>());
}

}  // namespace G::rewardstest
