/*
 * Plays the server to the client's battlefield features: the tests feed in protocol messages and
 * notifications, let time run and press buttons, then compare the views, the shared
 * YULActivityBattleProxy and the commands sent back. Battlefields takes arena and MingGuang
 * matches from the search through the ready question to the score and the result, and covers the
 * hall's page with its boxes and tasks. PeachRobbery builds on the same fixture for a team's
 * sign-up. Searches for a battle and for a team share one matching panel, so several tests check
 * which of the two a message ends.
 */
#include "boot/BootNotes.h"
#include "config/StaticGroup.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/ScenePo.h"
#include "features/activities/ActivityNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/pvp/battlefield/BattleScoreMediator.h"
#include "features/pvp/battlefield/PeachRobberyMediator.h"
#include "features/pvp/battlefield/YULActivityBattleMediator.h"
#include "features/pvp/battlefield/YULActivityPanelBattleMatchingMediator.h"
#include "features/quests/QuestNotes.h"
#include "features/role/NewClanType.h"
#include "features/teams/TeamProxy.h"
#include "hud/revive/ReviveView.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/NetNotes.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveTeam.h"
#include "tests/OpenFeature.h"
#include "tests/features/pvp/PvpTest.h"
#include "ui/dialogs/ActivityIndicatorView.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

class Battlefields : public PvpTest {
 protected:
  using Byte = std::uint8_t;
  using Short = std::int16_t;
  using Long = std::int64_t;
  using Panel = YULActivityBattleMatchingView;

  // Too big for 32 bits (the unsigned limit is 4,294,967,295), so a match id cut short on its way
  // into an answer would fail the comparisons with it.
  static constexpr Long kMatch = 9'000'000'001;
  // Has to be the id of an existing NewMonsterPo record, since the expected tips take the flag's
  // name from there.
  static constexpr int kFlag = 205004501;

  static YULActivityBattleProxy& Model() { return *YULActivityBattleProxy::Instance(); }
  // Battle searches begin with the server's message, team searches with a notification carrying
  // the kind. Each way ends in the same panel, so a second call during a search returns the view
  // already open.
  static Ref<Panel> Match(MatchingKind kind) {
    if (kind == MatchingKind::Arena) Receive(ProtocolOut::CMD_ARENA_BEGIN_MATCH);
    if (kind == MatchingKind::MingGuang) Receive(ProtocolOut::CMD_MINGGUANG_BEGIN_MATCH);
    if (IsForTeam(kind)) Notify(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_MATCHING_UI, kind);
    return View<Panel>();
  }
  // One entry of the arena's start message, in wire order: role id, name, clan, camp and a last
  // number the tests leave at 1. Every fighter gets the same name, so a test tells them apart by
  // id and place.
  static ByteArray Fighter(Long roleId, int camp) {
    return Bytes(roleId, "云中鹤", Varint{4}, Varint{camp}, Varint{1});
  }
  // The player is the second on the left; the right has one fighter too many.
  static void FindArenaMatch() {
    // The Short is the number of entries that follow. Camp 1 goes to the left and camp 2 to the
    // right, each in order of arrival: 11 and the player, then 21, 22, 23 and 24.
    Receive(ProtocolOut::CMD_ARENA_START, kMatch, Short{6}, Fighter(11, 1), Fighter(21, 2), Fighter(kMe, 1),
            Fighter(22, 2), Fighter(23, 2), Fighter(24, 2));
  }
  // Unlike the arena's, this message has no list of fighters, only the match id that the answer
  // must repeat.
  static void FindMingGuangMatch() { Receive(ProtocolOut::CMD_MINGGUANG_START, kMatch); }
  // The panel unfolds over some frames, so this waits up to a second for the ready button. The
  // view is fetched before the wait and must exist by then. A failed wait is reported but doesn't
  // stop the test.
  static Ref<Panel> AwaitQuestion() {
    const auto v = View<Panel>();
    EXPECT_TRUE(Until([&] { return Shown(v->btn_ready); }, 1));
    return v;
  }
};

TEST_F(Battlefields, TheArenaRunsFromMatchingToTheNextOffer) {
  const auto v = Match(MatchingKind::Arena);
  // The label counts whole seconds that have passed, so 3.2 is shown as 00:03.
  Run(3.2f);
  EXPECT_EQ(v->txt_matching_time->GetText(), "00:03");
  EXPECT_FALSE(TeamProxy::TeamOperationEnable());
  // The team's cancel must leave the arena's search alone: the next line expects the very same
  // panel, not a new one.
  Notify(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_CANCEL_MATCHING, MatchingKind::Team);
  EXPECT_EQ(Match(MatchingKind::Members), v) << "news of the team";
  FindArenaMatch();
  Receive(ProtocolOut::CMD_ARENA_READY, Long{23});  // quicker than the panel unfolds
  AwaitQuestion();
  // Places follow the start message: the player came after 11 on the left, and 23 after 21 and 22
  // on the right. 23 is also the one whose early answer must now show as a tick.
  const auto me = v->leftList.at(1), other = v->rightList.at(2);
  // Both fighters were sent with the name 云中鹤, but only the player's own label shows it; the
  // other's has text 22500366 in its place. The cancel button carries the countdown, still at 20.
  EXPECT_EQ(
      Line({me->txt_name, me->txt_job, other->txt_name, v->txt_btn_cancel, v->txt_matching_time}),
      Format("云中鹤 {0} {1} {2} -", NewClanType::GetClanName(4), TextOf(22500366), Format(TextOf(22500369), " ", 20)));
  EXPECT_TRUE(Shown(other->img_ready) && !Shown(me->img_ready));
  Run(2);
  Press(v->btn_ready);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_READY, kMatch));
  Receive(ProtocolOut::CMD_ARENA_READY, kMe);
  // Two seconds have run since the question, yet 20 is expected: after the arena's answer the
  // count starts afresh. MingGuang's goes on from the question instead, as its own test shows.
  EXPECT_EQ(Line({v->txt_ssd_ready_time, v->txt_btn_ready}), "20 -");

  EnterScene({.id = 206001});
  // The Ref turns false once its view is gone, so this checks that entering the battle has closed
  // the panel.
  EXPECT_FALSE(v);
  Heard countIn(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_READY_TIME);
  // The times sent are 10, 110 and 210 for the statuses 0, 1 and 2. Only status 0 may announce a
  // count-in, hence the single 10 below, while the time of status 1 is kept under its own key.
  for (const int status : {0, 1, 2}) Receive(ProtocolOut::CMD_ARENA_STATUS, Varint{status}, Varint{10 + 100 * status});
  EXPECT_EQ(countIn.Take<int>(), std::vector{10});
  EXPECT_EQ(Model().battle.DictTimeRecord.at(1).m_DelaySec, 110);
  Receive(ProtocolOut::CMD_ARENA_KILL_INFO, Varint{3}, Varint{4});
  const auto score = View<BattleScoreView>();
  // The message carries deaths, left then right, and a side scores by the other's deaths: 3 on the
  // left give red 3, and 4 on the right give blue 4. The clock shows the 110 seconds of status 1,
  // not the 210 of status 2.
  EXPECT_EQ(Line({score->blue, score->time, score->red}), "4 01:50 3");
  // With 1 as the last field the wins are taken over at once but the score of 1200 is held back:
  // ssd_show_score is 0 here and 1200 only at the next fight. The hall's test sends 0 there and
  // sees the score immediately.
  Receive(ProtocolOut::CMD_ARENA_INFO, Varint{1200}, Varint{7}, Short{1});
  EXPECT_EQ(
      std::tuple(Model().battle.leftDieNum, Model().battle.rightDieNum, Model().ssd_winnum, Model().ssd_show_score),
      std::tuple(3, 4, 7, 0));
  // After the head, with 21 as shenId, the Short announces one row: role, name, camp 1, clan 4,
  // then 60, kills 6, deaths 7, 8, 2 and zhangong 9. The numbers differ so that a field read one
  // place off shows up.
  Receive(ProtocolOut::CMD_ARENA_FINISH, Varint{1}, Varint{3}, Varint{5}, Long{11}, Long{21}, Short{1}, kMe, "云中鹤",
          Varint{1}, Varint{4}, Varint{60}, Varint{6}, Varint{7}, Varint{8}, Varint{2}, Varint{9});
  const auto row = Model().battle.arenaFinishList.at(0);
  EXPECT_EQ(std::tuple(row.camp, row.clan, row.kill, row.die, row.zhangong, Model().battle.arenaFinishInfo->shenId),
            std::tuple(1, 4, 6, 7, 9, 21));
  const auto result = CellOf<BattleBoardRow>(View<BattleBoardView>()->rows, 0);
  EXPECT_EQ(Line({result->cells.at(0), result->cells.at(2), result->cells.at(3), result->cells.at(5)}), "云中鹤 6 7 9");

  Notify(NotificationConstant::ON_SCENE_LOADED, SceneController::curScenePo);  // the line was lost over the result
  EnterScene();
  // Status 0 opens a new fight, so the 4 and 3 of the last one must be gone from the score.
  Receive(ProtocolOut::CMD_ARENA_STATUS, Varint{0}, Varint{10});
  EXPECT_EQ(Line({View<BattleScoreView>()->blue, View<BattleScoreView>()->red}), "0 0") << "of the next fight";
  EXPECT_EQ(Model().ssd_show_score, 1200);
  // The offer of another match comes up a moment later as a message box; its OK must start a new
  // arena search.
  Run(0.5f);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_BEGIN_MATCH));
}

TEST_F(Battlefields, AFoundOneAwaitsItsAnswerThoughTheHeroFalls) {
  // The map's messages name the hero by his uid in the scene, whereas the match messages use the
  // role id kMe.
  constexpr Varint kHero{TestScene::kHeroUid};
  EnterScene();
  Match(MatchingKind::Arena);
  FindArenaMatch();
  const auto v = AwaitQuestion();
  Receive(ProtocolOut::CMD_MAP_HP, kHero, Varint{0}, Varint{0});
  Receive(ProtocolOut::CMD_MAP_DIE, kHero, Varint{-1}, "");
  // Makes sure that the death has been dealt with before the button is pressed; otherwise the
  // press would prove nothing about a panel that has to outlast it.
  ASSERT_TRUE(View<ReviveView>());
  Press(v->btn_ready);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_READY, kMatch));
}

TEST_F(Battlefields, MingGuangRunsFromItsReadyCheckToItsResult) {
  FindMingGuangMatch();
  const auto v = AwaitQuestion();
  // The count is rounded up: 20 - 5.2 leaves 14.8, expected below as 15.
  Run(5.2f);
  Press(v->btn_ready);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_READY, kMatch));
  // The two bytes are how many have answered on the left and on the right, shown as 3 and 2 beside
  // the player's name.
  Receive(ProtocolOut::CMD_MINGGUANG_READY, kMe, Byte{3}, Byte{2});
  EXPECT_EQ(Line({v->txt_hszd_name, v->txt_hszd_leftNum, v->txt_hszd_rightNum, v->txt_hszd_ready_time}),
            "云中鹤 3 2 15");
  // Brings the time since the question to 22.2 seconds, by which an unanswered match is refused.
  // As this one was answered, the panel has to close without sending a refusal.
  Run(17);
  EXPECT_FALSE(v);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MINGGUANG_READY_CANCELL));

  EnterScene();
  // The hero's own entry sets myHSZDCamp to 2, and the others are measured against it: 8 is in the
  // same camp, 9 is not.
  for (const auto& [id, camp] : {std::pair(TestScene::kHeroUid, 2), {8, 2}, {9, 1}}) {
    Receive(ProtocolOut::CMD_MINGGUANG_CAMP, Varint{id}, static_cast<Byte>(camp));
  }
  EXPECT_TRUE(Model().myHSZDCamp == 2 && Model().isSameCamp(8) && !Model().isSameCamp(9));
  // Leaves 110 seconds in the arena's record. The score of the MingGuang fight must read 备战 from
  // its own status 0, and not 01:50.
  Receive(ProtocolOut::CMD_ARENA_STATUS, Varint{1}, Varint{110});  // of an earlier fight
  Receive(ProtocolOut::CMD_MINGGUANG_STATUS, Byte{0}, Varint{10});
  Receive(ProtocolOut::CMD_MINGGUANG_TOTALSCOREINFO, Short{300}, Short{400}, Byte{1}, Byte{2});
  const auto score = View<BattleScoreView>();
  EXPECT_EQ(Line({score->blue, score->time, score->red, score->flags}), "300 备战 400 夺旗 1:2");
  EXPECT_EQ(std::pair(Model().battle.curMingGuangInfo.camp2score, Model().battle.curMingGuangInfo.camp1capture),
            std::pair(400, 1));
  // The player's own numbers come first, his assists second, and then one row that ends with its
  // contribution, 700.
  Receive(ProtocolOut::CMD_MINGGUANG_INFO_LIST, Varint{1}, Varint{2}, Varint{3}, Byte{1}, Byte{2}, "甲", Byte{4},
          Varint{5}, Varint{6}, Varint{700});
  EXPECT_EQ(std::tuple(Model().battle.curMingGuangListInfo.assist, Model().battle.mingGuangList.at(0).clan,
                       Model().battle.mingGuangList.at(0).contrib),
            std::tuple(2, 4, 700));
  // One point with the position 100, 200, 300, where the byte 1 after the 0 marks it as the player
  // himself. Byte 2 is then the count of the flags listed behind it, 7 and 8.
  Receive(ProtocolOut::CMD_MINGGUANG_GETCAMPLIST_POS, Byte{1}, Varint{100}, Varint{200}, Varint{300}, Byte{0}, Byte{1},
          Byte{2}, Varint{7}, Varint{8});
  EXPECT_EQ(std::pair(Model().battle.miniMapPointList.at(0).z, Model().battle.miniMapPointList.at(0).isSelf),
            std::pair(300, 1));
  EXPECT_EQ(Model().battle.miniMapQiZhiList, (std::vector{7, 8}));
  // Camp 2 has won, and three rows follow. Their first bytes 3, 5 and 6 identify them in the
  // endorsements below, so they are neither row numbers nor without gaps. The last row bears the
  // player's own name.
  Receive(ProtocolOut::CMD_MINGGUANG_RANK_RESULT, Byte{2}, Byte{3}, Byte{3}, Byte{1}, "甲", Byte{4}, Byte{2},
          Long{5000}, Byte{5}, Byte{1}, "丙", Byte{4}, Byte{2}, Long{60}, Byte{6}, Byte{2}, TestRole().name, Byte{4},
          Byte{2}, Long{1});
  Receive(ProtocolOut::CMD_MINGGUANG_END_RESULT, Varint{1}, Varint{2}, Varint{3}, Varint{4}, Varint{5});
  EXPECT_EQ(std::tuple(Model().battle.winHSZDCamp, Model().battle.mingGuangWinList.at(0).value,
                       Model().battle.mingGuangEndInfo.contrib),
            std::tuple(2, 5000, 4));
  EXPECT_TRUE(Model().isGoOnMatchHSZD);
  const auto board = View<BattleBoardView>();
  // Text 22500110 is the name of camp 2, the winner; the five numbers are those of the end result
  // in the order sent.
  EXPECT_EQ(board->txtNote->GetText(), Format(TextOf(70002257), TextOf(22500110), 1, 2, 3, 4, 5));
  Press(CellOf<BattleBoardRow>(board->rows, 0)->btnDeed);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_ENDORSE, Byte{3}));
  // Matched by the rows' own numbers: 3 is the first row and gets 12, 5 is the second and gets 4.
  Receive(ProtocolOut::CMD_MINGGUANG_ENDORSE, Byte{3}, Varint{12});
  Receive(ProtocolOut::CMD_MINGGUANG_ENDORSE, Byte{5}, Varint{4});
  // Fetches the cells anew at each call, because the board fills its rows with other content in
  // between.
  const auto praises = [&] {
    return Line({CellOf<BattleBoardRow>(board->rows, 0)->txtDeed, CellOf<BattleBoardRow>(board->rows, 1)->txtDeed});
  };
  EXPECT_EQ(praises(), "称赞(12) 称赞(4)");
  EXPECT_FALSE(Shown(CellOf<BattleBoardRow>(board->rows, 2)->btnDeed)) << "nobody praises himself";
  // The same button switches to the detailed list and back. Going there asks the server for fresh
  // numbers; coming back must still show the praises received before.
  Press(board->deeds.at(0));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_INFO_LIST));
  Receive(ProtocolOut::CMD_MINGGUANG_INFO_LIST, Varint{1}, Varint{2}, Varint{3}, Byte{1}, Byte{2}, "乙", Byte{4},
          Varint{5}, Varint{6}, Varint{700});
  EXPECT_EQ(Line({CellOf<BattleBoardRow>(board->rows, 0)->cells.at(5)}), "700");
  Press(board->deeds.at(0));
  EXPECT_EQ(praises(), "称赞(12) 称赞(4)") << "the way back";
  LogOut();
  EXPECT_FALSE(Model().isGoOnMatchHSZD) << "the next role would be offered the next match";
}

TEST_F(Battlefields, OfferTheNextMatchUntilADungeonBegins) {
  // Stands in for the end of a MingGuang match, which sets the flag as the test above has shown.
  Model().isGoOnMatchHSZD = true;
  EnterScene();
  Run(1);
  EXPECT_TRUE(View<MessageBoxView>());
  BeginDungeon();
  Run(0.1f);
  EXPECT_FALSE(View<MessageBoxView>());
}

TEST_F(Battlefields, TheHallsPageMatchesAndHandsOutBoxes) {
  // The page belongs to a feature that has to be unlocked before the hall is opened at it.
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_ACTIVITY_BATTLE_FIELD});
  Notify(NotificationConstant::UI_ACTIVITYHALLVIEW_OPEN, 3);
  const auto v = View<YULActivityBattleView>();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_BOXINFO));
  Receive(ProtocolOut::CMD_ARENA_INFO, Varint{1200}, Varint{7}, Short{0});
  Receive(ProtocolOut::CMD_MINGGUANG_MYSCORE, Varint{80}, Varint{3});
  EXPECT_EQ(Line({v->arena.score, v->arena.wins, v->mingGuang.score, v->mingGuang.wins}), "1200 7 80 3");

  // The Mode is held by reference, so its buttons are read in their present state at each check;
  // the page must therefore stay open through the loop.
  const struct {
    const YULActivityBattleView::Mode& mode;
    int begin, end;
  } cases[] = {{v->arena, ProtocolIn::CMD_ARENA_BEGIN_MATCH, ProtocolIn::CMD_ARENA_END_MATCH},
               {v->mingGuang, ProtocolIn::CMD_MINGGUANG_BEGIN_MATCH, ProtocolIn::CMD_MINGGUANG_END_MATCH}};
  for (const auto& c : cases) {
    Press(c.mode.start);
    EXPECT_TRUE(WasSent(c.begin));
    // The server's reply bears the number of the request, which is why one constant serves for
    // both the sending and the receiving.
    Receive(c.begin);
    EXPECT_TRUE(View<Panel>() && Shown(c.mode.cancel) && !Shown(c.mode.start));
    Press(c.mode.cancel);
    EXPECT_TRUE(WasSent(c.end));
    Receive(c.end);
    EXPECT_TRUE(!View<Panel>() && Shown(c.mode.start));
    // Begins without a press: the server's word alone must put the page into its searching state
    // before the line is lost.
    Receive(c.begin);
    Notify(NotificationConstant::RECONECT);
    EXPECT_TRUE(!View<Panel>() && Shown(c.mode.start)) << "the search has ended with the line";
  }
  Press(v->arena.start);
  Receive(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  FindArenaMatch();
  AwaitQuestion();
  // Role 21 is an opponent, so a refusal from the other side also has to give the start button
  // back.
  Receive(ProtocolOut::CMD_ARENA_MATCH_CANCELL, Long{21});
  EXPECT_TRUE(Shown(v->arena.start)) << "somebody has refused";

  // A box is 0 when taken, 1 when it can be opened and 2 when it is not yet earned. Here the
  // states equal the indices, so in the loop below only box 1 may send a request.
  Receive(ProtocolOut::CMD_ARENA_BOXINFO, 0, 1, 2);
  EXPECT_EQ(Line({v->boxStates.at(0), v->boxStates.at(1), v->boxStates.at(2)}), "已领取 可领取 未达成");
  for (const int box : {0, 1, 2}) {
    Press(v->boxes.at(box));
    EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_ARENA_OPENBOX, box)), box == 1);
  }
}

TEST_F(Battlefields, TheHallsPageKeepsTheTasks) {
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_ACTIVITY_BATTLE_FIELD});
  Notify(NotificationConstant::UI_ACTIVITYHALLVIEW_OPEN, 3);
  // The first byte is the number shown on the tasks' button, the second the count of entries. Each
  // has an id, the task's record, the progress, a state and an index: 31 has done 5 of 5 and
  // offers its reward, 32 has done 1 of 2 and can only be dropped.
  Receive(ProtocolOut::CMD_MINGGUANG_TASKLIST, Byte{2}, Byte{2}, Varint{31}, Varint{401}, Short{5}, Byte{1}, Byte{1},
          Varint{32}, Varint{403}, Short{1}, Byte{0}, Byte{2});
  const auto v = View<YULActivityBattleView>();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_TASKLIST));
  EXPECT_EQ(v->txtTasks->GetText(), "2");
  Press(v->btnTasks);
  const auto board = View<BattleBoardView>();
  const auto row = [&](int i) { return CellOf<BattleBoardRow>(board->rows, i); };
  EXPECT_EQ(Line({row(0)->cells.at(1), row(0)->cells.at(2), row(0)->txtDeed, row(1)->cells.at(1), row(1)->txtDeed}),
            "5/5 战功×60 领取奖励 1/2 放弃");
  Press(row(0)->btnDeed);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_GETAWARD, 31));
  // The rewarded task leaves the list and 32 moves up into row 0. The next press thus lands on its
  // drop button, which must ask before it sends anything.
  Receive(ProtocolOut::CMD_MINGGUANG_GETAWARD, Byte{1}, Varint{31});
  Press(row(0)->btnDeed);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MINGGUANG_DROPTASK)) << "a second tap on the reward's place";
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_DROPTASK, 32));
  Receive(ProtocolOut::CMD_MINGGUANG_DROPTASK, Byte{1}, Varint{32});
  EXPECT_EQ(board->txtNone->GetText(), TextOf(70002245));

  Press(board->deeds.at(0));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_ACCEPTLIST));
  // The bytes are the result, with 1 for success, and the count of tasks on offer. Record 403 is
  // the one dropped above, so its goal is 2 again, while its new entry 33 starts from 0.
  Receive(ProtocolOut::CMD_MINGGUANG_ACCEPTLIST, Byte{1}, Byte{1}, Varint{403});
  Press(row(0)->btnDeed);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MINGGUANG_ACCEPTONE, 403));
  Receive(ProtocolOut::CMD_MINGGUANG_ACCEPTONE, Byte{1}, Byte{1}, Varint{33}, Varint{403}, Varint{1});
  EXPECT_EQ(Line({row(0)->cells.at(1), row(0)->txtDeed}), "0/2 放弃");
}

TEST_F(Battlefields, ASearchEndsWithItsWindow) {
  Match(MatchingKind::Arena);
  UIManager::CleanAllUIExcept();  // as at the hero's death
  // Closing the window is itself the end of the search: the server has to be told, and the team's
  // operations, locked during the search, are free again.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_END_MATCH));
  EXPECT_TRUE(TeamProxy::TeamOperationEnable());
}

TEST_F(Battlefields, AMatchIsRefusedByAPressOrBySilence) {
  const std::tuple<MatchingKind, void (*)(), int> cases[] = {
      {MatchingKind::Arena, &FindArenaMatch, ProtocolIn::CMD_ARENA_MATCH_CANCELL},
      {MatchingKind::MingGuang, &FindMingGuangMatch, ProtocolIn::CMD_MINGGUANG_READY_CANCELL}};
  // Goes through three ways to refuse for each kind: a press on cancel, no answer at all, and an
  // OK in the box that asks about leaving the queue. All of them must send the refusal with the
  // match id.
  for (const auto& [kind, find, refusal] : cases) {
    find();
    Press(AwaitQuestion()->btn_cancel);
    EXPECT_TRUE(WasSent(refusal, kMatch));
    EXPECT_FALSE(View<Panel>());

    find();
    AwaitQuestion();
    // The count of 20 has run out here, but the refusal doesn't go out at once; it is expected
    // only within the next 1.5 seconds, by 22 in all.
    Run(20.5f);
    EXPECT_FALSE(SentCommand(refusal));
    Run(1.5f);
    EXPECT_TRUE(WasSent(refusal, kMatch));
    Receive(refusal, kMe);
    EXPECT_FALSE(View<Panel>());

    // The box is opened during the search and answered after a match has been found. Its OK then
    // has to refuse that match, as merely ending the search would leave the question unanswered.
    Press(Match(kind)->btn_matching);
    find();
    AwaitQuestion();
    Press(View<MessageBoxView>()->btnOk);
    EXPECT_TRUE(WasSent(refusal, kMatch)) << "asked whether to leave the queue";
    EXPECT_FALSE(View<Panel>());
  }
}

TEST_F(Battlefields, AMatchingIsLeftByItsKindOrAfterNineMinutes) {
  GiveTeam();
  // Leaving takes two presses, the button and the OK, and sends the command that belongs to the
  // kind. The panel must still be there right after it.
  for (const auto& [kind, command] :
       {std::pair<MatchingKind, int>(MatchingKind::Arena, ProtocolIn::CMD_ARENA_END_MATCH),
        {MatchingKind::MingGuang, ProtocolIn::CMD_MINGGUANG_END_MATCH},
        {MatchingKind::Members, ProtocolIn::CMD_ORGANIZE_AUTO}}) {
    const auto v = Match(kind);
    Press(v->btn_matching);
    Press(View<MessageBoxView>()->btnOk);
    EXPECT_TRUE(SentCommand(command) && v) << command;
    Receive(ProtocolOut::CMD_ARENA_END_MATCH);
  }
  Notify(NotificationConstant::UI_YULACTIVITY_PANEL_CANCEL_MATCH);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_LEAVE)) << "nothing is matching";
  Match(MatchingKind::Members);
  Notify(NotificationConstant::UI_YULACTIVITY_PANEL_CANCEL_MATCH);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_AUTO, 40, 0));
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_ORGANIZE_LEAVE));
  Receive(ProtocolOut::CMD_ARENA_END_MATCH);

  // Two searches run at once. The end of the arena's takes away its own part only, and the panel
  // stays for the team's.
  Match(MatchingKind::Members);
  Match(MatchingKind::Arena);
  Receive(ProtocolOut::CMD_ARENA_END_MATCH);
  EXPECT_TRUE(View<Panel>()) << "the team's search has gone on";
  Match(MatchingKind::MingGuang);
  FindMingGuangMatch();
  Press(AwaitQuestion()->btn_cancel);
  Receive(ProtocolOut::CMD_MINGGUANG_READY_CANCELL, kMe);
  EXPECT_TRUE(View<Panel>()) << "the server's word ends the battle's alone";
  // With a battle's and the team's search both under way, one cancel has to end both and leave the
  // team, hence three commands.
  Match(MatchingKind::Arena);
  Notify(NotificationConstant::UI_YULACTIVITY_PANEL_CANCEL_MATCH);
  for (const int command :
       {ProtocolIn::CMD_ARENA_END_MATCH, ProtocolIn::CMD_ORGANIZE_AUTO, ProtocolIn::CMD_ORGANIZE_LEAVE}) {
    EXPECT_TRUE(SentCommand(command)) << command;
  }
  Receive(ProtocolOut::CMD_ARENA_END_MATCH);

  // The server can put the player back into the search by itself; nothing is pressed here.
  Receive(ProtocolOut::CMD_MINGGUANG_RESTART_MATCH);
  const auto v = View<Panel>();
  // Nine minutes are 540 seconds, and 560 leaves some room for the wait. The last full second
  // drawn before the search ends is 539, or 08:59.
  EXPECT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_MINGGUANG_END_MATCH)); }, 560));
  EXPECT_EQ(v->txt_matching_time->GetText(), "08:59");
}

TEST_F(Battlefields, NothingIsLeftOfAMatchThatHasEnded) {
  // Both messages arrive within one frame, before the panel can have loaded. It must not appear
  // afterwards for a match that is already off.
  InOneFrame([] {
    FindArenaMatch();
    Receive(ProtocolOut::CMD_ARENA_MATCH_CANCELL, Long{21});
  });
  EXPECT_FALSE(View<Panel>()) << "it was still loading";

  // The order counts: the second pass puts isLoadingScene back to false, so that the rest of the
  // test doesn't run as if a scene were loading.
  for (const bool begins : {true, false}) {
    Match(MatchingKind::MingGuang);
    FindMingGuangMatch();
    // Takes away the tips gathered so far, so that the comparison sees only what the reconnection
    // says.
    Tips();
    SceneController::isLoadingScene = begins;
    Notify(NotificationConstant::RECONECT);
    EXPECT_EQ(Tips(), begins ? "" : "断线后匹配已取消") << "also before he has answered, but not on his way into it";
    EXPECT_FALSE(View<Panel>());
  }

  // Losing the line and logging out both end the queue and close the panel, but only the first
  // tells the player so.
  const std::pair<std::function<void()>, const char*> ends[] = {
      {[] { Notify(NotificationConstant::RECONECT); }, "断线后匹配已取消"}, {LogOut, ""}};
  for (const auto& [end, tip] : ends) {
    const auto v = Match(MatchingKind::MingGuang);
    Run(1);
    EXPECT_FALSE(Shown(v->gb_ready));
    Tips();
    end();
    EXPECT_EQ(Tips(), tip);
    EXPECT_FALSE(v || YULActivityBattleProxy::IsInQueue());
  }
  const auto search = Match(MatchingKind::Team);
  Notify(NotificationConstant::RECONECT);
  EXPECT_TRUE(search) << "the server goes on looking for a team";
  Notify(NotificationConstant::SHOW_LOADING_SCENE_VIEW);
  EXPECT_FALSE(search) << "it would lie over a dungeon's fight";
}

TEST_F(Battlefields, TheSearchForATeamIsShownAgainInTheNextScene) {
  EnterScene();
  Receive(ProtocolOut::CMD_ORGANIZE_ROLE_AUTO, Varint{7}, Varint{1});
  const auto search = View<Panel>();
  Notify(NotificationConstant::SHOW_LOADING_SCENE_VIEW);
  EXPECT_FALSE(search);
  // The old Ref stays empty; the search comes back in a new panel, which has to be fetched again.
  Notify(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_GOON_MATCHING_TIME);
  EXPECT_TRUE(View<Panel>());
}

// The server sends nothing here and no button is pressed: from one notification the client stages
// search, question and answer by itself. 1.2 seconds into the question the count reads 4, and at
// the end it reports with CMD_ARENA_FAKE.
TEST_F(Battlefields, ThePracticePlaysAMatchForTheGuide) {
  Heard steps(NotificationConstant::START_DO_NOVICE);
  Notify(NotificationConstant::UI_YULACTIVITY_PANEL_BATTLE_JIA_READY_UI);
  const auto v = View<Panel>();
  Run(5);
  EXPECT_FALSE(Shown(v->gb_ready));
  ASSERT_TRUE(Until([&] { return Shown(v->gb_ready); }, 5));
  Run(1.2f);
  EXPECT_EQ(Line({v->leftList.at(0)->txt_name, v->leftList.at(1)->txt_name, v->txt_ssd_ready_time, v->txt_btn_ready}),
            TextOf(22500366) + " 云中鹤 4 -");
  EXPECT_EQ(steps.Take<int>(), std::vector{341});
  Run(5.5f);
  EXPECT_FALSE(v);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_FAKE));
}

// The replies name no box, so each is matched with the requests in their order. From 1, 2, 1 the
// first reply takes box 2, the second changes nothing, the third takes box 0 and the fourth has
// nothing left to change. The repeated 2 and the 7, outside the three boxes, must not upset this.
TEST_F(Battlefields, BoxesOpenInTheOrderAsked) {
  Receive(ProtocolOut::CMD_ARENA_BOXINFO, 1, 2, 1);
  for (const int box : {2, 2, 7, 0}) Model().RequestAreanOpenBox(box);
  for (const auto& boxes : {std::vector{1, 2, 0}, {1, 2, 0}, {0, 2, 0}, {0, 2, 0}}) {
    Receive(ProtocolOut::CMD_ARENA_OPENBOX);
    EXPECT_EQ(Model().boxInfoList, boxes);
    // Box 1 stays unearned and box 2 is taken from the first reply on, so box 0 alone decides
    // whether something is left to receive.
    EXPECT_EQ(Model().haveBoxToReceive(), boxes.front() == 1);
  }
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ARENA_OPENBOX, 2));
}

// A text of 0 means that no tip may appear: three kills are too few, and five without a name are
// not announced either.
TEST_F(Battlefields, StreaksScoresAndCapturesAreBroadcast) {
  for (const auto& [name, kills, text] :
       {std::tuple("甲", 3, 0), {"甲", 4, 22500047}, {"甲", 12, 22500051}, {"", 5, 0}}) {
    Receive(ProtocolOut::CMD_MINGGUANG_CONTINUEKILLNUMBROAD, name, static_cast<Byte>(kills));
    EXPECT_EQ(Tips(), text ? Format(TextOf(text), name) : "");
  }
  const std::string blue = "<color=#23d4fe>" + TextOf(22500109) + "</color>",
                    red = "<color=#FF0000>" + TextOf(22500110) + "</color>";
  const std::string flag = Format("<color=#00FF00>{0}</color>", Find<NewMonsterPo>(kFlag)->name());
  Receive(ProtocolOut::CMD_MINGGUANG_CAMPSCOREBROAD, Byte{2});
  EXPECT_EQ(Tips(), red + TextOf(22500111));
  // Kind 1 names the fighter who is taking the flag, kind 2 only the camp that holds it. The camp
  // sent is 1 throughout, hence blue, and row 9 must produce no tip.
  for (const auto& [kind, row, tip] : {std::tuple(1, 1, blue + "的<color=#00FF00>甲</color>正在夺取" + flag),
                                       {2, 1, flag + "已被" + blue + "占领"},
                                       {1, 9, ""}}) {
    Receive(ProtocolOut::CMD_MINGGUANG_CAPTUREBROAD, static_cast<Byte>(kind), "甲", Varint{kFlag}, Byte{1},
            Varint{row});
    EXPECT_EQ(Tips(), tip);
  }
}

TEST_F(Battlefields, TasksAreOfferedAcceptedAndEnded) {
  const auto& tasks = Model().mingGuangTaskList;
  YULActivityBattleProxy::RequestMingGuangTaskList();
  Settle();
  // The indicator covers the wait for the list, and the arrival of the list has to remove it.
  EXPECT_TRUE(View<ActivityIndicatorView>());
  Receive(ProtocolOut::CMD_MINGGUANG_TASKLIST, Byte{2}, Byte{1}, Varint{31}, Varint{401}, Short{5}, Byte{1}, Byte{3});
  EXPECT_FALSE(View<ActivityIndicatorView>());
  Receive(ProtocolOut::CMD_MINGGUANG_ACCEPTLIST, Byte{1}, Byte{2}, Varint{402}, Varint{403});
  Receive(ProtocolOut::CMD_MINGGUANG_ACCEPTONE, Byte{1}, Byte{1}, Varint{32}, Varint{402}, Varint{2});
  // Accepting 402 doesn't take it off the offers, but adds it to the tasks and sets taskTimes from
  // the reply, down from 2 to 1.
  EXPECT_EQ(Model().acceptList, (std::vector{402, 403}));
  EXPECT_EQ(
      std::tuple(Model().taskTimes, tasks.at(0).progress, tasks.at(0).index, tasks.at(1).taskid, tasks.at(1).index),
      std::tuple(1, 5, 3, 402, 2));

  // A result other than 1 is a refusal and comes without further fields, so the result has to be
  // judged before anything else is read. Each has its own text, except a drop refused with 3,
  // which passes in silence.
  const std::tuple<int, Byte, int> refusals[] = {{ProtocolOut::CMD_MINGGUANG_ACCEPTLIST, 2, 22500112},
                                                 {ProtocolOut::CMD_MINGGUANG_ACCEPTONE, 3, 22500114},
                                                 {ProtocolOut::CMD_MINGGUANG_GETAWARD, 3, 22500115},
                                                 {ProtocolOut::CMD_MINGGUANG_DROPTASK, 2, 22500113},
                                                 {ProtocolOut::CMD_MINGGUANG_DROPTASK, 3, 0}};
  for (const auto& [command, result, text] : refusals) {
    Receive(command, result);
    EXPECT_EQ(Tips(), text ? TextOf(text) : "");
  }
  Receive(ProtocolOut::CMD_MINGGUANG_GETAWARD, Byte{1}, Varint{31});
  EXPECT_EQ(tasks.at(0).id, 32);
  Receive(ProtocolOut::CMD_MINGGUANG_DROPTASK, Byte{1}, Varint{32});
  EXPECT_TRUE(tasks.empty());
}

class PeachRobbery : public Battlefields {
 protected:
  // The first member is left at its defaults, and the captain's id decides whether the player
  // leads or follows. Tips raised by forming the team are thrown away, as the tests compare those
  // that come later.
  static void GiveThree(Long captain) {
    GiveTeam({.captain = captain, .members = {{}, {.id = 8, .name = "乙"}, {.id = 9, .name = "丙"}}});
    Tips();
  }
  // Whether the team is signed up after it.
  static bool Vote(Long roleId, Byte agree) {
    // On the wire the vote comes before the role, the reverse of this helper's parameters.
    Receive(ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, agree, roleId);
    return bool(SentCommand(ProtocolIn::CMD_TAOYUAN_SIGNUP));
  }
};

TEST_F(PeachRobbery, TheCaptainSignsUpEachTimeAllHaveAgreed) {
  GiveThree(kMe);
  Receive(ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_INQUIRY);
  EXPECT_FALSE(View<MessageBoxView>());
  // 8 agrees and then withdraws, which brings the tip with 乙, so 9's consent is not enough. When 8
  // agrees again both have, and the captain signs up. That uses up the votes: 9's next one starts
  // a new round and sends nothing.
  const std::tuple<Long, Byte, bool> votes[] = {
      {8, 1, false}, {8, 0, false}, {9, 1, false}, {8, 1, true}, {9, 1, false}};
  for (const auto& [roleId, agree, signedUp] : votes) EXPECT_EQ(Vote(roleId, agree), signedUp);
  EXPECT_EQ(Tips(), Format(TextOf(21800288), "乙"));
}

TEST_F(PeachRobbery, AMemberVotesButNeverSignsUp) {
  GiveThree(8);
  Receive(ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_INQUIRY);
  // Comes while the question is still open and mustn't replace it: the OK below still answers the
  // question, and the alert is shown after it.
  Receive(ProtocolOut::CMD_TAOYUAN_ALERT);
  Run(0.5f);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, Byte{1})) << "the call has waited";
  Run(1);
  EXPECT_EQ(View<MessageBoxView>()->txtDetailMsg->GetText(), TextOf(21800281));
  Press(View<MessageBoxView>()->btnOk);
  Receive(ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_INQUIRY);
  Run(0.5f);
  Press(View<MessageBoxView>()->btnCancle);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TAOYUAN_SIGNUP_TEAM_VOTE)) << "he has only closed the question";
  Receive(ProtocolOut::CMD_TAOYUAN_SIGNUP_TEAM_INQUIRY);
  // Long enough for the question to run out. Silence counts as a no and sends 0, while closing the
  // box sends nothing.
  Run(32);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TAOYUAN_SIGNUP_TEAM_VOTE, Byte{0}));
  for (const Long roleId : {kMe, Long{8}, Long{9}}) EXPECT_FALSE(Vote(roleId, 1));
}

TEST_F(PeachRobbery, TellsWhoIsUnfitHowLongToWaitAndWhoHasAKey) {
  EnterScene();
  GiveThree(kMe);
  // Sets the clock anew for each call, so that the time sent lies exactly the given seconds ahead.
  // The ids of the unfit follow their count.
  const auto signUp = [](int wait, const auto&... unfit) {
    SetTime(12, 0);
    Receive(ProtocolOut::CMD_TAOYUAN_SIGNUP, static_cast<int>(kNow / 1000) + wait, Short{sizeof...(unfit)}, unfit...);
    return Tips();
  };
  // Names come in the order sent, 丙 before 乙, and 77 is passed over as nobody in the team has that
  // id. With somebody unfit, the wait of 40 seconds isn't mentioned.
  EXPECT_EQ(signUp(40, Long{9}, Long{77}, Long{8}), TextOf(21800276) + "丙 乙 " + TextOf(21800277));
  EXPECT_EQ(signUp(40), TextOf(21800278) + "40" + TextOf(21800279));
  EXPECT_EQ(signUp(0), "");

  Receive(ProtocolOut::CMD_TAOYUAN_GATHER_KEY, Varint{kFlag}, kMe, "云中鹤");
  EXPECT_EQ(Tips(), TextOf(21800282) + Find<NewMonsterPo>(kFlag)->name().Text() + TextOf(21800283));
  // For another's key the tip starts with the finder's name and leaves out what it came from; for
  // the player's own it is the other way round.
  Receive(ProtocolOut::CMD_TAOYUAN_GATHER_KEY, Varint{5}, Long{8}, "乙");
  EXPECT_EQ(Tips(), "乙" + TextOf(21800284) + TextOf(21800285));
}

TEST_F(PeachRobbery, CountsWhatIsLeftWhileItLasts) {
  Notify(NotificationConstant::UI_PEACH_ROBBERY_OPEN);
  const auto v = View<PeachRobberyView>();
  Receive(ProtocolOut::CMD_TAOYUAN_CREATURE, Varint{30}, Varint{4}, Varint{12});
  EXPECT_EQ(Line({v->monsters, v->treasures, v->players}), "30 4 12");
  Notify(NotificationConstant::UI_PEACH_ROBBERY_CLOSE);
  EXPECT_FALSE(View<PeachRobberyView>());
}

}  // namespace G
