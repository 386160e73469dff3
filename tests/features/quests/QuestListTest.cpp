/*
 * The tests check the quest list that NewTaskProxy keeps from the server's messages. GiveQuests,
 * RemoveQuest and GiveFortune play the server, Held names what is stored, newest first, and Heard
 * collects the notifications that follow. Counting or taking them empties the collection, so each
 * check covers what came since the last one, and the order of the checks matters. Several tests
 * stop the tracker, which would otherwise act on new quests by itself. The later tests cover the
 * requests, the camp's battle and lookups in the tables. Scene fields of SceneController are
 * static and have to be put back after a change.
 */
#include "config/records/NewLinesPo.h"
#include "config/records/WuXueLevelPo.h"
#include "engine/device/Preferences.h"
#include "features/pvp/CampFightResultVO.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/SimulationTaskVO.h"
#include "features/quests/fortune/PersonLuckMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EditRow.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Tap.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/OwnNotes.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {
namespace quest_list_test {

namespace N = NotificationConstant;
using Q = TestQuest;

class QuestLists : public QuestTest {};

TEST_F(QuestLists, AMainQuestIsTakenAdvancedFinishedAndHandedIn) {
  // Without the tracker no script is made for a new quest unless the test asks for one.
  StopTracker();
  Heard added(N::ADD_ONE_NEWTASK), changed(N::UPDATA_NEWUNSUMBITEDTASKLISTS), completed(N::TASK_COMPLETE);
  Heard reached(N::REFRESH_SEVEN_DAY_TARGET_TASK_VIEW), fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  NewTaskProxy::StartTriggerTaskItemImpl(New<TaskVO>(Q::kWolves));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_ACCEPT, Q::kWolves));

  // The row asks for 3, so a count of 2 reads as 2/3, with a full-width colon in front.
  GiveQuests({{.id = Q::kWolves, .quality = 4, .count = 2, .finishNum = 6, .process = 7}});
  const auto quest = Quests().GetTaskVO(Q::kWolves);
  EXPECT_EQ(std::tuple(quest->quality, quest->finishNum), std::tuple(4, 6));
  EXPECT_EQ(quest->GetConditionProcess(), "：2/3");
  EXPECT_EQ(added.Take<int>(), Ids{Q::kWolves});
  EXPECT_EQ(reached.Times(), 0);

  // The next message repeats the count of 2 and changes the process alone. The time stamp then
  // stays as it was, and so does paramProcess: 8 is sent but 7 is kept. A changed count renews the
  // stamp.
  const float arrival = quest->TimeStamp;
  GiveQuests({{.id = Q::kWolves, .quality = 4, .count = 2, .finishNum = 6, .process = 8}});
  EXPECT_EQ(std::tuple(quest->TimeStamp, quest->paramProcess), std::tuple(arrival, 7));
  GiveQuests({{.id = Q::kWolves, .count = 3}});
  EXPECT_GT(quest->TimeStamp, arrival);
  EXPECT_EQ(reached.Times(), 1);
  // The count of 9 isn't taken over: condition stays at the target of 3. The entry with status 0
  // isn't stored at all.
  GiveQuests({{.id = Q::kWolves, .count = 9, .status = 2}, {.id = Q::kBag, .status = 0}});
  EXPECT_EQ(quest->condition, 3);
  EXPECT_EQ(Held(), Ids{Q::kWolves});
  EXPECT_EQ(added.Times(), 0);
  // One notification for each of the four messages, however many entries a message has.
  EXPECT_EQ(changed.Times(), 4);

  NewTaskProxy::RequestTaskSubmit(Q::kWolves);
  RemoveQuest(Q::kWolves);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, Q::kWolves));
  EXPECT_EQ(completed.Take<int>(), Ids{Q::kWolves});
  EXPECT_EQ(fight.Take<bool>(), std::vector{false});
  EXPECT_EQ(changed.Times(), 1);
  EXPECT_EQ(Held(), Ids{});

  // The same removal is played again inside a dungeon, where the fight must not be switched off.
  // The state is static and is put back before the check.
  SceneController::sceneState = SceneState::Dungeon;
  GiveQuests({{.id = Q::kWolves, .count = 3, .status = 2}});
  Script::Get(Q::kWolves);  // the player has followed it
  RemoveQuest(Q::kWolves);
  SceneController::sceneState = SceneState::OpenWorld;
  EXPECT_EQ(fight.Times(), 0) << "the fight in a dungeon goes on";
}

TEST_F(QuestLists, AHuntGoesOnWhenAnotherOneIsOver) {
  StopTracker();
  GiveQuests({{.id = Q::kWolves, .count = 2}, {.id = Q::kSect}});
  Heard fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  Script::StartAutoFight(Q::kSect);
  RemoveQuest(Q::kWolves);
  // The one true comes from StartAutoFight; a false behind it would mean that the wolves' removal
  // had stopped the sect's hunt.
  EXPECT_EQ(fight.Take<bool>(), std::vector{true});
}

TEST_F(QuestLists, ThePlayersOwnFightGoesOnWhenAnUnlistedAimIsReached) {
  constexpr int kOfCarnival = 5596810, kOfExperience = 5595011;
  StopTracker();
  GiveQuests({{.id = kOfCarnival}, {.id = kOfExperience}});
  // Both quests get a script, so having one can't be what decides whether a removal stops the
  // fight.
  for (const int quest : {kOfCarnival, kOfExperience}) Script::Get(quest);  // as the tracker does with whatever is new
  Heard fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  RemoveQuest(kOfCarnival);
  EXPECT_EQ(fight.Times(), 0);
  // This fight was started by the quest's own script, so here the removal does switch it off:
  // true, then false.
  Script::StartAutoFight(kOfExperience);
  RemoveQuest(kOfExperience);
  EXPECT_EQ(fight.Take<bool>(), (std::vector{true, false}));
}

TEST_F(QuestLists, AHuntEndsWhenItIsHandedIn) {
  constexpr int kOfTrail = 5560110;
  StopTracker();
  GiveQuests({{.id = kOfTrail, .count = 4}});
  Script::StartAutoFight(kOfTrail);
  Heard fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE), trail(N::SHOW_EXPERIENCE_VIEW);
  // The fifth kill reaches the target. Start then shows the experience view and drops the script,
  // but the fight goes on until the quest is removed, so ending it can't depend on a script that
  // still exists.
  GiveQuests({{.id = kOfTrail, .count = 5}});
  Start(kOfTrail);
  EXPECT_EQ(trail.Times(), 1);
  EXPECT_FALSE(Script::IsNewTaskCondiActive(kOfTrail));
  EXPECT_EQ(fight.Times(), 0);
  RemoveQuest(kOfTrail);
  EXPECT_EQ(fight.Take<bool>(), std::vector{false});
}

TEST_F(QuestLists, WhatHasEndedWithTheLineDownGoesOnceTheWholeListHasCome) {
  StopTracker();
  GiveQuests({{.id = Q::kTalk}, {.id = Q::kBag}});
  Quests().RenewTaskList();
  // After RenewTaskList a message with a single quest must not pass for the whole list: kTalk is
  // missing from it and is still held.
  GiveQuests({{.id = Q::kBag}});  // news of that one alone
  EXPECT_EQ(Held(), (Ids{Q::kBag, Q::kTalk}));
  GiveQuests({{.id = Q::kSquare}, {.id = Q::kBag}});
  ForgetSent();
  Heard completed(N::TASK_COMPLETE);
  // After this wait kTalk, which neither message named, is removed and reported as completed.
  // kSquare isn't held yet, which is why the list is requested once more.
  Run(5.1f);
  EXPECT_EQ(Held(), Ids{Q::kBag});
  EXPECT_EQ(completed.Take<int>(), Ids{Q::kTalk}) << "its window would stay";
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_LIST)) << "the next main quest";
}

TEST_F(QuestLists, KeepsOneMainQuestAndSortsOnDemand) {
  GiveQuests({{.id = Q::kTalk}, {.id = Q::kSquare}, {.id = Q::kBag}, {.id = Q::kHearsay}, {.id = Q::kSect}});
  // Of the two main quests kTalk and kSquare one is kept. The rest stand in reverse order of
  // arrival, while the sorted query below puts the main quest first.
  EXPECT_EQ(Held(), (Ids{Q::kSect, Q::kHearsay, Q::kBag, Q::kSquare}));
  EXPECT_EQ(IdsOf(Quests().GetInteractiveTasks(TaskMode::Common, true)), (Ids{Q::kSquare, Q::kSect}));
  EXPECT_EQ(IdsOf(Quests().GetRumorTasks()), Ids{Q::kHearsay});
  EXPECT_EQ(IdsOf(Quests().GetITriggerTaskByHuoDongID(5101)), Ids{Q::kSect});
  EXPECT_EQ(Quests().GetTaskVO(Q::kBag)->GetConditionProcess(), "");
  EXPECT_EQ(Preferences::Int("NewPlayer"), 1);

  Heard cleared(N::CLEAR_ALL_TASKS);
  Receive(ProtocolOut::CMD_TASK_DEL_ALL);
  EXPECT_EQ(Held(), Ids{});
  EXPECT_EQ(cleared.Times(), 1);
}

TEST_F(QuestLists, AQuestWithoutARowCostsThatEntryOnly) {
  // The entry without a row stands in the middle, so the quest behind it shows that reading goes
  // on after the failure.
  GiveQuests({{.id = Q::kBag}, {.id = 404}, {.id = Q::kSect}});
  EXPECT_EQ(TakeCaught(), 1);
  EXPECT_EQ(Held(), (Ids{Q::kSect, Q::kBag}));

  Heard added(N::ADD_ONE_NEWTASK), told(N::ONRESPONSE_PERSONLUCK_FORTUNE);
  // The fortune points to a quest without a row: nothing is stored or added, but the answer is
  // still announced.
  GiveFortune({5, 3, 1}, 1, 404);
  EXPECT_EQ(Held(), (Ids{Q::kSect, Q::kBag}));
  EXPECT_EQ(added.Times(), 0);
  EXPECT_EQ(told.Times(), 1);
}

TEST_F(QuestLists, AListWithoutASceneIsStoredInSilence) {
  // Signing in again without entering a scene leaves the client with no scene when the list
  // arrives.
  LogOut();
  SignIn();
  Heard added(N::ADD_ONE_NEWTASK), changed(N::UPDATA_NEWUNSUMBITEDTASKLISTS);
  GiveQuests({{.id = Q::kBag}});
  EXPECT_EQ(Held(), Ids{Q::kBag});
  EXPECT_EQ(added.Times() + changed.Times(), 0);
}

TEST_F(QuestLists, AQuestIsFoundAtItsNpcAsLongAsItIsHeld) {
  GiveRows({{.id = 1, .endNpc = 11}, {.id = 2, .endNpc = 12}, {.id = 3, .endNpc = 11}, {.id = 4}});
  GiveQuests({{.id = 4}, {.id = 1}});
  // Quest 4 has no end NPC. Asking for 0 must not find it as if 0 were an NPC.
  EXPECT_FALSE(Quests().GetITriggerTaskByEndNpcID(0));
  GiveQuests({{.id = 2}, {.id = 3}});
  EXPECT_EQ(Quests().GetITriggerTaskByEndNpcID(12)->GetID(), 2);
  // Quests 1 and 3 share this NPC. The one held first is found, and its removal uncovers the
  // other.
  EXPECT_EQ(Quests().GetITriggerTaskByEndNpcID(11)->GetID(), 1);
  RemoveQuest(1);
  EXPECT_EQ(Quests().GetITriggerTaskByEndNpcID(11)->GetID(), 3);
}

TEST_F(QuestLists, ARemovalIsFollowedUpByItsType) {
  // Type 14 leads back to the guild's view and type 18 to the rush panel, while the main quest of
  // type 1 asks for the next one to be started. Quests 4 to 6 form a ring.
  GiveRows({{.id = 1, .type = 14},
            {.id = 2, .type = 18},
            {.id = 3, .type = 1, .condition = 708},
            {.id = 4, .type = 7},
            {.id = 5, .type = 7},
            {.id = 6, .type = 7}});
  GiveQuests({{.id = 1}, {.id = 2}, {.id = 3}, {.id = 4}, {.id = 5}});
  Heard guild(N::FACTION_GANG_TASK_VIEW_SHOW), rush(N::OPEN_RUSHFINISHPANEL), completed(N::TASK_COMPLETE);
  RemoveQuest(1);
  EXPECT_EQ(std::pair(guild.Times(), rush.Times()), std::pair(1, 0));
  RemoveQuest(2);
  EXPECT_EQ(std::pair(guild.Times(), rush.Times()), std::pair(0, 1));
  EXPECT_FALSE(Quests().BlNeedAutoExecuteMainLineTask);
  RemoveQuest(3);
  EXPECT_TRUE(Quests().BlNeedAutoExecuteMainLineTask);
  // Removing quest 6 takes 4 and 5 with it. Neither of them is reported as completed, so the list
  // below ends with 3.
  RemoveQuest(6);  // not held, yet it ends the ring
  EXPECT_EQ(Held(), Ids{});
  EXPECT_EQ(completed.Take<int>(), (Ids{1, 2, 3}));
}

TEST_F(QuestLists, AFinishedQuestIsCelebratedAndAGivenUpOneIsNot) {
  Heard banner(N::OPEN_TASKFINISHPANEL);
  for (const int quest : {Q::kBag, Q::kSect}) EditRow<NewTaskPo>(quest).showFinish = 1;
  GiveQuests({{.id = Q::kBag}, {.id = Q::kSect}, {.id = Q::kHearsay}});
  // The request made here tells the coming removal of kBag from a finished quest. kHearsay isn't
  // given up, but its row wasn't set to show the banner.
  Quests().RequstTaskDel(Q::kBag);
  RemoveQuest(Q::kBag);
  RemoveQuest(Q::kHearsay);
  EXPECT_EQ(banner.Times(), 0);
  RemoveQuest(Q::kSect);
  EXPECT_EQ(banner.Times(), 1);
}

TEST_F(QuestLists, TheFortuneChainStandsForItsCurrentStep) {
  Heard added(N::ADD_ONE_NEWTASK), told(N::ONRESPONSE_PERSONLUCK_FORTUNE), panel(N::OPEN_PERSONLUCKPANEL);
  // The three numbers are the counts of the chain's steps. The first step is done at 5 and the
  // second stands at 2 of 3, so the chain is listed as quest 5530020.
  GiveFortune({5, 2, 0}, 1);
  GiveFortune({5, 2, 0}, 1);
  const auto chain = Quests().GetPersonLuckFortuneVO();
  EXPECT_EQ(Held(), Ids{5530020});
  EXPECT_EQ(std::tuple(chain->GetFortuneID(), chain->FinishNum, chain->GetConditionProcess()),
            std::tuple(72, 9, "2/3"));
  EXPECT_EQ(added.Take<int>(), Ids{5530020});
  // Both messages are announced, but the repeat adds no quest and opens no panel.
  EXPECT_EQ(std::pair(told.Times(), panel.Times()), std::pair(2, 0));

  GiveFortune({5, 3, 1}, 1);
  // With 3 of 3 the chain moves on to 5530030. The object fetched before the change is still the
  // one found, so it is updated in place.
  EXPECT_EQ(Quests().GetITaskActionProcess(5530030), Ptr<ITriggerTask>(chain));
  EXPECT_EQ(panel.Times(), 1);
  // State 2 ends the chain: it leaves the list, and its step can no longer be looked up.
  GiveFortune({5, 3, 1}, 2);
  EXPECT_EQ(Held(), Ids{});
  EXPECT_THROW(Quests().GetITaskActionProcess(5530030), Fault);
}

TEST_F(QuestLists, AFortuneIsTakenRedrawnOrGivenUpInItsWindow) {
  Notify(N::OPEN_PERSONLUCKPANEL);
  Run(0.5f);
  const auto panel = View<PersonLuckPanel>();
  EXPECT_TRUE(panel->empty->Active());
  Press(panel->btnAccept);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_FORTUNE_ACC));

  // State 0 is a fortune that is offered but not yet taken; with state 1, further below, the
  // accept button is gone.
  GiveFortune({5, 2, 0}, 0);
  EXPECT_EQ(panel->steps.at(1)->progress->GetText(), "2/3");
  EXPECT_TRUE(panel->steps.at(0)->done->Active());
  // A redraw costs 500, so 499 is refused with a tip and 500 goes through.
  GivePoint(100002, 499);
  Heard lacks(N::SHOW_NEED_TIPS_VIEW);
  Press(panel->btnRefresh);
  EXPECT_EQ(lacks.Times(), 1) << "a refusal tells why";
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FORTUNE_REFRESH));
  GivePoint(100002, 500);
  Run(1.1f);
  Tap(panel->btnRefresh);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_FORTUNE_REFRESH));
  Tap(panel->btnRefresh);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FORTUNE_REFRESH)) << "the second half of a double tap";
  // Long enough to rule out the guard against double taps. What holds the tap back now is the
  // missing answer to the first request, and the accept button waits for it too.
  Run(3);
  Tap(panel->btnRefresh);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FORTUNE_REFRESH)) << "nobody has seen the next one yet";
  Press(panel->btnAccept);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_FORTUNE_ACC)) << "nor may he want it";
  // The new fortune is the answer that was awaited, so the next redraw may be sent.
  GiveFortune({5, 1, 0}, 0);
  Tap(panel->btnRefresh);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_FORTUNE_REFRESH));

  GiveFortune({5, 2, 0}, 1);
  EXPECT_FALSE(panel->btnAccept->Node().Active());
  Press(panel->btnDrop);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_FORTUNE_DROP));
  Heard starts(N::OnClick_Task_Navigation);
  Press(panel->btnGo);
  EXPECT_EQ(starts.Take<int>(), Ids{5530020});
}

TEST_F(QuestLists, EachTypeHasItsEntry) {
  // Each case holds the quest type, the name of its entry and its pool. Name and pool are checked
  // apart because types can share one without the other: 10 and 22 both use GuildType, but pools 3
  // and 9.
  const std::tuple<int, std::string, int> cases[] = {
      {1, "MainLine", 1},   {3, "MainLine", 1}, {2, "Branch", 5}, {9, "GuildDaily", 8}, {10, "GuildType", 3},
      {14, "GuildType", 3}, {17, "Marry", 10},  {18, "Rush", 11}, {22, "GuildType", 9}, {35, "Practice", 16}};
  for (const auto& [type, name, pool] : cases) {
    GiveRows({{.type = type}});
    EXPECT_EQ(TaskVO(1).GetRenderGoName(), "MultiNewTask" + name + "Item") << type;
    EXPECT_EQ(TaskVO(1).GetRenderCacheVars(), CacheVars(pool)) << type;
  }
  const SimulationTaskVO rumor;
  EXPECT_EQ(rumor.GetNewTaskPo()->name().Text(), TextOf(22500010));
  EXPECT_TRUE(rumor.IsBelongToMode(TaskMode::Exploration));
  EXPECT_FALSE(rumor.IsBelongToMode(TaskMode::All));
}

TEST_F(QuestLists, RequestsCarryTheirNumbersInOrder) {
  Quests().RequstTaskDel(7);
  NewTaskProxy::RequestTaskParamActionProcess(7, 2);
  NewTaskProxy::RequestVentureTaskNotify(795, 8, 2);
  NewTaskProxy::roleFly(7, 201001, 100, 200, -300);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_CANCEL, 7));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_PARAM_UPDATE, 7, 2));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_VENTURE_TASK_NOTIFY, 795, 8, 2));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ROLE_FLY, 7, 201001, 100, 200, -300));

  using P = NewTaskProxy;
  // The command numbers are written out here, so a request that is wired to the wrong one fails.
  const std::pair<void (*)(), int> bare[] = {{P::RequestTaskList, 15000},
                                             {P::RequestAccpetPersonFortune, 15005},
                                             {P::RequestRefreshPersonFortune, 15006},
                                             {P::RequestDropPersonLuck, 15007},
                                             {P::RequestShiMenTaskAcc, 15009},
                                             {P::RequestGuildDailyTaskAcc, 15010},
                                             {P::RequestAcceptZhuRongZh, 19520},
                                             {P::RequestAcceptWuZheng, 20113}};
  for (const auto& [request, command] : bare) {
    request();
    Settle();
    EXPECT_TRUE(WasSent(command)) << command;
  }
}

TEST_F(QuestLists, KillsInARowCountOnlyInTheCampsBattle) {
  Heard results(N::OPEN_CAMPFIGHTRESULTPANEL), counts(N::OPEN_CAMPKILLCOUNTPANEL), info(N::UPDATA_CAMPFIGHTINFO);
  const auto report = [](int type) {
    Receive(ProtocolOut::CMD_PVP_KILL_INFO, Varint{type}, "Li", Varint{5}, Varint{2});
  };
  // Reported outside the camp's battle: the result is shown, but the kill isn't counted, as the
  // row of kills below still begins at 1.
  report(1);
  const auto kill = results.Take<Ptr<CampFightResultVO>>().at(0);
  EXPECT_EQ(std::tuple(kill->m_Type, kill->m_Name, kill->m_Clan, kill->m_Gender), std::tuple(1, "Li", 5, 2));

  // A copy of the present scene with its type changed to 4 makes the battle. curScenePo then
  // refers to this local row, so the village has to be put back before the test ends.
  ScenePo battle = *SceneController::curScenePo;
  battle.type = 4;
  const auto village = std::exchange(SceneController::curScenePo, Row(&battle));
  // Types 1 and 2 raise the count to 1 and 2. Type 0 breaks the row without a notification, so the
  // last kill starts again at 1.
  for (const int type : {1, 2, 0, 1}) report(type);
  SceneController::curScenePo = village;
  EXPECT_EQ(counts.Take<int>(), (Ids{1, 2, 1}));

  Receive(ProtocolOut::CMD_CAMP_INFO, Varint{10}, Varint{20}, Varint{30}, Varint{40});
  EXPECT_EQ(Quests().GetCampInfoTable(),
            (std::map<std::string, int>{{"exp", 10}, {"lv", 20}, {"bekill", 30}, {"kill", 40}}));
  EXPECT_EQ(info.Times(), 1);

  // This time stamp outlives the logout, unlike the kill count and the camp's table.
  Receive(ProtocolOut::CMD_FLYSHOES_INFO, kNow);
  LogOut();
  EXPECT_EQ(Quests().GetCampKillCount(), 0);
  EXPECT_TRUE(Quests().GetCampInfoTable().empty());
  EXPECT_EQ(Quests().FlyShoesDttm, kNow);
}

TEST_F(QuestLists, ADisguiseHoldsInItsSceneOnly) {
  EnterScene({.id = TestScene::kCity});
  GiveQuests({{.id = 5500060}});
  // The quest is held, but its disguise belongs to the village, so it doesn't hold in the city.
  EXPECT_FALSE(Quests().IsCamouflageState(true));
  EnterScene({.id = TestScene::kVillage});
  // The argument decides whether the player is told: false just asks, true also shows the tip.
  EXPECT_TRUE(Quests().IsCamouflageState(false));
  EXPECT_EQ(Tips(), "");
  EXPECT_TRUE(Quests().IsCamouflageState(true));
  EXPECT_EQ(Tips(), TextOf(21800134));
  RemoveQuest(5500060);
  GiveQuests({{.id = Q::kTalk}});
  EXPECT_FALSE(Quests().IsCamouflageState(false));
}

TEST_F(QuestLists, ExperienceQuestsAtTheirTargetComeFirst) {
  GiveRows({{.id = 1, .type = 23, .target = 5, .label = 1},
            {.id = 2, .type = 23, .label = 1},
            {.id = 3, .type = 23, .label = 2},
            {.id = 4, .type = 23, .label = 2},
            {.id = 5}});
  GiveQuests({{.id = 3}, {.id = 1, .count = 5}, {.id = 4}, {.id = 2}, {.id = 5, .count = 1}});
  // Quest 1 has its 5 of 5 and leads in spite of its lower label. The others follow by label, 3
  // and 4 with 2 before quest 2 with 1. Quest 5 isn't of type 23 and is left out.
  EXPECT_EQ(IdsOf(Quests().GetExperienceTask()), (Ids{1, 3, 4, 2}));
}

TEST_F(QuestLists, AnExperienceQuestOfALevelIsDoneAtThatLevel) {
  GiveRows({{.id = 1, .type = 23, .condition = 711, .target = 5, .para1 = 9}, {.id = 5}});
  // For condition 711 the level in para1 counts, not the target: 5 meets the target but not level
  // 9. Quest 5 has another type and can't make the answer true.
  GiveQuests({{.id = 1, .count = 5}, {.id = 5, .count = 1}});
  EXPECT_FALSE(Quests().GetCanReceiveExperienceTask());
  GiveQuests({{.id = 1, .count = 9}});
  EXPECT_TRUE(Quests().GetCanReceiveExperienceTask());
}

TEST_F(QuestLists, AStoneRoomsChallengeTellsWhatIsReached) {
  constexpr int kText = 11310002;
  GiveTable<WuXueLevelPo>("[3, 0, 11300003, 0, 0, 11300002]");
  const auto wrapped = [](const std::string& text) { return "<color=#BD470DFF>" + text + "</color>"; };
  const auto filled = [&](const std::string& what) { return wrapped(Format(TextOf(kText), what)); };
  // Type 2 has no such text. For type 24, condition 702 shows the plain count, 830 looks up the
  // level row given above, and 831 uses the role's own level. Count 4 has no row, so a fixed text
  // takes its place.
  const std::tuple<int, int, int, std::string> cases[] = {
      {2, 702, 3, ""},
      {24, 702, 3, filled("3")},
      {24, 830, 3, filled(TextOf(11300003) + TextOf(11300002))},
      {24, 830, 4, wrapped(TextOf(20800009))},
      {24, 831, 3, filled(RoleInfoProxy::GetRankLevelStrByLv2(MyRole().level))}};
  for (const auto& [type, condition, count, text] : cases) {
    GiveRows({{.type = type, .condition = condition, .description = kText}});
    TaskVO quest(1);
    quest.condition = count;
    EXPECT_EQ(NewTaskProxy::GetCurStoneRoomChallengeConditionDes(quest), text);
  }
}

TEST_F(QuestLists, TheChoiceToHandInIsKeptForEachRole) {
  NewTaskProxy::SetSubmitAutoState(false);
  EXPECT_FALSE(NewTaskProxy::GetSubmitAutoState());
  // Role 77 has made no choice yet, so it gets the default, on, and not the refusal of the role
  // before.
  GiveRole({.id = 77});
  EXPECT_TRUE(NewTaskProxy::GetSubmitAutoState());
}

TEST_F(QuestLists, FindsLinesAndPlaces) {
  GiveTable<NewLinesPo>(R"([1, 9, 0, "", 0, 2], [2, 8, 0, "", 0, 0], [3, 9, 0, "", 0, 1])");
  EXPECT_EQ(NewTaskProxy::GetNewLinesByEventID(9), (std::vector{Find<NewLinesPo>(3), Find<NewLinesPo>(1)}));
  EXPECT_THROW(NewTaskProxy::GetNewLinesByEventID(7), Fault);
  EXPECT_EQ(NewTaskProxy::getNpcPosition(TestScene::kVillage, kShopkeeper), Vector3(62, 0, 55));
  // An unknown NPC and an unknown scene both give the zero vector, whereas an event without lines
  // raises a Fault.
  EXPECT_EQ(NewTaskProxy::getNpcPosition(TestScene::kVillage, 404), Vector3::Zero);
  EXPECT_EQ(NewTaskProxy::getNpcPosition(404, kShopkeeper), Vector3::Zero);
}

}  // namespace quest_list_test
}  // namespace G
