/*
 * Checks what the player sees inside a dungeon: the clock, the stars, the damage list, the boss
 * bar, the ranking, the owner of a contested boss and the count after a wipe-out. Inside enters a
 * scene and reports the dungeon, which brings up the panel; further messages then change it in
 * place. Boss trials also keep state in BossTrialPoxy, a single instance that the panel reads when
 * it is built, so the order of setting that state and reporting the dungeon matters. Several cases
 * end the stay early to see that nothing remains on the screen.
 */
#include "config/define/MsgType.h"
#include "config/records/DungeonPo.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/widgets/Slider.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/widgets/TopBossInfo.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/inside/MainDungeonBossViews.h"
#include "features/dungeons/inside/MainDungeonPanelExitMediator.h"
#include "features/dungeons/inside/MainDungeonPanelInfoBattlePanelMediator.h"
#include "features/dungeons/inside/MainDungeonPanelInfoView.h"
#include "features/dungeons/inside/MainDungeonPanelWipeOutTimeMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "hud/headbars/LayeredHpBar.h"
#include "hud/revive/ReviveView.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveTables.h"
#include "tests/features/dungeons/DungeonTest.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G::dungeontest {

class DungeonPanel : public DungeonTest {
 protected:
  using Panel = MainDungeonPanelInfoView;
  static constexpr int kContested = 4107, kFourLayers = 204001151, kOneLayer = 204011151, kBoss = 9;

  static Ref<Panel> Inside(int dungeon, int scene = kScene) {
    EnterScene({.id = scene});
    Report(dungeon);
    return View<Panel>();
  }
  // The message carries the health that is left, not the damage, and names the hero as the one who
  // struck.
  static void HitBoss(int hpLeft) {
    Receive(ProtocolOut::CMD_MAP_HP, Varint{kBoss}, Varint{hpLeft}, Varint{TestScene::kHeroUid});
  }
  static ByteArray Tally(std::int64_t role, const char* name, std::int64_t damage, std::int64_t hurt,
                         std::int64_t heal) {
    return Bytes(role, name, damage, hurt, heal);
  }
  static Texts Statistics() {
    Texts rows;
    for (const auto& row : View<Panel>()->Node().AllBelow<MainDungeonItemBattleInfoView>()) {
      rows.push_back(Format("{0} {1} {2} {3}", row->Text_Name->GetText(), row->Text_Damage->GetText(),
                            row->Text_Hurt->GetText(), row->Text_Heal->GetText()));
    }
    return rows;
  }

  // The one shared instance: what a case sets here before Inside is what the new panel finds.
  BossTrialPoxy& trial = BossTrialPoxy::Instance();
};

TEST_F(DungeonPanel, TheTimeRunsOnOnceAfterASecondReportAndWhileThePanelIsHidden) {
  const auto panel = Inside(kFort);
  EXPECT_EQ(panel->Text_Time->GetText(), "01:29");
  EXPECT_FALSE(panel->Panel_Star->Node().Active() || panel->Button_Sprite->Node().Active());
  // The hours are dropped and the first second is already gone: 3725 seconds become 3724, which is
  // 62 minutes and 4 seconds and reads 02:04.
  Report(kFort, 3'725'000);
  EXPECT_EQ(panel->Text_Time->GetText(), "02:04");
  // Twice 2.2 seconds pass, the first time with the panel hidden. Four whole seconds come off 3724
  // and leave 3720; a second clock started by the second report, or one that stops while hidden,
  // would give another number.
  for (const bool shown : {false, true}) {
    MessagerMgr::getInstance().sendMessage({}, MsgType::MAIN_UI_STATE_CHANGE, std::vector<Any>{shown});
    EXPECT_EQ(panel->Node().Active(), shown);
    Run(2.2f);
  }
  Heard told(N::GANG_SEVEN_DAYS_TIME);
  Notify(N::GANG_SEVEN_DAYS_GET_TIME);
  EXPECT_EQ(told.Take<int>(), std::vector{3720});
  End(kFort, 2);
  EXPECT_FALSE(panel->Toggle_Time->Node().Active());
}

TEST_F(DungeonPanel, TheStarsFallAfterTwoAndThreeMinutes) {
  const auto star = Inside(kDreamland)->Panel_Star;
  // The hint counts the seconds until the next star falls: 1 is left after 119 seconds, 60 after
  // 120. After 180 one star remains and there is no more to lose.
  const std::tuple<int, int, std::string> cases[] = {
      {119, 3, Localized(70002036, 1)}, {120, 2, Localized(70002037, 60)}, {180, 1, TextOf(70002038)}};
  for (const auto& [elapsed, stars, hint] : cases) {
    // The limit of this dungeon is 900 seconds and the server reports what remains, so the elapsed
    // time is taken from it.
    Report(kDreamland, (900 - elapsed) * 1000);
    const auto all = star->stars->Children();
    EXPECT_EQ(std::ranges::count_if(all, [](const auto& one) { return one->Child(0)->Active(); }), stars);
    EXPECT_EQ(star->txtInfo->GetText(), hint);
  }
  // After the dungeon has ended the stars stay as they were, even though time goes on.
  Notify(N::CMD_RAID_FINISH_OUT);
  Run(1.1f);
  EXPECT_TRUE(star->Node().Active());
  EXPECT_EQ(star->txtInfo->GetText(), TextOf(70002038));
}

TEST_F(DungeonPanel, TheBodyListsTheMembersByTheChosenNumberAndTheSkillTips) {
  const auto panel = Inside(kFort);
  // Before any numbers arrive the player stands alone in the list with zeros.
  EXPECT_EQ(Statistics(), Texts{MyRole().name() + " 0 0 0"});
  // 乙 comes twice in this message, and the later entry counts. The rows are ordered by damage at
  // first, so 900 stands above 500.
  Receive(ProtocolOut::CMD_RAID_DAMAGE_INFO, Short{3}, Tally(kYi, "乙", 1, 1, 1), Tally(kMe, "我", 900, 10, 30),
          Tally(kYi, "乙", 500, 70, 20));
  EXPECT_EQ(Statistics(), (Texts{"我 900 10 30", "乙 500 70 20"}));
  EXPECT_EQ(panel->Panel_Show->alpha, 0);
  Press(panel->Toggle_Time);
  // Changes the order to the hurt taken, 70 before 10. The choice outlasts the next message, where
  // 丙 leads with 80 although the player's damage is far greater.
  Press(panel->view_BattlePanel->Button_3);
  EXPECT_EQ(Statistics(), (Texts{"乙 500 70 20", "我 900 10 30"}));
  // Each message replaces the whole list, which is why 乙 is gone afterwards.
  Receive(ProtocolOut::CMD_RAID_DAMAGE_INFO, Short{2}, Tally(kMe, "我", 990, 10, 30), Tally(kBing, "丙", 5, 80, 0));
  EXPECT_EQ(Statistics(), (Texts{"丙 5 80 0", "我 990 10 30"}));

  Press(panel->Toggle_Cheat);
  EXPECT_EQ((std::pair{panel->Panel_BattleInfo->alpha, panel->Panel_Cheat->alpha}), (std::pair{0.0f, 1.0f}));
  const auto tips = panel->Panel_Cheat->Node().AllBelow<MainDungeonItem>();
  ASSERT_EQ(tips.size(), 2);
  EXPECT_EQ(tips.at(0)->text_name->GetText(), "<color=#01be01>" + TextOf(12010401) + "</color>" + TextOf(12010402));
  Press(panel->Toggle_Time);
  Press(panel->Toggle_Time);
  EXPECT_EQ(panel->Panel_BattleInfo->alpha, 1);
  // Six entries are more than the list has held so far, so rows have to be added for them.
  Receive(ProtocolOut::CMD_RAID_DAMAGE_INFO, Short{6}, Tally(1, "", 1, 0, 0), Tally(2, "", 2, 0, 0),
          Tally(3, "", 3, 0, 0), Tally(4, "", 4, 0, 0), Tally(5, "", 5, 0, 0), Tally(6, "", 6, 0, 0));
  EXPECT_EQ(Statistics().size(), 6);
}

TEST_F(DungeonPanel, QuittingClosesThePanelEvenWhileItLoads) {
  Press(Inside(kFort)->Button_Quit);
  Press(View<MainDungeonPanelExitView>()->Button_Yes);
  EXPECT_FALSE(View<Panel>());
  // The panel is asked for and the scene left before the panel is fetched, so it may still be
  // loading; it must not turn up afterwards.
  NoteSender::SendAny(N::UI_MAIN_DUNGEON_PANEL_INFO_CREATE, New<DungeonInfoData>(kFort, 5000));
  Notify(N::UI_MAIN_DUNGEON_OUT_SCENE);
  EXPECT_FALSE(View<Panel>());
}

TEST_F(DungeonPanel, ALostLineLeavesNoPanelBehind) {
  Inside(kFort);
  // Starts the wipe-out count as well, so that two windows have to disappear when the connection
  // is lost.
  Receive(ProtocolOut::CMD_RAID_ALLDIE);
  CutLine();
  Run(1);
  LogOut();
  EXPECT_FALSE(View<Panel>() || View<MainDungeonPanelWipeOutTimeView>());
  SignIn();
  EnterScene();
  // The mark is static and would outlast the sign-out if nothing cleared it.
  EXPECT_FALSE(SceneController::isInDungeon);
  EXPECT_FALSE(View<Panel>());
}

TEST_F(DungeonPanel, TheBossBarShowsItsLayersAndGoesWithTheBoss) {
  const auto panel = Inside(kFort);
  Appear({.id = kBoss, .row = kFourLayers});
  // The boss has 1000 health in four layers of 250. At 450 one full layer lies beneath and 200 of
  // 250 are left in the upper one, which gives 0.8 and the count 2.
  HitBoss(450);
  Run(0.3f);
  const auto bar = panel->bossBar->hpBar;
  EXPECT_NEAR(bar->slider->Value(), 0.8f, 0.001f);
  EXPECT_EQ((Texts{bar->txtRestHp->GetText(), bar->fill->GetSprite()->name, bar->beneath->GetSprite()->name}),
            (Texts{"2", "boss_xuetiao_02", "boss_xuetiao_01"}));
  // Only the last layer is left, 100 of 250 or 0.4, so nothing shows beneath it. The trail still
  // stands near the old value and sinks to the new one over the next seconds.
  HitBoss(100);
  EXPECT_FALSE(bar->beneath->Node().Active());
  EXPECT_GT(bar->trail->Value(), 0.7f);
  Run(3);
  EXPECT_NEAR(bar->trail->Value(), 0.4f, 0.01f);

  // When the skill buttons make way, the boss bar and the quit button go with them, and they
  // return together.
  for (const bool skills : {false, true}) {
    Notify(N::MAINUI_UI_ON_TOGGLE_RIGHT_BOTTOM_CLICK, skills);
    EXPECT_EQ(panel->bossBar->Node().Active(), skills);
    EXPECT_EQ(panel->Button_Quit->Node().Active(), skills);
  }
  EXPECT_FALSE(panel->Panel_HitInfo->Node().Active() || panel->Panel_OwnerInfo->Node().Active());
  Disappear({kBoss});
  EXPECT_TRUE(Until([&] { return !panel->bossBar->Node().Active(); }, 15));
}

TEST_F(DungeonPanel, ARankedBossBringsTheRankingAndInspiration) {
  const auto panel = Inside(kBossTrial);
  // The entries come unsorted and before the boss appears; the ranking has to order them and keep
  // them until it is shown.
  Receive(msg::S2CDamageListInScene{.damageList = {{.roleName = "甲", .damage = 10000},
                                                   {.roleName = "乙", .damage = 35000},
                                                   {.roleName = "丙", .damage = 25000}},
                                    .myDamage = New<msg::DamageInScene>(msg::DamageInScene{.damage = 10001})});
  Appear({.id = kBoss, .row = kFourLayers});
  HitBoss(900);
  const auto ranking = panel->Panel_HitInfo;
  Press(ranking->zhankai);
  EXPECT_FALSE(ranking->collapsed->Node().Active());
  Texts rows;
  for (const auto& row : ranking->expanded->rows) rows.push_back(row->name->GetText() + row->hit->GetText());
  // Damage above 10000 is given in units of 万 and a half goes to the even number: 35000 is 3.5 and
  // reads 4万, 25000 is 2.5 and reads 2万. Exactly 10000 is still written out, while 10001 in the
  // small view reads 1万. Places without an entry show 0.
  EXPECT_EQ(rows, (Texts{"乙4万", "丙2万", "甲10000", "0", "0"}));
  EXPECT_EQ(ranking->collapsed->myHit->GetText(), "1万");

  Heard inspire(N::OPEN_INSPIRE);
  Press(panel->Button_Sprite);
  EXPECT_EQ(inspire.Take<int>(), std::vector{kBossTrial});
  // The 3 stands for three steps of ten percent, and the 4 for the seconds left. After 2.5 seconds
  // 1.5 remain and read 00:01; after 4.5 the time is hidden.
  Notify(N::INSPIRE_SUCCESS, New<msg::S2CInsp>(3, 7, 4));
  EXPECT_EQ((Texts{panel->txtInspire->GetText(), panel->txtInspireTime->GetText()}), (Texts{"+30%", "00:04"}));
  Run(2.5f);
  EXPECT_EQ(panel->txtInspireTime->GetText(), "00:01");
  Run(2);
  EXPECT_FALSE(panel->inspireTime->Active());
  EnterScene({.id = TestScene::kVillage});
  // The list lives in the shared instance, so leaving has to empty it, or the next boss would
  // start with old damage.
  EXPECT_TRUE(trial.DamageList.empty());
}

TEST_F(DungeonPanel, WhoComesBackInspiredReadsSo) {
  // Set before the panel exists and with no note, so the panel has to read it while it is being
  // built.
  trial.s2CInsp = New<msg::S2CInsp>(3, 7, 4);
  EXPECT_EQ(Inside(kBossTrial)->txtInspire->GetText(), "+30%");
}

TEST_F(DungeonPanel, WithoutATimeLimitThereIsNoClock) {
  GiveTable<DungeonPo>(R"([7, 0, "", 1, 0, 0, 0, "", 1, 204011, 0])");
  const auto panel = Inside(7);
  EXPECT_FALSE(panel->Toggle_Time->Node().Active() || panel->Image_Arrow->Active());
}

TEST_F(DungeonPanel, AContestedBossAndItsOwnerCanBeTargeted) {
  constexpr int kLair = 204014;
  const auto panel = Inside(kContested, kLair);
  EXPECT_EQ(trial.currBossType, 3);
  // The message identifies the owner by name alone, so the player who appears below must bear that
  // name to be found. The owner's health is 30 of 120, a bar of 0.25.
  Receive(
      msg::S2CBossCD{.id = 1301, .killer = "", .owner = "乙", .ownerPower = 8800, .clan = 4, .hp = 30, .maxHp = 120});
  const auto boss = Appear({.id = kBoss, .row = kOneLayer});
  const auto rival = Appear({.id = 7, .kind = RoleType::PLAYER, .name = "乙", .roleId = kYi});
  HitBoss(600);
  EXPECT_FLOAT_EQ(panel->bossBar->hpBar->slider->Value(), 0.6f);
  const auto& owner = panel->Panel_OwnerInfo->owneritem;
  EXPECT_EQ((Texts{owner.txtName->GetText(), owner.txtNumber->GetText()}), (Texts{"乙", "8800"}));
  EXPECT_EQ(owner.hp->Value(), 0.25f);
  Press(owner.btnLock);
  EXPECT_EQ(SceneController::Instance()->selectCharacter, rival);
  EXPECT_TRUE(owner.lock->Active());
  // Only one target is held at a time, so choosing the boss takes the lock mark off the owner.
  Press(panel->Panel_OwnerInfo->bossitem.btnLock);
  EXPECT_EQ(SceneController::Instance()->selectCharacter, boss);
  EXPECT_FALSE(owner.lock->Active());
  Disappear({7});
  EXPECT_TRUE(Until([&] { return !owner.root->Active(); }));
}

TEST_F(DungeonPanel, TheHeroWalksOnUntilTheChosenLevelOfAChallenge) {
  GiveRole({.level = 20});
  const auto hero = EnterScene();
  // With 1301 as the goal the hero stays and the goal is cleared to 0; with 1302 the hero walks on
  // past z = 52 and the goal is kept. The standing case comes first because the hero is not put
  // back between the two.
  for (const auto& [goal, walks] : {std::pair{1301, false}, {1302, true}}) {
    // Removes the panel of the round before, so that the next report builds a new one and reads
    // the goal again.
    Notify(N::UI_MAIN_DUNGEON_PANEL_INFO_DESTORY);
    BossTrialPoxy::Instance().findNextLevelId = goal;
    Report(kContested);
    Run(2);
    EXPECT_EQ(BossTrialPoxy::Instance().findNextLevelId, walks ? goal : 0);
    EXPECT_EQ(hero->Node().Transform().Position().z > 52, walks);
  }
}

TEST_F(DungeonPanel, EachWipeOutCountsFromTheStart) {
  using WipeOut = MainDungeonPanelWipeOutTimeView;
  Inside(kFort);
  Receive(ProtocolOut::CMD_RAID_ALLDIE);
  SceneController::CurrentHero()->characterVo->batHp = 0;
  Notify(N::ROLE_CAN_SHOW_REVIVE_VIEW);
  EXPECT_TRUE(View<ReviveView>() && View<WipeOut>());
  EXPECT_FALSE(View<WipeOut>()->Node().Find("WindowShade"));  // the ways to revive stay in reach
  // Eight seconds run off the first count. The second must start again at 20, not at the 12 that
  // were left.
  Run(8);
  Receive(ProtocolOut::CMD_RAID_CLEAR_ALLDIE);
  EXPECT_FALSE(View<WipeOut>());
  Receive(ProtocolOut::CMD_RAID_ALLDIE);
  EXPECT_EQ(View<WipeOut>()->Text_time->GetText(), "20");
  Run(21);
  EXPECT_FALSE(View<WipeOut>());
  // This count is cut short by leaving the scene, the third way it can end after the server's
  // message and running out.
  Receive(ProtocolOut::CMD_RAID_ALLDIE);
  Notify(N::UI_MAIN_DUNGEON_OUT_SCENE);
  EXPECT_FALSE(View<WipeOut>());
}

}  // namespace G::dungeontest
