/*
 * The tests check how a quest's script carries out its condition, step by step. A quest is given,
 * its script is started or set to a step, and the result is read from the sent command, the open
 * window, the notification or the new cursor. StartAt runs a chosen step directly, whereas Start
 * lets the script decide where to begin, which may set the cursor back. Rows have to be given
 * before their quests, and quests before their scripts are asked for. Scripts are kept by quest
 * id, so a test that reuses ids resets them first.
 */
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/SelectNodeProxy.h"
#include "features/quests/steps/QuestLocalMediator.h"
#include "features/quests/steps/SubmitItemMediator.h"
#include "features/quests/steps/TaskQuickUseMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/ShopNotes.h"
#include "net/messages/Quests.h"
#include "tests/GiveItem.h"
#include "tests/features/quests/QuestTest.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "util/Lists.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"

namespace G {
namespace quest_conditions_test {

namespace N = NotificationConstant;

class QuestConditions : public QuestTest {
 protected:
  // These quests are used without GiveRows, so their rows have to come with the shared test data.
  static constexpr int kChoice = 5500080, kDeliver = 5510020, kQuiz = 5510030, kGinseng = 5510040, kEscort = 5510050,
                       kTracks = 5510060;
  static constexpr int kPotion = 101001, kCaptain = 201003204, kHerb = 201001603;

  static void MoveOn(int id) { NewTaskProxy::Move2NextTriggerAndExecute(id); }
  static int Cursor(int id) { return Script::Get(id)->GetActionProcess(); }
  // As if the hero had walked there.
  static void StartAt(int id, int cursor) {
    // The script is looked up by quest id, so the quest has to be held first. TriggerFunction then
    // runs the step under the cursor at once; Start would first judge whether the hero is in the
    // right place for it.
    GiveQuests({{.id = id}});
    Script::Get(id)->SetActionProcess(cursor);
    Script::Get(id)->TriggerFunction();
    Settle();
  }
  static void StartRow(const QuestRow& row) {
    GiveRows({row});
    GiveQuests({{.id = row.id}});
    Start(row.id);
    Settle();
  }
  // Finds the button by its text, so the order of the answers doesn't matter. It searches anew on
  // each call and so sees the buttons of the question now shown.
  static Ref<QuestAnswerButton> Answer(int textId) {
    return FirstWhere(View<QuestLocalPanel>()->m_BtnAns,
                      [&](const auto& answer) { return answer->label->GetText() == TextOf(textId); });
  }
};

TEST_F(QuestConditions, AMissingItemShowsItsSourcesAndAHeldOneIsReported) {
  constexpr int kPill = 101002;
  Heard sources(N::SHOW_GET_WAY_VIEW);
  const int slot = GiveItem(kPill, 2);
  StartRow({.type = 4, .condition = 794, .target = 3, .para1 = kPill});  // which no shop sells
  // The list names the item and the whole target of 3, not the 1 that is missing.
  EXPECT_EQ(*sources.Take<List<int>>().at(0), (Ids{kPill, 3}));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
  // Passing the slot back raises the same stack from 2 to 3 instead of adding a second one.
  GiveItem(kPill, 3, slot);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 794, kPill));
}

TEST_F(QuestConditions, AnItemIsHandedInAfterTheCountdown) {
  GiveItem(kPotion);
  StartAt(kDeliver, 2);
  const auto panel = View<SubmitItemPanel>();
  EXPECT_NE(panel->m_TxtTitle->GetText().find(TextOf(10701001) + "*1"), std::string::npos);
  Run(3.5f);
  // The countdown starts at 10, and three full seconds have passed after 3.5, which leaves 7.
  EXPECT_EQ(panel->m_TxtTitleAuto->GetText(), Format(TextOf(22500317), 7));
  Press(panel->m_Toggle);
  EXPECT_FALSE(NewTaskProxy::GetSubmitAutoState());
  EXPECT_EQ(panel->m_TxtTitleAuto->GetText(), Format(TextOf(22500317), 10));
  // Switching the toggle on again starts a fresh count of 10, not the remaining 7: nothing is sent
  // after 9.5 seconds, but it is after 11.
  Press(panel->m_Toggle);
  Run(9.5f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_SUBMIT));
  Run(1.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, kDeliver));
  EXPECT_FALSE(panel);
}

TEST_F(QuestConditions, ClosingTheHandInDropsTheScriptAndItsButtonSubmits) {
  GiveItem(kPotion);
  StartAt(kDeliver, 2);
  Press(View<SubmitItemPanel>()->m_BtnClose);
  EXPECT_FALSE(Script::IsNewTaskCondiActive(kDeliver));
  // Longer than the whole countdown, which shows that closing the window has stopped it.
  Run(11);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_SUBMIT));
  StartAt(kDeliver, 2);
  Press(View<SubmitItem>()->m_BtnSubmit);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, kDeliver));
}

TEST_F(QuestConditions, AHandInThatWasBrokenOffIsTakenUpWhereItsTakerStands) {
  GiveItem(kPotion);
  EnterScene({.id = TestScene::kVillage, .at = {150, 0, 150}});
  GiveQuests({{.id = kDeliver}});
  // The cursor still points at the hand-in, but the hero stands elsewhere. Start therefore goes
  // back to step 1, the walk, instead of opening the window here.
  Script::Get(kDeliver)->SetActionProcess(2);
  Start(kDeliver);
  Settle();
  EXPECT_FALSE(View<SubmitItemPanel>());
  EXPECT_EQ(Cursor(kDeliver), 1);
}

TEST_F(QuestConditions, WhatWasUsedUpOnTheWayIsAskedForAgain) {
  Heard sources(N::SHOW_GET_WAY_VIEW), buying(N::COMMERCETOTALVIEW_SEND_BUY), poor(N::SHOW_NEED_TIPS_VIEW);
  // No potion is held this time, so the hand-in step returns to 0, where the item is obtained.
  StartAt(kDeliver, 2);
  EXPECT_FALSE(View<SubmitItemPanel>());
  EXPECT_EQ(Cursor(kDeliver), 0);
  // The three counts are added because any one of these ways to ask for the item will do, but not
  // two at once.
  EXPECT_EQ(sources.Times() + buying.Times() + poor.Times(), 1);
}

TEST_F(QuestConditions, AQuizIsReportedAfterItsLastRightAnswer) {
  StartAt(kQuiz, 1);
  const auto panel = View<QuestLocalPanel>();
  Press(Answer(11340012));
  EXPECT_TRUE(Answer(11340012)->wrong->Active());
  Run(0.2f);
  EXPECT_EQ(Tips(), TextOf(21801053) + "\n" + TextOf(21801051));
  Press(Answer(11340011));
  // The question is already answered, so a wrong answer pressed now is no longer marked.
  Press(Answer(11340013));
  EXPECT_FALSE(Answer(11340013)->wrong->Active());
  Run(1);
  // Opening the panel again for the same quest must not restart the quiz: it stays at question 2.
  Notify(N::OPEN_QUESTLOCALPANEL, Find<NewTaskPo>(kQuiz));
  EXPECT_EQ(panel->m_TxtIndex->GetText(), "2");
  EXPECT_EQ(panel->m_TxtName->GetText(), TextOf(11340020));
  Press(Answer(11340021));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
  Run(1.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 761, kQuiz));
  EXPECT_FALSE(panel);
}

TEST_F(QuestConditions, EachCollectingIsReportedUnlessTheScriptGoesFirst) {
  StartRow({.condition = 748, .target = 3, .para1 = kHerb, .para2 = "0"});
  // The three collectings go through cursors 2, 4 and back to 0. The quest's own count isn't
  // raised by the test, so after the third report the target of 3 is still open and the script
  // begins anew instead of ending.
  for (const int cursor : {2, 4}) {
    MoveOn(1);
    Run(0.2f);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 748, kHerb));
    EXPECT_EQ(Cursor(1), cursor);
  }
  MoveOn(1);
  Run(0.2f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 748, kHerb));
  EXPECT_TRUE(Script::IsNewTaskCondiActive(1)) << "none has counted, as after a lost line";
  EXPECT_EQ(Cursor(1), 0);
  Heard fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  MoveOn(1);
  // The report waits for a short delay after MoveOn. Deleting the script within it has to cancel
  // the report and switch the fight off.
  Script::Delete(1);
  EXPECT_EQ(fight.Take<bool>(), std::vector{false});
  Run(0.2f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
}

TEST_F(QuestConditions, AnItemIsUsedBeforeTheCollecting) {
  StartAt(kGinseng, 1);
  EXPECT_EQ(View<TaskQuickUse>()->caption->GetText(), TextOf(11320041));
  EXPECT_EQ(View<TaskQuickUse>()->m_Desc->GetText(), TextOf(10701001));
  Press(View<TaskQuickUse>()->m_BtnClose);
  EXPECT_FALSE(Script::IsNewTaskCondiActive(kGinseng));
  StartAt(kGinseng, 1);
  Press(View<TaskQuickUse>()->m_Btn);
  EXPECT_EQ(Cursor(kGinseng), 2);
  EXPECT_FALSE(View<TaskQuickUse>());
}

TEST_F(QuestConditions, AQuestThatIsStartedInItsSceneSkipsTheWayThere) {
  Heard fight(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE);
  // Each case holds the condition, the cursor after a start inside the dungeon, and whether a
  // fight begins there. 708 stands at 2 and fights inside, but stays at 0 without a fight in the
  // village; 737 begins at 0 in both.
  const std::tuple<int, int, bool> cases[] = {
      {708, 2, true}, {739, 2, true}, {731, 2, true}, {738, 2, false}, {737, 0, false}};
  std::vector<QuestRow> rows;
  for (const auto& [condition, cursor, fights] : cases) {
    rows.push_back({.id = condition, .condition = condition, .para1 = TestScene::kDungeon, .endNpc = kCaptain});
  }
  GiveRows(rows);
  for (const int scene : {TestScene::kVillage, TestScene::kDungeon}) {
    EnterScene({.id = scene});
    const bool inside = scene == TestScene::kDungeon;
    for (const auto& [condition, cursor, fights] : cases) {
      GiveQuests({{.id = condition}});
      // Drops whatever giving the quest has raised, so that the count below belongs to Start
      // alone.
      fight.Take();
      Start(condition);
      EXPECT_EQ(Cursor(condition), inside ? cursor : 0) << condition;
      EXPECT_EQ(std::ranges::count(fight.Take<bool>(), true), inside && fights) << condition;
      EXPECT_EQ(Script::Get(condition)->GetClickDoingEnable(), condition == 739 && !inside) << condition;
    }
  }
}

TEST_F(QuestConditions, TheNpcOfADungeonTellsTheWayIn) {
  Heard window(N::UI_MAIN_DUNGEON_PANEL_ENTER_CREATE), menu(N::OPEN_NPCDIALOGPANEL_BY_NPC);
  StartAt(5501060, 1);
  EXPECT_EQ(window.Times(), 1) << "the city's captain knows the way";
  // The ids are used again below, so the held quests and the scripts both have to go first.
  Receive(ProtocolOut::CMD_TASK_DEL_ALL);
  Script::Reset();
  GiveRows({{.id = 1, .condition = 708, .para1 = TestScene::kDungeon, .endNpc = kCaptain},
            {.id = 2, .condition = 708, .para1 = TestScene::kDungeon, .endNpc = kShopkeeper},
            {.id = 3, .condition = 708, .para1 = TestScene::kDungeon}});
  StartAt(1, 1);
  EXPECT_EQ(window.Take<Ptr<DungeonInfoVO>>().at(0)->dungeonID, TestScene::kDungeon);
  // Same condition and dungeon as quest 1, but another NPC: the shopkeeper's own menu opens
  // instead of the dungeon window.
  StartAt(2, 1);
  Run(0.2f);
  EXPECT_EQ(menu.Take<Ptr<OpenNpcDialogVO>>().at(0)->NpcId, kShopkeeper);
  EXPECT_THROW(Script::Get(3), Fault);
}

TEST_F(QuestConditions, AnEscortAsksFirstAndThenIgnoresClicks) {
  StartAt(kEscort, 1);
  Script::Get(kEscort)->UpdateAutoExec(true);
  Press(View<MessageBoxView>()->btnCancle);
  EXPECT_EQ(Cursor(kEscort), 0);
  // Automatic execution was switched on just above; refusing the escort switches it off again.
  EXPECT_FALSE(Script::GetCanAutoExecCondi()) << "he stands";
  EXPECT_FALSE(Script::Get(kEscort)->GetClickDoingEnable());
  Run(0.5f);
  StartAt(kEscort, 1);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(Script::Get(kEscort)->GetClickDoingEnable());
  Run(0.5f);
  StartAt(kEscort, 1);
  EXPECT_FALSE(View<MessageBoxView>()) << "once is enough";

  GiveQuests({{.id = kTracks}});
  Start(kTracks);
  // A second quest was started meanwhile, and the escort still has to reach its end and be
  // reported.
  EXPECT_TRUE(Until([] { return !SceneNodeFactory::getPatrolingState(kEscort); }, 60));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 745, 201001202)) << "whatever was begun on the way";
}

TEST_F(QuestConditions, AnEscortWhoseQuestionWasBrokenOffIsAskedForWhereItBegins) {
  const Vector3 elder = NewTaskProxy::getNpcPosition(TestScene::kVillage, Find<NewTaskPo>(kEscort)->endNpcId);
  GiveQuests({{.id = kEscort}});
  for (const bool isThere : {false, true}) {
    EnterScene({.id = TestScene::kVillage, .at = isThere ? elder : Vector3{150, 0, 150}});
    // Both rounds begin at the question. Away from the NPC the cursor falls back to 0 and nothing
    // is asked; beside him it stays at 1 and the box opens.
    Script::Get(kEscort)->SetActionProcess(1);
    Start(kEscort);
    Settle();
    EXPECT_EQ(bool(View<MessageBoxView>()), isThere);
    EXPECT_EQ(Cursor(kEscort), isThere ? 1 : 0);
  }
  Press(View<MessageBoxView>()->btnOk);
  // Once the question is answered, distance no longer sets the cursor back as it did in the first
  // round.
  SceneController::CurrentHero()->SetPosition({150, 0, 150});
  Start(kEscort);
  EXPECT_EQ(Cursor(kEscort), 1) << "they are on their way";
}

TEST_F(QuestConditions, AnOperationIsReportedAfterThreeSecondsAtItsPoint) {
  GiveQuests({{.id = kTracks}});
  Start(kTracks);
  EXPECT_EQ(SceneController::autoFindVo->targetPos, (Vector3{80.5f, 0, 40}));
  // The walk is broken off here, and MoveOn takes the place of the arrival. The three seconds
  // count from then: nothing is sent after 2.5, but it is after 3.5.
  SceneController::CurrentHero()->RunStop(false);
  MoveOn(kTracks);
  Run(2.5f);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
  Run(1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 760, TestScene::kVillage));
  EXPECT_FALSE(Script::IsNewTaskCondiActive(kTracks));
}

TEST_F(QuestConditions, TheSchoolIsServedByItsQuestOrElseByItsMaster) {
  Heard walks(N::START_RUN2NPC_AND_DOING_ACITVITY);
  GiveRows({{.id = 1, .condition = 719}, {.id = 2, .type = 4}});
  MyRole().clan = 2;
  GiveQuests({{.id = 1}});
  Start(1);
  EXPECT_EQ(walks.Take<Ptr<OpenNpcDialogVO>>().at(0)->NpcId, 201003212);
  // With a quest of type 4 held, starting quest 1 passes on to the script of quest 2, and nobody
  // walks to the master.
  GiveQuests({{.id = 2}});
  Start(1);
  EXPECT_EQ(walks.Times(), 0);
  EXPECT_TRUE(Script::IsNewTaskCondiActive(2));
}

TEST_F(QuestConditions, TheCampIsAskedForByTheQuest) {
  StartRow({.id = 9, .condition = 743});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ENTER_FAKE_PVP, 9));
}

TEST_F(QuestConditions, AChoiceOffersTheArtsOfThePlayersClan) {
  Heard choice(N::SHOW_CHOOSE_WUXUE_VIEW);
  StartAt(kChoice, 0);
  EXPECT_EQ(choice.Take<int>(), Ids{kChoice});
  // The arts are looked up by the role's clan at the moment of the call, so it can still be set
  // after the view was announced.
  MyRole().clan = 4;
  EXPECT_EQ(SelectNodeProxy::GetChooseWuXueList(kChoice), (Ids{281102, 281103}));
  SelectNodeProxy::Instance().SendC2STaskSelectNode(kChoice, 281103);
  Settle();
  const auto sent = Sent<msg::C2STaskSelectNode>();
  EXPECT_EQ(std::pair(sent->taskId, sent->param1), std::pair(kChoice, 281103));
}

}  // namespace quest_conditions_test
}  // namespace G
