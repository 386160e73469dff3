/*
 * Plays the server's part for boss rewards, first kills, auctions and guild bosses, and checks
 * what the client then shows, stores and sends. Rewards and first kills arrive as typed messages.
 * Auctions and guild bosses arrive as bare fields, whose order and widths must match what the
 * client reads.
 */
#include "config/records/MartialArtBossPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossRewardProxy.h"
#include "features/bosses/FightBossProxy.h"
#include "features/bosses/guild/FightBossMediator.h"
#include "features/bosses/rewards/BossFirstKillMediator.h"
#include "features/bosses/rewards/BossRewardMediator.h"
#include "features/bosses/trial/BossTrialMediator.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveTeam.h"
#include "tests/features/bosses/BossTest.h"
#include "ui/dialogs/MessageBoxView.h"

namespace G::bosstest {

class BossRewards : public BossTest {
 protected:
  using Byte = std::uint8_t;
  using Short = std::int16_t;
  using Long = std::int64_t;
  static constexpr int kVillain = 204001151, kThief = 204281203, kSecond = kNow / 1000;

  template <class Page>
  static Ref<Page> ShowPage(const NoteName<Ref<SceneNode>>& name) {
    // The page must be open first, since the note carries it as its body.
    UIManager::ShowUIAsync({.path = Page::kTemplate});
    const auto page = View<Page>();
    Notify(name, page);
    return page;
  }
  // isEnd is true while the steps run: the message with false further down is what closes the
  // page.
  static void Step(int id, int progress, int state = 0) {
    Receive(msg::S2CBossReward{.isEnd = true, .bossRewardMsg = New<msg::BossRewardMsg>(id, progress, state)});
  }
  // A bidder of 0 closes the lot with the byte 2, any other id with the byte 1 and the bidder's
  // fields. A deal of 0 leaves the lot open for bids; another value moves it to the records, even
  // with time left.
  static ByteArray Auction(int id, int endsIn, int deal, Long bidder = 0, int bid = 0) {
    const auto entry = Bytes(Varint{id}, Byte{200}, Varint{3}, Short{1}, Varint{104001}, Varint{2}, Varint{kGold},
                             Varint{100}, Varint{900}, Varint{10}, kSecond - 60, kSecond + endsIn, deal);
    return bidder == 0 ? Bytes(entry, Byte{2}) : Bytes(entry, Byte{1}, bidder, "乙", Long{5}, "丐帮", Varint{bid}, 77);
  }
  static Ids IdsOf(const FightBossProxy::Auctions& auctions) {
    Ids ids;
    for (const auto& auction : auctions) ids.push_back(auction->AucId);
    return ids;
  }
};

TEST_F(BossRewards, AStepLeadsToItsBossAndIsClaimedOnceReached) {
  OpenFeature(5435);
  Step(2, 1);
  const auto page = ShowPage<BossRewardView>(N::SHOW_BOSSREWARD_VIEW);
  EXPECT_EQ(page->TxtDes->GetText(),
            Format("击败除恶首领{0}（{1}）：1/2", TextOf(10950151), RoleInfoProxy::GetRankLevelStrByLv(20)));
  EXPECT_EQ(ItemsIn(page->RewardGrid), (Ids{100003, 102001}));
  // The step is complete at 2: below that a press sends nothing, at state 0 it claims, and state 1
  // means already taken. The red point follows progress alone.
  for (const auto& [progress, state, claims] : {std::tuple{1, 0, false}, {2, 0, true}, {2, 1, false}}) {
    Step(2, progress, state);
    Press(page->BtnGet);
    EXPECT_EQ(bool(Sent<msg::C2SGetBossReward>()), claims);
    EXPECT_EQ(RedPointChecker::CheckPoint(2400), progress == 2);
  }
  Receive(msg::S2CBossReward{.isEnd = true});
  Press(page->BtnGoing);
  ASSERT_TRUE(View<BossTrialView>());
  EXPECT_EQ(trial.curBossPo.at(BossType::ChuE)->id, 1201);
  Receive(msg::S2CBossReward{.isEnd = false});
  EXPECT_FALSE(page || BossRewardProxy::Instance().IsOpen());

  // A new step gives LogOut something to clear.
  Step(2, 2);
  LogOut();
  EXPECT_FALSE(BossRewardProxy::Instance().Progress());
}

TEST_F(BossRewards, FirstKillsAreClaimedForTheSelectedBoss) {
  // After the boss id come the states of the server and the personal reward: 0 can be claimed, 1
  // is taken, 2 is out of reach. Boss 7 gets no cell.
  Receive(msg::S2CBossFirstKill{.bossFirstKillMsg = {{kVillain, 1, 1, "甲"}, {kThief, 0, 2, "乙"}, {7, 0, 0, "丙"}}});
  EXPECT_TRUE(RedPointChecker::CheckPoint(2300));
  const auto page = ShowPage<BossFirstKillView>(N::SHOW_BOSS_FIRST_KILL_VIEW);
  EXPECT_TRUE(page->server.alreadyGet->Active());
  const auto cells = page->Node().AllBelow<BossFirstKillItem>();
  ASSERT_EQ(cells.size(), 2u);
  Press(cells.at(1));
  EXPECT_TRUE(cells.at(1)->select->Active() && cells.at(1)->red->Active() && !cells.at(0)->select->Active());
  EXPECT_EQ(page->txtKiller->GetText(), "乙");
  EXPECT_EQ((Ids{page->server.rewards.at(0)->itemPo->id, page->personal.rewards.at(0)->itemPo->id}),
            (Ids{100003, 102001}));
  EXPECT_TRUE(page->personal.cantGet->Active());
  Press(page->server.btnGet);
  const auto claim = Sent<msg::C2SGetBossFirstKill>();
  EXPECT_EQ((Ids{claim->bossId, claim->type}), (Ids{kThief, 1}));

  // Read before the refresh, which takes the last claimable reward away and must raise the count
  // by one. Boss 7 still stands at 0 and 0, yet does not light the red point.
  const int changes = SystemOpenProxy::Instance()->StateChangeTime;
  Receive(msg::S2CBossFirstKillRefresh{.bossFirstKillMsg = New<msg::BossFirstKillMsg>(kThief, 1, 1, "乙")});
  EXPECT_TRUE(page->personal.alreadyGet->Active() && !RedPointChecker::CheckPoint(2300));
  EXPECT_EQ(SystemOpenProxy::Instance()->StateChangeTime, changes + 1);
  Heard opened(N::OPEN_BOSS_TRIAL);
  Press(page->btnGoto);
  EXPECT_EQ(opened.Take<List<int>>().at(0).at(1), 1203);
  LogOut();
  EXPECT_FALSE(BossFirstKillProxy::Instance().IsGetAll());
}

TEST_F(BossRewards, ABidIsConfirmedAndThenOutbid) {
  const auto model = FightBossProxy::Instance();
  Receive(ProtocolOut::CMD_SERVER_AUC_MSG, Short{2}, Auction(1, 100, 0), Auction(2, 200, 0));
  EXPECT_EQ(IdsOf(model->GetFightBossPmAucList()), (Ids{2, 1}));
  EXPECT_TRUE(model->GetPmRedPointEnable());
  GivePoint(kGold, 110);
  // Reading the tips empties them, so that an earlier one is not taken for the refusal. A bid may
  // use the whole purse: 111 of 110 is refused, 110 passes.
  Tips();
  FightBossProxy::RequestPmPay(1, 111, "剑", 1);
  EXPECT_EQ(Tips(), TextOf(22500027));
  FightBossProxy::RequestPmPay(1, 110, "剑", 1);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SERVER_AUC_PAY, 1, 110));
  Receive(ProtocolOut::CMD_SERVER_AUC_PAY, Varint{1}, Byte{1});
  EXPECT_EQ(Tips(), TextOf(22500001));

  // The message names lot 1 alone, yet lot 2 stays ahead of it at index 0: lots are updated by id,
  // not replaced as a list.
  Receive(ProtocolOut::CMD_SERVER_AUC_MSG, Short{1}, Auction(1, 100, 0, TestRole::kId, 110));
  EXPECT_TRUE(model->GetFightBossPmAucList().at(1)->IsSelf());
  // Both lots are decided, so the red point goes out. Record list 1 holds what the role won, list
  // 2 both lots.
  Receive(ProtocolOut::CMD_SERVER_AUC_MSG, Short{2}, Auction(1, -1, 20, 2, 120),
          Auction(2, 200, 10, TestRole::kId, 900));
  EXPECT_FALSE(model->GetPmRedPointEnable());
  EXPECT_EQ(IdsOf(model->GetFightBossPmAucRecordList(1)), Ids{2});
  EXPECT_EQ(IdsOf(model->GetFightBossPmAucRecordList(2)), (Ids{1, 2}));
  EXPECT_EQ(IdsOf(model->GetFightBossPmAucRecordList(3)), Ids{});
  const auto lost = model->GetFightBossPmAucRecordList(2).at(0);
  EXPECT_EQ(
      (Ids{lost->GroupId, lost->GetItemId(), lost->PayNumMin, lost->PayNumMax, lost->PayNumStep, lost->CurrentPayNum}),
      (Ids{200, 104001, 100, 900, 10, 120}));
  EXPECT_EQ((Texts{lost->RoleName, lost->GuildName, lost->GetRemindTimeString()}),
            (Texts{"乙", "丐帮", TextOf(21800390)}));
}

TEST_F(BossRewards, GuildBossesAreRankedAndAnUnknownOneIsPassedOver) {
  GiveRole({.guildId = 3});
  const auto model = FightBossProxy::Instance();
  // Dungeon 9 must be read to its end, or the next entry would start at the wrong byte. In the
  // second entry the guilds dealt 5, 7 and 3, which makes 15; the ranking puts 7 before 3 and
  // leaves guild 1 out.
  Receive(ProtocolOut::CMD_RAID_GUILD_BOSS2_MSG, Short{2}, Varint{9}, Long{1}, Varint{1}, Byte{0}, Short{-1},
          Varint{282101}, Long{500}, Varint{12}, Byte{1}, Short{3}, Long{1}, "", Long{5}, Long{2}, "丐帮", Long{7},
          Long{3}, "明教", Long{3});
  EXPECT_FALSE(model->GetFightBossByDungeonId(9));
  const auto dungeon = model->GetFightBossByDungeonId(282101);
  EXPECT_TRUE(dungeon->TotalDamage == 15 && dungeon->BossHp == 500 && dungeon->JoinRoleNum == 12);
  Texts shown;
  for (const auto& guild : dungeon->SortDamAddMine(false)) shown.push_back(guild->GuildName);
  EXPECT_EQ(shown, (Texts{"丐帮", "明教"}));

  EXPECT_TRUE(FightBossProxy::RequestGoFightBoss(282101));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 282101));
  // In a team the same request goes out as the team's own command.
  GiveTeam();
  EXPECT_TRUE(FightBossProxy::RequestGoFightBoss(282101));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TEAM_ENTER_RAID, 282101));
}

TEST_F(BossRewards, TheGuildsBossesAreEnteredAndTheirDropsBidFor) {
  GivePoint(kGold, 500);
  Notify(N::OPEN_FIGHTBOSSMAINPANEL);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_RAID_GUILD_BOSS2_MSG) && SentCommand(ProtocolIn::CMD_SERVER_AUC_MSG));
  const auto window = View<BattleBoardView>();
  EXPECT_NE(window->txtNone->GetText(), "");
  Receive(ProtocolOut::CMD_RAID_GUILD_BOSS2_MSG, Short{1}, Varint{282101}, Long{500}, Varint{12}, Byte{1}, Short{0});
  // Looks the row up anew on every call, since the board is refilled by messages and by its
  // buttons.
  const auto first = [&] { return window->Node().Below<BattleBoardRow>(); };
  EXPECT_EQ(first()->cells.at(1)->GetText(), "500");

  Press(window->deeds.at(2));
  EXPECT_EQ(window->txtTitle->GetText(), TextOf(70002726));
  // Lot 2 is already decided, so the first row is lot 1. Its bid of 110 and step of 10 make the
  // next bid 120.
  Receive(ProtocolOut::CMD_SERVER_AUC_MSG, Short{2}, Auction(1, 100, 0, 2, 110), Auction(2, 200, 30, 2, 900));
  EXPECT_EQ(first()->cells.at(2)->GetText(), "乙");
  Press(first()->btnDeed);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_SERVER_AUC_PAY, 1, 120));
  // An accepted bid makes the client ask for the lots again.
  Receive(ProtocolOut::CMD_SERVER_AUC_PAY, Varint{1}, Byte{1});
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_SERVER_AUC_MSG));
  Receive(ProtocolOut::CMD_SERVER_AUC_MSG, Short{2}, Auction(1, 100, 0, TestRole::kId, 120), Auction(3, 100, 0));
  const auto rows = window->Node().AllBelow<BattleBoardRow>();
  EXPECT_EQ(rows.size(), 2u);
  for (const auto& row : rows) {  // also that of the own bid, which has no button
    EXPECT_EQ(row->cells.at(1)->Node().Rect()->Anchored().x, window->columns.at(1)->Node().Rect()->Anchored().x);
  }
  Press(window->deeds.at(1));
  EXPECT_EQ(first()->cells.at(1)->GetText(), "900");

  // What deeds.at(2) does depends on the board shown: from the bosses it led to the auctions, from
  // the records it leads back to the bosses.
  Press(window->deeds.at(2));
  Press(first()->btnDeed);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 282101));
  EXPECT_FALSE(window);
}

}  // namespace G::bosstest
