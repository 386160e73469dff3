/*
 * Plays the server and the player for two recharge pages: messages go in, widgets are pressed, and
 * visible texts and outgoing requests are compared as short joined strings. One fixture covers
 * three timed cards that are bought and claimed singly or together, the other a daily payment
 * event with offers and a ranking. The messages fill singleton proxies, so a page shows what was
 * received before. Sent hands out requests in the order they went out, which makes the order of
 * the checks matter.
 */
#include "config/helpers/GameApp.h"
#include "engine/widgets/LoopList.h"
#include "features/events/EventNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/DaoZhuProxy.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "features/recharge/cards/DaoZhuMediator.h"
#include "features/recharge/today/RechargeTodayMediator.h"
#include "features/recharge/today/RechargeTodayRankMediator.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "net/messages/Events.h"
#include "net/messages/Pvp.h"
#include "tests/GiveItem.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/helpers/CUtils.h"

namespace G::rewardstest {

class MonthCards : public PaidRewardsTest {
 protected:
  static Ref<DaoZhuView> Open() { return OpenPage<DaoZhuView>(N::SHOW_DAOZHU_VIEW); }
  // A letter for each card: not bought, open, or with a reward that waits.
  static void GiveCards(std::string_view cards) {
    // A card of type 9, open and with isGet set, goes along each time. It must stay out of the
    // group of three: with "---" nothing may show as ready to claim.
    msg::S2CMonthCardMsg all{{{.type = 9, .isOpen = true, .isGet = true}}};
    // Types count from 1, so cards[0] is type 1, and cards needs at least three letters. 'w' sets
    // isOpen as well as isGet.
    for (int i = 0; i < 3; ++i) all.monthCardMsg.push_back({i + 1, cards[i] != '-', 0, cards[i] == 'w'});
    Receive(all);
  }
};

TEST_F(MonthCards, ACardIsBoughtAndClaimedAndThenTellsItsDays) {
  const auto card = Open()->quarterCard;
  EXPECT_EQ(Seen(card->txtPrice) + " " + Seen(card->txtMoney) + " " + Seen(card->txtGold), "78 780 5400");
  EXPECT_EQ(ItemsOf(card->items), "100004x60");
  Press(card->btnPurcase);
  EXPECT_EQ(OrderedKey(), 1005);

  Receive(msg::S2CMonthCardRefresh{New<msg::MonthCardMsg>(2, true, kNow, true)});
  EXPECT_EQ(Seen(card->txtPrice) + Seen(card->tip), "--");
  EXPECT_TRUE(DaoZhuProxy::Instance().IsShowRedPoint());
  Press(card->btnReceive);
  EXPECT_EQ(Sent<msg::C2SMonthCardReward>()->type, 2);

  // Whole days count: two and a half days left read as 2, an end two days past is held at 0, and
  // an end of 0 gives a fixed text instead of a count.
  const std::pair<std::int64_t, std::string> ends[] = {
      {kNow + DateTime::kDay * 5 / 2, "剩余2天"}, {kNow - DateTime::kDay * 2, "剩余0天"}, {0, TextOf(20900001)}};
  for (const auto& [end, tip] : ends) {
    Receive(msg::S2CMonthCardRefresh{New<msg::MonthCardMsg>(2, true, end, false)});
    EXPECT_EQ(Seen(card->tip) + Shown(card->btnReceive, " claim"), tip);
  }
  EXPECT_FALSE(DaoZhuProxy::Instance().IsShowRedPoint());
}

TEST_F(MonthCards, TheyAreNotLeftToTheNextRole) {
  GiveCards("oww");
  HvsdkGameHandler::Sdk = {};  // with a channel, the logout would wait for its answer
  LogOut();
  for (const auto& [type, card] : DaoZhuProxy::Instance().dict) EXPECT_FALSE(card.isOpen || card.isGet) << type;
}

TEST_F(MonthCards, TheyAreOfferedAndClaimedTogether) {
  const auto page = Open();
  // With the third card missing, as in "ow-", btn3Buy is offered; with the third owned and the
  // second missing, as in "o-o", btn2Buy is. With all three owned the rewards must agree: all
  // waiting gives the claim, none waiting the grey text, and the mixed "owo" leaves btn3Buy
  // visible but off.
  const std::pair<const char*, const char*> cases[] = {{"ow-", "info buy3 - glow"}, {"o-o", "info buy2 - glow"},
                                                       {"owo", " buy3(off) -"},     {"ooo", " 明日可领 grey"},
                                                       {"---", "info buy3 - glow"}, {"www", " 一键领取! glow"}};
  for (const auto& [cards, shown] : cases) {
    GiveCards(cards);
    EXPECT_EQ(Shown(page->txtInfo, "info") + Shown(page->btn2Buy, " buy2") +
                  Shown(page->btn3Buy, page->btn3Buy->interactable ? " buy3" : " buy3(off)") + " " +
                  Seen(page->txt3Receive) + Shown(page->red3Receive, "!") +
                  (page->txt3Receive->IsLive() ? Grey(page->txt3Receive) : "") + Shown(page->effectRoot, " glow"),
              shown);
  }
  // The last case left all three rewards waiting, so one press sends a request per card, in the
  // order of their types.
  Press(page->btn3Receive);
  for (const int type : {1, 2, 3}) EXPECT_EQ(Sent<msg::C2SMonthCardReward>()->type, type);
  GiveCards("--o");
  Press(page->btn2Buy);
  EXPECT_EQ(OrderedKey(), 1007);
  GiveCards("---");
  Press(page->btn3Buy);
  EXPECT_EQ(OrderedKey(), 1008);
}

class RechargeToday : public RewardsTest {
 protected:
  RechargeToday() {
    // Entry 11 comes twice and the later one counts: with 1 bought of 2, the offer still has one
    // purchase left.
    Receive(msg::S2CTodayPayMsg{false, New<msg::TodayPayMsg>(msg::TodayPayMsg{1, 900, {{11, 2}, {11, 1}}})});
  }

  static Ref<RechargeTodayView> Open() { return OpenPage<RechargeTodayView>(N::SHOW_RECHARGE_TODAY_VIEW); }
  static Ptr<msg::EverydayPayRanks> Ranking(int ownRank, int ownPay) {
    return New<msg::EverydayPayRanks>(msg::EverydayPayRanks{
        {{1, 7, "甲", 1, 3001}, {2, 8, "乙", 1, 1000}, {4, 9, "丙", 1, 1001}, {6, 10, "丁", 1, 9999}},
        ownRank,
        ownPay});
  }
  static void GiveRanking(int ownRank, int ownPay, int type = 40100) {
    Receive(msg::S2CFindRankList{.rankType = type, .everydayPayRanks = Ranking(ownRank, ownPay)});
  }
  static Lines Ranks() {
    const auto v = View<RechargeTodayRankView>();
    Lines lines;
    for (const auto& row : v->list->Node().AllBelow<RechargeTodayRankItemView>()) {
      lines.push_back(Shown(row->imgFirst, "gold") + Shown(row->imgSecond, "silver") + Seen(row->txtRank) +
                      Seen(row->txtName) + Seen(row->txtPay));
    }
    lines.push_back(Seen(v->txtRank) + Seen(v->txtName) + Seen(v->txtPay));
    return lines;
  }
};

TEST_F(RechargeToday, ThePageShowsThePeriodAndCountsDownToTheEvening) {
  EXPECT_EQ(Sent<msg::C2SFindRankList>()->rankType, 40100);
  const auto page = Open();
  Lines bands;
  for (const auto& band : page->rewards->Node().AllBelow<RechargeTodayRewardItemView>()) {
    bands.push_back(Seen(band->txtName) + ItemsIn(band->grid));
  }
  EXPECT_EQ(bands, (Lines{"第1名（充值满3000）101007x2 100004x500", "第2-5名（充值满1000）102003x3"}));
  EXPECT_EQ(Seen(page->txtHours) + Seen(page->txtRechargeMoney) + Seen(page->txtRank), "每日0:00-22:00900-");

  // kNow is noon and the clock runs in milliseconds: ten hours less 100 seconds later leaves 100
  // seconds until 22:00.
  GameApp::SetCurrentTime(kNow + (10 * 3600 - 100) * 1000);
  EXPECT_EQ(RechargeTodayProxy::GetCountDown(), 100);
  GiveRanking(0, 0);
  EXPECT_EQ(Seen(page->txtCountDown), CUtils::GetTimeDesBySecond(100));
  GameApp::SetCurrentTime(kNow + 11 * 3600 * 1000);
  Run(1.1f);
  EXPECT_EQ(Seen(page->txtCountDown), TextOf(40400005));

  Receive(msg::S2CTodayPayMsg{.isEnd = true});
  GiveRanking(0, 0);
  EXPECT_FALSE(RechargeTodayProxy::Instance().IsOpen());
  EXPECT_EQ(std::pair(page->offers->Count(), Seen(page->txtRechargeMoney)), std::pair(0, std::string("0")));
}

TEST_F(RechargeToday, AnOfferIsPaidForAndSellsOut) {
  const auto offers = Open()->offers->Node().AllBelow<RechargeTodayBuyItemView>();
  const auto shown = [&](int i) {
    const auto offer = offers.at(i);
    return Format("{0} {1}>{2} {3}", ItemsOf(std::array{offer->itemCell}), Seen(offer->txtPrice),
                  Seen(offer->txtDiscountPrice), Seen(offer->txtLimitBuyNum));
  };
  EXPECT_EQ(shown(0), "101002x3 200>120 今日还可购买1次");
  Heard gold(N::HANDLER_GOLD_NOT_HAVE), jade(N::SHOW_INSUFFICIENT_JADE);
  // With false the refusal is silent: the single gold prompt and the single jade notice counted
  // below come from later calls.
  EXPECT_FALSE(RechargeTodayProxy::IsCanBuy(11, false));
  GivePoint(ResourcePointType::SILVERINGOT, 400);
  Press(offers.at(1)->btnBuy);
  EXPECT_EQ(Sent<msg::C2STodayPayBuy>()->shopId, 12);
  // The ingots do not cover offer 11, so the purchase waits inside the prompt and its request goes
  // out only after ActionBuy.
  Press(offers.at(0)->btnBuy);
  EXPECT_FALSE(Sent<msg::C2STodayPayBuy>());
  const auto prompts = gold.Take<Ptr<GoldNotHaveMessage>>();
  ASSERT_EQ(prompts.size(), 1u);
  EXPECT_EQ(prompts[0]->GoldNeedNum, 120);
  prompts[0]->ActionBuy();
  Settle();
  EXPECT_EQ(Sent<msg::C2STodayPayBuy>()->shopId, 11);

  Receive(msg::S2CTodayPayBuy{New<msg::TodayPayBuy>(11, 2)});
  // The sold out offer has moved behind the other. The views gathered at the start are filled
  // anew, so index 1 now shows 11.
  EXPECT_EQ(shown(1) + Shown(offers.at(1)->soldOut, " out"), "101002x3 200>120 - out");
  GivePoint(ResourcePointType::SILVERINGOT, 31);
  EXPECT_FALSE(RechargeTodayProxy::IsCanBuy(12, true));
  EXPECT_EQ(jade.Times(), 1);
}

TEST_F(RechargeToday, ARankCountsOnlyWithTheAmountOfItsBand) {
  const auto page = Open();
  ForgetSent();
  Press(page->btnRank);
  EXPECT_EQ(Sent<msg::C2SFindRankList>()->rankType, 40100);
  GiveRanking(2, 1000);
  GiveRanking(1, 5000, 10100);
  // The list needs more than the band's amount: 1000 at rank 2 is dropped, 1001 at rank 4 stays,
  // and rank 6 has no band. The player's own rank still counts at exactly 1000. The ranking of
  // type 10100 changes nothing.
  EXPECT_EQ(Ranks(), (Lines{"gold-甲3001", "4丙1001", "2云中鹤1000"}));
  EXPECT_EQ(Seen(page->txtRank) + Shown(page->txtDontExistRank, "none"), "2");
  GiveRanking(2, 999);
  // At 999 the rank falls away, and the amount is the 900 of the payment message, not that of the
  // ranking.
  EXPECT_EQ(Ranks().back(), "-云中鹤900");
  EXPECT_EQ(Seen(page->txtRank) + Shown(page->txtDontExistRank, "none"), "-none");
}

TEST_F(RechargeToday, TheRotatingActivityRanksEverybody) {
  ForgetSent();
  Notify(N::SHOW_ROTATE_TODAY_PAY_RANK_LIST);
  EXPECT_EQ(Sent<msg::C2SFindRankList>()->rankType, 40200);
  // The player's own rank and amount come from this message, so the zeros in the ranking must not
  // replace them.
  Receive(msg::S2CRotateTodayPayNowMsg{.rank = 7, .pay = 55});
  GiveRanking(0, 0, 40200);
  Receive(msg::S2CFindRankList{.rankType = 10100});
  GiveRanking(2, 1000);  // of the other event
  EXPECT_EQ(Ranks(), (Lines{"gold-甲3001", "silver-乙1000", "4丙1001", "6丁9999", "7云中鹤55"}));
}

}  // namespace G::rewardstest
