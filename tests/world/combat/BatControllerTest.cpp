/*
 * Calls the battle controller of the hero or a wolf directly, lets game time pass with Run or
 * Until, and reads the outcome from the abnormal status, the current act and the fighter's place.
 * Buffs come in through ReportBuff and pushes through OnForcemove; both show in the same
 * curAbnormalStatus, so some tests mix the two. Many checks sit just before or just after the
 * moment when a status, a glide or a push ends, so a changed duration can fail a test whose logic
 * still holds.
 */
#include "engine/assets/Material.h"
#include "engine/space/Renderer.h"
#include "tests/world/combat/YardFightTest.h"
#include "world/actions/ActController.h"
#include "world/combat/SkillItem.h"

namespace G {

class BattleBody : public YardFightTest {
 protected:
  using enum ActionID;
  // Root sets notMove alone, silence brings notAttack and notSpell, and stun sets notMove among
  // others; the expected flags below rest on these templates.
  static constexpr int kStun = 4110071, kSilence = 4110072, kRoot = 4110073;

  Ptr<BatController> battle = hero->BatCtrl();
  Ptr<ActController> acts = hero->ActCtrl();
};

TEST_F(BattleBody, AChangeOfMoveStatusEndsTheOldStateBeforeTheNewOneStarts) {
  std::string calls;
  // Builds the enter, update and leave callbacks of one state. The name is captured by value
  // because the callbacks run after this lambda has returned, while the log is shared by
  // reference.
  const auto state = [&](char name) {
    return BattleMoveState{[&, name] {
                             calls += {'+', name};
                           },
                           [&, name](float) { calls += name; },
                           [&, name] {
                             calls += {'-', name};
                           }};
  };
  battle->moveStates = {{BattleMoveStatus::run, state('r')}, {BattleMoveStatus::serverLash, state('s')}};
  battle->ChangeMoveStatus(BattleMoveStatus::run);
  // Ordering the current status again neither leaves nor re-enters it. The log grows as +r,
  // nothing, r, -r+s, -s, and the last Update adds nothing because no state is left.
  battle->ChangeMoveStatus(BattleMoveStatus::run);
  battle->Update(0.1f);
  battle->ChangeMoveStatus(BattleMoveStatus::serverLash);
  battle->OnExitBattleState();
  battle->Update(0.1f);
  EXPECT_EQ(calls, "+rr-r+s-s");
}

TEST_F(BattleBody, StiffnessLastsAsLongAsTheLongestOrder) {
  battle->SetStraight(1);
  // The later, shorter order must not cut the first one: stiffness is still there at 0.9 s and
  // gone at 1.1 s.
  battle->SetStraight(0.2f);
  Run(0.9f);
  EXPECT_EQ(battle->curAbnormalStatus, AbnormalType::straight);
  Run(0.2f);
  EXPECT_EQ(battle->curAbnormalStatus, AbnormalType::none);
}

TEST_F(BattleBody, AForcedPoseCutsAnActThatHoldsTheFighterUntilItsRecovery) {
  EXPECT_TRUE(battle->RealSetPoseAction(atk01, true, false));
  const auto attack = acts->curAction;
  EXPECT_FALSE(battle->CanRun());
  EXPECT_FALSE(battle->MoveInAct(false));
  EXPECT_TRUE(battle->MoveInAct(true));
  // The result tells whether the pose is accepted, not whether it plays at once: idle00 and atk01
  // return true, yet the attack stays the current act.
  for (const auto& [pose, taken] :
       {std::pair{idle00, true}, {atk01, true}, {max, false}, {ActionID{40}, false}, {sk02, false}}) {
    EXPECT_EQ(battle->RealSetPoseAction(pose, true, false), taken) << static_cast<int>(pose);
    EXPECT_EQ(acts->curAction, attack);
  }
  // Running is allowed again while the attack is still the current act, so CanRun opens before the
  // act has ended.
  EXPECT_TRUE(Until([&] { return battle->CanRun(); }));
  EXPECT_EQ(acts->curAction, attack);

  battle->SetPoseAction(hit, true);
  EXPECT_EQ(acts->curAction->actionId, hit);
  EXPECT_TRUE(battle->CanRun());
  hero->Die();
  EXPECT_FALSE(battle->RealSetPoseAction(atk01, true, false));
}

TEST_F(BattleBody, AChasingCastGlidesAtItsFireUnlessTheCasterHasDied) {
  const auto skill = acts->GetActionById(atk01)->CurBindSkill();
  auto& targets = battle->skillTargetsDic.at(skill->key);
  ASSERT_EQ(targets.size(), 1);
  // The destination is stored under the action of the skill, and OnFire looks it up there. With
  // false as its third argument the hero stays put; with true it glides and the entry is used up.
  battle->hitMoveDesDic[atk01] = At(3, 0);
  battle->OnFire(0, skill, false, 5);
  Run(0.4f);
  EXPECT_TRUE(Near(hero->Position(), At(0, 0)));
  battle->OnFire(0, skill, true, 5);
  Run(0.4f);
  EXPECT_TRUE(Near(hero->Position(), At(3, 0)));
  EXPECT_TRUE(battle->hitMoveDesDic.empty());

  battle->hitMoveDesDic[atk01] = At(6, 0);
  // The target is filled so that its clearing shows. A dead caster doesn't move, but its target
  // and destination are still dropped.
  targets.front().Set(7);
  hero->Die();
  battle->OnFire(0, skill, true, 0);
  Run(0.4f);
  EXPECT_TRUE(Near(hero->Position(), At(3, 0)));
  EXPECT_FALSE(targets.front().IsValid());
  EXPECT_TRUE(battle->hitMoveDesDic.empty());
}

TEST_F(BattleBody, TheFirstSkillThatIsDraggedStaysTheDraggedOne) {
  // 404 is passed over, 301011 becomes the dragged skill, and 301012 doesn't replace it.
  for (const int skillId : {404, 301011, 301012}) battle->TryPreProcessAct(skillId, {1, 0}, false);
  EXPECT_EQ(battle->_curDragingSkill->key.attackId, 301011);
}

TEST_F(BattleBody, AHitFlashesTheModelAndLeavesTheDeadAlone) {
  const auto wolf = Fighter({.at = At(1, 0)});
  Material& skin = wolf->Renderer()->OwnMaterial();
  skin.Set("_EffectColor", Color::Black);
  wolf->Init(false, true);
  wolf->BatCtrl()->OnHurt(kHero, 700, -300, 0, 301011, 9);  // no such ballistic
  wolf->BatCtrl()->CommonOnHurtEffect();
  EXPECT_EQ(wolf->hp(), 700);
  EXPECT_TRUE(Playing("shoujitx_001"));
  // The flash is near its colour at 0.23 s and has returned to the black set above by 0.53 s.
  Run(0.23f);
  EXPECT_NEAR(skin.ColorOf("_EffectColor").g, 0.588f, 0.1f);
  Run(0.3f);
  EXPECT_EQ(skin.ColorOf("_EffectColor"), Color::Black);

  wolf->actor->Die();
  wolf->BatCtrl()->OnHurt(kHero, 600, -100, 0, 301011, 0);
  EXPECT_EQ(wolf->hp(), 700);
}

TEST_F(BattleBody, ANewModelGetsTheBuffsThatStillLast) {
  const auto wolf = Fighter({.at = At(1, 0)});
  // Rebuilds the fighter's model and returns the status it then has, which must come from the
  // buffs that are still running.
  const auto renewed = [&] {
    wolf->Dispose();
    wolf->Init(false, true);
    Settle();
    return wolf->BatCtrl()->curAbnormalStatus;
  };
  wolf->ReportBuff({1, kStun, 30});
  wolf->ReportBuff({2, kSilence, 2});
  wolf->ReportBuff({3, kRoot, 30});
  // Zero seconds ends the buff with that uid, so root and silence remain. Silence then runs out
  // during the 2 s below.
  wolf->ReportBuff({1, kStun, 0});
  EXPECT_EQ(renewed(), AbnormalType::notMove | AbnormalType::notAttack | AbnormalType::notSpell);
  Run(2);
  EXPECT_EQ(renewed(), AbnormalType::notMove);
  // A template of 0 ends buff 3 too, although 30 seconds are given.
  wolf->ReportBuff({3, 0, 30});
  EXPECT_EQ(wolf->BatCtrl()->curAbnormalStatus, AbnormalType::none);
  EXPECT_EQ(renewed(), AbnormalType::none);
}

TEST_F(BattleBody, OfTwoBuffsOfAKindTheSecondHoldsOn) {
  for (const int uid : {1, 2}) hero->characterWrap->ReportBuff({uid, kStun, 9});
  // Both buffs set the same flag, so ending one may not clear it while the other lasts.
  hero->characterWrap->ReportBuff({1, kStun, 0});
  EXPECT_TRUE(battle->CheckCurAbnormal(AbnormalType::notMove));
  hero->characterWrap->ReportBuff({2, kStun, 0});
  EXPECT_FALSE(battle->CheckCurAbnormal(AbnormalType::notMove));
}

// A root, and a push that ends in the middle of nowhere.
TEST_F(BattleBody, AWalkThatIsInterruptedGoesOn) {
  const std::function<void()> interruptions[] = {[&] {
                                                   hero->characterWrap->ReportBuff({1, kRoot, 9});
                                                 },
                                                 [&] { battle->OnForcemove({}, At(-3, 0), {}, {}, 5); }};
  for (const auto& interrupt : interruptions) {
    hero->SetPosition(At(0, 0));
    hero->FindRoad(At(0, 9));
    Run(0.4f);
    interrupt();
    const float reached = hero->Position().z;
    Run(0.5f);
    EXPECT_LE(hero->Position().z, reached);
    // Lifts the root of the first round; in the second round there is no such buff and the walk
    // resumes after the push.
    hero->characterWrap->ReportBuff({1, kRoot, 0});
    EXPECT_TRUE(Until([&] { return Near(hero->Position(), At(0, 9), 0.3f); }, 6));
  }
}

TEST_F(BattleBody, AWalkThatWaitsOutlivesAPush) {
  hero->characterWrap->ReportBuff({1, kRoot, 9});
  hero->FindRoad(At(0, 9));
  Run(0.2f);
  battle->OnForcemove({}, At(-3, 0), {}, {}, 5);
  Run(1);
  hero->characterWrap->ReportBuff({1, kRoot, 0});
  EXPECT_TRUE(Until([&] { return Near(hero->Position(), At(0, 9), 0.3f); }, 6));
}

TEST_F(BattleBody, TheEndOfABuffLeavesAloneAPushWhoseEndTheServerHasNamed) {
  hero->characterWrap->ReportBuff({1, kRoot, 9});
  battle->OnForcemove({}, At(10, 0), {}, {}, 5);
  hero->characterWrap->ReportBuff({2, kRoot, 0});  // it never had that one
  hero->characterWrap->ReportBuff({1, 404, 9});    // no such template
  Run(1);
  hero->characterWrap->ReportBuff({1, kRoot, 0});
  // Equality shows that the ended root took its own flag away and left the push running; the push
  // reaches its place within the next 1.5 s.
  EXPECT_EQ(battle->curAbnormalStatus, AbnormalType::forceMove);
  Run(1.5f);
  EXPECT_EQ(battle->curAbnormalStatus, AbnormalType::none);
  EXPECT_TRUE(Near(hero->Position(), At(10, 0)));
}

}  // namespace G
