/*
 * Follows a payment from the recharge page to delivery. A purchase sends an order request, the
 * server answers with an order number and a signature, the host's "pay" call charges the player,
 * and a later notice reports the delivery with a tip and, for plain packs, a popup. The fixture
 * puts a recording function in place of the host's payment, so a test can compare exactly what was
 * charged. Products have two numbers, a recharge id for orders and notices and a key id for
 * product codes and the list of bought products; id 5, for example, is key 2002.
 */
#include "engine/core/Output.h"
#include "engine/device/Host.h"
#include "engine/device/Input.h"
#include "engine/motion/Particles.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeProxy.h"
#include "features/recharge/page/RechargeMediator.h"
#include "features/recharge/page/RechargeSuccessMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "login/HttpRequestServerListProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "login/channels/PMSDK.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/GiveVip.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/items/CellLooks.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/helpers/CUtils.h"
#include "util/BuildingConfig.h"

namespace G::paymenttest {

using looks::Seen;

class Payment : public GameTest {
 protected:
  // Level 29 is one short of what the ticket packs ask for. The channel has to be set or no order
  // is sent. Of the arguments to "pay" the first, second and last are kept: order number, price
  // and signature, as in "order7 30 signature;".
  Payment() {
    GiveRole({.level = 29});
    HvsdkGameHandler::Sdk = New<PMSDK>();
    engine::Host::On("pay", [this](std::span<const Any> args) {
      charged += Format("{0} {1} {2};", args[0].As<std::string>(), args[1].As<int>(), args.back().As<std::string>());
      return Any();
    });
  }
  // The channel is static and would outlast the test, so later tests would start with one.
  ~Payment() override { HvsdkGameHandler::Sdk = {}; }

  // As the commerce window does it.
  void OpenPage() {
    // The page is built once. Further calls only repeat the notification, which makes the page
    // rebuild its list after a change of level or features.
    if (!page) page = UIManager::ShowUI<RechargeView>({.path = RechargeView::kTemplate});
    Notify(NotificationConstant::RECHARGE_OPEN, RefTo(&page->Node()));
  }
  Ref<Item_Recharge> Product(int i) const { return page->Grid->AllBelow<Item_Recharge>().at(i); }
  // Writes a semicolon after each row, so the text also shows how the products are split into
  // rows.
  std::string Prices() const {
    std::string prices;
    for (const auto& row : page->Grid->AllBelow<Template_Recharge>()) {
      for (const auto& cell : row->Node().AllBelow<Item_Recharge>()) prices += Seen(cell->Text_TitleName);
      prices += ";";
    }
    return prices;
  }
  // The count goes first as a 16-bit number, followed by that many key ids.
  static void GiveBought(const std::vector<Varint>& keys) {
    Receive(ProtocolOut::CMD_RECHARGED_TEMIDS, static_cast<std::int16_t>(keys.size()), keys);
  }
  static testing::AssertionResult Ordered(int id, const char* code) {
    return WasSent(ProtocolIn::CMD_ORDER_CREATE, id, code, 1, HttpRequestServerListProxy::SelectedServer()->strURL);
  }

  Ref<RechargeView> page;
  std::string charged;
};

TEST_F(Payment, AProductIsOrderedChargedAndDelivered) {
  std::string log;
  // The flag and the listener are put back by hand further down, and the listener refers to the
  // local log. An ASSERT in between would leave the test early with both still in place.
  const bool wasDebug = std::exchange(BuildingConfig::isDebug, true);
  const int listener = engine::Output::Listen([&](const engine::OutputLine& line) { log += line.text; });
  OpenPage();
  Press(Product(1)->Btn_Main);
  EXPECT_TRUE(Ordered(5, "product_2002"));
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order7", Varint{5}, "signature");
  engine::Output::Unlisten(listener);
  BuildingConfig::isDebug = wasDebug;
  EXPECT_EQ(charged, "order7 30 signature;");
  // The order number may appear in the log, but the signature may not.
  EXPECT_NE(log.find("order7"), log.npos);
  EXPECT_EQ(log.find("signature"), log.npos);
  EXPECT_FALSE(View<RechargeSuccessView>());

  Receive(ProtocolOut::CMD_ORDER_NOTIFY, Varint{5}, std::uint8_t{1});
  EXPECT_EQ(Tips(), "您购买的300玉璧已到账");
  EXPECT_EQ(Seen(View<RechargeSuccessView>()->EImgIcon), "ingot_2");
  // A key press is a down followed by an up.
  for (const bool down : {true, false}) engine::Input::Key(engine::Input::kEscape, down);
  Settle();
  EXPECT_FALSE(View<RechargeSuccessView>() || View<MessageBoxView>()) << "the back key only closes what tells of it";
}

// A reply is charged only if an order for its product is open. The first comes before any order
// and the second names product 6 while 5 is open, so neither is paid. The first reply for 5 uses
// the order up, which leaves nothing for order8.
TEST_F(Payment, OnlyTheOrderThatWasAskedForIsPaidAndOnce) {
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order6", Varint{6}, "signature");
  RechargeProxy::buyProductByRechargetId(5);
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order6", Varint{6}, "signature");
  EXPECT_EQ(charged, "");
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order7", Varint{5}, "signature");
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order8", Varint{5}, "signature");
  EXPECT_EQ(charged, "order7 30 signature;");
}

// Open orders are kept per product: the second request must not push out the first while its reply
// is still on the way.
TEST_F(Payment, EachOrderOfASlowLineIsPaid) {
  for (const int id : {5, 6}) RechargeProxy::buyProductByRechargetId(id);
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order7", Varint{5}, "signature");
  Receive(ProtocolOut::CMD_ORDER_CREATE, "order8", Varint{6}, "signature");
  EXPECT_EQ(charged, "order7 30 signature;order8 68 signature;");
}

// Product 99 is unknown and leaves no tip. The monthly card, id 1, gets a tip but no popup. For id
// 6 a first purchase doubles 680 to 1360, while a later one adds 80 and gives 760. Id 4 has no
// bonus after its first purchase, so the text ends with the amount.
TEST_F(Payment, ThePopupCountsTheBonusOfPlainPacksOnly) {
  Receive(ProtocolOut::CMD_ORDER_NOTIFY, Varint{99}, std::uint8_t{1});
  Receive(ProtocolOut::CMD_ORDER_NOTIFY, Varint{1}, std::uint8_t{1});
  EXPECT_EQ(Tips(), "您购买的月卡已到账");
  EXPECT_FALSE(View<RechargeSuccessView>());
  const struct {
    int id;
    std::uint8_t first;
    const char* text;
  } cases[] = {{6, 1, "充值成功，获得680{0}，额外赠送680{0}，共计1360{0}"},
               {6, 0, "充值成功，获得680{0}，额外赠送80{0}，共计760{0}"},
               {4, 0, "充值成功，获得60{0}"}};
  for (const auto& c : cases) {
    Receive(ProtocolOut::CMD_ORDER_NOTIFY, Varint{c.id}, c.first);
    EXPECT_EQ(Seen(View<RechargeSuccessView>()->TxtDes), Format(c.text, CUtils::GetItemName(100003)));
  }
}

// An order number of "-1" is a refusal. The cooldown belongs to one product, so 5 stays free while
// 13 waits; it still holds after 59 seconds and is over after 60.
TEST_F(Payment, ARefusedOrderChargesNothingButCoolsDownLikeAnyOther) {
  const auto recharge = RechargeProxy::Instance();
  EXPECT_FALSE(recharge->isInPayCD(13));
  Receive(ProtocolOut::CMD_ORDER_CREATE, "-1", Varint{13}, "");
  EXPECT_EQ(charged, "");
  EXPECT_FALSE(recharge->isInPayCD(5));
  RechargeProxy::buyProductByKeyId(4001);  // the cooldown is for the seller to ask
  Run(59);
  EXPECT_TRUE(Ordered(13, "product_4001"));
  EXPECT_TRUE(recharge->isInPayCD(13));
  Run(1);
  EXPECT_FALSE(recharge->isInPayCD(13));
  Receive(ProtocolOut::CMD_ORDER_CREATE, "-1", Varint{13}, "");
  Receive(ProtocolOut::CMD_ORDER_CREATE, "late", Varint{13}, "");
  EXPECT_EQ(charged, "") << "the refusal has ended that order";
}

// The two kinds of number are swapped on purpose: 13 is a recharge id passed as a key, and 4001 a
// key passed as an id. The first call reports the number it could not find. Without a channel the
// other two do nothing, not even for the valid key 4001, so the tips hold a single line.
TEST_F(Payment, NothingIsOrderedWithoutAChannelOrAProduct) {
  RechargeProxy::buyProductByKeyId(13);
  HvsdkGameHandler::Sdk = {};
  RechargeProxy::buyProductByRechargetId(4001);
  RechargeProxy::buyProductByKeyId(4001);
  Settle();
  EXPECT_EQ(Tips(), TextOf(21800483) + "13");
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORDER_CREATE));
}

TEST_F(Payment, ThePageOffersWhatLevelAndFeaturesAllow) {
  OpenPage();
  Run(1);
  EXPECT_EQ(Prices(), "6元30元68元;128元;");
  EXPECT_EQ(Seen(Product(2)->Text_GetNum) + Seen(Product(2)->Text_Des) + Seen(Product(2)->Image_Icon), "680-ingot_3");
  EXPECT_EQ(Product(2)->GobjEffectNode->Below<Particles>(true)->maxParticles, 4);
  // Level 30 brings the three ticket packs, and the opened feature brings the two cards in front.
  // The plain packs move back by two places, so an index taken before this point now means another
  // product.
  GiveLevel(30);
  OpenFeature(OpenSystemType::OPEN_SYSTEM_BUSINESS_CARD);
  OpenPage();
  EXPECT_EQ(Prices(), "月卡30元终身卡98元6元;30元68元128元;1元礼包6元礼包12元礼包;");
  EXPECT_GT(page->Grid->Rect()->Height(), 3 * Product(0)->Node().Rect()->Height());  // the list scrolls by it
  EXPECT_EQ(Seen(Product(0)->Text_Des), "三十天内每日领取元宝");
  EXPECT_TRUE(Product(0)->Image_Recommond->Active() && Product(1)->ImageFreePlay->Active());
  EXPECT_FALSE(Product(1)->Image_Recommond->Active() || Product(0)->Image_RewardBG->Active());
}

// Until a product is bought its bonus equals its amount, 60 and 300. Afterwards 2002 falls to its
// regular 30 and 2001 has none to show.
TEST_F(Payment, TheFirstPurchaseBonusGoesOnceTheServerNamesTheProduct) {
  OpenPage();
  EXPECT_EQ(Seen(Product(0)->Text_Reward) + " " + Seen(Product(1)->Text_Reward), "60 300");
  GiveBought({Varint{2002}});
  GiveBought({Varint{2001}, Varint{2002}});
  EXPECT_EQ(Seen(Product(0)->Text_Reward) + " " + Seen(Product(1)->Text_Reward), "- 30");
  EXPECT_FALSE(Product(1)->firstRecharge->Active());
  EXPECT_TRUE(Product(2)->firstRecharge->ActiveInScene());
  // Lists from the server are merged: 2002 came first and is not added a second time.
  EXPECT_EQ(RechargeProxy::Instance()->rechargeList, (std::vector{2002, 2001}));
  Product(0)->UpdateUI(RechargeProxy::getRechargePoByKeyId(2003));  // in the cell that has just hidden its bonus
  EXPECT_EQ(Seen(Product(0)->Text_Reward), "680");

  Heard gifts(NotificationConstant::RECHARGEGIFT_UPDATE);
  Receive(ProtocolOut::CMD_RECHARGED_GIFTS, "3,8");
  EXPECT_EQ(gifts.Times(), 1);
  EXPECT_EQ(RechargeProxy::Instance()->RechargedGiftIds, "3,8");
  HvsdkGameHandler::Sdk = {};
  LogOut();
  EXPECT_FALSE(RechargeProxy::Instance()->HasBought(2001));
}

TEST_F(Payment, TicketsNeedTheirVipLevel) {
  GiveLevel(30);
  GiveVip(1);
  OpenPage();
  // Takes the tips collected so far, since the comparison below is with the exact text.
  Tips();
  // At level 30 without the card feature the four plain packs are 0 to 3 and the tickets 4 to 6.
  // VIP 1 is enough for the first ticket only.
  Press(Product(5)->Btn_Main);
  Press(Product(6)->Btn_Main);
  EXPECT_EQ(Tips(), "贵宾等级达到2级后开放\n贵宾等级达到3级后开放");
  Press(Product(4)->Btn_Main);
  EXPECT_TRUE(Ordered(10, "product_3001"));
}

}  // namespace G::paymenttest
