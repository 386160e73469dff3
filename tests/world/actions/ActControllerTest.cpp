/*
 * Plays actions on the hero or a wolf and checks which windows, effects, sounds and states follow
 * at which moment. A test starts an action through Play, moves time on with Run or Until, and then
 * reads the action, its controller and the animator. An action's state object is used again when
 * it is replayed, so callbacks and flags are checked on that same object. Where a test changes an
 * action's data or its clip, it does so before Play.
 */
#include "config/define/MsgType.h"
#include "engine/motion/AudioSource.h"
#include "framework/MessagerMgr.h"
#include "gm/SettingProxy.h"
#include "tests/world/characters/CharacterTest.h"
#include "world/actions/ActController.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillItem.h"
#include "world/effects/EffectNode.h"
#include "world/story/StoryMgr.h"

namespace G {

// The hero of the first career, with the actions and clips of the content.
class Acts : public CharacterTest {
 protected:
  using enum ActionID;

  Acts() : acts(hero->ActCtrl()) {
    Run(1);  // the camera follows
  }

  static Ptr<ActController> Arm(const Ref<Character>& character) {
    // Init comes before the controller is read, so a caller that wants another configuration must
    // replace characterWrap before calling this.
    character->characterWrap->Init(false, true);
    return character->ActCtrl();
  }
  static Ptr<ActState> Play(const Ptr<ActController>& of, ActionID id) {
    // A refused change fails the test but does not stop it; what is returned is then the action
    // that was current before.
    EXPECT_TRUE(of->InternalChangeAct(of->GetActionById(id)));
    return of->curAction;
  }
  Ptr<ActState> Play(ActionID id) { return Play(acts, id); }

  // Builds the event a clip would carry, with the kind passed as a plain number. This name hides
  // the At of the base class, which the using line below brings back for positions.
  static ClipEvent At(float time, ActionEventType kind, float num = 0, std::string text = {}) {
    return {time, "actionEventHandler", static_cast<int>(kind), num, std::move(text)};
  }
  using CharacterTest::At;

  static Ref<EffectNode> Playing(std::string_view path) {
    // Gives the first effect with this path. If there is none, the empty reference counts as false
    // in the checks.
    for (const auto& effect : World::FindAll<EffectNode>()) {
      if (effect->path == path) return effect;
    }
    return {};
  }

  Ptr<ActController> acts;
};

TEST_F(Acts, AnAttackOpensItsWindowsInTurnAndEndsOnGuard) {
  ActBatSysUtils::Setting()->SetEffectSound(40);
  const auto attack = Play(atk01);
  int combos = 0, finishes = 0;
  attack->onComboNextAct = [&] { ++combos; };
  attack->onPlayFinish = [&] { ++finishes; };
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::Battle);
  EXPECT_EQ(attack->CurBindSkill()->key, (SkillKey{301001, 1, atk01}));

  // The waits add up: the checks stand at 0.3, 0.5, 0.75 and 0.95 seconds. The window for atk02 is
  // closed, open and closed again, and by 0.95 the action is over.
  Run(0.3f);
  EXPECT_FALSE(attack->CheckInInterruptStatus(atk02));
  EXPECT_TRUE(Playing("skill/slash"));
  Run(0.2f);
  EXPECT_TRUE(attack->CheckInInterruptStatus(atk02));
  EXPECT_FALSE(attack->CheckInInterruptStatus(atk03));
  EXPECT_FALSE(attack->GetInternalStatus(ActInternalStatus::overCast));
  const auto sound = hero->Node().Get<AudioSource>();
  EXPECT_EQ(sound->clip->name, "swing");
  // The setting of 40 is a percentage, so the source plays at 0.4.
  EXPECT_FLOAT_EQ(sound->volume, 0.4f);
  Run(0.25f);
  EXPECT_FALSE(attack->CheckInInterruptStatus(atk02));
  EXPECT_TRUE(attack->GetInternalStatus(ActInternalStatus::overCast));
  EXPECT_EQ(std::pair(combos, finishes), std::pair(1, 0));

  Run(0.2f);
  // The combo callback runs a second time by the end of the action, while the finish callback runs
  // once. The hero then stands in idle02 but is still in Battle.
  EXPECT_EQ(std::pair(combos, finishes), std::pair(2, 1));
  EXPECT_EQ(acts->curAction->actionId, idle02);
  EXPECT_EQ(hero->animator->State().name, NameHash("Idle"));
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::Battle);
}

TEST_F(Acts, AChainIsCutByASkillAndTheSkillByAHit) {
  const auto first = Play(atk01);
  first->onPlayFinish = [] { ADD_FAILURE() << "it was cut"; };
  ASSERT_TRUE(Until([&] { return first->CheckInInterruptStatus(atk02); }));
  const auto second = Play(atk02);
  Run(0.2f);
  const auto skill = Play(jineng01);
  // A cut switches off the old states at once and clears the animator's flag, so the former attack
  // cannot start again by itself.
  EXPECT_FALSE(first->enable || second->enable || hero->animator->Bool("atk02"));
  // A finish that reaches an action already cut must do nothing; otherwise the callback above
  // would fail the test.
  first->PlayFinish();

  Run(0.3f);
  EXPECT_EQ(acts->curAction, skill);
  EXPECT_TRUE(skill->GetInternalStatus(ActInternalStatus::preCast));
  EXPECT_FALSE(Playing("skill/gather"));  // the attack has an effect of its own
  EXPECT_EQ(Playing("skill/cast_xueshan")->endPath, "skill/burst_xueshan");
  EXPECT_TRUE(Play(hit)->data->alwaysCanBeInterrupt);
  Run(0.6f);
  // The hit came before the skill was overCast, and time passing afterwards must not set that on a
  // cut action.
  EXPECT_FALSE(skill->GetInternalStatus(ActInternalStatus::overCast));
  EXPECT_EQ(acts->curAction->actionId, idle02);
}

TEST_F(Acts, AnEffectFollowsItsCasterOnlyDuringTheSkill) {
  Play(jineng03);
  Run(0.3f);
  const auto effect = Playing("skill/gather");
  hero->SetPosition(At(1, 0));
  Run(0.1f);
  // The effect has moved along with the hero. Once atk01 cuts the skill, it must be gone within
  // 0.05 seconds.
  EXPECT_TRUE(Near(effect->Node().Transform().Position(), At(1, 0)));
  Play(atk01);
  Run(0.05f);
  EXPECT_FALSE(Playing("skill/gather"));
}

TEST_F(Acts, AnActionPlayedAgainBeginsAfresh) {
  const auto attack = Play(atk01);
  // Waits until the animator's time has reached 1, so that the replay begins while the old, late
  // time is still there. Were that time taken for the new run, the action would count as overCast
  // at once.
  ASSERT_TRUE(Until([&] { return hero->animator->State().time >= 1; }));
  Play(atk01);
  Run(0.3f);
  EXPECT_EQ(acts->curAction, attack);
  EXPECT_FALSE(attack->GetInternalStatus(ActInternalStatus::overCast));
}

TEST_F(Acts, LeavingTheBattleEndsTheActionForGood) {
  const auto attack = Play(atk01);
  Run(0.2f);
  // An odd speed shows that leaving the battle sets it back to 1.
  hero->animator->speed = 2;
  // Must be set before the status changes, since leaving the battle plays this animation.
  acts->exitAnim = "Run";
  hero->ChangeStatus(CharacterStatusType::IDLE);
  EXPECT_FALSE(acts->curAction || attack->enable);
  EXPECT_EQ(hero->animator->speed, 1);
  attack->PlayFinish();  // as a late event of the fading clip would
  // The late finish must not bring back Battle or idle02: the status stays IDLE and "Run" plays
  // on.
  Run(0.3f);
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::IDLE);
  EXPECT_EQ(hero->animator->State().name, NameHash("Run"));
}

TEST_F(Acts, UnderAutoBattleASkillEndsAtItsRecovery) {
  int finishes = 0;
  hero->BatCtrl()->localCtrl->onAttackFinish = [&] { ++finishes; };
  // With this set, the skill is over within the second, and the finish is reported just once.
  acts->autoPlayLink = true;
  Play(jineng02);
  Run(1);
  EXPECT_EQ(finishes, 1);
  EXPECT_EQ(acts->curAction->actionId, idle02);
}

TEST_F(Acts, ALongActionFiresEachKindOnceAndOddEventsDoNothing) {
  using enum ActionEventType;
  const auto attack = acts->GetActionById(atk01);
  // The forced length counts in lengths of the clip: 2 times 0.5 seconds makes one second, so the
  // action is still on at 0.9 and over at 1.1.
  attack->data->forceAnimLength = 2;
  // The two interruptOpen events name 8 and 9, which are atk02 and atk03. Only the first of a kind
  // counts, so atk03 stays shut out. A shake with an unreadable number and an unknown kind must
  // pass without effect.
  hero->animator->Script("atk01", {.length = 0.5f,
                                   .events = {At(0.1f, stateOpen, 3), At(0.1f, interruptOpen, 8),
                                              At(0.2f, interruptOpen, 9), At(0.2f, addSound, 0, "swing"),
                                              At(0.2f, cameraShake, 0, "1|x|1|1"), At(0.2f, ActionEventType{46})}});
  // By the time the combo callback runs, the action must already be switched off.
  Play(atk01)->onComboNextAct = [&] { EXPECT_FALSE(attack->enable); };
  Run(0.9f);
  EXPECT_TRUE(attack->enable);
  EXPECT_TRUE(attack->GetInternalStatus(ActInternalStatus::overCast));
  EXPECT_TRUE(attack->CheckInInterruptStatus(atk02));
  EXPECT_FALSE(attack->CheckInInterruptStatus(atk03));
  Run(0.2f);
  EXPECT_FALSE(attack->enable);
}

TEST_F(Acts, ALoopPlaysUntilItIsToldOrTheAnimatorMovesOn) {
  hero->animator->Script("atk01", {.length = 0.2f, .loop = true});
  const auto attack = Play(atk01);
  // Two seconds are ten rounds of the clip, so its length does not end a looping action.
  Run(2);
  EXPECT_TRUE(attack->enable);
  hero->animator->Play("Run");
  Run(0.1f);
  EXPECT_FALSE(attack->enable);

  // The action asks this callback while it loops and ends on the first true.
  Play(atk01)->checkLoopPlayFinish = [] { return true; };
  Run(0.1f);
  EXPECT_FALSE(attack->enable);
}

TEST_F(Acts, ASpeedCurveSteersTheAnimatorAndForbidsARestart) {
  const auto attack = acts->GetActionById(atk01);
  attack->data->animCurve = {{0, 0.5f}, {1, 0.5f}};
  attack->data->forceAnimLength = 0.8f;
  for (const bool ignored : {true, false}) {
    // Puts another action in between, so that atk01 below starts from "hit" and is not itself a
    // restart, which the second round would refuse.
    Play(hit);
    acts->ignoreSpeedCurve = ignored;
    Play(atk01);
    Run(0.2f);
    EXPECT_EQ(hero->animator->speed, ignored ? 1 : 0.5f);
    EXPECT_EQ(attack->PlaySpeed(), hero->animator->speed);
    // The same value serves as the expected answer: atk01 may restart while its curve is ignored,
    // but not while the curve steers it.
    EXPECT_EQ(acts->InternalChangeAct(attack), ignored);
  }
}

TEST_F(Acts, AMonsterLeavesTheBattleUnlessItsActionLinksOn) {
  const auto wolf = Loaded(Add(RoleType::MONSTER, kWolf));
  const auto wolfActs = Arm(wolf);
  const auto bite = Play(wolfActs, atk01);
  Run(0.9f);
  EXPECT_TRUE(bite->GetInternalStatus(ActInternalStatus::overCast));
  Run(0.3f);
  // Unlike the hero, a monster drops out of the battle when its action ends with nothing linked to
  // it.
  EXPECT_EQ(wolf->currentStatus(), CharacterStatusType::IDLE);

  // With a linked action the wolf stays on guard in idle02.
  bite->data->autoLinkActionID = jineng01;
  Play(wolfActs, atk01);
  Run(1.2f);
  EXPECT_EQ(wolfActs->curAction->actionId, idle02);
}

TEST_F(Acts, AStateThatNeverComesIsGivenUpAfterASecond) {
  // Without a controller the animator never enters the state of the attack. The action waits about
  // a second, between 0.9 and 1.1, and then gives way to idle02 instead of hanging.
  hero->animator->controller = nullptr;
  const auto attack = Play(atk01);
  Run(0.9f);
  EXPECT_TRUE(attack->enable);
  Run(0.2f);
  EXPECT_EQ(acts->curAction->actionId, idle02);
}

TEST_F(Acts, TheSetOfActionsFollowsTheConfiguration) {
  const auto armed = [&](int cfgId) {
    const auto wolf = Loaded(Add(RoleType::MONSTER, kWolf));
    // The wrap is replaced before Arm, because Init sets up the actions from the configuration it
    // names.
    wolf->characterWrap = New<CharacterWrap>(wolf, cfgId);
    return Arm(wolf);
  };
  EXPECT_FALSE(armed(999)->GetActionById(actrun));

  const auto config = ActionConfig::AddTempCfg();
  Json::Parse(R"({"datas": [{"actionId": 1}, {"actionId": 4}, {"actionId": 12, "level": 1, "bindAttacks": [
      {"bindAttackId": 5}, {"bindAttackId": 301011}, {"bindAttackId": 301012}]}, {"actionId": 12, "level": 2}]})")
      .Read(*config);
  // The entries were just read in directly, so the index has to be built before anything is looked
  // up by id.
  config->BuildIndex();
  const auto own = armed(config->roleId);
  EXPECT_TRUE(own->GetActionById(idle02)->data);
  // An action that the configuration lacks still has a state, but no data. With an unknown
  // configuration, as above, there is not even the state.
  EXPECT_FALSE(own->GetActionById(actrun)->data);
  const auto skill = own->GetActionById(jineng01);
  // Action 12 is listed for levels 1 and 2, and the controller takes level 1.
  EXPECT_EQ(skill->data->level, 1);
  EXPECT_FALSE(own->GetBindSkill(5, true));
  // With false this only looks: the current skill stays 301011. The call with true below makes
  // 301012 the current one.
  const auto other = own->GetBindSkill(301012, false);
  EXPECT_EQ(skill->CurBindSkill()->key.attackId, 301011);
  own->GetBindSkill(301012, true);
  EXPECT_EQ(skill->CurBindSkill(), other);
}

TEST_F(Acts, AFinishedCameraPathMovesOnlyAStoryOn) {
  struct Story : Object {
    int steps = 0;
    void Next(const Any&, const Ptr<MsgArgs>&) { ++steps; }
  } story;
  MessagerMgr::getInstance().addMessageLister(&story, MsgType::STORY_NEXT, {&story, &Story::Next});
  // Of the four combinations only "finished" during a story counts, hence one step. False comes
  // last and leaves the shared flag cleared.
  for (const bool playing : {true, false}) {
    StoryMgr::isPlayingCG = playing;
    for (const char* param : {"path", "finished"}) {
      ClipEvent{.call = "cameraPath", .text = param}.Raise(hero->animator->Node());
    }
  }
  EXPECT_EQ(story.steps, 1);
}

}  // namespace G
