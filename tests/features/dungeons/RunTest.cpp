/*
 * Takes a dungeon from the server's first report to leaving or winning. Report() fills
 * MainDungeonProxy and sets SceneController::isInDungeon, End() brings the result, and the
 * dungeon's type then decides between the win window, another feature's note and leaving at once.
 * The way out is checked by the command sent, which depends on the scene and on whether the run
 * was already settled.
 */
#include "config/StaticGroup.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/ScenePo.h"
#include "engine/canvas/GridLayout.h"
#include "engine/device/Input.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/OwnNotes.h"
#include "features/dungeons/inside/MainDungeonPanelExitMediator.h"
#include "features/dungeons/settlement/MainDungeonPanelWinAccountView.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/sidedungeons/DreamlandProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/features/dungeons/DungeonTest.h"
#include "world/characters/Hero.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G::dungeontest {

class DungeonRun : public DungeonTest {
 protected:
  using Exit = MainDungeonPanelExitView;
  using Win = MainDungeonPanelWinAccountView;

  static Ref<Exit> AskToLeave(Str kind = {}) {
    Notify(N::UI_MAIN_DUNGEON_PANEL_EXIT_CREATE, std::move(kind));
    return View<Exit>();
  }
  static Texts Damage() {
    Texts rows;
    for (const auto& row : MainDungeonProxy::Instance()->dungeonDamageInfoDataList) {
      rows.push_back(Format("{0} {1} {2} {3}", row.roleName, row.damage, row.hurt, row.heal));
    }
    return rows;
  }
  // Lists an id once per cell, not per award, so two pieces of equipment give two entries.
  static std::vector<int> Awards(const Ref<GridLayout>& grid) {
    std::vector<int> items;
    for (const auto& cell : grid->Node().AllBelow<ItemIconCell>()) items.push_back(cell->itemPo->id);
    return items;
  }
  // The table has no dungeon of most types.
  static void Retype(int dungeon, int type) { EditRow<DungeonPo>(dungeon).type = type; }
};

TEST_F(DungeonRun, OnlyARunningDungeonOfTheTableBegins) {
  EnterScene({.id = kScene});
  Heard panel(N::UI_MAIN_DUNGEON_PANEL_INFO_CREATE);
  // State 2 is stored but does not begin the dungeon, and neither does id 999, which the table
  // lacks; the panel's note waits for the third report.
  Report(kFort, 0, 2);
  EXPECT_EQ(MainDungeonProxy::Instance()->dungeonState, 2);
  Report(999);
  EXPECT_FALSE(SceneController::isInDungeon);
  EXPECT_EQ(panel.Times(), 0);
  Report(kFort);
  EXPECT_TRUE(SceneController::isInDungeon);
  EXPECT_EQ(panel.Take<Ptr<DungeonInfoData>>().at(0)->time, 90'500);
  EXPECT_EQ(Damage(), Texts{"云中鹤 0 0 0"});
  // The proxy outlives the login, so logging out has to clear the dungeon id and the damage rows.
  LogOut();
  EXPECT_EQ(MainDungeonProxy::Instance()->GetDungeonID(), 0);
  EXPECT_EQ(Damage(), Texts{});
}

TEST_F(DungeonRun, TheDamageTableStartsWithTheTeamAndSurvivesAnEmptyReport) {
  // The team has to be there before the report, as the start makes a row of zeros for each member.
  GiveTeam({.members = {me, yi}});
  Report(kFort);
  EXPECT_EQ(Damage(), (Texts{"云中鹤 0 0 0", "乙 0 0 0"}));
  // A report with rows replaces the table, so the player's own row goes. The damage of
  // 5'000'000'000 does not fit into 32 bits. The empty report that follows leaves the rows alone.
  Receive(ProtocolOut::CMD_RAID_DAMAGE_INFO, Short{1}, kYi, "乙", std::int64_t{5'000'000'000}, std::int64_t{2},
          std::int64_t{3});
  Receive(ProtocolOut::CMD_RAID_DAMAGE_INFO, Short{0});
  EXPECT_EQ(Damage(), Texts{"乙 5000000000 2 3"});
}

TEST_F(DungeonRun, WavesAndSpectatorsArePassedOn) {
  Heard guard(N::CMD_RAID_GUARD_INFO_OUT), defence(N::DEFEND_FB_NEW_INFO), spectators(N::UPDATE_GUANZHANNUM);
  Receive(ProtocolOut::CMD_RAID_GUARD_INFO, Varint{1}, Varint{2}, Varint{3}, Varint{4}, Varint{300});
  const auto g = guard.Take<Ptr<DungeonGuardData>>().at(0);
  EXPECT_EQ((std::vector{g->NpcBlood, g->wave, g->groups, g->monsterCount, g->nextTime}),
            (std::vector{1, 2, 3, 4, 300}));
  Receive(ProtocolOut::CMD_RAID_GUARD_NEW_INFO, Varint{5}, Varint{6}, Varint{7}, Varint{8});
  const auto d = defence.Take<Ptr<DefendDungeonNewData>>().at(0);
  EXPECT_EQ((std::vector{d->NpcBlood, d->wave, d->allWave, d->monsterCount}), (std::vector{5, 6, 7, 8}));
  Receive(ProtocolOut::CMD_GUANZHAN_NUM, Varint{200});
  EXPECT_EQ(spectators.Take<int>(), std::vector{200});
}

TEST_F(DungeonRun, BeginsOnFootEvenForWhoIsNotInTheSaddleYet) {
  EnterScene({.id = kScene});
  // Only the horse on the hero's record is set, with no ride begun; the start must send mount 0 on
  // the strength of that alone.
  SceneController::CurrentHero()->characterVo->horseResourceId = 150180;
  Report(kFort);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, 0));
}

TEST_F(DungeonRun, LeavingNeedsAYes) {
  Enter(kFort);
  EXPECT_EQ(AskToLeave("TigerDragonLimit")->Text_Desc->GetText(), TextOf(22200074));
  // Unanswered, the question closes within 16 s. No leave command may come of that, nor of No. Yes
  // sends 1, where leaving after a settlement sends 0.
  Run(16);
  EXPECT_FALSE(View<Exit>());
  Press(AskToLeave()->Button_No);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LEAVE_RAID));
  Press(AskToLeave()->Button_Yes);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{1}));
  EXPECT_FALSE(View<Exit>());
}

TEST_F(DungeonRun, TheCorridorIsLeftByItsOwnCommand) {
  const ScenePo corridor{.id = 207010};
  // The record is a local with just an id filled in, so curScenePo points at it for this one note
  // and is cleared before Settle() and before the record goes out of scope.
  SceneController::curScenePo = Row<ScenePo>(&corridor);
  NoteSender::SendNotification(N::UI_MAIN_DUNGEON_REQUEST_EXIT);
  SceneController::curScenePo = {};
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LIMITLESSTOWER_EXIT));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LEAVE_RAID));
}

TEST_F(DungeonRun, AWinListsItsAwardsTheBestFirstAndLeavesAfterFifteenSeconds) {
  Enter(kFort);
  // Entries are id|amount. 999 drops out, 104001|2 takes two cells while 101001|5 takes one, and
  // the better items move to the front.
  End(kFort, 1, "101001|5,999|1,104001|2,101007|1");
  const auto win = View<Win>();
  EXPECT_EQ(Awards(win->Grid_container1), (std::vector{101007, 104001, 104001, 101001}));
  EXPECT_EQ(win->Grid_container1->constraintCount, 1);
  EXPECT_EQ(win->Text_time->GetText(), "15秒后退出");
  Press(win->Button_Mask);
  EXPECT_TRUE(View<Win>()) << "a touch that was meant for the fight";
  Run(0.5f);
  EXPECT_TRUE(win->endEffect->ActiveInScene());
  // 0.5 and 13.5 s make 14, still short of the 15; two more seconds pass it.
  Run(13.5f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LEAVE_RAID));
  Run(2);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));
  EXPECT_FALSE(win);
}

TEST_F(DungeonRun, AFloodOfEquipmentIsCutShort) {
  Report(kFort);
  // One cell per piece would mean two billion of them, so the list stops at 99, and
  // constraintCount rises from the 1 of a short list to 2.
  End(kFort, 1, "104001|2000000000");
  EXPECT_EQ(Awards(View<Win>()->Grid_container1).size(), 99);
  EXPECT_EQ(View<Win>()->Grid_container1->constraintCount, 2);
}

TEST_F(DungeonRun, ABossTrialShowsThePlayersPlace) {
  auto& trial = BossTrialPoxy::Instance();
  Report(kBossTrial);
  // The badge follows the position in DamageList and goes no lower than 3: fourth place and a
  // player missing from the list both get it.
  const std::pair<std::vector<std::int64_t>, int> cases[] = {{{kMe}, 1}, {{1, kMe}, 2}, {{1, 2, 3, kMe}, 3}, {{1}, 3}};
  for (const auto& [ranking, badge] : cases) {
    trial.DamageList.clear();
    for (const auto role : ranking) trial.DamageList.push_back({.roleId = role});
    End(kBossTrial, 1, "101001|1");
    const auto win = View<Win>();
    for (const int place : {1, 2, 3}) EXPECT_EQ(win->badges.at(place - 1)->ActiveInScene(), place == badge);
    EXPECT_EQ(Awards(win->Grid_container2), std::vector{101001});
  }
}

TEST_F(DungeonRun, QuittingAnActivitySceneHasItsOwnCommand) {
  constexpr int kRobbery = 204301;
  EnterScene({.id = kRobbery});
  // The scene decides the command here: Quit leaves the activity scene although the result is for
  // dungeon 60001.
  End(60001, 1);
  Press(View<Win>()->Button_Quit);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ACTIVITY_LEAVE_SCENE));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LEAVE_RAID));
}

TEST_F(DungeonRun, TheTypeChoosesTheSettlement) {
  Overheard notes({N::MAIN_UI_MOVE_UP, N::DRAGON_OPEN_RESULT_UI, N::SHOW_DREAMLAND_FINISHED_VIEW,
                   N::SHOW_ACTIVITY_PASS_LAYER_VIEW, N::UI_ENDLESS_CORRIDOR_WIN_OPEN, N::ROLE_REVIVE});
  Report(kSolo);
  const std::tuple<int, int, const char*> cases[] = {{19, 1, "DRAGON_OPEN_RESULT_UI"},
                                                     {32, 1, "SHOW_DREAMLAND_FINISHED_VIEW"},
                                                     {18, 1, "SHOW_ACTIVITY_PASS_LAYER_VIEW"},
                                                     {27, 1, ""},
                                                     {1, 0, "ROLE_REVIVE:true"},
                                                     {1, 2, ""},
                                                     {1, 1, "MAIN_UI_MOVE_UP:true"}};
  for (const auto& [type, result, heard] : cases) {
    // One dungeon serves for all the cases, since its row is retyped in place before each end. For
    // type 1, result 0 raises ROLE_REVIVE and result 2 nothing at all.
    Retype(kSolo, type);
    End(kSolo, result);
    EXPECT_EQ(notes.Take(), heard) << type;
    EXPECT_FALSE(View<Win>()) << type;
  }

  Retype(kSolo, 10);
  End(kSolo, 1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEAVE_RAID, Short{0}));

  // Type 12 delays its note: nothing at 3 s, there by 4 s.
  Retype(kSolo, 12);
  End(kSolo, 1);
  Run(3);
  EXPECT_EQ(notes.Take(), "");
  Run(1);
  EXPECT_EQ(notes.Take(), "UI_ENDLESS_CORRIDOR_WIN_OPEN");

  Retype(kSolo, 8);
  End(kSolo, 1, "101001|1");
  // For type 8 the settlement data waits as the first parameter of cool-down 29, and no note comes
  // even after 20.5 s.
  const auto quiet = GameCDMgr::getInstance().getGameCD(29);
  EXPECT_EQ(quiet->listParams.at(0).As<Ptr<DungeonAccountData>>()->award, "101001|1");
  Run(20.5f);
  EXPECT_EQ(notes.Take(), "") << "it comes with the end of the reward panel";
}

TEST_F(DungeonRun, OnlyWhoHasPointsAndIsNotTooStrongDrawsAfterADreamland) {
  Overheard notes({N::UI_DREAMLAND_END_CREATE, N::SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW});
  // Drawing takes both a level below 30 and a point: level 30 fails on the first, 0 points on the
  // second, and both then get the plain exit view.
  for (const auto& [level, points, draws] : {std::tuple{29, 1, true}, {30, 1, false}, {29, 0, false}}) {
    GiveRole({.level = level});
    DreamlandProxy::Instance()->m_dreamlandPoint = points;
    Notify(N::UI_MAIN_DUNGEON_PANEL_WIN_ACCOUNT_CREATE, New<DungeonAccountData>(kDreamland));
    EXPECT_EQ(notes.Take(), draws ? "UI_DREAMLAND_END_CREATE" : "SHOW_ACTIVITY_PASS_LAYER_EXIT_VIEW");
  }
}

TEST_F(DungeonRun, ASettlementNeverTrapsThePlayer) {
  Enter(kFort);
  // A result for another dungeon than the current one opens nothing. A window already open goes
  // with a change of scene or by its close button.
  End(999, 1, "101001|1");
  EXPECT_FALSE(View<Win>());
  End(kFort, 1);
  EnterScene();
  EXPECT_FALSE(View<Win>());
  End(kFort, 1);
  Press(View<Win>()->Button_Close);
  EXPECT_FALSE(View<Win>());
}

TEST_F(DungeonRun, WhoeverStillWalksAsADungeonIsWonReadsTheAward) {
  constexpr Vector2 kStick{100, 100};
  const auto touch = [&](engine::TouchPhase phase, float seconds) {
    engine::Input::Touch(0, phase, kStick.x, kStick.y);
    Run(seconds);
  };
  Enter(kFort);
  touch(engine::TouchPhase::Began, 0.1f);
  End(kFort, 1, "101001|1");
  const auto win = View<Win>();
  Run(4);
  // This release ends a touch begun before the win, so it must not close the window; a new press
  // and release does. All of it takes about 6 s, so the 15 s countdown cannot be what closes it.
  touch(engine::TouchPhase::Ended, 1);
  EXPECT_TRUE(win);
  touch(engine::TouchPhase::Began, 0.1f);
  touch(engine::TouchPhase::Ended, 1);
  EXPECT_FALSE(win);
}

}  // namespace G::dungeontest
