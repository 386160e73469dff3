/*
 * Drives the shop page, its buy window, the currency exchange and quick buy as a player would,
 * then checks which commands went out and what the windows show. Notifications open a window,
 * presses and typed keys work it, and server answers are fed in by hand through Receive, so a test
 * decides whether an answer comes, comes twice or is a refusal. Points and bought counts have to
 * be in place before the press that depends on them. Sent commands and tips are used up as they
 * are looked at, which is why asking for the same command again proves that it went out once.
 */
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/CommerceShopPo.h"
#include "config/records/LimitShopPo.h"
#include "config/records/RmbShopPo.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/RoleConfigProxy.h"
#include "features/shop/CommerceViewProxy.h"
#include "features/shop/ItemMallProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/QuickBuy.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/ShoppingProxy.h"
#include "features/shop/StoreProxy.h"
#include "features/shop/exchange/CurrencyExchangeView.h"
#include "features/shop/exchange/GoldNotHaveMediator.h"
#include "features/shop/exchange/InsufficientJadeMediator.h"
#include "features/shop/mall/CommerceTotalViewMediator.h"
#include "features/shop/mall/NewShopBuyMediator.h"
#include "features/shop/mall/NewShopMediator.h"
#include "features/shop/quickbuy/QuickBuyViewMediator.h"
#include "features/shop/widgets/GiftView.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/Asked.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/Tap.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/ActivityIndicatorView.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/PressListeners.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/navi/NaviView.h"
#include "ui/tabs/TabStrip.h"

namespace G::ShopTests {

namespace N = NotificationConstant;
using P = ResourcePointType;
using Ints = std::vector<int>;
using Texts = std::vector<std::string>;
using Key = SmallKeyboardKeyValue::KeyValue;

// Starts each test with a role of clan 1 at level 5, ten bag cells and the shop features opened.
// Tests that need goods of a higher level raise it themselves, and none starts with points of its
// own here.
class Shop : public GameTest {
 protected:
  // kGemRow is the mall row that sells kGem, so an edit of that row changes who may buy the gem.
  // kOtherClan has to differ from the clan given in the constructor.
  static constexpr int kPotion = 101001, kStone = 102001, kGem = 103001, kGemRow = 202, kOtherClan = 2;
  // Both ids serve in two directions: tests look for them among the sent commands and also feed
  // them to Receive as the answer.
  static constexpr int kDeal = ProtocolIn::CMD_MALL_TRADE, kExchange = ProtocolIn::CMD_ROLE_CURRENCY_TRANSFORM;
  // Typed as one byte because arguments are given to the wire helpers by type; a bare 0 would be
  // an int.
  static constexpr std::uint8_t kZero = 0;

  Shop() {
    GiveRole({.clan = 1, .level = 5});
    GiveBagCells(10);
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_BUSINESS_MAIN, OpenSystemType::OPEN_SYSTEM_BUSINESS_CHARGE});
  }

  // Builds a list of bought counts as a 16-bit size followed by pairs of id and count. {{201, 5},
  // {203, 2}} becomes 2, 201, 5, 203, 2, and an empty map leaves just the size 0. The map puts the
  // ids in ascending order.
  static ByteArray Counts(const std::map<int, int>& bought) {
    std::vector<ByteArray> entries;
    for (const auto& [id, count] : bought) entries.push_back(Bytes(Varint{id}, Varint{count}));
    return Bytes(static_cast<std::int16_t>(entries.size()), entries);
  }
  static void ListMall(const std::map<int, int>& bought) {
    Receive(ProtocolOut::CMD_MALL_PRE, Counts(bought), Counts({}), kZero, kZero);
  }
  // A sold-out one is negative.
  static Ints Ids(const NewShopProxy::GoodsList& list) {
    // The sign lets one comparison check the order and the sold-out state together: row 201 at its
    // limit comes out as -201.
    Ints ids;
    for (const auto& entry : list) ids.push_back(entry->isReachMax ? -entry->goods.id : entry->goods.id);
    return ids;
  }
  // Goes the player's way to a buy window: tab, then goods, then window. The enum value indexes
  // both the toggles and the lists, so these must stay in the order of NewShopType, and the shop
  // page must already be open.
  static Ref<NewShopBuyView> Pick(NewShopType tab, int row) {
    const auto page = View<NewShopView>();
    Press(page->toggles.at(static_cast<int>(tab)));
    Press(page->lists.at(static_cast<int>(tab))->Cells().at(row));
    return View<NewShopBuyView>();
  }
  // Plays the small keyboard by sending its notifications directly, so no keyboard needs to be
  // open. The source must be the name under which the receiving window listens, such as "NewShop"
  // or "QuickBuy".
  static void Keys(const char* source, std::initializer_list<Key> keys) {
    for (const Key key : keys) Facade::SendAny(N::SMALL_KEYBOARD_VIEW_SEND, key, source);
  }
};

TEST_F(Shop, ListsWhatThisRoleMayBuyAndTheSoldOutLast) {
  EXPECT_EQ(Ids(NewShopProxy::GetRmbShopList(P::GOLDINGOT)), (Ints{201, 202, 207}));
  // Five bought exhaust row 201, while two of row 203 leave it on sale. With level 10 further rows
  // join, and 201 moves behind them as -201.
  ListMall({{201, 5}, {203, 2}});
  GiveLevel(10);
  EXPECT_EQ(Ids(NewShopProxy::GetRmbShopList(P::GOLDINGOT)), (Ints{202, 203, 205, 207, 223, -201}));
  StoreProxy::RequestStoreShow();
  // The indicator stands from the request until the listing arrives; an answer that did not take
  // it down would leave the player blocked.
  EXPECT_TRUE(View<ActivityIndicatorView>());
  ListMall({});
  EXPECT_FALSE(View<ActivityIndicatorView>());
  // The empty listing frees 201 again, and 203 is gone because it was shown just while the listing
  // counted it.
  EXPECT_EQ(Ids(NewShopProxy::GetRmbShopList(P::GOLDINGOT)), (Ints{201, 202, 205, 207, 223}))
      << "the next day draws other goods";

  // The leading 1 marks a successful trade. Its count of 20 uses up row 301, which therefore drops
  // behind 302 without a new listing.
  Receive(ProtocolOut::CMD_COMMERCE_SHOP_TRADE, std::uint8_t{1}, std::int16_t{1}, Varint{301}, Varint{20}, Varint{3});
  const Ints forCopper = Ids(NewShopProxy::GetMoneyShopList());
  EXPECT_EQ(std::pair(forCopper.front(), forCopper.back()), std::pair(302, -301));
  Receive(ProtocolOut::CMD_INTEGRAL_SHOP_OPEN, Counts({{401, 10}}));
  EXPECT_EQ(Ids(NewShopProxy::GetScoreShopData(1)), (Ints{402, -401}));
  EXPECT_EQ(NewShopProxy::GetScoreTypes(), (Ints{1, 2, 3, 4, 0}));

  // Empties the collected tips, so that the check below sees the refusal alone.
  Tips();
  // The role is of clan 1, so a gem row for clan 2 must end in a tip instead of a buy window.
  EditRow<RmbShopPo>(kGemRow).jobType = kOtherClan;
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kGem, NewShopType::YuanBao});
  EXPECT_EQ(Tips(), "非此职业装备");
  EXPECT_FALSE(View<NewShopBuyView>());
}

// Of the two items in the bag just the one that a commerce row deals in may be listed; 104001 is
// there to be filtered out.
TEST_F(Shop, TheCommerceShopKnowsWhatTheBagHoldsForIt) {
  const int dealtIn = Find<CommerceShopPo>(301)->itemId;
  GiveItem(dealtIn);
  GiveItem(104001);
  const auto items = CommerceViewProxy::GetList_ItemVO();
  ASSERT_EQ(items->size(), 1u);
  EXPECT_EQ(items->front()->itemId, dealtIn);
}

TEST_F(Shop, EachTabBuysThroughItsOwnCommand) {
  // Plenty of each currency keeps a shortfall from diverting a purchase into an exchange or
  // recharge window.
  for (const int point : {P::COPPER, P::SILVERINGOT, P::GOLDINGOT, P::MILITARYEXPLOITS}) GivePoint(point, 9000);
  Notify(N::COMMERCETOTALVIEW_OPEN, 0);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_CUMULATE, int{P::GOLDINGOT}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MALL_PRE) && WasSent(ProtocolIn::CMD_COMMERCE_SHOP_PRE) &&
              WasSent(ProtocolIn::CMD_INTEGRAL_SHOP_OPEN));
  const auto buyTwo = [](NewShopType tab) {
    const auto window = Pick(tab, 0);
    Press(window->btnIncrease);
    Run(1);
    // The place is taken before the first tap, since that tap closes the window. The second one
    // then lands on whatever lies at the same spot, which must not open other goods.
    const auto place = PlaceOf(window->btnPurchase);
    for (int tap = 0; tap < 2; ++tap) Tap(place);
    EXPECT_FALSE(View<NewShopBuyView>()) << "a hasty second tap must not meet the goods behind";
    Run(11);  // no answer comes
  };
  buyTwo(NewShopType::Discount);
  // Discount goods share their buy command with the score goods further down; the row id, 461
  // against 421, tells them apart.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_INTEGRAL_SHOP_BUY, 461, 2));
  buyTwo(NewShopType::Yubi);
  EXPECT_TRUE(WasSent(kDeal, kZero, 101, 2));
  buyTwo(NewShopType::Money);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_COMMERCE_SHOP_TRADE, kZero, std::int16_t{1}, 301, 2));

  Notify(N::SHOPVIEW_OPEN, 1);
  Press(View<NewShopView>()->scrollRectScore->Cells().at(1));
  Run(1);
  EXPECT_EQ(View<NaviView>()->NaviResViews.at(1)->TxtNum->GetText(), "9000") << "of the points that pay here";
  // The bar is already on screen here, so this checks that it follows a change and does not just
  // read the points when it opens.
  for (const int point : {P::COPPER, P::SILVERINGOT, P::GOLDINGOT, P::MILITARYEXPLOITS}) GivePoint(point, 8000);
  EXPECT_EQ(View<NaviView>()->NaviResViews.at(1)->TxtNum->GetText(), "8000") << "all points are told at a login anew";
  buyTwo(NewShopType::Score);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_INTEGRAL_SHOP_BUY, 421, 2));

  // Both listeners must exist before the notification, or they would miss it. Page 2 is the
  // recharge page, and the resource bar has to give way to it exactly once.
  Heard barHidden(N::HIDE_RESOURCE_POINT_NAVI_VIEW), recharge(N::RECHARGE_OPEN);
  Notify(N::COMMERCETOTALVIEW_OPEN, 2);
  EXPECT_EQ((Ints{barHidden.Times(), recharge.Times()}), (Ints{1, 1}));
}

TEST_F(Shop, ThePageStartsOverOnThePressAfterARequest) {
  Notify(N::COMMERCETOTALVIEW_OPEN, 1);
  // Created after the page was opened, so that the first showing is not counted. Neither the early
  // press nor the repeated request shows the page again; of the two presses after them, one does.
  Heard shown(N::SHOW_NEW_SHOP_VIEW);
  const auto tab = View<CommerceTotalView>()->cwd->M_TabObjList.at(1);
  Press(tab);
  Notify(N::COMMERCETOTALVIEW_OPEN, 1);
  EXPECT_EQ(shown.Times(), 0);
  for (int press = 0; press < 2; ++press) Press(tab);
  EXPECT_EQ(shown.Times(), 1);
}

TEST_F(Shop, ACountStaysWithinItsLimitsAndItsCostDoesNotWrap) {
  // Row 201 sells kStone with a limit of 5, so three bought leave 2, the count to which a typed 7
  // is cut below.
  ListMall({{201, 3}});
  GivePoint(P::GOLDINGOT, 100);
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kStone, NewShopType::YuanBao});
  const auto window = View<NewShopBuyView>();
  const auto after = [&](std::initializer_list<Key> keys) {
    Keys("NewShop", keys);
    return Texts{window->txtNum->GetText(), Tips()};
  };
  Tips();
  // Back empties the count, and confirming the empty count gives a tip and puts 1 back instead of
  // leaving a purchase of nothing.
  EXPECT_EQ(after({Key::Back, Key::Sure}), (Texts{"1", "购买数量不能为0"}));
  EXPECT_EQ(after({Key::Seven}), (Texts{"2", "已达到最大限购数"}));
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kGem, NewShopType::YuanBao});
  // The typed 1 is appended to the standing 1, and the resulting 11 is cut to 10. Gold is not what
  // bounds it: at 32 each, 100 gold pays for three.
  EXPECT_EQ(after({Key::One}), (Texts{"10", TextOf(21801167)}));

  // A gem costs 32, so 1 << 27 of them cost 2^32, or 4294967296. In 32 bits that product would
  // wrap to 0 and look affordable, and the purchase would be sent.
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kGem, NewShopType::YuanBao, {}, 1 << 27});
  EXPECT_EQ(window->txtCost->GetText(), "4294967296");
  Press(window->btnPurchase);
  EXPECT_FALSE(SentCommand(kDeal));
}

TEST_F(Shop, ThePreviewOfAPetGoesWithTheBuyWindow) {
  constexpr int kPetToken = 106102;
  // Counts the children below the shared render texture node, where the preview of the pet adds
  // its own while it is shown.
  const auto rigs = [] { return RenderTextureKit::GetInstance()->Node().ChildCount(); };
  const auto before = rigs();
  GiveLevel(10);
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kPetToken, NewShopType::YuanBao});
  // The preview appears some time after the window. This has to be an ASSERT: without a preview
  // the count would never rise, and the last comparison would hold for no reason.
  ASSERT_TRUE(Until([&] { return rigs() > before; }));
  Press(View<NewShopBuyView>()->btnClose);
  EXPECT_EQ(rigs(), before);
}

TEST_F(Shop, MissingGoldIsExchangedAndThePurchaseSentOnce) {
  GivePoint(P::GOLDINGOT, 20);
  GivePoint(P::SILVERINGOT, 75);
  // Three gems cost 3 * 32 = 96. With 20 gold, 76 are missing, and 75 silver is one too few, so
  // the prompt must hide its Yes button.
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kGem, NewShopType::YuanBao, {}, 3});
  Press(View<NewShopBuyView>()->btnPurchase);
  const auto prompt = View<GoldNotHaveView>();
  EXPECT_FALSE(prompt->BtnYes->Node().Active());
  Receive(kExchange);  // not the prompt's
  // Now the silver covers the missing 76 exactly, and the notification makes the open prompt look
  // at the purse again.
  GivePoint(P::SILVERINGOT, 76);
  Notify(N::UPDATE_RESOURCE_POINT, P::SILVERINGOT);
  Press(prompt->BtnYes);
  EXPECT_TRUE(WasSent(kExchange, 3, 76));
  EXPECT_FALSE(SentCommand(kDeal));
  // The first answer releases the purchase; the second must not send it again. Nothing may be
  // bought before, which is why the deal is checked ahead of these lines.
  Receive(kExchange);
  Receive(kExchange);
  EXPECT_TRUE(WasSent(kDeal, kZero, 202, 3));
  Run(0.5f);
  EXPECT_FALSE(SentCommand(kDeal) || prompt || View<NewShopBuyView>());
}

TEST_F(Shop, ASecondTouchDoesNotPayTwice) {
  int bought = 0;
  GivePoint(P::GOLDINGOT, 900);
  GivePoint(P::SILVERINGOT, 900);
  // 100 missing copper are worth one silver, hence the amount 1 in the exchange. The callback
  // stands for the purchase that waits for the money.
  Notify(N::OPEN_PE_SILVER, MoneyLack{100, [&] { ++bought; }});
  const auto exchange = View<CurrencyExchangeView>()->useGold.button;
  Press(exchange);
  // Clicks the button directly, because the window is already on its way out but its button can
  // still be reached.
  engine::Ui::Click(exchange);  // the window still fades
  EXPECT_TRUE(WasSent(kExchange, 1, 1));
  EXPECT_FALSE(SentCommand(kExchange));
  Receive(kExchange);
  EXPECT_EQ(bought, 1);

  const auto buy = [&] { ++bought; };
  Notify(N::HANDLER_GOLD_NOT_HAVE, New<GoldNotHaveMessage>(5, buy));
  const auto yes = View<GoldNotHaveView>()->BtnYes;
  Press(yes);
  engine::Ui::Click(yes);  // before the answer
  EXPECT_TRUE(WasSent(kExchange, 3, 5));
  EXPECT_FALSE(SentCommand(kExchange));
  Receive(kExchange);
  EXPECT_EQ(bought, 2);

  // The last argument, false, makes the exchange go out without a prompt. The result tells whether
  // a command left or whether an earlier exchange still holds the place.
  const auto buySilently = [&] {
    Notify(N::HANDLER_GOLD_NOT_HAVE, New<GoldNotHaveMessage>(7, buy, nullptr, false));
    return std::string(SentCommand(kExchange) ? "sent" : "waits");
  };
  EXPECT_EQ(buySilently(), "sent");
  EXPECT_EQ(buySilently(), "waits");
  // A refusal frees the place for a new exchange but must not run the callback: after three calls
  // and one answer, bought rises by one, from 2 to 3.
  AnyAsked::Refused();
  EXPECT_EQ(buySilently(), "sent");
  Receive(kExchange);
  EXPECT_EQ(bought, 3);
}

// With neither gold nor silver an exchange cannot help, so the prompt leads to the recharge page
// and takes the buy window along.
TEST_F(Shop, MissingGoldWithoutSilverLeadsToTheRechargePage) {
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kGem, NewShopType::YuanBao});
  Press(View<NewShopBuyView>()->btnPurchase);
  Press(View<GoldNotHaveView>()->BtnGoRecharge);
  EXPECT_FALSE(View<GoldNotHaveView>() || View<NewShopBuyView>() || SentCommand(kExchange));
  EXPECT_EQ(View<CommerceTotalView>()->txtTitle->GetText(), TextOf(21800821));
}

// Silver has no exchange prompt of its own in this path: the buy window closes first, and the
// notice that replaces it leads on to the recharge page.
TEST_F(Shop, MissingSilverLeadsToTheRechargePage) {
  Notify(N::SHOW_NEW_SHOP_BUY_BY_ITEM_ID_TYPE, GoodsWanted{kPotion, NewShopType::Yubi});
  Press(View<NewShopBuyView>()->btnPurchase);
  EXPECT_FALSE(View<NewShopBuyView>());
  Press(View<InsufficientJadeView>()->OkBtn);
  EXPECT_EQ(View<CommerceTotalView>()->txtTitle->GetText(), TextOf(21800821));
}

TEST_F(Shop, AShortfallOfCopperWaitsForItsOwnExchange) {
  int bought = 0;
  // One unit of silver or jade gives 100 copper, so 10'001 takes 101 units. The 60 silver and 41
  // jade below make exactly that.
  const MoneyLack lack{10'001, [&] { ++bought; }};
  GivePoint(P::SILVERINGOT, 60);
  GivePoint(P::JADE, 41);
  GivePoint(P::GOLDINGOT, 2);
  Notify(N::OPEN_PE_SILVER, lack);
  Press(View<CurrencyExchangeView>()->btnClose);
  // An exchange answer that arrives after the window was closed belongs to something else, and
  // must not run the abandoned purchase.
  Receive(kExchange);
  EXPECT_EQ(bought, 0);

  Run(1);
  Notify(N::OPEN_PE_SILVER, lack);
  // The tick makes later shortfalls exchange without the window, which the last step of this test
  // relies on.
  Press(View<CurrencyExchangeView>()->passiveSilver.automatic);
  Press(View<CurrencyExchangeView>()->useGold.button);
  EXPECT_TRUE(WasSent(kExchange, 1, 101));
  Receive(kExchange);
  EXPECT_EQ(bought, 1);

  // One jade less leaves 100 units, worth 10,000 copper, which is one copper short. The exchange
  // turns to gold at 10,000 each, and two gold are needed for 10,001.
  GivePoint(P::JADE, 40);
  Notify(N::OPEN_PE_SILVER, lack);
  EXPECT_TRUE(WasSent(kExchange, 2, 2));
}

TEST_F(Shop, TheExchangeCountsUpToWhatIsHeld) {
  GivePoint(P::GOLDINGOT, 50);
  Notify(N::OPEN_AE_SILVER);
  const auto window = View<CurrencyExchangeView>();
  const auto& panel = window->activeSilver;
  Press(window->choices.at(1));
  Press(panel.plus);
  // Plus raises the count from 1 to 2, and each gold gives 10,000 copper.
  EXPECT_EQ(panel.received.count->GetText(), "20000");
  Tips();
  Press(panel.countField);
  Keys("CurrencyExchange", {Key::One, Key::Two, Key::Three});
  EXPECT_EQ((Texts{panel.count->GetText(), Tips()}), (Texts{"50", TextOf(22500211)}));
  // Two steps back empty the 50 and the field shows its minimum of 1. That 1 is not a typed digit,
  // so the following 7 makes 7 and not 17.
  Keys("CurrencyExchange", {Key::Back, Key::Back});
  EXPECT_EQ(panel.count->GetText(), "1");
  Keys("CurrencyExchange", {Key::Seven});
  Press(View<SmallKeyboardView>()->m_btnClose);
  Press(window->exchange.button);
  EXPECT_TRUE(WasSent(kExchange, 2, 7));
  Press(window->exchange.button);
  EXPECT_FALSE(SentCommand(kExchange)) << "a double tap would pay twice";
}

TEST_F(Shop, GoldIsBoughtWithTheSilverThatIsStillHeld) {
  const auto exchange = [](int heldMeanwhile) {
    GivePoint(P::SILVERINGOT, 80);
    Notify(N::OPEN_AE_GOLD);
    const auto window = View<CurrencyExchangeView>();
    // The slider can stand between whole numbers. Its 35.6 must count as 35: rounded up to 36 it
    // would be refused with 35 silver held.
    window->exchangeNumSlider->SetValue(35.6f);
    GivePoint(P::SILVERINGOT, heldMeanwhile);
    Press(window->exchange.button);
    Run(1);
  };
  exchange(35);
  EXPECT_TRUE(WasSent(kExchange, 3, 35));
  // With 34 held the chosen 35 is neither sent nor quietly lowered; the player is told of the
  // shortage instead.
  exchange(34);
  EXPECT_FALSE(SentCommand(kExchange));
  EXPECT_TRUE(View<InsufficientJadeView>());
}

TEST_F(Shop, TheWholeKnobOfTheExchangeIsPulledAlsoWhereItBegins) {
  GivePoint(P::SILVERINGOT, 80);
  Notify(N::OPEN_AE_GOLD);
  const auto slider = View<CurrencyExchangeView>()->exchangeNumSlider;
  // The drag starts at the knob itself, and the value has to leave the lower end.
  EXPECT_TRUE(engine::Ui::Drag(slider->handle, {100, 0}));
  EXPECT_GT(slider->Value(), 1);
}

TEST_F(Shop, QuickBuyOpensOnTheFirstShopAndClosesOnItsReply) {
  constexpr std::int16_t kOne = 1;
  // Two stones at 400 copper each cost exactly these 800.
  GivePoint(P::COPPER, 800);
  Util_NAD::SHOW_QUICK_BUY_VIEW(kStone, 2);
  Press(View<QuickBuyView>()->btnBuy);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_COMMERCE_SHOP_TRADE, kZero, kOne, 301, 2));
  // A leading 0 is a refusal. It must keep the window open and free the button for another try,
  // whereas the 1 further down closes the window.
  Receive(ProtocolOut::CMD_COMMERCE_SHOP_TRADE, kZero);
  Press(View<QuickBuyView>()->btnBuy);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_COMMERCE_SHOP_TRADE)) << "it was refused";
  Receive(ProtocolOut::CMD_COMMERCE_SHOP_TRADE, std::uint8_t{1}, kOne, Varint{301}, Varint{2}, Varint{0});
  Run(0.5f);
  EXPECT_FALSE(View<QuickBuyView>());
}

TEST_F(Shop, QuickBuyClosesWhenThePurseTellsThatALostAnswerWasAYes) {
  GivePoint(P::COPPER, 800);
  Util_NAD::SHOW_QUICK_BUY_VIEW(kStone, 2);
  Press(View<QuickBuyView>()->btnBuy);
  AnyAsked::NoAnswer();
  // An unchanged purse says nothing about the lost answer. The drop to 600 does, and it closes the
  // window although it is less than the full price of 800.
  GivePoint(P::COPPER, 800);
  EXPECT_TRUE(View<QuickBuyView>());
  GivePoint(P::COPPER, 600);
  EXPECT_FALSE(View<QuickBuyView>());
}

TEST_F(Shop, QuickBuyTurnsThroughTheShopsOfAnItem) {
  Receive(ProtocolOut::CMD_INTEGRAL_SHOP_OPEN, Counts({{401, 3}}));
  Receive(ProtocolOut::CMD_COMMERCE_SHOP_PRE, std::int16_t{1}, Varint{301}, Varint{450}, Varint{20}, Varint{0});
  ListMall({{201, 2}});
  GivePoint(P::GOLDINGOT, 500);
  GivePoint(P::GAMGCONTRIBUTION, 149);
  // The string lists ways to get the item, divided by bars. Three shops come of it here, in turn
  // score, commerce and mall, and the trailing bar must not add another.
  getWaysIdByStr(kStone, 9, "1|21|6|8|");
  const auto window = View<QuickBuyView>();
  const auto offer = [&] { return Texts{window->txtCount->GetText(), window->txtPrice->GetText()}; };
  const auto bought = [&] {
    Tips();
    Press(window->btnBuy);
    return Tips();
  };
  // 150 is one more than the 149 held, hence the red price.
  EXPECT_EQ(offer(), (Texts{"5", "<color=red>150</color>"}));
  EXPECT_EQ(bought(), TextOf(21801082) + TextOf(21800301));

  Press(window->btnRight);
  // Row 301 was listed with its 20 bought, so it offers nothing and sends nothing.
  EXPECT_EQ(offer(), (Texts{"0", "0"}));
  EXPECT_EQ(bought(), TextOf(21801074));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_COMMERCE_SHOP_TRADE));

  Press(window->btnRight);
  EXPECT_FALSE(window->btnRight->Node().Active());
  // Two of the five in row 201 are bought, so the count already stands at the remaining 3 and
  // cannot rise.
  Press(window->btnIncrease);
  EXPECT_EQ(Tips(), TextOf(22500320));
  for (int tap = 0; tap < 2; ++tap) Tap(window->btnBuy);
  EXPECT_TRUE(WasSent(kDeal, kZero, 201, std::int16_t{3}));
  EXPECT_FALSE(SentCommand(kDeal)) << "a double tap would pay twice";
  // Five bought use up the limit. Max must then give 0, not a count below the minimum.
  Receive(kDeal, kZero, Varint{201}, Varint{5});
  EXPECT_EQ(window->txtLimit->GetText(), TextOf(21801076) + "0");
  Press(window->btnMax);
  EXPECT_EQ(offer(), (Texts{"0", "0"})) << "the mall leaves it open";
  GivePoint(P::GOLDINGOT, 400);
  EXPECT_EQ(window->txtInfo->GetText(), TextOf(21801078) + "400");
}

TEST_F(Shop, QuickBuyFollowsALateListingAndKeepsTheCount) {
  GivePoint(P::GAMGCONTRIBUTION, 900);
  getWaysIdByStr(kStone, 1, "1|8");
  const auto window = View<QuickBuyView>();
  const auto offer = [&] { return Texts{window->txtCount->GetText(), window->txtLimit->GetText()}; };
  // The maximum is taken before the shop has told its counts. The listings then pull it down: of
  // 10 allowed, 5 bought leave 5, and 8 bought leave 2.
  Press(window->btnMax);
  Receive(ProtocolOut::CMD_INTEGRAL_SHOP_OPEN, Counts({{401, 5}}));
  EXPECT_EQ(offer(), (Texts{"5", TextOf(21801076) + "5"}));
  Receive(ProtocolOut::CMD_INTEGRAL_SHOP_OPEN, Counts({{401, 8}}));
  EXPECT_EQ(offer(), (Texts{"2", TextOf(21801076) + "2"}));
  Press(window->btnRight);
  // The mall page keeps the one stone that was asked for, while its limit becomes 5 - 1 = 4.
  ListMall({{201, 1}});
  EXPECT_EQ(offer(), (Texts{"1", TextOf(21801076) + "4"}));
}

TEST_F(Shop, QuickBuyLeavesItToTheShopWhomItSells) {
  // The buy window refuses the same edited row by itself; quick buy sends the order and leaves the
  // decision to the server.
  EditRow<RmbShopPo>(kGemRow).jobType = kOtherClan;
  GivePoint(P::GOLDINGOT, 900);
  getWaysIdByStr(kGem, 1, "8");
  Press(View<QuickBuyView>()->btnBuy);
  EXPECT_TRUE(WasSent(kDeal, kZero, kGemRow, std::int16_t{1}));
}

TEST_F(Shop, ANewDayBringsItsOwnLimits) {
  constexpr int kDay = 86'400'000;
  NewShopProxy::RequestCounts();
  // Lets the first request and its follow-ups pass, so that what is sent after ForgetSent comes
  // from the change of day.
  Run(130);
  ForgetSent();
  // kDay is 24 * 60 * 60 * 1000 milliseconds. The counts must be asked for within a minute of the
  // new day, and not again in the minute after.
  GameApp::SetCurrentTime(GameApp::getServerTime() + kDay);
  Run(61);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_MALL_PRE));
  Run(61);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MALL_PRE));
}

TEST_F(Shop, QuickBuyWithoutJadeLeadsToTheRechargePage) {
  getWaysIdByStr(kPotion, 1, "48");
  Press(View<QuickBuyView>()->btnBuy);
  EXPECT_FALSE(View<QuickBuyView>() || SentCommand(kDeal));
  EXPECT_TRUE(View<InsufficientJadeView>());
}

TEST_F(Shop, QuickBuyTakesTheMostOrATypedCount) {
  GivePoint(P::COPPER, 9000);
  Util_NAD::SHOW_QUICK_BUY_VIEW(kStone, 0);
  const auto window = View<QuickBuyView>();
  EXPECT_EQ(window->txtCount->GetText(), "1") << "whoever asks without a count wants one";
  Press(window->btnMax);
  EXPECT_EQ(window->txtCount->GetText(), "10");
  Press(window->btnCount);
  // The typed 3 replaces the 10 instead of being appended to it, and 3 * 400 gives 1200.
  Keys("QuickBuy", {Key::Three, Key::Sure});
  EXPECT_EQ(window->txtPrice->GetText(), "1200");
}

TEST_F(Shop, GiftBagsAndMallGroupsAreTakenIn) {
  // Entries are divided by commas and their fields by bars. "x|1" has no numeric id and "503" no
  // count, so both are dropped; the second 502 does not replace the first. 777 keeps its count but
  // has no row to show.
  Receive(ProtocolOut::CMD_MALL_SHOP_INFO, "502|0|0|50,x|1,501|2|0|0,502|9,777|4,503");
  const auto bags = ShoppingProxy::Instance();
  EXPECT_EQ(bags->buyData, (std::map<int, int>{{501, 2}, {502, 0}, {777, 4}}));
  EXPECT_EQ(bags->poList, (std::vector{Find<LimitShopPo>(502), Find<LimitShopPo>(501)}));

  Receive(ProtocolOut::CMD_NEWLIMITSHOP_INFO, Varint{2}, Varint{5}, Varint{901}, Varint{5}, Varint{902});
  const auto& groups = ItemMallProxy::Instance()->ListData;
  EXPECT_EQ(ItemMallProxy::sortGroup(groups.at(0), groups.at(1)), 1);
}

TEST_F(Shop, AGiftShowsItsPriceOrItsSale) {
  const auto gift = SceneNode::Copy(Assets::Load<SceneNode>("Template/Shopping/GiftView"))->Get<GiftView>();
  gift->UpdateUI(Find<LimitShopPo>(501), "501|1");
  EXPECT_EQ(gift->Text_originalPrice->GetText(), "<color=#c41435>166.6667</color>");
  // A 2 in the second field swaps the buy button for the label, where a 1 left the price on show.
  gift->UpdateUI(Find<LimitShopPo>(501), "501|2");
  EXPECT_TRUE(gift->Text_ysq->Node().Active() && !gift->Btn_buy->Node().Active());

  gift->UpdateUI(Find<LimitShopPo>(502), "502|0|0|50");
  Run(1.5f);
  // The fourth field, 50, is what has been sold of 200. The bar shows the rest, 1 - 50 / 200 =
  // 0.75. Just the first five characters of the clock are compared.
  EXPECT_EQ((Texts{gift->Text_JinDu->GetText(), gift->Text_time->GetText().substr(0, 5)}), (Texts{"50/200", "07:59"}));
  EXPECT_EQ(gift->Img_jd->FillAmount(), 0.75f);
  Destroy(RefTo(&gift->Node()));
  // Runs on after the gift is destroyed, because its countdown must not reach for the widget any
  // more.
  Run(2);
}

}  // namespace G::ShopTests
