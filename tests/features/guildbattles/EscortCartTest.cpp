/*
 * Follows the guild's cart from its offer and upgrades through its run to the end, mostly by way
 * of CashCarrierProxy. Offer() tells the cart's quality and the guild's funds, on which the checks
 * for upgrade and start rest, and Start() tells that it is on its way. From then on
 * findCashCarrier() makes the proxy ask for the cart's place about once a second, and the hero
 * walks after it. Fights, captains, a change of role and the end of the run each break that chain
 * in their own way, and the tests tell them apart by the commands sent.
 */
#include "config/helpers/ColorUtil.h"
#include "features/chat/ChatProxy.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "features/guildbattles/cart/CashCarrierMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "net/ReconnectProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveGuild.h"
#include "tests/GiveItem.h"
#include "tests/GiveTeam.h"
#include "tests/features/pvp/PvpTest.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

// The player leads a guild of the second camp. Its cart of quality q is the monster kCarts + q.
class EscortCart : public PvpTest {
 protected:
  static constexpr int kMap = CashCarrierProxy::mapJiangBian, kCarts = 204001170, kLeader = 1, kDeputy = 2;

  // The role and the scene come before the guild, and the last call empties the tips that the
  // preparation may have caused, so each test starts with none.
  EscortCart() {
    GiveRole({.camp = 2, .level = 60});
    EnterScene({.id = kMap});
    GiveGuild({.position = kLeader});
    Tips();
  }
  // The funds travel as 64 bits, unlike the other numbers, which are varints. The type of the
  // parameter decides what is written, so it must not be narrowed.
  static void Offer(int quality, std::int64_t funds) {
    Receive(ProtocolOut::CMD_GUILDDART_APPLY_DART, Varint{1}, Varint{kCarts + quality}, funds);
  }
  static void Start() { Receive(ProtocolOut::CMD_GUILDDART_DART_START, std::int16_t{1}, Varint{77}, Varint{kMap}); }

  CashCarrierProxy& carts = *CashCarrierProxy::Instance();
};

TEST_F(EscortCart, IsRaisedAndSentOffInItsWindow) {
  GivePoint(100004, 1000);
  Offer(1, 100'000);
  const auto board = View<BattleBoardView>();
  const auto row = [&](int i) { return CellOf<BattleBoardRow>(board->rows, i); };
  EXPECT_EQ(board->rows->Count(), 6);
  // The mark for the current cart stands in the first row, that of quality 1, and the second row
  // has none.
  EXPECT_EQ(Line({row(0)->cells.at(4), row(1)->cells.at(4)}), "当前镖车 ");
  // The buttons pay in different ways for the same step: the first from the guild's money, the
  // second with gold. The command names the present cart, not the one it will become.
  for (const auto& [deed, payment] :
       {std::pair(1, CashCarrierProxy::kPayGuildMoney), {2, CashCarrierProxy::kPayGold}}) {
    Press(board->deeds.at(deed));
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_UPGRADE_DART, kCarts + 1, payment));
  }
  Press(board->deeds.at(0));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_DART_START));
  EXPECT_FALSE(View<BattleBoardView>());
  Offer(6, 0);
  EXPECT_FALSE(Shown(View<BattleBoardView>()->deeds.at(1))) << "no better one";
  // After a new connection the proxy asks for the cart again, as its quality and the funds may no
  // longer be right.
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_APPLY_DART)) << "it may have been raised as the line fell";
}

TEST_F(EscortCart, HasSixGrades) {
  Heard shown(NotificationConstant::SHOW_CASH_CARRIER_VIEW);
  // A result other than 1 brings a tip and no window, which is why the view is called for twice
  // below: by the offer and by the upgrade.
  Receive(ProtocolOut::CMD_GUILDDART_APPLY_DART, Varint{2});
  EXPECT_EQ(Tips(), TextOf(21800162));
  Offer(1, 0);
  Receive(ProtocolOut::CMD_GUILDDART_UPGRADE_DART, Varint{kCarts + 2}, std::int64_t{40});
  EXPECT_EQ(Tips(), Localized(21800317, ColorUtil::GetColorStringByQualityBlack(TextOf(21800028), 2)));
  EXPECT_EQ(shown.Times(), 2);
  const auto& grades = carts.listCashCarrierVo();
  ASSERT_EQ(grades.size(), 6u);
  const auto own = carts.getCashCarrierVo(kMap, kCarts + 2);
  EXPECT_EQ((std::vector{own->quality, own->playerExp, own->playerGuildContribution, own->guildMoney,
                         own->upgradeGoldCost, own->upgradeGuildMoneyCost, own->runGoldCost}),
            (std::vector{2, 18000, 22, 14000, 40, 6000, 1000}));
  // The own grade is open and the first one, already passed, is locked. The last has no upgrade
  // cost because nothing comes after it.
  EXPECT_TRUE(!own->lockState && grades.front().lockState && grades.back().upgradeGoldCost == 0);
  // The map knows a second row of carts besides kCarts, and 204001164 is the fourth of it. Numbers
  // that fit neither give 0.
  EXPECT_EQ(CashCarrierProxy::getQuality(kMap, 204001164), 4);
  EXPECT_EQ(CashCarrierProxy::getQuality(kMap, kCarts + 7), 0);
}

TEST_F(EscortCart, IsUpgradedByALeaderWhoCanPay) {
  struct Case {
    int position, quality, type;
    std::int64_t funds;
    int gold, tip;
  };
  // Quality 2 costs 40 gold or 6000 of the guild's money, so 39 and 5999 fail by one. Type 1 pays
  // with gold and type 2 from the funds. The last case has funds whose lower 32 bits are zero and
  // would look like none if they were narrowed.
  const Case cases[] = {{4, 2, 2, 6000, 0, 21800313},        {kLeader, 6, 2, 99'000, 0, 21800314},
                        {kLeader, 2, 2, 5999, 40, 21800316}, {kLeader, 2, 1, 6000, 39, 21800315},
                        {kDeputy, 2, 1, 0, 40, 0},           {kLeader, 2, 2, 1LL << 32, 0, 0}};
  for (const auto& [position, quality, type, funds, gold, tip] : cases) {
    GiveGuild({.position = position});
    Offer(quality, funds);
    GivePoint(100004, gold);
    carts.requestUpgrade(type, kMap);
    Settle();
    EXPECT_EQ(Tips(), tip ? TextOf(tip) : "");
    // The command must go out exactly when there is no tip, so a refusal that still sends, or a
    // silent one, fails.
    EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_GUILDDART_UPGRADE_DART, kCarts + quality, type)), tip == 0);
  }
}

TEST_F(EscortCart, IsFollowedUntilItsRunEnds) {
  // A run costs 1000, so 999 is refused and 1000 goes through.
  Offer(2, 999);
  carts.requestRun(kMap);
  Offer(2, 1000);
  carts.requestRun(kMap);
  Start();
  Start();  // told again after a lost line
  carts.requestRun(kMap);
  carts.findCashCarrier();
  // Four tips in the order of the calls: too little money, the start, the second request while the
  // cart runs, and the search. The repeated start adds none.
  EXPECT_EQ(Tips(), TextOf(21800316) + "\n" + TextOf(21800320) + "\n" + TextOf(21800319) + "\n" + TextOf(21800323));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_DART_START));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDDART_DART_START));
  Run(1.1f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_DART_TRACE));

  const auto hero = SceneController::CurrentHero();
  // The place comes in hundredths, so this is (53, 9, 54). Seen from 50, 50 the cart is 3 and 4
  // away, which makes 5 on the ground; the height must not count.
  Receive(ProtocolOut::CMD_GUILDDART_DART_TRACE, Varint{7}, "5300,900,5400");
  Run(0.5f);
  EXPECT_EQ(hero->Position().x, 50) << "five units are near enough";
  Receive(ProtocolOut::CMD_GUILDDART_DART_TRACE, Varint{7}, "6000,0,5000");
  EXPECT_TRUE(Until([&] { return hero->Position().x > 52; }));

  Receive(ProtocolOut::CMD_GUILDDART_DART_SUCCESS, Varint{0});
  EXPECT_FALSE(carts.isRunning());
  EXPECT_TRUE(ChatProxy::Instance()->chatPoList.back()->message.find(TextOf(21800326)) != std::string::npos);
  // Drops the requests already made, so that what follows shows whether new ones are sent after
  // the end.
  ForgetSent();
  Run(2);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDDART_DART_TRACE));
}

TEST_F(EscortCart, IsAskedForOnceASecondAndNeverInAFight) {
  const auto fight = [](bool on) { Receive(ProtocolOut::CMD_MAP_ENTERBATTLE, std::uint8_t{on}); };
  Start();
  carts.findCashCarrier();
  carts.findCashCarrier();
  Run(1.1f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_DART_TRACE));
  // Two searches in a row must not double the requests: one was found above and no other may be
  // left.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDDART_DART_TRACE));

  fight(true);
  Tips();
  carts.findCashCarrier();
  Run(2);
  EXPECT_EQ(Tips(), TextOf(21800322));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDDART_DART_TRACE));
  fight(false);
  Run(1.1f);
  // The search outlasts the fight. It is resumed without another call to findCashCarrier().
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDDART_DART_TRACE));

  // The cart may be running for the next role too, but the wish to follow it belonged to the last
  // one and must go with the reset.
  carts.Reset();
  ForgetSent();
  Start();
  Run(2);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDDART_DART_TRACE)) << "the next role hasn't asked for the way";
}

TEST_F(EscortCart, IsLeftForACaptain) {
  Start();
  carts.findCashCarrier();
  GiveTeam({.captain = 8, .members = {{.follows = true}, {.id = 8}}});
  Tips();
  // Clears the record and waits two seconds, twice the interval of the requests, so a search that
  // goes on can't be missed.
  const auto isSought = [] {
    ForgetSent();
    Run(2);
    return bool(SentCommand(ProtocolIn::CMD_GUILDDART_DART_TRACE));
  };
  EXPECT_FALSE(isSought()) << "he would ride to and fro";
  // While he follows a captain a new search is refused with a tip, instead of being started and
  // then fought over.
  carts.findCashCarrier();
  EXPECT_EQ(Tips(), TextOf(21800628));
  EXPECT_FALSE(isSought());
  CashCarrierProxy::TransferToFitCashCarrierMap();
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_ORGANIZE_FOLLOW)) << "the captain would take him back at once";
}

TEST_F(EscortCart, IsAnnouncedAndBearsItsGuildsName) {
  Heard news(NotificationConstant::SYSTEM_BRAODCAST_UI_SHOW);
  // No cart has this number, so nothing is announced. The list below would otherwise hold two
  // lines.
  Receive(ProtocolOut::CMD_GUILDDART_DART_BROADCAST, Varint{2}, "青云", Varint{kCarts + 9}, Varint{kMap});
  Receive(ProtocolOut::CMD_GUILDDART_DART_BROADCAST, Varint{2}, "青云", Varint{kCarts + 3}, Varint{kMap});
  EXPECT_EQ(news.Take<std::string>(),
            std::vector{Localized(21800324, "<quad name=@main_ui@FactionSmallWestern x=25 y=22 width=1.2/>", "青云",
                                  TextOf(13591002), ColorUtil::GetColorStringByQualityBlack("精良镖车", 3))});
  const auto cart = Appear({.id = 7, .row = kCarts + 3, .camp = 2});
  // A name for a character who isn't there is passed over and must not land on the cart that is.
  Receive(ProtocolOut::CMD_GUILDDART_DART_CHANGE_NAME, Varint{8}, "赤霞");
  Receive(ProtocolOut::CMD_GUILDDART_DART_CHANGE_NAME, Varint{7}, "青云");
  EXPECT_EQ(cart->characterInfoBar->txtName->GetText(), ColorUtil::GetColorStringByQualityBlack("[青云]精良镖车", 3));
}

TEST_F(EscortCart, ItsMapsGoByLevel) {
  // 100 and 101 lie on the two sides of a border between maps, and 9 is too low for either.
  // WasSent has removed the earlier teleports by then, so the last case sees just its own.
  for (const auto& [level, map] : {std::pair{100, 204002}, {101, 204003}, {9, 0}}) {
    MyRole().level = level;
    CashCarrierProxy::TransferToFitCashCarrierMap();
    Settle();
    EXPECT_TRUE(map ? bool(WasSent(ProtocolIn::CMD_MAP_TELEPORT, map)) : !SentCommand(ProtocolIn::CMD_MAP_TELEPORT))
        << level;
  }
  carts.TransferToCashCarrierMap();
  EXPECT_EQ(Tips(), TextOf(21800328) + "\n" + TextOf(21800329));
}

}  // namespace G
