/*
 * Plays whole stories, each a list of steps made of rows, and checks how they start, move on and
 * end. A story starts from a place, an event, a boss show or a direct Play, and moves on by time,
 * by a signal or when a talk or timeline ends. Mark rows send numbers to the server, so the
 * numbers received show which steps ran and in what order. ExpectSceneGivenBack is the shared
 * check that an ended story has left nothing changed.
 */
#include "config/define/MsgType.h"
#include "config/records/SystemParamPo.h"
#include "engine/motion/Animator.h"
#include "engine/widgets/TextureImage.h"
#include "features/bosses/BossNotes.h"
#include "features/role/RoleNotes.h"
#include "features/role/rename/ChangeNameMediator.h"
#include "hud/HudNotes.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EditRow.h"
#include "tests/world/story/StoryTest.h"
#include "ui/effects/FadeInOut.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/dialogs/NpcDialogPanel.h"
#include "world/scene/SceneController.h"
#include "world/story/UIStoryQTEMediator.h"

namespace G {

class Story : public StoryTest {
 protected:
  // Serves both as the action group of the ambush and as the value of the talk row.
  static constexpr int kAmbush = 2010011;

  // The edge of the trigger lies between z 22.9, which sets it off, and 23.1, which does not.
  void WalkIntoAmbush() const {
    hero->SetPosition({180, 0, 22.9f});
    ASSERT_TRUE(Until([] { return StoryMgr::isPlayingCG; }));
  }
  static void TalkToTheEnd() {
    ASSERT_TRUE(Until([] { return bool(View<NpcDialogPanel>()); }));
    const auto dialog = View<NpcDialogPanel>();
    EXPECT_FALSE(View<StoryView>());
    // The dialog must stay open by itself; only the press below ends it.
    Run(3);
    ASSERT_TRUE(dialog->Node().ActiveInScene());
    EXPECT_EQ(dialog->GetShowImpl().m_TxtInfo->GetText(), TextOf(11339002));
    EXPECT_TRUE(dialog->GetShowImpl().m_RawImage->GetTexture());
    Press(dialog->m_GoNextClick);
    // The reference turns false once the view is destroyed, which is what this wait relies on.
    ASSERT_TRUE(Until([&] { return !dialog; }));
  }
  // The duration is 0, so only the closing of the dialog moves the story on, not a clock.
  static StoryActionPo Talk() { return Act("talk_Continue", std::to_string(kAmbush), 0, "1"); }
  // A failed ASSERT leaves only the helper it stands in, so the calling test carries on.
  void GoOnToQte() const {
    WalkIntoAmbush();
    TalkToTheEnd();
    ASSERT_TRUE(Until([] { return bool(View<UIStoryQTEView>()); }));
  }
  // A row that the server hears of.
  static StoryActionPo Mark(int number) { return Act("cg_RefMonster", std::to_string(number)); }
  // Settling first lets pending commands arrive. Reading removes them, so each call returns only
  // the marks sent since the last one.
  static std::vector<int> Marks() {
    Settle();
    std::vector<int> marks;
    while (const auto command = SentCommand(ProtocolIn::CMD_RAID_CLIENT)) marks.push_back(command->ReadInt());
    return marks;
  }

  Heard finished{NotificationConstant::STORY_PLAY_FINISHED};
};

TEST_F(Story, TheAmbushPlaysFromItsTriggerToItsEnd) {
  const auto wolf = Appear({.id = 7, .at = {150, 0, 20}});
  const auto npc = Appear({.id = 8, .kind = RoleType::NPC, .row = 201001201});
  Heard interrupted(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION);
  hero->SetPosition({180, 0, 23.1f});
  Run(1);
  EXPECT_FALSE(StoryMgr::isPlayingCG);

  WalkIntoAmbush();
  EXPECT_EQ(interrupted.Take<std::string>().back(), "storycontroller451");
  EXPECT_FALSE(hero->visibel || wolf->visibel);
  // Hiding covers the hero and monsters but leaves NPCs in view.
  EXPECT_TRUE(npc->visibel);
  EXPECT_FALSE(Shown(CanvasLayerOption::Main) || Shown(CanvasLayerOption::System) || engine::Surroundings::fog);
  EXPECT_FALSE(ActBatSysUtils::getActEffectSoundState());
  EXPECT_TRUE(Near(camera->Transform().Position(), {174, 3, 14}));
  Run(1.2f);
  EXPECT_EQ(View<StoryView>()->txtTalk->GetText(), "云中鹤行至村口，林中忽有异响。");
  // Clears what was sent before, so that the later check for movement covers only the double's
  // part.
  ForgetSent();

  TalkToTheEnd();
  EXPECT_TRUE(Near(Actor(0)->Position(), {180, 0, 25}));
  for (const int actor : {0, 1}) {
    // Viewport coordinates run from 0 to 1, and a positive z is in front of the camera. A distance
    // under 0.4 from the middle keeps both actors between 0.1 and 0.9 of the picture.
    const Vector3 seen = Camera::Main()->WorldToViewport(Actor(actor)->Position());
    EXPECT_TRUE(seen.z > 0 && std::abs(seen.x - 0.5f) < 0.4f && std::abs(seen.y - 0.5f) < 0.4f) << actor;
  }
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_MOVE_POS)) << "the double is no player";
  ASSERT_TRUE(Until([] { return bool(View<UIStoryQTEView>()); }));
  EXPECT_FALSE(Shown(CanvasLayerOption::Game));
  EXPECT_TRUE(World::Find("ambush/modle/shaolinweiyi"));
  EXPECT_FALSE(World::Find("ambush/modle/xuershanweiyi"));
  // Loops over a copy, which stays valid even if a press changes the view's own list.
  for (const auto& button : std::vector(View<UIStoryQTEView>()->m_Btns)) Press(button);

  ASSERT_TRUE(Until([&] { return finished.Times() == 1; }));
  Run(1);
  // The hero is sent to where the double stood: (180, 0, 25) in hundredths.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOVE_POS, 18000, 0, 2500));
  ExpectSceneGivenBack();
  EXPECT_TRUE(wolf->visibel && ActBatSysUtils::getActEffectSoundState());
  EXPECT_FALSE(camera->Get<FadeInOut>());

  hero->SetPosition({180, 0, 20});
  Run(1);
  EXPECT_FALSE(StoryMgr::isPlayingCG) << "a trigger fires once";
}

TEST_F(Story, ASkipPlaysTheLastStepAloneAndLeavesNoWaitBehind) {
  // The skip comes during the first delay: step two is left out, and the last step still sends 3
  // and 4.
  Play({{Lock(), Act("cg_Delay", "", 1000)}, {Mark(2)}, {Mark(3), Mark(4), Act("cg_Delay", "", 500)}});
  Press(View<StoryView>()->btnSkip);
  ExpectSceneGivenBack();
  // Outlasts both delays, so a timer left running would show as a further mark or a second finish.
  Run(2);
  EXPECT_EQ(Marks(), (std::vector{3, 4}));
  EXPECT_EQ(finished.Times(), 1);
}

TEST_F(Story, ASkipEndsTheTimelineAndItsQuickTimeEvent) {
  GoOnToQte();
  Press(View<StoryView>()->btnSkip);
  ExpectSceneGivenBack();
  EXPECT_FALSE(View<UIStoryQTEView>() || World::Find("ambush"));
}

TEST_F(Story, ALogoutCutsItOff) {
  GoOnToQte();
  LogOut();
  ExpectSceneGivenBack();
  EXPECT_FALSE(StoryController::instance);
  EXPECT_TRUE(ActBatSysUtils::getActEffectSoundState());
}

TEST_F(Story, ATeleportCutsItOffAndTakesTheTriggersAlong) {
  SceneNode::Make("Crane")->Add<Animator>();
  // Slow motion and camera path both have 9 s to run, so the teleport catches them in progress and
  // has to undo them.
  Play({{Lock(), Act("cg_SlowMotion", "0|9|0.5"), Act("cam_MotionPath", "Crane", 9000)}, {Mark(1)}});
  Run(0.2f);
  // The new place lies inside the ambush's trigger, so one left over from the old scene would
  // start a story.
  hero = EnterScene({.at = {180, 0, 20}});
  Run(1);
  ExpectSceneGivenBack();
  EXPECT_TRUE(Marks().empty());
}

TEST_F(Story, TheLastRowOfAStepDecidesHowLongItLasts) {
  // Expected are the seconds until the story ends and the number of errors caught on the way.
  struct Case {
    std::vector<StoryActionPo> step;
    float seconds;
    std::size_t faults = 0;
  };
  StoryActionPo effect = Act("effect_Remove", "1", 900);
  effect.funcType = "cg_Effect";
  StoryActionPo nobody = Act("role_Turn", "9", 400);
  nobody.funcType = "cg_RoleControl";
  // In the second case the last delay alone counts: 1.2 s, not the sum and not the longer 2000 of
  // the row before. An effect or a text in last place does not hold the step, whatever its time.
  // RavinePath takes its own 2 s despite the 100 ms in its row, while a path given as points takes
  // the row's 700 ms.
  const Case cases[] = {
      {{}, 0},
      {{Act("cg_Delay", "", 500), Act("cam_Path", "Nowhere", 2000), Act("cg_Delay", "", 1200)}, 1.2f},
      {{Act("cg_Delay", "", 900), effect}, 0},
      {{Act("text_Input", "…", 900)}, 0},
      {{Act("cam_Path", "RavinePath", 100)}, 2},
      {{Act("cam_Path", "1|2|3,4|5|6", 700)}, 0.7f},
      // What can't be begun sends no signal.
      {{Act("cam_Path", "Nowhere", 500)}, 0.5f},
      {{Act("cam_MotionPath", "Nowhere", 600)}, 0.6f},
      {{Act("cg_Timeline", "RavinePath", 300)}, 0.3f},
      {{Act("cg_ShowUI", "", 300)}, 0.3f},
      {{Act("no_Such", "", 300), nobody}, 0.4f, 2},
      {{Act("talk_Continue", "x")}, 0, 1},
  };
  for (int index = 0; const auto& [step, seconds, faults] : cases) {
    SCOPED_TRACE(index++);
    const float began = Clock::Time();
    // The lock in a step of its own gives every case something to hand back, even the empty one.
    Play({{Lock()}, step});
    ASSERT_TRUE(Until([] { return !StoryMgr::isPlayingCG; }));
    EXPECT_NEAR(Clock::Time() - began, seconds, 0.15f);
    // Taking resets the count, so errors of one case do not spill into the next.
    EXPECT_EQ(TakeCaught(), faults);
    ExpectSceneGivenBack();
  }
  EXPECT_EQ(TakeLacks(), "template Template/Timeline/RavinePath");
}

TEST_F(Story, ASignalOrANewStoryEndsThePendingWait) {
  Play({{Act("cg_Delay", "", 500)}, {Mark(1)}});
  // Replaces the story above while its 500 ms are running; if that timer survived, it would end
  // this pause.
  Play({{Pause()}, {Mark(2), Act("cg_Delay", "", 500)}, {Mark(3), Pause()}, {Mark(4)}});
  Run(1);
  EXPECT_TRUE(Marks().empty());
  Signal(MsgType::STORY_NEXT);
  // The first signal ends the pause, the second cuts the delay of step two short. If that delay
  // still fired, it would end the pause of step three and send 4.
  Signal(MsgType::STORY_NEXT);
  Run(1);
  EXPECT_EQ(Marks(), (std::vector{2, 3}));
}

TEST_F(Story, AnEventStartsTheFirstTriggerThatWaitsForIt) {
  const auto trigger = [](int id, StoryType type, int value) {
    // Odd ids may not be skipped, so the button shows for 4 but not for 3.
    return StoryTriggerPo{.id = id, .eventType = type, .conditions = value, .actionGroup = kAmbush, .notSkip = id % 2};
  };
  story->storyTriggerList = {trigger(1, StoryType::TaskSubmit, 5), trigger(2, StoryType::TaskReferable, 6),
                             trigger(3, StoryType::TaskReferable, 5), trigger(4, StoryType::TaskReferable, 5)};
  Run(1);
  for (const int id : {3, 4}) {
    // The same event is raised twice. Triggers 1 and 2 differ in type or value and stay in the
    // list; 3 is used up first, which leaves 4 for the second round.
    story->checkConditions(StoryEvent{StoryType::TaskReferable, 5});
    EXPECT_EQ(story->currStoryTriggerPo.id, id);
    EXPECT_EQ(View<StoryView>()->btnSkip->Node().Active(), id == 4);
    // The signal ends the story even when the button is hidden, which frees the way for the next
    // event.
    Signal(MsgType::STORY_SKIP);
  }
  EXPECT_EQ(story->storyTriggerList.size(), 2u);
}

TEST_F(Story, AGroupWithoutATableEndsAtOnceAndTheNextFollows) {
  constexpr int kOpening = 1010003;
  EditRow<SystemParamPo>(237).param = "5500010";
  Heard dialog(NotificationConstant::OPEN_NPCMINIDIALOGPANEL);
  // The second entry has no event to wait for and starts by itself. Its group fails at once, and
  // that end is the event the first entry waits for, so 99 follows and fails too: two errors, with
  // 99 as the last group.
  story->storyTriggerList = {{.eventType = StoryType::StoryPlayEnd, .conditions = kOpening, .actionGroup = 99},
                             {.actionGroup = kOpening}};
  Run(1);
  EXPECT_EQ(TakeCaught(), 2u);
  EXPECT_EQ(story->actionGroup, 99);
  // The text from the edited row arrives as a number, and only once although two groups end.
  EXPECT_EQ(dialog.Take<int>(), std::vector{5500010});
  ExpectSceneGivenBack();
}

TEST_F(Story, ATalkHidesOtherWindowsUntilTheEnd) {
  const auto window = SceneNode::Make("Bag", &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node());
  Play({{Lock(), Talk()}});
  EXPECT_FALSE(window->Active());
  TalkToTheEnd();
  // The window returns with the end of the story, so the finish is awaited before looking.
  ASSERT_TRUE(Until([&] { return finished.Times() == 1; }));
  EXPECT_TRUE(window->Active());
  ExpectSceneGivenBack();
}

TEST_F(Story, TalksFollowEachOtherAndLeaveTheLockInPlace) {
  const auto wolf = Appear({.id = 7, .at = {150, 0, 20}});
  Heard covered(NotificationConstant::OPEN_NPCDIALOGPANEL_STATE);
  Play({{Lock(), Talk()}, {Talk()}, {Pause()}});
  TalkToTheEnd();
  TalkToTheEnd();
  // No false comes between the two talks; it is sent only after the last.
  EXPECT_EQ(covered.Take<bool>(), (std::vector{true, true, false}));
  // The third step is a pause, so these checks see a story that is still locked although its talks
  // are over.
  EXPECT_FALSE(hero->visibel || wolf->visibel);
  EXPECT_FALSE(CameraController::instance->IsEnabled());
  using enum CanvasLayerOption;
  for (const auto layer : {Dynamic, Main, Game}) EXPECT_FALSE(Shown(layer)) << static_cast<int>(layer);
  Signal(MsgType::STORY_NEXT);
  ExpectSceneGivenBack();
}

TEST_F(Story, TheRoleGetsItsNameInTheMiddleOfALockedStory) {
  using enum CanvasLayerOption;
  Play({{Lock(), Act("cg_ShowUI", "CHANGENAME_SHOW")}, {Pause()}});
  Run(0.5f);
  Press(View<ChangeNameView>()->Btn_RandomName);
  EXPECT_FALSE(Shown(Main));
  Notify(NotificationConstant::CHANGENAME_HIDE);
  Run(0.5f);
  // Closing the name view must not bring the Game layer back while the lock holds.
  EXPECT_FALSE(Shown(Game) || View<ChangeNameView>());
  Signal(MsgType::STORY_NEXT);
  ExpectSceneGivenBack();
}

TEST_F(Story, TheTimelineOfAReplacedStoryMovesNoOtherOn) {
  GoOnToQte();
  Play({{Pause()}, {Mark(1)}});
  EXPECT_FALSE(World::Find("ambush"));
  // Leaves time for a leftover of the timeline to report its end, which would move the new story
  // past its pause to the mark.
  Run(9);
  EXPECT_TRUE(Marks().empty());
}

TEST_F(Story, ATalkThatIsSweptAwayLetsItGoOn) {
  // The unary plus turns both lambdas into plain function pointers, giving the list a single
  // element type.
  for (const auto sweep :
       {+[] { UIManager::CleanAllUIExcept(); }, +[] { Notify(NotificationConstant::CLOSE_NPCDIALOGPANEL); }}) {
    Play({{Lock(), Talk()}, {Mark(1)}});
    // Nobody presses the button here, so the story has to learn from the closing itself that the
    // talk is over.
    sweep();
    Run(1);
    EXPECT_EQ(Marks(), std::vector{1});
    ExpectSceneGivenBack();
  }
}

TEST_F(Story, TheTalkOfASkippedStoryMovesNoOtherOn) {
  Play({{Lock(), Talk()}, {Mark(1)}});
  Signal(MsgType::STORY_SKIP);
  Play({{Pause()}, {Mark(2)}});
  // The dialog of the skipped story is still open. Its button must not end the new story's pause,
  // or 2 would follow the 1 that the skip sent.
  Press(View<NpcDialogPanel>()->m_GoNextClick);
  Run(1);
  EXPECT_EQ(Marks(), std::vector{1});
}

TEST_F(Story, ABossShowPlaysInADungeonWithoutTheViewUnlessAStoryPlays) {
  Heard shown(NotificationConstant::SHOW_BOSS_SHOW_VIEW);
  hero = EnterScene();
  StoryController::playBossShow(kAmbush);
  // A refused show does not even create the controller.
  EXPECT_FALSE(StoryController::instance);

  SceneController::isInDungeon = true;
  engine_.Away(31);  // the boss has been there for long
  StoryController::playBossShow(kAmbush);
  EXPECT_FALSE(StoryController::instance);
  Run(11);  // this one has come since
  StoryController::playBossShow(kAmbush);
  Settle();
  EXPECT_TRUE(StoryMgr::isPlayingCG);
  EXPECT_FALSE(View<StoryView>());
  // Refused because a story is playing: the group stays the same and the notification is not sent
  // again.
  StoryController::playBossShow(kGroup);
  EXPECT_EQ(StoryController::instance->actionGroup, kAmbush);
  EXPECT_EQ(shown.Times(), 1);
}

TEST_F(Story, TheCurtainsSlideInAndShowOneLineAtATime) {
  Play({{Act("text_Input", "first", 500)}, {Pause()}});
  const auto view = View<StoryView>();
  const auto heights = [&] {
    return Vector2{view->blackCurtainUp->Box().Anchored().y, view->blackCurtainDown->Box().Anchored().y};
  };
  // The curtains start 100 units off their places, one above and one below, and slide to 0.
  EXPECT_EQ(heights(), (Vector2{100, -100}));
  // Replaces the first line while its 500 ms are running. That timer must not wipe the new text,
  // which is still there after 1.1 s and gone after 1.7 s.
  Notify(NotificationConstant::STORY_PLAY_TALK, List<std::string>{"second", "1500"});
  Run(1.1f);
  EXPECT_EQ(heights(), (Vector2{0, 0}));
  EXPECT_EQ(view->txtTalk->GetText(), "second");
  Run(0.6f);
  EXPECT_EQ(view->txtTalk->GetText(), "");

  // Each placeholder in the text is replaced by the hero's name, not just the first.
  Play({{Act("text_Input", "[主角]，[主角]！", 9000)}, {Pause()}, {Act("cg_Lock", "4"), Pause()}});
  EXPECT_EQ(view->txtTalk->GetText(), "云中鹤，云中鹤！");
  // A press on the curtain clears the line long before its 9 s are up.
  Press(view->blackCurtainDown);
  EXPECT_EQ(view->txtTalk->GetText(), "");
  // Ends the pause, so the lock row with value 4 runs, and it is this row that removes both
  // curtains.
  Signal(MsgType::STORY_NEXT);
  EXPECT_FALSE(view->blackCurtainUp->IsLive() || view->blackCurtainDown->IsLive());
}

}  // namespace G
