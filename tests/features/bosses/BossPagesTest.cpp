/*
 * Walks through the seven boss pages and checks what each lists, shows and asks for. A page is
 * opened by a note with its number and, if wanted, a boss; the page asks the server for the state
 * of its bosses, and the tests answer with reports, counts and points. Labels, drops and buttons
 * are then read, and a press is judged by the challenge, purchase or sweep sent. The proxy behind
 * the pages is shared and outlives them, so opening another page also has to clean up what the
 * last one left in it.
 */
#include "config/records/GetwayOpenPo.h"
#include "config/records/MartialArtBossPo.h"
#include "config/records/NewItemPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/OwnNotes.h"
#include "features/bosses/trial/BossTrialItem.h"
#include "features/bosses/trial/BossTrialMediator.h"
#include "features/bosses/trial/BossTrialNeiMenMediator.h"
#include "features/bosses/trial/BossTrialTeQuanMediator.h"
#include "features/bosses/trial/FieldBossPages.h"
#include "features/bosses/trial/FloorBossPages.h"
#include "features/role/NewClanType.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/unlock/Window_ID.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Role.h"
#include "tests/EditRow.h"
#include "tests/GiveItem.h"
#include "tests/Tap.h"
#include "tests/features/bosses/BossTest.h"
#include "ui/UIManager.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/tabs/TabStrip.h"
#include "util/Text.h"
#include "world/scene/SceneController.h"

namespace G::bosstest {

class BossPages : public BossTest {
 protected:
  // Gives every test a scene and a second level of 3 before any page opens, since both decide
  // which bosses can be fought.
  BossPages() {
    EnterScene();
    Receive(msg::S2CRoleLv2Up{.lv2 = 3});
  }

  template <class Page = BossPageView>
  static Ref<Page> Open(int page, int boss = 0) {
    Notify(N::OPEN_BOSS_TRIAL, List<int>{page, boss});
    Run(0.4f);
    return View<Page>();
  }
  static std::vector<Ref<BossTrialItem>> Rows() {
    auto rows = View<BossPageView>()->Node().AllBelow<BossTrialItem>();
    // Rows are put in the order in which the list shows them, as the order of the nodes need not
    // be the same.
    std::ranges::sort(rows, {}, [](const auto& row) { return row->DRect().Index; });
    return rows;
  }
  // The ids, that of the selected boss with a star.
  static std::string Listed() {
    // A blank follows each id, the last one too, so expected strings end in a blank.
    std::string ids;
    for (const auto& row : Rows()) ids += row->Node().Name() + (row->select->Active() ? "* " : " ");
    return ids;
  }
  // Gives 0 when nothing was sent. Reading takes the request away, so a second call speaks of a
  // later press.
  static int Challenged() {
    const auto request = Sent<msg::C2SChallenge>();
    return request ? request->id : 0;
  }
};

TEST_F(BossPages, EachListsItsBossesAndChallengesTheHardestUnlockedOne) {
  GiveVip(2);
  GiveItem(105356, 2);
  // Page, rows, boss challenged. Where a page chooses 1203 or 1303 it is not the first id of its
  // kind, so the choice is not just the top row. Page 5 chooses 1503 but challenges 1501: unpaid,
  // the climb starts at the bottom.
  const std::tuple<int, const char*, int> cases[] = {
      {1, "1103* ", 1103},      {2, "1203* 1201 1202 1204 ", 1203}, {3, "1302 1303* 1304 ", 1303},
      {4, "1401* 1402 ", 1401}, {5, "1501 1502 1503* 1504 ", 1501}, {6, "1601* 1602 ", 1601},
  };
  for (const auto& [number, listed, challenged] : cases) {
    const auto page = Open(number);
    // An id of 0 asks for all bosses at once; a single boss is asked for by its own id.
    EXPECT_EQ(Sent<msg::C2SBossCD>()->id, 0);
    EXPECT_EQ(Listed(), listed);
    Press(page->fightBtn);
    EXPECT_EQ(Challenged(), challenged);
  }
  SceneController::sceneState = 1;
  Tips();
  for (const int number : {1, 2, 3, 4, 6}) {
    Press(Open(number)->fightBtn);
    EXPECT_EQ(Tips(), "请先离开当前副本");
    EXPECT_EQ(Challenged(), 0);
  }
}

TEST_F(BossPages, AskWhoIsDownOnceALostLineIsBack) {
  for (const int open : {1, 0}) {
    open ? void(Open(2)) : UIManager::CleanAllUI();
    Settle();
    // Opening the page sent the same request already, so it is dropped before the line comes back.
    ForgetSent();
    ReconnectProxy::Renew().Raise();
    const auto asked = Sent<msg::C2SBossCD>();
    EXPECT_EQ(asked ? asked->id : -1, open ? 0 : -1);
  }
}

TEST_F(BossPages, TheTabsOfOpenFeaturesShowTheirPagesAndDots) {
  OpenFeatures({5327, 5329, 5331, 5464});
  Notify(N::OPEN_BOSS_TRIAL);
  EXPECT_TRUE(View<BossTrialNeiMenView>());
  const auto window = View<BossTrialView>();
  const auto& tabs = window->cwd->M_TabObjList;
  // A tab's index is its page number less one. Pages 3 and 5 are the ones whose features were not
  // opened.
  EXPECT_FALSE(tabs.at(2)->Active() || tabs.at(4)->Active());
  EXPECT_TRUE(tabs.at(5)->Find("RedPoint")->Active());
  Press(tabs.at(5));
  EXPECT_TRUE(View<BossTrialStateView>() && !View<BossTrialNeiMenView>());
  EXPECT_EQ(window->txtTitel->GetText(), "境界\n首领");
  EXPECT_EQ(window->txtTitel->FontSize(), 27);
  EXPECT_TRUE(window->GobjBgs.at(3)->Active());
  Receive(msg::S2CChueTimes{.times6 = 1});
  // The count goes in at once, but the dot follows within about a second.
  Run(1.1f);
  EXPECT_FALSE(tabs.at(5)->Find("RedPoint")->Active());

  const auto mark = tabs.at(5)->Find("ImageNode/ImageHighLight");
  EXPECT_TRUE(mark->Active());
  // A page without a tab must also put out the highlight of the tab left behind.
  Open(7);  // the world bosses have no tab
  EXPECT_FALSE(mark->Active());
}

TEST_F(BossPages, ThoseWithoutATabAreReachedFromAnItem) {
  // Checks the tables, not the pages: for both windows some item must list a way that leads there.
  // An item's ways are numbers split by a bar, each naming a row whose jumpInterface is the
  // window; entries that are no number are passed over.
  for (const auto window : {Window_ID::KUA_FU_ZHEN_DUO, Window_ID::WORLD_BOSS}) {
    const auto leads = [&](int way) {
      const auto source = Find<GetwayOpenPo>(way);
      return source && source->jumpInterface == static_cast<int>(window);
    };
    EXPECT_TRUE(std::ranges::any_of(All<NewItemPo>(), [&](const auto& item) {
      return std::ranges::any_of(text::Ints(item->getWay, '|', text::Bad::Skip), leads);
    })) << static_cast<int>(window);
  }
}

TEST_F(BossPages, AVillainIsShownDownAndThenUpAgain) {
  const auto page = Open<BossTrialChuEView>(2, 1201);
  EXPECT_EQ(Listed(), "1203 1201* 1202 1204 ");
  EXPECT_EQ(ItemsIn(page->vipProDropContent), (Ids{165011, 282001}));
  EXPECT_EQ(ItemsIn(page->vipSureDropContent), Ids{102001});
  Report(1201, 0, 1, "乙", "丙");
  Run(1.1f);
  EXPECT_EQ((Texts{page->hpNum->GetText(), page->hitFirstName2->GetText()}), (Texts{"12%", "乙"}));

  Report(1201, 100);
  // Reported down for 100 seconds and then up at once, the boss must be shown in the fight without
  // waiting for the old countdown.
  Report(1201, 0, 1, "乙", "丙");
  EXPECT_TRUE(page->inFight->Active()) << "it is back early";
  Report(1201, 4);
  Run(1.1f);
  EXPECT_TRUE(page->inCd->Active() && !page->inFight->Active());
  EXPECT_EQ(page->hitFirstName1->GetText(), TextOf(16600001));
  EXPECT_TRUE(Rows().at(1)->texCD->Node().Active());
  // With the drops switched on, going to another row and back keeps their panel open, and neither
  // countdown nor preview may come up beside it, though this boss is still down.
  page->togAward->SetOn(true);
  Press(Rows().at(0));
  Press(Rows().at(1));
  EXPECT_FALSE(page->inCd->Active() || page->preView->Active());
  EXPECT_TRUE(page->awardPanel->Active() && page->roleShowModel->Node().Active());
  page->togAward->SetOn(false);
  EXPECT_FALSE(page->awardPanel->Active());
  ForgetSent();
  // Together with the 1.1 seconds before, this outlasts the 4 reported. The page brings the boss
  // back by its own clock at full health, then asks the server about this boss alone.
  Run(4.5f);
  EXPECT_TRUE(page->inFight->Active());
  EXPECT_EQ(page->hpNum->GetText(), "100%");
  EXPECT_EQ(Sent<msg::C2SBossCD>()->id, 1201) << "others may have struck him since";

  ForgetSent();
  Press(Rows().at(2));
  EXPECT_EQ(Sent<msg::C2SBossCD>()->id, 1202);
  // A boss not yet unlocked gets a text in place of both buttons, but its state is asked for all
  // the same.
  EXPECT_TRUE(page->tips2->Node().Active() && !page->fightBtn->Active() && !page->revivalBtn->Node().Active());
}

TEST_F(BossPages, VillainChallengesRunOutAndAreBought) {
  GiveVip(2);
  const auto page = Open<BossTrialChuEView>(2);
  const auto offer = [&] { return Texts{page->buyPanelCostT->GetText(), page->buyPanelTimesT->GetText()}; };
  // The price rises by 10 with each purchase: 20, then 30, later 40.
  EXPECT_EQ(offer(), (Texts{"20", "0"}));
  Receive(msg::S2CChueTimes{.times = 5, .buyTimes = 1, .recoverLeftTimes = 100});
  EXPECT_EQ(offer(), (Texts{"30", "1"}));
  // The message counts challenges used, the page shows those left: 5 used of 5 read 0/5, and the
  // button sends nothing.
  EXPECT_EQ(page->fightNum->GetText(), "<color=#FF0000FF>0/5</color>");
  Press(page->fightBtn);
  EXPECT_EQ(Challenged(), 0);
  Run(1.1f);
  // Of 100 seconds about 98 are left. The last digit is left out so that a slow frame does not
  // matter.
  EXPECT_TRUE(page->receiveTimesTxt->GetText().starts_with("00:01:3"));

  Press(page->btnAdd);
  GivePoint(kGold, 30);
  Run(1);
  Tap(page->btnComfirm);
  EXPECT_EQ(Sent<msg::C2SBuyCount>()->id, 1203);
  // The purchase is confirmed, but the new count that sets the next price has not come. A tap in
  // between must not buy at a price the player has not seen.
  Receive(msg::S2CBuyCount{.id = 1203, .count = 2});
  Run(1);
  Tap(page->btnComfirm);
  EXPECT_FALSE(Sent<msg::C2SBuyCount>()) << "the next one costs more than the page says yet";
  Receive(msg::S2CChueTimes{.times = 4, .buyTimes = 2});
  Heard prompt(N::HANDLER_GOLD_NOT_HAVE);
  Tips();
  Tap(page->btnComfirm);
  const auto shortage = prompt.Take<Ptr<GoldNotHaveMessage>>().at(0);
  EXPECT_EQ(shortage->GoldNeedNum, 40);
  EXPECT_EQ(Tips(), TextOf(21701400));
  GivePoint(kGold, 40);
  // Runs what the prompt would do after a top-up. The gold now suffices, yet no purchase goes out
  // by itself; the player gets a tip.
  shortage->ActionBuy();
  EXPECT_EQ(Tips(), TextOf(21801072));
  EXPECT_FALSE(Sent<msg::C2SBuyCount>());
}

TEST_F(BossPages, TheSwitchesNeedTheirVipLevels) {
  const auto page = Open<BossTrialStateView>(6);
  Press(page->btnVip);
  // Level 3 moves neither switch. At 4 the automatic one turns on, while the double one still
  // sends nothing.
  for (const int vip : {3, 4}) {
    GiveVip(vip);
    Press(page->autoSwitch.off);
    Press(page->doubleSwitch.off);
    EXPECT_EQ(trial.isAuto, vip >= 4);
    EXPECT_FALSE(Sent<msg::C2SChuEVipOpen>());
  }
  Receive(msg::S2CChuEVipOpen{.action = 1});
  const auto world = Open<BossTrialWorldView>(7);
  Press(world->btnVip);
  // The buttons are named for the state they show, so pressing "on" asks to switch off. The page
  // shows "off" at once, before an answer.
  Press(world->doubleSwitch.on);
  EXPECT_EQ(Sent<msg::C2SChuEVipOpen>()->action, 0);
  EXPECT_TRUE(world->autoSwitch.on->Node().Active() && world->doubleSwitch.off->Node().Active());
}

TEST_F(BossPages, AWorldBossNeedsItsMonstersLevelAndNamesItsKiller) {
  const auto page = Open<BossTrialWorldView>(7);
  EXPECT_EQ(Listed(), "1701* 1702 ");
  Press(Rows().at(1));
  EXPECT_FALSE(page->fightBtn->Active());
  Report(1701, 0, 3, "乙", "丙");
  Press(Rows().at(0));
  // The same label names the last person of the report here, where the villain's page shows the
  // one before.
  EXPECT_EQ((Texts{page->hpNum->GetText(), page->hitFirstName2->GetText()}), (Texts{"38%", "丙"}));
  Press(page->fightBtn);
  EXPECT_EQ(Challenged(), 1701);
  Heard settings(N::SHOW_BOSS_REVIVAL_SETTING);
  Press(page->revivalBtn);
  EXPECT_EQ(settings.Take<int>(), Ids{7});
}

TEST_F(BossPages, JiangHuBossesComeInGroups) {
  Receive(msg::S2CWantedTimes{.times = 1});
  Report(1301, 100, 0, "乙", "丙");
  const auto page = Open<BossTrialJiangHuView>(3);
  EXPECT_EQ(Listed(), "1302 1303* 1304 ");
  // The page is still open, and the second note only moves the choice within it; page stays valid.
  Open(3, 1302);
  EXPECT_EQ(Listed(), "1302* 1303 1304 ");
  const auto first = page->groups.vipToggles.at(0);
  EXPECT_EQ(first->labelOn->GetText(), "初入江湖");
  // Choosing a group replaces the rows: 1301 is alone in the first, and the mark of the second
  // group goes out.
  Press(first->toggle);
  EXPECT_EQ(Listed(), "1301* ");
  EXPECT_FALSE(page->groups.vipToggles.at(1)->checkmark->Active());
  EXPECT_EQ((Texts{Rows().at(0)->texLevel->GetText(), page->fightNum->GetText(), page->hitFirstName1->GetText(),
                   page->hitFirstName2->GetText(), page->peopleNum->GetText()}),
            (Texts{"第1层", "2/3", "丙", "乙", "6"}));
  EXPECT_TRUE(page->cdTimeTxt->GetText().starts_with("00:01:3"));
}

TEST_F(BossPages, ACrossServerFloorIsClimbedToOrBought) {
  const auto page = Open<BossTrialKuaFuView>(5);
  Press(page->togAward);
  EXPECT_EQ(ItemsIn(page->vipProDropContent), Ids{102003});
  EXPECT_EQ(page->buyLabel->GetText(), "花费50");
  // Paying for the floor leads straight to 1503 and leaves no goal behind.
  Press(page->toggleBuy);
  Press(page->fightBtn);
  EXPECT_EQ((Ids{Challenged(), BossTrialPoxy::Instance().findNextLevelId}), (Ids{1503, 0}));
  // Choosing another floor drops the purchase: the challenge goes to 1501 again, with 1502 kept as
  // the goal.
  Press(Rows().at(1));
  Press(page->fightBtn);
  EXPECT_EQ((Ids{Challenged(), BossTrialPoxy::Instance().findNextLevelId}), (Ids{1501, 1502}));
  Open(2);
  // Another page has to clear the goal, or a later fight would go on climbing.
  EXPECT_EQ(BossTrialPoxy::Instance().findNextLevelId, 0);
}

TEST_F(BossPages, ThePrivilegeButtonShowsWhatItsTierAllows) {
  // VIP level, tier, challenges used, the face of the button, the count, the dot. The second tier
  // opens at VIP 4; below that its count still reads 2/2, but the dot stays dark, as it does when
  // both are used.
  const std::tuple<int, int, int, const char*, const char*, bool> cases[] = {
      {2, 0, 0, "canClick", "1/1", false},
      {2, 1, 0, "noVipClick", "2/2", false},
      {4, 1, 0, "costClick", "2/2", true},
      {4, 1, 1, "costClick", "1/2", true},
      {4, 1, 2, "noTimesClick", "<color=#FF0000FF>0/2</color>", false},
  };
  for (const auto& [vip, tier, used, face, count, dot] : cases) {
    GiveVip(vip);
    Receive(msg::S2CChallengeTimesVIP{.times = {{4, used}}});
    const auto page = Open<BossTrialTeQuanView>(4);
    Press(page->tiers.vipToggles.at(tier)->toggle);
    if (tier == 0) {
      // The second boss of the tier is beyond the role's level, which outranks the other faces;
      // going back to the first restores the face tested below.
      Press(Rows().at(1));
      EXPECT_TRUE(page->noLvClick->Active() && !page->canClick->Active());
      Press(Rows().at(0));
    }
    for (const auto& child : page->fightBtn->Children()) EXPECT_EQ(child->Active(), child->Name() == face) << face;
    EXPECT_EQ(page->fightNum->GetText(), count);
    EXPECT_EQ(page->tiers.vipToggles.at(1)->red->Active(), dot);
    Press(page->fightBtn);
    // Even with no challenge left the press goes to the server. The missing VIP level alone stops
    // it here.
    EXPECT_EQ(Challenged() != 0, face != std::string("noVipClick"));
  }
}

TEST_F(BossPages, ASweepTakesTicketsAndShowsEachPieceOfEquipment) {
  // One sweep of 1103 is made to cost two tickets, so that holding one and holding two are
  // different cases.
  EditRow<MartialArtBossPo>(1103).needCost = "105356|2";
  GiveBagCells(10);
  Receive(msg::S2CSweepInfo{.id = 1103, .canSweep = 1});
  GiveItem(105356);
  const auto page = Open<BossTrialNeiMenView>(1);
  EXPECT_EQ(page->ticketNum->GetText(), "<color=#FF0000FF>1/2</color>");
  EXPECT_FALSE(page->fightBtn->Active());
  Tips();
  Press(page->sweepBtn);
  EXPECT_EQ(Tips(), TextOf(21801822));
  GiveItem(105356);
  Press(page->sweepBtn);
  EXPECT_EQ(Sent<msg::C2SSweep>()->id, 1103);
  Receive(msg::S2CSweep{.id = 1103, .drops = {{104001, 2}, {102001, 3}}});
  // Equipment gets an icon for each piece and other items one for the stack: two of 104001 and
  // three of 102001 make three icons.
  EXPECT_EQ(ItemsIn(page->sweepDrops), (Ids{104001, 104001, 102001}));
  // The page does not take the tickets off by itself; the count stands until the server changes
  // the bag.
  EXPECT_EQ(page->ticketNum->GetText(), "2/2");
  Receive(msg::S2CSweep{.id = 1103, .drops = {{104001, 2'000'000}}});
  // An icon for each piece needs a limit: of two million pieces 99 are drawn.
  EXPECT_EQ(ItemsIn(page->sweepDrops).size(), 99u);
}

}  // namespace G::bosstest
