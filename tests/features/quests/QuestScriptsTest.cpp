/*
 * Runs the scripts of quests step by step and checks what they say, send and where they lead the
 * hero. A test puts quest rows or quests in place, then starts a script through the proxy,
 * triggers it directly or runs a single action of it. Time passes only through Run, Settle and
 * Until, so waits are proved by looking shortly before and shortly after them. Results are read
 * from three sides: notifications caught by Heard, commands sent to the server, and the shared
 * SceneController::autoFindVo, which holds the hero's current way. A Heard has to exist before the
 * step whose notification it is to catch.
 */
#include "config/define/MapType.h"
#include "config/records/GameSystemPo.h"
#include "config/records/TrailParametePo.h"
#include "features/activities/ActivityNotes.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/guild/GuildNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/pets/PetNotes.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/QuestScripts.h"
#include "features/role/RoleNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "tests/EditRow.h"
#include "tests/GiveTeam.h"
#include "tests/OpenFeature.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/helpers/KitLite.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/dialogs/NpcDialogPanel.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"

namespace G {
namespace quest_scripts_test {

namespace N = NotificationConstant;
using Q = TestQuest;

// The helpers take ids rather than scripts, since Script::Get finds the script of an id again,
// with its cursor, for as long as it hasn't been dropped.
class RunningQuests : public QuestTest {
 protected:
  static void MoveOn(int id) { NewTaskProxy::Move2NextTriggerAndExecute(id); }
  static int Cursor(int id) { return Script::Get(id)->GetActionProcess(); }
  // With no way at all this gives 0, the same as a way that bears no quest, so an expected 0 only
  // says that no quest leads him.
  static int QuestOfPath() { return SceneController::autoFindVo ? SceneController::autoFindVo->taskId : 0; }

  // Up to the wait before its report.
  static void ComeToLastActionOfShopQuest() {
    // The cursor is set before Start, which goes on from the action it finds there. Cursor 2 is
    // the third action, the one that reports the visit.
    GiveQuests({{.id = Q::kShop}});
    Script::Get(Q::kShop)->SetActionProcess(2);
    Start(Q::kShop);
  }
};

// Follows one quest over its three actions: the way to the shopkeeper at cursor 0, the talk at 1
// and the report at 2. A move forward runs the next action, a move back only sets the cursor here.
TEST_F(RunningQuests, AQuestRunsThroughItsActions) {
  Heard lines(N::OPEN_NPCDIALOGPANEL), menu(N::OPEN_NPCDIALOGPANEL_BY_NPC), fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  GiveQuests({{.id = Q::kShop}});
  Start(Q::kShop);
  EXPECT_EQ(Script::GetCanAutoExecCondi(), Script::Get(Q::kShop));
  // The first action waits between 0.2 and 0.4 seconds: there is no way after the first Run, and
  // one after the second.
  Run(0.2f);
  EXPECT_EQ(QuestOfPath(), 0);
  Run(0.2f);
  EXPECT_EQ(QuestOfPath(), Q::kShop);
  EXPECT_EQ(SceneController::autoFindVo->monsterId, kShopkeeper);

  MoveOn(Q::kShop);
  EXPECT_EQ(lines.Take<Row<NewTaskPo>>(), std::vector{Find<NewTaskPo>(Q::kShop)});
  NewTaskProxy::Move2PrevTriggerAndExecute(Q::kShop);
  EXPECT_EQ(Cursor(Q::kShop), 0);
  // Two moves are needed after the step back, from 0 to 1 and from 1 to 2.
  MoveOn(Q::kShop);
  MoveOn(Q::kShop);
  // Empties what the earlier actions have switched, so that the single false below comes from the
  // end of the script.
  fight.Take();
  Run(0.2f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 716, kShopkeeper));
  EXPECT_EQ(menu.Take<Ptr<OpenNpcDialogVO>>().at(0)->NpcId, kShopkeeper);
  EXPECT_FALSE(Script::IsNewTaskCondiActive(Q::kShop));
  EXPECT_EQ(fight.Take<bool>(), std::vector{false});
  // The report ends the script but not the quest, which stays held until the server takes it away.
  EXPECT_EQ(Held(), Ids{Q::kShop});
}

// The hero is sent to the shopkeeper without any quest, and arriving there makes him take up the
// one that the shopkeeper ends. The first Until sees the way pass to quest 1, the second sees the
// report from its place at 50, 50.
TEST_F(RunningQuests, AnNpcSendsTheHeroOnToThePlaceOfItsQuest) {
  GiveRows({{.condition = int(TaskFinishCondi::ViewScene),
             .para1 = TestScene::kVillage,
             .para2 = "50",
             .para3 = "50",
             .endNpc = kShopkeeper}});
  GiveQuests({{.id = 1}});
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, kShopkeeper});
  ASSERT_TRUE(Until([] { return QuestOfPath() == 1; }, 30));
  EXPECT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_TASK_NOTIFY)); }, 30));
}

// One MoveOn from cursor 1 is enough to end the script, because an action that is over at once
// moves on to the next by itself. The report follows after Settle.
TEST_F(RunningQuests, ActionsThatEndAtOnceChainAndMayEndTheirScript) {
  // Changed before the quest is given, so that its script is built from the edited row.
  EditRow<NewTaskPo>(Q::kTalk).noticeId = 0;
  GiveQuests({{.id = Q::kTalk}});
  Script::Get(Q::kTalk)->SetActionProcess(1);
  MoveOn(Q::kTalk);
  EXPECT_FALSE(Script::IsNewTaskCondiActive(Q::kTalk));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 701, Q::kTalk));
  // The end of the script has dropped it, so Get builds another, and a cursor beyond its actions
  // raises a Fault.
  EXPECT_THROW(Script::Get(Q::kTalk)->SetActionProcess(4), Fault);
}

// A move needs a full second since the last attempt, and a refused attempt counts as one too.
// After 0.7 seconds it is refused; 0.7 later 1.4 have passed in all, but only 0.7 since the
// refusal, so it is refused again. The 1.1 seconds after that are enough, and the cursor goes to
// 1.
TEST_F(RunningQuests, ARefusedMoveBeginsTheWaitAnew) {
  Script::Get(Q::kTalk)->SetTimeStampLastOper(Clock::Time());
  for (const auto& [wait, cursor] : {std::pair(0.7f, 0), {0.7f, 0}, {1.1f, 1}}) {
    Run(wait);
    MoveOn(Q::kTalk);
    EXPECT_EQ(Cursor(Q::kTalk), cursor);
  }
}

// The quest goes while the last action is still waiting. The action is not cut short: the menu of
// the shopkeeper opens once the wait is over, and only then is the script looked at.
TEST_F(RunningQuests, ARemovalLetsAWaitingActionEnd) {
  Heard menu(N::OPEN_NPCDIALOGPANEL_BY_NPC);
  ComeToLastActionOfShopQuest();
  // Kept within one frame, so that the wait can't run out before the menu is counted as still
  // closed.
  InOneFrame([] { RemoveQuest(Q::kShop); });
  EXPECT_EQ(menu.Times(), 0);
  Run(0.5f);
  EXPECT_EQ(menu.Times(), 1);
  EXPECT_FALSE(Script::IsNewTaskCondiActive(Q::kShop));
}

// The counterpart of a removal: a logout takes the waiting action along, so no menu opens later
// for a player who is gone.
TEST_F(RunningQuests, ALogoutCutsAWaitingActionOff) {
  Heard menu(N::OPEN_NPCDIALOGPANEL_BY_NPC);
  ComeToLastActionOfShopQuest();
  LogOut();
  Run(0.5f);
  EXPECT_EQ(menu.Times(), 0);
  EXPECT_FALSE(Script::IsNewTaskCondiActive(Q::kShop));
  EXPECT_EQ(Held(), Ids{});
}

// Only one script leads at a time. The talk had come to cursor 1, and after the start of the other
// quest it stands at 0 again.
TEST_F(RunningQuests, AStartDropsTheOtherScripts) {
  GiveQuests({{.id = Q::kTalk}, {.id = Q::kBag}});
  Start(Q::kTalk);
  MoveOn(Q::kTalk);
  Start(Q::kBag);
  EXPECT_FALSE(Script::GetCanAutoExecCondi());  // the row of the second doesn't allow it
  EXPECT_EQ(Cursor(Q::kTalk), 0);
}

// The panel is open when the hero is taken through a dungeon and set down far from the speaker. A
// click must then lead him back by a way instead of opening the talk at a distance.
TEST_F(RunningQuests, ATalkThatWasBrokenOffIsTakenUpWhereItsSpeakerStands) {
  constexpr Vector3 kFarOff{150, 0, 150};
  GiveQuests({{.id = Q::kTalk}});
  // Stops what the arrival of the quest has set going, so that the cursor and the panel below are
  // the only traces of the talk.
  Quests().ForgetErrand();
  Script::Get(Q::kTalk)->SetActionProcess(1);
  Notify(N::OPEN_NPCDIALOGPANEL, Find<NewTaskPo>(Q::kTalk));
  ASSERT_TRUE(View<NpcDialogPanel>());
  EnterScene({.id = TestScene::kDungeon});
  EnterScene({.id = TestScene::kVillage, .at = kFarOff});
  Run(1);
  KitLite::StartTriggerTaskItemImplByManuallyClick(Quests().GetTaskVO(Q::kTalk));
  Run(1);
  EXPECT_FALSE(View<NpcDialogPanel>());
  EXPECT_EQ(QuestOfPath(), Q::kTalk);
}

// Type 9 asks for a guild and opens the window for founding one; the other row is refused because
// the hero is dead, with a tip. Neither leaves an active script behind.
TEST_F(RunningQuests, AStartIsRefusedWithoutAGuildAndWhileDead) {
  GiveRows({{.id = 1, .type = 9}, {.id = 2}});
  GiveQuests({{.id = 1}, {.id = 2}});
  Heard guilds(N::GANG_VIEW_OPEN_CREATE_UI);
  Start(1);
  EXPECT_EQ(guilds.Times(), 1);
  SceneController::CurrentHero()->ChangeStatus(CharacterStatusType::DIE, true);
  Start(2);
  EXPECT_EQ(Tips(), TextOf(21800474));
  EXPECT_FALSE(Script::IsNewTaskCondiActive(1) || Script::IsNewTaskCondiActive(2));
}

// Two quests are clicked, but only the one for the bag closes the talk and tells of the click. The
// hearsay is passed over before either notification.
TEST_F(RunningQuests, HearsayIsNotStartedByAClick) {
  GiveQuests({{.id = Q::kHearsay}, {.id = Q::kBag}});
  Heard closed(N::CLOSE_NPCDIALOGPANEL), clicked(N::OnClick_Task_Navigation);
  for (const int id : Held()) KitLite::StartTriggerTaskItemImplByManuallyClick(Quests().GetTaskVO(id));
  EXPECT_EQ(closed.Times(), 1);
  EXPECT_EQ(clicked.Take<int>(), Ids{Q::kBag});
}

// The answer 0 means that the activity was not accepted, 1 that it was. The quest of the matching
// type starts only some time after a 1.
TEST_F(RunningQuests, AnAcceptedActivityStartsItsQuest) {
  // Without the tracker, the starts seen below can come only from the answers of the server.
  StopTracker();
  GiveRows({{.id = 7, .type = 7}, {.id = 5, .type = 5}, {.id = 8, .type = 8}});
  GiveQuests({{.id = 7}, {.id = 5}, {.id = 8}});
  for (const auto& [command, id, wait] : {std::tuple(20113, 7, 0.5f), {20116, 5, 0.5f}, {19520, 8, 1}}) {
    Receive(command, Varint{0});
    Run(wait);
    Receive(command, Varint{1});
    // Brackets the wait: with 0.5 seconds the script is looked for at 0.2 and at 0.6. By the first
    // look 0.7 seconds have passed since the answer 0, so a start caused by that one would show up
    // here.
    Run(wait - 0.3f);
    EXPECT_FALSE(Script::IsNewTaskCondiActive(id)) << command;
    Run(0.4f);
    EXPECT_TRUE(Script::IsNewTaskCondiActive(id)) << command;
  }
  Receive(ProtocolOut::CMD_ACC_ZHURONGZHENHUO, Varint{3});
  EXPECT_EQ(Tips(), TextOf(21800480));
}

// Types 1 and 35 stop the fight with condition 744, and type 2 does not. The condition can
// overrule the type either way: 702 stops it for type 2, and 728 lets it go on for type 1. The
// counts are those of a single row, not a running total.
TEST_F(RunningQuests, TheEndOfAScriptStopsTheFightByTypeOrCondition) {
  Heard fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  for (const auto& [type, condition, stops] :
       {std::tuple(1, 744, 1), {2, 744, 0}, {35, 744, 1}, {2, 702, 1}, {1, 728, 0}}) {
    GiveRows({{.type = type, .condition = condition}});
    // QuestRow has no field for this column, so it is set on the finished row.
    EditRow<NewTaskPo>(1).isShowTask = 1;
    // Builds the script, so that Delete has one to end.
    Script::Get(1);
    Script::Delete(1);
    EXPECT_EQ(fight.Times(), stops) << type << " " << condition;
  }
}

// Runs single actions on a script made by hand, outside the ones that Script::Get keeps, and
// compares the way they set with the row.
TEST_F(RunningQuests, WalksHeadForWhatTheRowNames) {
  using namespace QuestActions;
  constexpr int kElder = 201001201, kVillage = TestScene::kVillage;
  // Places are written in two manners: as x and z in para2 and para3, or as a list in para3, where
  // a bar parts x from z and a comma parts the places. Of "70|25,1|2" the first is taken, which
  // gives x 70 and z 25.
  const struct {
    QuestAction action;
    QuestRow row;
    int findType;
    bool attacks;
    Vector3 goal;
  } cases[] = {{Run2MonsterAction, {.para1 = kShopkeeper}, 2, true, {62, 0, 55}},
               {Run2CollectAction, {.para1 = kElder}, 3, false, {45, 0, 62}},
               {Run2PointAction, {.para1 = kVillage, .para2 = "20.5", .para3 = "30"}, 4, false, {20.5f, 0, 30}},
               {Run2CampActivityPointAction, {.para1 = kVillage, .para3 = "70|25,1|2"}, 4, false, {70, 0, 25}}};
  for (const auto& [action, row, findType, attacks, goal] : cases) {
    GiveRows({row});
    GiveQuests({{.id = 1}});
    const auto quest = Find<NewTaskPo>(1);
    Script script(quest, QuestScripts::Of(*quest));
    action.Run(script);
    // The way is set only after a short wait, as in a running script.
    Run(0.4f);
    const auto path = SceneController::autoFindVo;
    EXPECT_EQ(std::tuple(path->findType, path->taskId, path->isAutoAttack), std::tuple(findType, 1, attacks));
    EXPECT_EQ(path->targetPos, goal) << findType;
    // Takes the quest away again, since the next case gives another one with the same id.
    Receive(ProtocolOut::CMD_TASK_DEL_ALL);
  }
}

// A row that can't be carried out raises a Fault at the trigger, before any way is set. The rows
// name a condition without a script, an NPC or monster that is 0 or unknown, a coordinate that is
// no number, and a list whose first place, "7", lacks its second coordinate.
TEST_F(RunningQuests, ABadRowRaisesAndLeavesTheHeroAlone) {
  const QuestRow rows[] = {{.condition = 767},
                           {.condition = 701},
                           {.condition = 701, .endNpc = 404},
                           {.condition = 702},
                           {.condition = 702, .para1 = 404},
                           {.condition = 717, .para1 = 201001, .para2 = "x", .para3 = "1"},
                           {.condition = 728, .para1 = 201001, .para3 = "7,8|9"}};
  for (const QuestRow& row : rows) {
    GiveRows({row});
    EXPECT_THROW(Script::Get(1)->TriggerFunction(), Fault) << row.condition;
    Run(0.4f);
    EXPECT_EQ(QuestOfPath(), 0);
    // The rows share the id 1, so the old script has to go before Get can build one from the next
    // row.
    Script::Reset();
  }
}

// The dungeon comes from para1 and the quest from the row's id, and both travel in the
// notification. The command to the server follows only after Settle.
TEST_F(RunningQuests, ADungeonIsEnteredAtOnceWithoutATeam) {
  Heard entering(N::ON_START_ENTER_DUNGEON);
  GiveRows({{.id = 6, .para1 = 3001}});
  QuestActions::EnterMainDungeonAction(*Script::Get(6));
  const auto dungeon = entering.Take<Ptr<DungeonInfoVO>>().at(0);
  EXPECT_EQ(std::pair(dungeon->dungeonID, dungeon->taskID), std::pair(3001, 6));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_RAID, 3001));
}

// In a team the action first asks by a message box. Its button sends the request to leave, but the
// dungeon is entered only when the server confirms that. If the quest has gone in the meantime,
// the confirmation leads nowhere.
TEST_F(RunningQuests, ADungeonWaitsUntilTheTeamIsLeftOrTheQuestIsGone) {
  GiveRows({{.id = 6, .para1 = 3001}});
  for (const bool removed : {true, false}) {
    GiveQuests({{.id = 6}});
    GiveTeam();
    QuestActions::EnterMainDungeonAction(*Script::Get(6));
    Press(View<MessageBoxView>()->btnOk);
    if (removed) RemoveQuest(6);
    // A full second without the confirmation shows that the entry waits for the server and not for
    // a timer.
    Run(1);
    EXPECT_TRUE(SentCommand(ProtocolIn::CMD_ORGANIZE_LEAVE));
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ENTER_RAID));
    Receive(ProtocolOut::CMD_ORGANIZE_LEAVE);
    Run(0.3f);
    EXPECT_EQ(bool(SentCommand(ProtocolIn::CMD_ENTER_RAID)), !removed);
  }
}

// The offer needs both the tenth quest of the ring and a team with target 1. With 9 finished, or
// with target 2, no box appears; with 10 and target 1 its button sends the hero to the NPC who
// gives the next ring.
TEST_F(RunningQuests, TheEndOfTheRingOffersItsCaptainTheNext) {
  Heard errand(N::START_RUN2NPC_AND_DOING_ACITVITY);
  const auto endRing = [](int target, int finished) {
    GiveTeam({.target = target});
    GiveQuests({{.id = Q::kRing1, .finishNum = finished}});
    RemoveQuest(Q::kRing1);
    Run(0.5f);
    return View<MessageBoxView>();
  };
  EXPECT_FALSE(endRing(1, 9));
  EXPECT_FALSE(endRing(2, 10));
  Press(endRing(1, 10)->btnOk);
  EXPECT_EQ(errand.Take<Ptr<OpenNpcDialogVO>>().at(0)->NpcId, 201001302);
}

// The row makes the village itself an arena, so the hero needn't be taken elsewhere for the start
// to be refused.
TEST_F(RunningQuests, NoQuestStartsInAnArena) {
  GiveTable<TrailParametePo>(Format("[15,16,{0},\"\"]", TestScene::kVillage));
  GiveQuests({{.id = Q::kShop}});
  Start(Q::kShop);
  EXPECT_EQ(Tips(), TextOf(22500063));
}

// Triggers one row after another and expects exactly one notification of the named kind, with the
// number that picks the tab or the entry. Several conditions depend on more than their own number:
// 824 leads elsewhere for type 1 than for the default type 2, and 816 elsewhere with a para3 than
// without.
TEST_F(RunningQuests, AQuestLeadsToTheWindowOfItsCondition) {
  OpenAllFeatures();
  GiveTable<GameSystemPo>(R"([5101,0,"","","",0,"",1], [5102,0,"","","",0,"",2], [5124,0,"","","",0,"",1])");
  // Stands for a notification whose body is no int. It must stay a number that no window uses as
  // its tab.
  constexpr int kNoBody = -1;
  const std::tuple<QuestRow, std::string_view, int> cases[] = {
      {{.condition = 711, .para3 = "1"}, N::SHOW_WUZHESTATE_VIEW, kNoBody},
      {{.condition = 711}, N::UI_ACTIVITYHALLVIEW_OPEN, kNoBody},
      {{.condition = 768}, N::SHOW_EQUIP_VIEW, 2},
      {{.condition = 812, .para1 = 3}, N::SHOPVIEW_OPEN, 3},
      {{.condition = 851}, N::SHOW_SKILL_PANEL, 1},
      {{.condition = 816, .para3 = "102|1"}, N::SHOW_WUXUE_PANEL_VIEW, 3},
      {{.condition = 816}, N::SHOW_SKILL_PANEL, 2},
      {{.condition = 823, .para2 = "101", .para3 = "102"}, N::SHOW_SKILL_PANEL, 0},
      {{.type = 1, .condition = 824}, N::SHOW_EXPERIENCE_VIEW, kNoBody},
      {{.condition = 824}, N::SHOW_WUXUE_PANEL_VIEW, 0},
      {{.condition = 838}, N::PET_TAB_SHOW, 1},
      {{.condition = 850, .para1 = 1}, N::PET_TAB_SHOW, 3},
      {{.condition = 856, .para1 = 3}, N::APPERANCE_TAB_SHOW, 2},
      {{.condition = 854, .para1 = 1}, N::OPEN_TASKPANEL, 1},
      {{.condition = 854, .para1 = 4}, N::UI_ACTIVITYHALLVIEW_OPEN_BY_ID_N, 5101},
      {{.condition = 822, .para1 = 7}, N::UI_ACTIVITYHALLVIEW_OPEN, 1},
      {{.condition = 822, .para1 = 5124}, N::UI_ACTIVITYHALLVIEW_OPEN, 3},
      {{.condition = 822}, N::UI_ACTIVITYHALLVIEW_OPEN, 0}};
  for (const auto& [row, name, body] : cases) {
    SCOPED_TRACE(row.condition);
    Heard opened(name);
    GiveRows({row});
    Script::Get(1)->TriggerFunction();
    const auto bodies = opened.Take();
    ASSERT_EQ(bodies.size(), 1);
    EXPECT_EQ(bodies.front().Try<int>().value_or(kNoBody), body);
    Script::Reset();
  }
  // The queries gathered over the whole loop are looked for once, after they have had time to go
  // out.
  Settle();
  for (const int activity : {5102, 5103, 5148, 5149}) EXPECT_TRUE(WasSent(ProtocolIn::CMD_POINT_QUERY, activity));
}

}  // namespace quest_scripts_test
}  // namespace G
