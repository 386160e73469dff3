/*
 * The tests drive the quest logic from outside, through notifications: they give quests, post the
 * end of a path, a loaded scene or a fight, and then read the quest's step, the commands sent or
 * the notes that came out of it. EndPath and Arrive stand in for real walks and loads, while a few
 * tests let the hero walk and poll with Until. Quest and scene state sits in shared proxies and
 * static fields, so a test that loops over cases has to put it back between them.
 */
#include "config/define/MapType.h"
#include "config/records/NewTaskPo.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/items/ItemNotes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/hud/main/Overheard.h"
#include "ui/helpers/KitLite.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"

namespace G {

class QuestHub : public GameTest {
 protected:
  static constexpr int kElder = 201001201, kGuard = 201001202, kKeeper = 201001203;
  static constexpr int kFarewell = 5500110, kCompany = 5500120, kDisguise = 5500060;

  QuestHub() {
    hero = EnterScene();
    Run(2);
  }

  // Posts an arrival without a walk. Each call sends a new object built from the path, so a table
  // of paths can stay constant.
  static void EndPath(const AutoFindVo& path) {
    Notify(NotificationConstant::CHARACTER_FINDROAD_FINISHED, New<AutoFindVo>(path));
  }
  // The quest has to be given first, because the proxy is then asked for its trigger task by the
  // same id.
  static void Start(int id) {
    GiveQuests({{.id = id}});
    NewTaskProxy::StartTriggerTaskItemImpl(NewTaskProxy::Instance()->GetITriggerTask(id));
  }
  // The tests read 0 as not yet moved on and 1 as moved on by one arrival or event.
  static int Step(int id) { return NewTaskFinishCondi::Get(id)->GetActionProcess(); }
  // As if a scene like this had been loaded.
  static void Arrive(const ScenePo& like) {
    // Static, because curScenePo still points to this row after the call. The next call overwrites
    // the same row, so a pointer kept from an earlier arrival shows the later scene.
    static ScenePo scene;
    scene = like;
    // Set before the note goes out, so that a handler reading the current scene finds the same row
    // as in the note's body.
    SceneController::curScenePo = Row<ScenePo>(&scene);
    Notify(NotificationConstant::ON_SCENE_LOADED, SceneController::curScenePo);
  }

  Ref<Hero> hero;
};

TEST_F(QuestHub, MovesAQuestOnWhenTheHeroHasWalkedToItsNpc) {
  EnterScene({.id = TestScene::kVillage});
  Start(TestQuest::kTalk);
  EXPECT_EQ(Step(TestQuest::kTalk), 0);
  // No arrival is posted here: starting the quest sets the hero walking, and the step changes when
  // he gets there.
  EXPECT_TRUE(Until([] { return Step(TestQuest::kTalk) == 1; }, 30));
}

TEST_F(QuestHub, AsksAMonsterForNothingOnArrival) {
  constexpr int kChiefOfThieves = 201003861;
  // Drops what the setup has sent, so that the check below covers the arrival alone.
  ForgetSent();
  EndPath({.monsterId = kChiefOfThieves});
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_TIANGANG_OPEN, 4101));
}

TEST_F(QuestHub, OpensTheDialogOfAnNpcThatTheHeroHasWalkedTo) {
  EnterScene({.id = TestScene::kVillage});
  Heard dialog(NotificationConstant::OPEN_NPCDIALOGPANEL_BY_NPC);
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, kKeeper});
  std::vector<Ptr<OpenNpcDialogVO>> opened;
  // The notes are stored in opened by the poll that finds them, so the check after the wait can
  // look at the first one.
  ASSERT_TRUE(Until([&] { return !(opened = dialog.Take<Ptr<OpenNpcDialogVO>>()).empty(); }, 30));
  EXPECT_EQ(opened.front()->NpcId, kKeeper);
}

TEST_F(QuestHub, TakesPathsThatEndWithinTwoSecondsForOneArrival) {
  Start(TestQuest::kTalk);
  // Stops the walk that Start has set going; its own arrival could otherwise move the quest on in
  // place of the posted ones.
  SceneController::Instance()->cancelHeroAllAction();
  // The pause counts from the last path end, even one that was passed over: the third comes 3
  // seconds after the first but 1.5 after the second, and the step stays at 1. After 2.1 seconds
  // the arrival counts again and takes the step off 1.
  for (const auto& [pause, talks] : {std::pair{0.f, true}, {1.5f, true}, {1.5f, true}, {2.1f, false}}) {
    Run(pause);
    EndPath({.taskId = TestQuest::kTalk});
    EXPECT_EQ(Step(TestQuest::kTalk) == 1, talks) << pause;
  }
}

TEST_F(QuestHub, TakesTheEndOfAPathBehindANewTapForAnotherArrival) {
  Start(TestQuest::kTalk);
  // This first arrival opens the two seconds in which a further one for the same quest would be
  // passed over.
  EndPath({.taskId = TestQuest::kTalk});
  const auto quest = NewTaskProxy::Instance()->GetTaskVO(TestQuest::kTalk);
  const std::function<void()> kTaps[] = {
      [&] { KitLite::StartTriggerTaskItemImplByManuallyClick(quest); },
      [&] { EndPath({.monsterId = quest->GetNewTaskPo()->endNpcId}); },  // a tap on the person himself
      nullptr,
  };
  for (const auto& tap : kTaps) {
    // Back to 0 with no pause, so the step can reach 1 only if the tap makes the next arrival
    // count. The null entry is the counter-check: without a tap the step stays at 0.
    NewTaskFinishCondi::Get(TestQuest::kTalk)->SetActionProcess(0);
    if (tap) tap();
    // A tap may send the hero off, and only the path end posted next is meant to arrive.
    SceneController::Instance()->cancelHeroAllAction();
    EndPath({.taskId = TestQuest::kTalk});
    // The pointer difference prints the index of the failing case, since a function has no text of
    // its own.
    EXPECT_EQ(Step(TestQuest::kTalk) == 1, tap != nullptr) << &tap - kTaps;
  }
}

TEST_F(QuestHub, DoesAtTheEndOfOtherPathsWhatTheyWereFor) {
  // Two of these names are expected by no case below; they are listened to so that a note sent by
  // mistake spoils the comparison.
  Overheard notes({"START_RUN2NPC_AND_DOING_ACITVITY", "OPEN_NPCDIALOGPANEL_BY_NPC", "IMPERAIL_EXAMINATION_OPEN",
                   "ROLE_CONTROL_SWITCH_AUTO_BATTLE"});
  const std::pair<AutoFindVo, const char*> kCases[] = {
      {{.monsterId = kGuard}, ""},  // has no function
      {{.taskId = -1, .objParam = New<OpenNpcDialogVO>(kElder, 0)}, "OPEN_NPCDIALOGPANEL_BY_NPC"},
      {{.taskId = -2, .isAutoAttack = true}, ""},  // the examination is closed
      {{.taskId = -3, .isAutoAttack = true}, "ROLE_CONTROL_SWITCH_AUTO_BATTLE:true"},
  };
  for (const auto& [path, expected] : kCases) {
    EndPath(path);
    EXPECT_EQ(notes.Take(), expected) << path.taskId;
  }
  // The closed examination sends none of the notes listened to, so the tip is the only trace that
  // its path end was handled.
  const std::string tips = Tips();
  EXPECT_TRUE(tips.find("活动科举复试尚未开启") != tips.npos) << tips;
}

TEST_F(QuestHub, MovesOnTheQuestThatAnEventNames) {
  // Each event carries the quest's id in its own form: as the first number of a list, as the third
  // argument of a dungeon's data, or as the bare body.
  const std::pair<std::string_view, Any> kEvents[] = {
      {NotificationConstant::ON_COLLECTING_COMPLETE, List<int>(std::vector{TestQuest::kTalk, kElder})},
      {NotificationConstant::ON_START_ENTER_DUNGEON, New<DungeonInfoVO>(1, 2, TestQuest::kTalk)},
      {NotificationConstant::CLOSE_CHAPTER_PANEL_FROMTASKEND, TestQuest::kTalk},
  };
  GiveQuests({{.id = TestQuest::kTalk}});
  for (const auto& [event, body] : kEvents) {
    // Without this the 1 left by the event before would let the next one pass unheard.
    NewTaskFinishCondi::Get(TestQuest::kTalk)->SetActionProcess(0);
    Notify(event, body);
    EXPECT_EQ(Step(TestQuest::kTalk), 1) << event;
  }
}

TEST_F(QuestHub, StartsTheRingAfterAWonDungeonAndAgainAfterAFight) {
  GiveQuests({{.id = TestQuest::kWolves}, {.id = TestQuest::kRing1}});
  // Clears whatever began when the quests were given, so that the ring found later was started by
  // the events.
  NewTaskFinishCondi::ResetActiveCondiAutoExec();
  Heard started(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  // A fight that ends before any dungeon is won starts nothing. The same note does start the ring
  // in the loop, after the win.
  Notify(NotificationConstant::ROLE_BATTLEFINISH);
  EXPECT_EQ(started.Times(), 0);
  for (std::string_view event :
       {NotificationConstant::UI_MAIN_DUNGEON_PANLE_WIN_ACCOUNT_DEALY, NotificationConstant::ROLE_BATTLEFINISH}) {
    Notify(event);
    EXPECT_EQ(started.Times(), 1) << event;
    // The wolves are open as well, so the id shows that the ring was chosen and not just some
    // quest.
    EXPECT_EQ(NewTaskFinishCondi::GetCanAutoExecCondi()->GetTaskId(), TestQuest::kRing1);
  }
}

TEST_F(QuestHub, TheRingWaitsUntilTheHeroHasLeftTheDungeonThatHeWon) {
  constexpr int kLair = 204014;
  EnterScene({.id = kLair});
  GiveQuests({{.id = TestQuest::kRing1}});
  SceneController::isInDungeon = true;
  Notify(NotificationConstant::UI_MAIN_DUNGEON_PANLE_WIN_ACCOUNT_DEALY);
  // Gives a delayed start time to show itself; checked at once, the next line would prove little.
  Run(3);
  EXPECT_FALSE(NewTaskFinishCondi::GetCanAutoExecCondi());
  // The flag is cleared before the village is entered, so that the hero no longer counts as inside
  // when the new scene loads.
  SceneController::isInDungeon = false;
  EnterScene({.id = TestScene::kVillage});
  EXPECT_TRUE(Until([] { return bool(NewTaskFinishCondi::GetCanAutoExecCondi()); }, 5));
}

TEST_F(QuestHub, RemembersTheQuestThatWasInterrupted) {
  // Bound by reference, so that the check below sees what the interruptions have put in.
  const auto& interrupted = NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory;
  Start(TestQuest::kWolves);
  Heard listed(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  Notify(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "map");
  Notify(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION);
  // Two interruptions leave one entry: the first puts the running quest aside, and the second
  // finds none running. The list is announced both times all the same.
  EXPECT_EQ(interrupted, std::vector{TestQuest::kWolves});
  EXPECT_FALSE(NewTaskFinishCondi::GetCanAutoExecCondi());
  EXPECT_EQ(listed.Times(), 2);
}

TEST_F(QuestHub, AWayToAnNpcEndsTheErrandUnlessItLeadsThere) {
  for (const bool isSentFor : {false, true}) {
    // Started anew in each round, because the round with false ends the errand.
    Start(TestQuest::kWolves);
    Notify(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(kKeeper, 0, isSentFor));
    EXPECT_EQ(bool(NewTaskFinishCondi::GetCanAutoExecCondi()), isSentFor);
  }
  Start(TestQuest::kWolves);
  Notify(NotificationConstant::ROLE_CONTROL_JUMP);
  // A tenth of a second after the jump the hero is still in the air. The request is otherwise like
  // the one that ended the errand above, so it is the jump that keeps the errand alive.
  Run(0.1f);
  Notify(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(kKeeper, 0));
  EXPECT_TRUE(NewTaskFinishCondi::GetCanAutoExecCondi()) << "nobody sets out in the air";
}

TEST_F(QuestHub, StrikesLeaveANewQuestToBeginAndStepsDoNot) {
  for (const auto& [cause, begins] : {std::pair{"mainuiskill470", true}, {"touchcontroller", false}}) {
    GiveQuests({{.id = TestQuest::kWolves}});
    // The interruption has to fall between the giving of the quest and its beginning by itself.
    // One second later the quest runs only if the cause has left it to begin.
    Run(0.2f);
    Notify(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, cause);
    Run(1);
    EXPECT_EQ(bool(NewTaskFinishCondi::GetCanAutoExecCondi()), begins) << cause;
    // Taken away so that the next round gives it as a new quest again.
    RemoveQuest(TestQuest::kWolves);
  }
}

TEST_F(QuestHub, LeadsNobodyOutOfADungeon) {
  constexpr int kLair = 204014;
  GiveQuests({{.id = TestQuest::kWolves}});
  Run(2);
  // The errand must be running before the dungeon is entered, or the missing path further down
  // would prove nothing.
  ASSERT_TRUE(NewTaskFinishCondi::GetCanAutoExecCondi());
  EnterScene({.id = kLair});
  SceneController::isInDungeon = true;
  Run(2);
  Notify(NotificationConstant::ROLE_BATTLEFINISH);
  Run(1);
  EXPECT_FALSE(SceneController::autoFindVo) << "after a blow";
  // The second way back to an errand: a story interrupts it and then ends, which must not set the
  // hero walking in here either.
  Notify(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "storycontroller");
  Notify(NotificationConstant::STORY_PLAY_FINISHED);
  Run(1);
  EXPECT_FALSE(SceneController::autoFindVo) << "after a boss's entrance";
}

TEST_F(QuestHub, ReportsTheUseOfTheItemThatAQuestAsksFor) {
  GiveQuests({{.id = TestQuest::kBag}});
  // The quest does not ask for this item, so its use is not reported; the next one is the item it
  // asks for.
  Notify(NotificationConstant::USE_ITEM_SUCCESS, 101003);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
  Notify(NotificationConstant::USE_ITEM_SUCCESS, 101001);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 793, 101001));
}

TEST_F(QuestHub, ShowsAndHidesTheNpcsThatQuestsName) {
  std::vector<Ref<Character>> npcs;
  for (const int row : {kElder, kGuard, kKeeper}) {
    // The last two digits of the row serve as the id: 201001201 gives 1, 201001202 gives 2 and
    // 201001203 gives 3.
    npcs.push_back(Appear({.id = row % 100, .kind = RoleType::NPC, .row = row}));
  }
  const auto seen = [&] { return std::vector{npcs.at(0)->visibel, npcs.at(1)->visibel, npcs.at(2)->visibel}; };
  // Hidden beforehand, so that his appearing can only come from the quest.
  npcs.at(0)->SetVisibel(false);
  GiveQuests({{.id = kFarewell}});
  Run(1.1f);
  EXPECT_EQ(seen(), (std::vector{true, false, true}));
  Notify(NotificationConstant::TASK_COMPLETE, kFarewell);
  RemoveQuest(kFarewell);
  EXPECT_FALSE(npcs.at(0)->visibel);
  EXPECT_TRUE(npcs.at(2)->visibel);
  // The completed quest hides the elder again and leaves his row in this list, while the keeper,
  // whom it did not touch, stays in sight.
  EXPECT_EQ(NewTaskProxy::Instance()->m_NeedDisableNpcs, std::deque{kElder});
}

TEST_F(QuestHub, DisguisesTheHeroOnlyInTheSceneOfTheDisguise) {
  GiveQuests({{.id = kDisguise}});
  EXPECT_FALSE(hero->isCamouflageState);
  // The hero that this entry returns replaces the fixture's, so that the wait looks at the one who
  // stands in the village.
  hero = EnterScene({.id = TestScene::kVillage});
  EXPECT_TRUE(Until([&] { return hero->isCamouflageState; }));
  GiveQuests({{.id = kCompany}});
  // The other quest takes the disguise off at once, with no frame run in between.
  EXPECT_FALSE(hero->isCamouflageState);
}

TEST_F(QuestHub, GivesEachSceneItsPanels) {
  Overheard notes({"CHALLENGEFAILUREVIEW_CLOSE", "HIDE_DEFEND_FB_NEW_INFO", "DRAGON_SHOW_BATTLE_INFO_UI",
                   "GANG_WARS_BATTLE_INFO_CLOSE_UI", "GANG_WARS_SHOW_OR_HIDE_INFO", "GANG_WARS_FINAL_OPEN_BATTLE_INFO",
                   "UI_YULACTIVITY_PANEL_BATTLE_INFO", "UI_YULACTIVITY_PANEL_BATTLE_HSZD_INFO",
                   "GANG_SEVEN_DAYS_BATTLE_OPEN_UI"});
  // The notes that most scenes bring, in the order they are sent; the order is part of the check.
  // In the table, 204201 lacks the first of them and 205012 turns the second to true.
  const std::string usual = "HIDE_DEFEND_FB_NEW_INFO GANG_WARS_SHOW_OR_HIDE_INFO:false";
  const std::pair<ScenePo, std::string> kCases[] = {
      {{.id = 1, .type = 3}, "CHALLENGEFAILUREVIEW_CLOSE " + usual},
      {{.id = 204201}, "GANG_WARS_SHOW_OR_HIDE_INFO:false"},
      {{.id = 204102}, "HIDE_DEFEND_FB_NEW_INFO DRAGON_SHOW_BATTLE_INFO_UI GANG_WARS_SHOW_OR_HIDE_INFO:false"},
      {{.id = 205011}, "HIDE_DEFEND_FB_NEW_INFO GANG_WARS_BATTLE_INFO_CLOSE_UI GANG_WARS_SHOW_OR_HIDE_INFO:false"},
      {{.id = 205012}, "HIDE_DEFEND_FB_NEW_INFO GANG_WARS_SHOW_OR_HIDE_INFO:true"},
      {{.id = 205001}, usual + " GANG_WARS_FINAL_OPEN_BATTLE_INFO:205001"},
      {{.id = 206001}, usual + " UI_YULACTIVITY_PANEL_BATTLE_INFO:206001"},
      {{.id = 205002}, usual + " UI_YULACTIVITY_PANEL_BATTLE_HSZD_INFO:205002"},
      {{.id = 205021}, usual + " GANG_SEVEN_DAYS_BATTLE_OPEN_UI"},
  };
  for (const auto& [scene, expected] : kCases) {
    Arrive(scene);
    EXPECT_EQ(notes.Take(), expected) << scene.id;
  }
}

TEST_F(QuestHub, OpensTheCampPanelsAfterAPause) {
  Overheard notes(
      {"SET_CAMPPVPBAR_VIS", "CLOSE_TAKE_PHTOTPANEL", "SET_CAMPFIGHTINFOPANEL_VIS", "EQUIPMENT_LIST_CLOSE"});
  Arrive({.id = 1, .type = 4, .subType = 6});
  // The pause ends between 1 and 1.6 seconds: up to here only closing notes have come, and the
  // opening ones follow with the next 0.6.
  Run(1);
  EXPECT_EQ(notes.Take(), "SET_CAMPPVPBAR_VIS:false CLOSE_TAKE_PHTOTPANEL SET_CAMPFIGHTINFOPANEL_VIS:false");
  Run(0.6f);
  EXPECT_EQ(notes.Take(), "SET_CAMPFIGHTINFOPANEL_VIS:true SET_CAMPPVPBAR_VIS:true EQUIPMENT_LIST_CLOSE");
  EXPECT_EQ(Tips(), TextOf(21801012));

  SceneController::cameBack = true;  // an open window stays
  Arrive({.id = 1, .type = 4, .subType = 6});
  // One run past the pause puts both batches into one string. Against the first arrival it lacks
  // CLOSE_TAKE_PHTOTPANEL and EQUIPMENT_LIST_CLOSE, the two that would shut a window.
  Run(1.6f);
  EXPECT_EQ(notes.Take(),
            "SET_CAMPPVPBAR_VIS:false SET_CAMPFIGHTINFOPANEL_VIS:false "
            "SET_CAMPFIGHTINFOPANEL_VIS:true SET_CAMPPVPBAR_VIS:true");
}

TEST_F(QuestHub, StopsAMemberFollowingWhereTeamsAreNotAllowed) {
  // The captain is 8, so the hero is a plain member until SetCaptain below. Only then does a scene
  // without teams leave the following alone.
  GiveTeam({.id = 41, .captain = 8, .members = {{.id = 8}, {}}});
  Arrive({.id = 1, .teamEnable = 1});
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_FOLLOW));
  Arrive({.id = 1, .teamEnable = 0});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_FOLLOW, std::uint8_t{0}, 41));

  TeamProxy::Instance()->GetMyTeam()->SetCaptain(TestRole::kId);
  Arrive({.id = 1, .teamEnable = 0});
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ORGANIZE_FOLLOW));
}

TEST_F(QuestHub, ABrokenPanelKeepsNeitherTheOthersNorTheMainLineBack) {
  struct Broken : Mediator {
    Broken() : Mediator("Broken") {
      On(NotificationConstant::CLOSE_TEAMTARGET_SELECTPANEL, &Broken::Close);
      Facade::RegisterMediator(*this);
    }
    // The object lives on the test's stack, so it must leave the facade before it is gone.
    ~Broken() override { Facade::RemoveMediator(MediatorName()); }
    void Close() { throw Fault("broken panel"); }
  } broken;
  Overheard notes({"CLOSE_TAKE_PHTOTPANEL", "EQUIPMENT_LIST_CLOSE"});
  GiveQuests({{.id = TestQuest::kWolves}});
  NewTaskProxy::Instance()->BlNeedAutoExecuteMainLineTask = true;
  Arrive({.id = TestScene::kCity, .type = 1, .teamEnable = 1});
  // Both notes arrive although a listener to another note of the same load has thrown.
  EXPECT_EQ(notes.Take(), "CLOSE_TAKE_PHTOTPANEL EQUIPMENT_LIST_CLOSE");
  EXPECT_TRUE(NewTaskFinishCondi::GetCanAutoExecCondi());
  // The fault was caught exactly once.
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(QuestHub, PicksTheMainLineUpAfterALoadExceptInActivities) {
  GiveQuests({{.id = TestQuest::kWolves}});
  for (const auto& [type, resumes] : {std::pair{6, false}, {1, true}}) {
    NewTaskFinishCondi::ResetActiveCondiAutoExec();
    // A load uses this flag up even where the activity keeps the quest from starting, so each
    // round has to set it again.
    NewTaskProxy::Instance()->BlNeedAutoExecuteMainLineTask = true;
    Arrive({.id = TestScene::kCity, .type = type, .teamEnable = 1});
    EXPECT_EQ(bool(NewTaskFinishCondi::GetCanAutoExecCondi()), resumes) << type;
    EXPECT_FALSE(NewTaskProxy::Instance()->BlNeedAutoExecuteMainLineTask);
  }
}

TEST_F(QuestHub, LeadsOnToAnotherSceneFromWhereALoadEnds) {
  constexpr int kThreeForSchool = 5501100, kFootprints = 5510060;
  GiveQuests({{.id = kThreeForSchool}, {.id = kFootprints}});
  // Set before the entry, because it is the load that picks the main line up.
  NewTaskProxy::Instance()->BlNeedAutoExecuteMainLineTask = true;
  EnterScene();
  ASSERT_TRUE(SceneController::autoFindVo);
  EXPECT_EQ(SceneController::autoFindVo->sceneId, TestScene::kVillage);
}

TEST_F(QuestHub, SaysWhatTheWindowOfTheNextQuestIsOpenFor) {
  constexpr int kRaisesPet = 5501070;
  OpenAllFeatures();
  GiveQuests({{.id = kRaisesPet}});
  NewTaskProxy::Instance()->BlNeedAutoExecuteMainLineTask = true;
  Arrive({.id = TestScene::kCity, .type = 1, .teamEnable = 1});
  // The expected tip is read from the quest's own row, so a new wording in the data does not break
  // the test.
  EXPECT_EQ(Tips(), Find<NewTaskPo>(kRaisesPet)->taskDesc().Text());
}

}  // namespace G
