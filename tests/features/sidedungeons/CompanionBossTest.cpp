/*
 * Plays through the companion boss feature: the window that lists bosses by line, the panel shown
 * inside such a line, and the pages and log for lost equipment. Messages from the server are fed
 * in with Receive, which fills the proxies, and the views are then read back as text and
 * visibility. Outgoing messages are taken with Sent and so tell whether a view asked again.
 * Several steps depend on order, such as a reconnect before or after an answer, or a ranking
 * before or after its boss has appeared.
 */
#include "config/records/NewItemPo.h"
#include "engine/widgets/Slider.h"
#include "features/bosses/widgets/TopBossInfo.h"
#include "features/chat/ChatProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemDetails.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/sidedungeons/TorvinBossProxy.h"
#include "features/sidedungeons/companionboss/TorvinBossBattleMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossDropTabs.h"
#include "features/sidedungeons/companionboss/TorvinBossEquipLogMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossPanelMediator.h"
#include "features/sidedungeons/companionboss/TorvinBossRows.h"
#include "hud/headbars/LayeredHpBar.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/ReconnectProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/TabStrip.h"
#include "world/combat/BattleProxy.h"

namespace G::companionbosstest {

namespace N = NotificationConstant;
using Texts = std::vector<std::string>;

// Gives every test a role in a guild with a power of 7000, which is enough to enter the first line
// but not the second.
class CompanionBoss : public GameTest {
 protected:
  static constexpr int kLine1 = 205291, kLine2 = 205292, kGuard = 205291101, kKeeper = 205291102;
  static constexpr int kSword = 104001, kHat = 104002, kSilver = 100003;

  CompanionBoss() { GiveRole({.level = 45, .guildId = 5, .power = 7000}); }

  // Answers for the first line with the seconds until each boss returns. The 2 is shown as "2/3",
  // and the 100 is the time left in seconds.
  static void Countdowns(int guard, int keeper) {
    Receive(msg::S2CTorvinBossCDMsg{kLine1, {{kGuard, guard}, {kKeeper, keeper}}, 2, 100});
  }
  // Pushes one log entry on its own. The id is 1 each time, so entries pushed this way must not be
  // taken for repeats of one another.
  static void Log(int type, std::initializer_list<const char*> params) {
    Receive(msg::S2CEquipLogMsgRefresh{
        New<msg::EquipLogMsg>(msg::EquipLogMsg{.id = 1, .type = type, .param = {params.begin(), params.end()}})});
  }
  static std::string NameOf(int item) { return Find<NewItemPo>(item)->name().Text(); }
  // Finds the cell by its item id among the cells that the open drop page has built, and gives an
  // empty Ref if there is none. The page must be open.
  static Ref<ItemCell> CellOf(int item) {
    for (const auto& cell : View<TorvinBossDropView>()->listRenderere->Node().AllBelow<ItemCell>()) {
      if (cell->itemPo->id == item) return cell;
    }
    return {};
  }
};

TEST_F(CompanionBoss, ALineShowsItsBossesAndNeedsItsPower) {
  EnterScene();
  Notify(N::SHOW_TORVINBOSS_VIEW);
  const auto window = View<TorvinBossView>();
  EXPECT_EQ(Sent<msg::C2STorvinBossCDMsg>()->sceneId, kLine1);
  // The request is repeated after a reconnect as long as its answer is missing. Once the
  // countdowns have arrived, a second reconnect must send nothing.
  ReconnectProxy::Renew().Raise();  // the answer went down with the line
  EXPECT_EQ(Sent<msg::C2STorvinBossCDMsg>()->sceneId, kLine1);
  Countdowns(3661, 1);
  ReconnectProxy::Renew().Raise();
  EXPECT_FALSE(Sent<msg::C2STorvinBossCDMsg>());
  const auto& bosses = window->listBossItem;
  // 3661 seconds are one hour, one minute and one second.
  EXPECT_EQ((Texts{bosses.at(0)->txtCD->GetText(), window->txtNum->GetText()}), (Texts{"01:01:01后刷新", "2/3"}));
  // The line has two bosses, so the third row stays hidden, and there is no line before the first.
  EXPECT_FALSE(bosses.at(2)->Node().Active() || window->btnPre->Node().Active());
  Press(bosses.at(1)->toggle);
  // A repeated answer refreshes the rows but must leave the player's choice on the second boss,
  // whose reward is the hat.
  Countdowns(3661, 1);
  EXPECT_TRUE(bosses.at(1)->toggle->IsOn());
  EXPECT_EQ(window->rewards.at(0)->itemPo->id, kHat);
  EXPECT_FALSE(window->rewards.at(1)->Node().Active());
  Run(20);
  EXPECT_EQ(bosses.at(1)->txtCD->GetText(), "");
  // 100 seconds less the 20 that ran leave 00:01:20, so 00:01:19 has to show up within the next
  // two seconds.
  EXPECT_TRUE(Until([&] { return window->txtTime->GetText() == "00:01:19"; }, 2));  // no second is lost on the way

  Press(window->btnNext);
  EXPECT_EQ(Sent<msg::C2STorvinBossCDMsg>()->sceneId, kLine2);
  // The countdowns at hand belong to the first line, so the rows stay hidden until the second line
  // has its own answer.
  EXPECT_FALSE(bosses.at(0)->Node().Active());
  // The power of 7000 falls short here, while back on the first line the same button teleports.
  Press(window->btnEnter);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));
  Press(window->btnPre);
  Press(window->btnEnter);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));
}

TEST_F(CompanionBoss, InsideTheRankingTakesThePlaceOfTheCountdownsDuringAFight) {
  EnterScene({.id = kLine1});
  const auto panel = View<TorvinBossBattleView>();
  EXPECT_EQ(Sent<msg::C2STorvinBossCDMsg>()->sceneId, kLine1);
  Countdowns(0, 30);
  const auto rows = panel->cdContent->AllBelow<TorvinBossCDItem>();
  // A countdown of 0 means that the boss is there, which gives its row a button to go; with 30
  // seconds left there is none.
  EXPECT_TRUE(rows.at(0)->btnGo->Node().Active() && !rows.at(1)->btnGo->Node().Active());

  const msg::S2CDamageRankMsg ranking{kGuard, {{2, "乙", 125'000}, {TestRole::kId, "我", 99'999}}};
  BattleProxy::LeaderEnterBattle(true);
  // The fight has begun but no boss is in sight yet, so the ranking must not replace the
  // countdowns.
  Receive(ranking);
  EXPECT_FALSE(panel->damagePart->Active());
  Appear({.id = 9, .row = kGuard});
  // With the boss in view and hit by the hero, the same ranking now takes over the panel.
  Receive(ProtocolOut::CMD_MAP_HP, Varint{9}, Varint{500}, Varint{TestScene::kHeroUid});
  Receive(ranking);
  EXPECT_TRUE(panel->damagePart->Active() && !panel->cdPart->Active());
  Texts lines;
  for (const auto& line : panel->damagePart->AllBelow<TorvinBossDamageItem>()) {
    lines.push_back(line->txtIndex->GetText() + line->txtName->GetText() + line->txtDamage->GetText());
  }
  // Sorted, so that the check does not depend on the order of the nodes.
  std::ranges::sort(lines);
  // 125'000 is shortened to 12 units of ten thousand with the rest cut off, and 99'999 is written
  // out. The hero's line occurs twice, in the ranking and in a row of its own.
  EXPECT_EQ(lines, (Texts{"1乙12万", "2我99999", "2我99999"}));
  EXPECT_EQ(panel->topBossInfo->hpBar->txtRestHp->GetText(), "2");
  Disappear({9});
  EXPECT_TRUE(Until([&] { return !panel->topBossInfo->Node().Active() && panel->cdPart->Active(); }, 15));
  // Back at the countdowns the panel asks for fresh ones, since the old ones date from before the
  // fight.
  EXPECT_TRUE(Until([] { return bool(Sent<msg::C2STorvinBossCDMsg>()); }, 11));
  EnterScene();
  EXPECT_FALSE(panel);
}

TEST_F(CompanionBoss, LostEquipmentIsBoughtBackOrGivenUp) {
  // The last argument is the id of this very piece. The message for buying back carries it, not
  // the item id.
  GiveItem(kSword, 1, 4001);
  GiveItem(kHat, 1, 4002);
  Log(2, {"乙", "104002"});
  EXPECT_TRUE(Tips().ends_with(Localized(70002022, "乙", NameOf(kHat))));
  Notify(N::SHOW_TORVINBOSS_PANEL_VIEW);
  const auto page = View<TorvinBossWaitRedeemView>();
  // No cause of loss is known for the piece chosen first; the log line above concerns the hat and
  // appears when the hat is pressed.
  EXPECT_EQ((Texts{page->txtCount->GetText(), page->txtLog->GetText()}), (Texts{"2/50", ""}));
  Press(CellOf(kHat));
  EXPECT_EQ(page->txtLog->GetText(), Localized(70002017, "乙", 80));
  EXPECT_TRUE(page->Explain->ItemName->GetText().find(NameOf(kHat)) != std::string::npos);
  EXPECT_FALSE(CellOf(kSword)->imgSelect->Node().Active());
  // The hat costs 80, so 79 is the closest amount that must be refused.
  GivePoint(kSilver, 79);
  Press(page->btnRedeem);
  EXPECT_EQ(Tips(), TextOf(22500212));
  GivePoint(kSilver, 80);
  Press(page->btnRedeem);
  const auto bought = Sent<msg::C2SRedeemEquip>();
  EXPECT_TRUE(bought->idx == 4002 && bought->isRedeem);
  Receive(msg::S2CRedeemEquip{kHat, true});
  EXPECT_EQ(Tips(), Localized(70002027, Find<NewItemPo>(kHat)->GetQualityHexColorName(), 80));

  Press(page->btnCancel);
  // The hat disappears while the question is still open. Confirming must then send nothing,
  // neither for the hat nor for the piece that moves up.
  TakeItem(4002);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_FALSE(Sent<msg::C2SRedeemEquip>());
  Press(page->btnCancel);
  Press(View<MessageBoxView>()->btnOk);
  // After the hat is gone the choice has passed to the sword. isRedeem is false because the piece
  // is given up, the same message serving both ends.
  const auto given = Sent<msg::C2SRedeemEquip>();
  EXPECT_TRUE(given->idx == 4001 && !given->isRedeem);
}

TEST_F(CompanionBoss, TheDropsOfOthersComeAndGoAndAreLogged) {
  const int before = SystemOpenProxy::Instance()->StateChangeTime;
  Receive(msg::S2CWaitRedeemList{std::vector<msg::WaitRedeemMsg>(20, {1, kSword, "乙", 0})});
  // The time of change has to move on, or the entry to the panel would not be checked again
  // although drops are waiting.
  EXPECT_GT(SystemOpenProxy::Instance()->StateChangeTime, before) << "the panel's entry isn't looked at";
  Log(1, {"乙", "104001"});
  Log(4, {"104002", "80"});
  // This entry lacks the third parameter that its type needs, and the next has a word where an
  // item id belongs. Both must be missing from the log below.
  Log(3, {"丙", "104001"});
  Log(5, {"丙", "sword"});
  Notify(N::SHOW_TORVINBOSS_PANEL_VIEW);
  Press(View<TorvinBossPanelView>()->cwd->M_TabObjList.at(1));
  const auto page = View<TorvinBossWaitGetView>();
  EXPECT_EQ(page->txtLog->GetText(), Localized(70002026, "乙", 50));
  // Type 1 adds a drop and type 2 removes it. The grid is filled up to whole rows of five, so 21
  // drops take 25 slots; the second removal finds nothing and changes nothing.
  for (const auto& [type, count, slots] : {std::tuple{1, "21/100", 25u}, {2, "20/100", 20u}, {2, "20/100", 20u}}) {
    Receive(msg::S2CWaitRedeemRefresh{type, New<msg::WaitRedeemMsg>(2, kHat, "丙", 0)});
    EXPECT_EQ(page->txtCount->GetText(), count);
    EXPECT_EQ(page->listRenderere->GetDataProvider<Ptr<ItemVO>>().size(), slots);
  }
  Press(page->btnLog);
  Run(0.1f);
  Texts lines;
  for (const auto& line : View<TorvinBossEquipLogView>()->Node().AllBelow<TorvinBossLogItem>()) {
    lines.push_back(line->txtLog->GetText());
  }
  EXPECT_EQ(lines, (Texts{Localized(70002024, NameOf(kHat), 80), Localized(70002021, "乙", NameOf(kSword))}));
  // The lists belong to the role that was playing, so a logout has to empty them.
  LogOut();
  EXPECT_TRUE(TorvinBossProxy::Instance().listEquipLog.empty() &&
              TorvinBossProxy::Instance().listWaitRedeemMsg.empty());
}

TEST_F(CompanionBoss, TheLogIsReadNewestFirstAndHasNothingTwice) {
  const msg::EquipLogMsg older{.id = 1, .type = 3, .param = {"乙", "104001", "50"}};
  Receive(msg::S2CEquipLogMsg{{older}});
  // The full list arrives again with the older entry repeated. Entry 1 must stay single, and entry
  // 2, being newer, comes first.
  Receive(msg::S2CEquipLogMsg{{older, {.id = 2, .type = 5, .param = {"丙", "104002"}}}});  // once a lost line is back
  Texts lines;
  for (const auto& entry : TorvinBossProxy::Instance().listEquipLog) lines.push_back(entry->Line());
  EXPECT_EQ(lines, (Texts{Localized(70002025, "丙", NameOf(kHat)), Localized(70002023, "乙", NameOf(kSword), 50)}));
}

TEST_F(CompanionBoss, ADeathIsToldToTheGuildWithALinkToThePlace) {
  Receive(msg::S2CTorvinBossPlayerDieMsg{"乙", kLine2, "丙", 31, 47});
  const auto line = ChatProxy::Instance()->GetChatVoListByChannel(1019).at(0);
  // The link carries the scene and the place of death, 31 and 47 with a 0 between them, so that a
  // click can lead there.
  EXPECT_EQ(line->message, "乙在2线被丙击败<href=10.205292.31.0.47><color=#00FF00>[前往支援]</color></href>");
  EXPECT_EQ(line->chatShowType, 1);
}

}  // namespace G::companionbosstest
