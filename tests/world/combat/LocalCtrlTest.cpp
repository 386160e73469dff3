/*
 * Tests the hero's own side of a fight, from the press of a skill to the request that reaches the
 * server. A cast goes through BatController, which finds a target, lets the hero turn or run into
 * reach, starts the act and sends CMD_MAP_ATK; a skill pressed during another act may wait for it.
 * The tests place wolves, press, let time run and compare the act being played, the count of begun
 * casts and the requests sent. Reading a request takes it off the queue, so later checks see what
 * came since. TargetChoice asks SkillHelper directly and leaves out the casting.
 */
#include "engine/space/Camera.h"
#include "tests/world/combat/CastTest.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/characters/AutoFindVo.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillHelper.h"
#include "world/combat/SkillIndicator.h"

namespace G {

class HeroFight : public CastTest {
 protected:
  // The result tells whether the cast was taken up now; false can also mean that it waits. begun
  // counts the casts that really started, which may be much later.
  bool Cast(int skill) {
    return battle->TryRequestCastSkill(skill, true, [this] { ++begun; });
  }
  // The skills that the server was asked for.
  static std::vector<int> Requested() {
    Settle();
    std::vector<int> skills;
    while (const auto request = SentCommand(ProtocolIn::CMD_MAP_ATK)) {
      // The target comes first in the message and is skipped; the skill follows.
      request->ReadInt();
      skills.push_back(request->ReadInt());
    }
    return skills;
  }
  // The stick toward a direction of the world, for one frame.
  bool Push(Vector3 way) {
    // The stick is read relative to the camera, so the camera's yaw is taken out first. With a
    // camera at yaw 90, a push toward +x is the stick held straight up.
    const float yaw = CameraController::instance->getCurCamera()->Node().Transform().Euler().y;
    const Vector3 stick = Quaternion::Euler(0, -yaw, 0) * way;
    const bool free = battle->OnMove({stick.x, stick.z});
    Run(1.f / 30);
    return free;
  }
  // A reference to the slot itself, so that a test can set or reset it.
  BattleTarget& Enemy() { return hero->characterWrap->Targets().at(CharacterWrap::kEnemy); }

  Ptr<BatController> battle = hero->BatCtrl();
  int begun = 0;
};

TEST_F(HeroFight, ACastAtWhatLiesAheadBeginsAtOnce) {
  const auto wolf = Wolf(0, 4);
  // Places are sent in hundredths and cut, not rounded: 4.239 north of the yard's middle, which is
  // 50000, goes out as 50423.
  wolf->SetPosition(At(0, 4.239f));
  EXPECT_TRUE(Cast(kWave));
  EXPECT_EQ(std::pair(Playing(hero), begun), std::pair(jineng01, 1));
  EXPECT_EQ(SceneController::Instance()->lastAttackUid, Id(wolf));
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_ATK, Id(wolf), kWave, 50000, 50423, 50000, 50000));
}

TEST_F(HeroFight, AFightGoesFromTheCastToTheDeathAndOnToTheNextEnemy) {
  const auto first = Wolf(0, 2), second = Wolf(0, -3);
  const Varint me{Id(hero)}, victim{Id(first)};
  Cast(kWave);
  // The server's echo of the hero's own cast must not lead to a second request, as the single
  // kWave below shows.
  ServerCast(hero, kWave, first, Spot(0, 2));
  Run(0.6f);
  Receive(ProtocolOut::CMD_MAP_DAMAGE, victim, me, Varint{0}, Varint{100}, Varint{100}, Varint{0}, Varint{kWave});
  Receive(ProtocolOut::CMD_MAP_DIE, victim, me, "");
  EXPECT_EQ(first->currentStatus(), CharacterStatusType::DIE);
  Run(1);
  EXPECT_EQ(Requested(), std::vector{kWave});

  // The first wolf is dead, so the attack goes to the one behind. The 0.3 seconds leave time for
  // the turn.
  battle->TryRequestBaseAttack();
  Run(0.3f);
  EXPECT_EQ(SentCommand(ProtocolIn::CMD_MAP_ATK)->ReadInt(), Id(second));
}

TEST_F(HeroFight, AChangeOfSceneDropsTheCastThatWaits) {
  Wolf(0, 2);
  Cast(kWave);
  EXPECT_EQ(Requested(), std::vector{kWave});
  Cast(kField);
  // The controller belongs to the hero of the old scene, so the fixture lets go of it before that
  // scene is left.
  battle = nullptr;
  EnterScene({.id = TestScene::kVillage});
  Run(2);
  EXPECT_EQ(begun, 1);
  EXPECT_TRUE(Requested().empty());
}

TEST_F(HeroFight, ACastTurnsFirstAndIsLostWithItsTurn) {
  // The hero looks north and the wolf is in the east, so the cast has to wait for a quarter turn.
  // Meanwhile another skill and a walk are both refused.
  Wolf(4, 0);
  EXPECT_TRUE(Cast(kWave));
  EXPECT_FALSE(Cast(kField));
  EXPECT_FALSE(battle->MoveToPoint(At(0, 9), false));
  hero->RunStop(false);  // else it goes there now
  // Killing the turn's tween kills the cast that hangs on it: nothing begins and nothing is sent.
  // The next cast must not be hindered by what was left behind.
  Tween::KillAll(&hero->Node());
  Run(0.2f);
  EXPECT_EQ(begun, 0);
  EXPECT_TRUE(Requested().empty());

  EXPECT_TRUE(Cast(kWave));
  Run(0.15f);
  EXPECT_NEAR(hero->characterVo->direct, 90, 0.1);
  EXPECT_EQ(Requested(), std::vector{kWave});
}

TEST_F(HeroFight, OfTwoSkillsThatShareAnActTheFirstOneIsCast) {
  constexpr int kSharesWithField = 301014;
  Wolf(4, 0);
  EXPECT_TRUE(Cast(kField));
  // The two skills play the same act, so the act alone could not tell which one was pressed. The
  // request must name the skill that started the turn.
  EXPECT_FALSE(Cast(kSharesWithField)) << "he still turns";
  Run(0.15f);
  EXPECT_EQ(Requested(), std::vector{kField});
}

TEST_F(HeroFight, TheComboWrapsKeepsAnEarlyPressAndStartsOverAfterAPause) {
  Wolf(0, 2);
  for (const ActionID step : {atk01, atk02, atk03, atk01}) {
    // From the second round on, this press may come before the last strike can be left. It is kept
    // then, and the step follows within 0.4 seconds.
    battle->TryRequestBaseAttack();
    ASSERT_TRUE(Until([&] { return Playing(hero) == step; }, 0.4f));
    battle->TryRequestBaseAttack();  // too soon to count
    EXPECT_FALSE(battle->localCtrl->cachedInputAttack);
    Run(0.25f);
  }
  // After the pause the chain starts at kSlash again; without it the fifth request would be kSlash
  // + 1.
  Run(1.4f);
  battle->TryRequestBaseAttack();
  EXPECT_EQ(Requested(), (std::vector{kSlash, kSlash + 1, kSlash + 2, kSlash, kSlash}));
}

TEST_F(HeroFight, ACombosNextStrikeThatFindsNobodyLeadsNowhere) {
  const auto wolf = Wolf(0, 2);
  // The act now goes on to the next strike by itself. With the wolf gone that strike has no
  // target, and the hero must not be left waiting to cast it.
  hero->ActCtrl()->autoPlayLink = true;
  battle->TryRequestBaseAttack();
  Disappear({Id(wolf)});
  Run(1);
  EXPECT_FALSE(battle->localCtrl->IsAboutToCast());
  EXPECT_EQ(Requested(), std::vector{kSlash});
}

TEST_F(HeroFight, ASkillCutsAnAttackButWaitsForTheRecoveryOfAnother) {
  Wolf(0, 2);
  battle->TryRequestBaseAttack();
  // The skill cuts the base attack at once. The next one is answered with false, but it is kept
  // and begins when the recovery of the first is over, between 0.8 and 1.1 seconds.
  EXPECT_TRUE(Cast(kWave));
  EXPECT_FALSE(Cast(kField));
  Run(0.8f);
  EXPECT_EQ(Playing(hero), jineng01);
  Run(0.3f);
  EXPECT_EQ(std::pair(Playing(hero), begun), std::pair(jineng02, 2));
  EXPECT_EQ(Requested(), (std::vector{kSlash, kWave, kField}));
}

TEST_F(HeroFight, ADodgeTakesThePlaceOfTheSkillThatWaits) {
  Wolf(0, 2);
  EXPECT_TRUE(Cast(kWave));
  EXPECT_FALSE(Cast(kField));
  Enemy().Reset();
  // One skill can wait at a time, so the dodge pushes out kField, which is not requested at all.
  // The enemy slot was emptied before, and the dodge goes 6 ahead, past the wolf at 2.
  EXPECT_TRUE(Cast(kDodge));
  Run(1.5f);
  EXPECT_EQ(Requested(), (std::vector{kWave, kDodge}));
  EXPECT_TRUE(Near(hero->Position(), At(0, 6)));
}

TEST_F(HeroFight, ARunToCastFollowsItsTargetUntilItComesNoNearer) {
  const auto wolf = Wolf(0, 14);
  EXPECT_TRUE(Cast(kWhirl));
  Run(0.5f);
  // The wolf moves while the hero runs, so he must head for where it is now and not for where it
  // stood at the press.
  wolf->SetPosition(At(14, 14));
  EXPECT_TRUE(Until([&] { return begun == 1; }));

  Run(1.5f);
  hero->SetPosition(At(14, 0));
  wolf->SetPosition(At(28, 0));  // beyond the yard
  EXPECT_TRUE(Cast(kWhirl));
  // The hero cannot leave the yard and so stops getting nearer. The run must give up by itself,
  // and the count stays at the one cast from before.
  EXPECT_TRUE(Until([&] { return !battle->localCtrl->IsAboutToCast(); }, 15));
  EXPECT_EQ(begun, 1);
}

TEST_F(HeroFight, TheHeroRunsIntoReach) {
  const auto wolf = Wolf(0, 14);
  const auto gap = [&] { return Distance(hero->Position(), wolf->Position()); };
  EXPECT_TRUE(Cast(kWhirl));
  ASSERT_TRUE(Until([&] { return begun == 1; }));
  // The skill starts at the edge of its reach, 4 + 1 = 5.
  EXPECT_NEAR(gap(), 4 + 1, 0.2);
  Settle();
  EXPECT_EQ(SentCommand(ProtocolIn::CMD_MAP_ATK)->ReadInt(), Id(wolf));

  Run(1.5f);
  battle->TryRequestBaseAttack();
  ASSERT_TRUE(Until([&] { return Playing(hero) == atk01; }));
  // A base attack runs closer, to 0.7 of its reach of 3.5, so to 2.45.
  EXPECT_NEAR(gap(), (2.5 + 1) * 0.7, 0.2);
}

TEST_F(HeroFight, ARunToCastEndsWithTheStickOrTheTarget) {
  const auto wolf = Wolf(0, 14);
  // The order matters: the first round needs the wolf that the second takes away. An empty move is
  // the stick let go.
  const std::function<void()> endings[] = {[&] { battle->OnMove({}); }, [&] { Disappear({Id(wolf)}); }};
  for (const auto& end : endings) {
    hero->SetPosition(At(0, 0));
    EXPECT_TRUE(Cast(kWhirl));
    Run(0.3f);
    end();
    Run(3);
    EXPECT_TRUE(Requested().empty());
  }
}

TEST_F(HeroFight, WhoFightsOrFallsIsOnNoPathAnyMore) {
  Wolf(0, 2);
  // Death comes last, since the other ways need a living hero.
  const std::pair<const char*, std::function<void()>> ways[] = {
      {"attack", [&] { battle->TryRequestBaseAttack(); }},
      {"skill", [&] { battle->TryRequestCastSkill(kWave, false); }},
      {"auto battle", [] { Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0); }},
      {"death", [] { Receive(ProtocolOut::CMD_MAP_DIE, Varint{kHero}, Varint{0}, ""); }},
  };
  for (const auto& [name, fight] : ways) {
    // Lets the act of the round before run out, so that each way is tried from rest.
    Run(1.5f);
    SceneController::autoFindVo = New<AutoFindVo>();
    fight();
    EXPECT_TRUE(Until([] { return !SceneController::autoFindVo; }, 1)) << name;
  }
}

TEST_F(HeroFight, AfterABlowTheHeroStandsOnGuardAndIsFree) {
  Wolf(0, 2);
  battle->TryRequestBaseAttack();
  EXPECT_FALSE(hero->BattleFinish());
  Run(1.5f);
  // He keeps the Battle status after the blow and does not fall back to idle, yet counts as
  // finished.
  EXPECT_EQ(hero->currentStatus(), CharacterStatusType::Battle);
  EXPECT_TRUE(hero->BattleFinish());
}

TEST_F(HeroFight, AJumpOnTheWayToACastIsLandedFirst) {
  Wolf(0, 14);
  EXPECT_TRUE(Cast(kWhirl));
  Run(0.8f);
  hero->DoJump();
  // The run may bring him into reach while he is in the air; the cast has to wait for the ground,
  // which lies at height 2.
  while (hero->IsJump()) {
    EXPECT_EQ(begun, 0);
    Run(0.1f);
  }
  ASSERT_TRUE(Until([&] { return begun == 1; }));
  EXPECT_NEAR(hero->Position().y, 2, 0.01f);
}

TEST_F(HeroFight, WhoIsStruckInTheAirComesDown) {
  const std::function<void()> blows[] = {[&] { battle->RealSetPoseAction(hit, true, false); }, [&] { hero->Die(); }};
  for (const auto& strike : blows) {
    // Puts the hero back to idle, so that each blow finds him able to jump.
    hero->ChangeStatus(CharacterStatusType::IDLE);
    hero->DoJump();
    Run(0.3f);
    EXPECT_GT(hero->Position().y, 2.5f);
    strike();
    Run(0.1f);
    // A tenth of a second after the blow he is already on the ground at 2, so the jump is broken
    // off and not played to its end.
    EXPECT_NEAR(hero->Position().y, 2, 0.01f);
  }
}

TEST_F(HeroFight, AChosenEnemyStaysChosenThroughDodgesAndAims) {
  const auto chosen = Wolf(9, 0);
  // This wolf is nearer than the chosen one, so a fresh search would show itself by picking it.
  Wolf(0, 7);
  SceneController::Instance()->setSelectTarget(chosen);
  for (const auto& [skill, aim] : {std::pair{kDodge, Vector3()}, {kWave, At(5, 1)}}) {
    // A zero vector means no aim and serves the dodge. For kWave the aimed point overwrites the
    // enemy slot, which must hold the chosen wolf again after the cast.
    if (aim != Vector3::Zero) Enemy().Set(0, aim);
    EXPECT_TRUE(battle->TryRequestCastSkill(skill, false));
    Run(1.5f);
    EXPECT_EQ(SceneController::Instance()->selectCharacter, chosen);
    EXPECT_EQ(Enemy().id, Id(chosen));
  }
}

TEST_F(HeroFight, ADodgeLashesIntoTheAir) {
  EXPECT_TRUE(Cast(kDodge));
  // The dodge carries the hero by the same forced move that pushes a victim, and it is under way
  // right after the cast.
  EXPECT_TRUE(battle->CheckCurAbnormal(AbnormalType::forceMove));
  Run(0.6f);
  EXPECT_TRUE(Near(hero->Position(), At(0, 6)));
  // With nobody to hit, the target is sent as -1. The first point lies 1 ahead, the last pair is
  // the landing place 6 ahead.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_ATK, -1, kDodge, 50000, 50100, 50000, 50600));
}

TEST_F(HeroFight, AnAimedPointServesOneCast) {
  const auto wolf = Wolf(0, 3);
  SceneController::Instance()->setSelectTarget(wolf);
  Enemy().Set(0, At(5, 1));
  Cast(kWave);
  Run(1.5f);
  // The aimed point (5, 1) goes out as 50500 and 50100 with no target, although a wolf is
  // selected. The next cast finds the point used up and goes for the wolf.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_ATK, -1, kWave, 50500, 50100, 50000, 50000));
  Cast(kWave);
  Run(0.3f);
  EXPECT_EQ(SentCommand(ProtocolIn::CMD_MAP_ATK)->ReadInt(), Id(wolf));
}

TEST_F(HeroFight, ASkillWithoutAnActIsOnlyRequested) {
  constexpr int kOfAnotherCareer = 302011;
  Wolf(0, 3);
  // No act is found for this skill, so nothing plays, which reads as max, but the server is still
  // asked.
  EXPECT_TRUE(Cast(kOfAnotherCareer));
  EXPECT_EQ(Requested(), std::vector{kOfAnotherCareer});
  EXPECT_EQ(Playing(hero), max);
}

TEST_F(HeroFight, RefusalsSendNothing) {
  EXPECT_FALSE(Cast(7));
  for (const int status : {AbnormalType::notSpell, AbnormalType::notAttack}) {
    battle->curAbnormalStatus = status;
    EXPECT_FALSE(Cast(kWave));
  }
  // The last status of the loop, notAttack, is still set here, so this press too must send
  // nothing.
  battle->TryRequestBaseAttack();
  battle->curAbnormalStatus = AbnormalType::none;

  const auto indicator = ActBatScriptlet::Instance()->indicator;
  // A cast that was called off at the indicator is refused without a tip.
  indicator->hasCancle = true;
  EXPECT_FALSE(battle->TryRequestCastSkill(kWave, false));
  indicator->hasCancle = false;
  EXPECT_EQ(Tips(), "");

  const auto heal = Skill(hero, kWave);
  // Turned into a healing skill, kWave finds nobody to heal. This is the one refusal here that
  // tells the player why.
  heal->actData->indicatorType = SkilllIndicatorType::lockTarget;
  heal->DefaultBallisticData()->selectTargetType = SkillSelectAI::healTarget;
  EXPECT_FALSE(Cast(kWave));
  EXPECT_EQ(Tips(), TextOf(21800026));
  EXPECT_TRUE(Requested().empty());
}

TEST_F(HeroFight, TheAutoBattleGetsAPointBeforeAFarMonster) {
  const auto local = battle->localCtrl;
  Wolf(0, 19);
  EXPECT_FALSE(local->AICustomSelectTarget(*Skill(hero, kWave), {}));
  // The wolf at 19 is found once the range is raised to 20. The point to cast at is 18, one unit
  // before it.
  EXPECT_TRUE(local->AICustomSelectTarget(*Skill(hero, kWave), {.range = 20}));
  EXPECT_TRUE(Near(local->castFaceTarget(), At(0, 18)));
}

TEST_F(HeroFight, TheStickSteersAMovingActAndWaitsOutAStandingOne) {
  Cast(kWhirl);
  // Six frames make 0.2 seconds, in which the stick carries the hero 1 unit while the act plays
  // on. Push() gives false because he is moved within the act and is not free.
  for (int frame = 0; frame < 6; ++frame) EXPECT_FALSE(Push({1, 0, 0}));
  EXPECT_TRUE(Near(hero->Position(), At(1, 0), 0.1f));
  EXPECT_EQ(Playing(hero), jineng03);
  hero->RunStop(false);
  Run(1.5f);

  Cast(kWave);
  EXPECT_FALSE(Push({1, 0, 0}));
  // The act has come to its recovery, where the stick may end it. A root still forbids that; once
  // it is lifted, the hero leaves the act for "Run".
  Run(0.95f);
  battle->curAbnormalStatus = AbnormalType::notMove;
  EXPECT_FALSE(Push({1, 0, 0}));
  battle->curAbnormalStatus = AbnormalType::none;
  EXPECT_TRUE(Push({1, 0, 0}));
  EXPECT_EQ(hero->ActCtrl()->exitAnim, "Run");
}

TEST_F(HeroFight, ARootHoldsAlsoWhomAnActCarries) {
  Cast(kWhirl);
  hero->RunToPoint(At(9, 0), true);
  Run(0.3f);
  battle->SetAbunormal(AbnormalType::notMove, true);
  // Setting the state and holding still are two steps. The run is halted but not forgotten: when
  // the root is lifted, the hero goes on to 9.
  battle->HoldStill();
  const Vector3 held = hero->Position();
  EXPECT_GT(held.x, At(0.5f, 0).x);
  Run(0.5f);
  EXPECT_TRUE(Near(hero->Position(), held));
  battle->SetAbunormal(AbnormalType::notMove, false);
  EXPECT_TRUE(Until([&] { return Near(hero->Position(), At(9, 0), 0.2f); }));
}

TEST_F(HeroFight, ATurningActReportsOneTurnAtATime) {
  constexpr int kFrames = 4;
  Skill(hero, kWave)->actData->rotaSpeed = 90;
  Cast(kWave);
  // At 90 degrees a second, four frames turn him by about 12 degrees, hence more than 10. Letting
  // go of the stick stops the turn there.
  for (int frame = 0; frame < kFrames; ++frame) Push({1, 0, 0});
  hero->RunStop(false);
  const float yaw = Yaw(hero);
  Run(0.3f);
  EXPECT_GT(yaw, 10);
  EXPECT_EQ(Yaw(hero), yaw);

  // The whole turn is one start, one step for each of the four frames and one end, which carries
  // the yaw that was reached.
  const auto start = SentCommand(ProtocolIn::CMD_MAP_DIR_START);
  for (const float field : {0, 90, 90}) EXPECT_NEAR(start->ReadFloat(), field, 0.1);
  EXPECT_EQ(start->ReadByte(), 1);
  int steps = 0;
  while (SentCommand(ProtocolIn::CMD_MAP_DIR_POS)) ++steps;
  EXPECT_EQ(steps, kFrames);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_DIR_END, yaw));
}

class TargetChoice : public CastTest {
 protected:
  BattleTarget Choose(int skill, bool autoFind = true, const TargetSearch& search = {}) {
    // An array of one asks for a single target. The remembered id is kept by the fixture, so a
    // test can set it before it chooses.
    std::array<BattleTarget, 1> targets;
    SkillHelper::AutoGetTarget(*Skill(hero, skill), autoFind, *hero->characterWrap, targets, remembered, search);
    return targets.front();
  }

  int remembered = BattleTarget::kNobody;
};

TEST_F(TargetChoice, EachRuleRanksTheCandidates) {
  const auto near = Wolf(0, 2), far = Wolf(0, -9), weak = Wolf(5, 0);
  // A filled slot would go before the rules that are tested here.
  hero->characterWrap->Targets() = {};  // the scene has picked one meanwhile
  near->characterVo->batHp = 95;
  weak->characterVo->batHp = 40;
  using enum SkillSelectAI;
  // The far wolf keeps its full health and so has the most. The rule master finds nobody and gives
  // -1.
  const std::pair<SkillSelectAI, int> cases[] = {{minDisTarget, Id(near)}, {maxDisTarget, Id(far)},
                                                 {minHPTarget, Id(weak)},  {maxHPTarget, Id(far)},
                                                 {healTarget, Id(weak)},   {master, -1}};
  for (const auto& [rule, id] : cases) EXPECT_EQ(Choose(kWave, true, {.ai = rule}).id, id) << static_cast<int>(rule);
  EXPECT_TRUE(Near(Choose(kWave, true, {.ai = faceDir}).pos, At(0, 0.2f)));
  EXPECT_EQ(Choose(kWave, true, {.range = 3, .ai = randomTarget}).id, Id(near));
  // The wolf at 95 is within reach, but it does not count as one to heal.
  EXPECT_FALSE(Choose(kWave, true, {.range = 3, .ai = healTarget}).IsValid());
  EXPECT_FALSE(Choose(kWave, true, {.type = IdentityType::enemyPlayer}).IsValid());

  // The two wolves are about 5.4 apart, so a centre within 3 of both must lie between them and
  // cannot be either one.
  const Vector3 centre = Choose(kField).pos;
  for (const auto& wolf : {near, weak}) EXPECT_LE(GroundDistance(centre, wolf->Position()), 3.01f);
}

TEST_F(TargetChoice, SlotsComeBeforeTheRememberedAndThatBeforeASearch) {
  const auto near = Wolf(0, 2), middle = Wolf(0, 8), far = Wolf(0, 19);
  // These are references, so the assignments below change the hero's own slots.
  auto& [locked, selected] = hero->characterWrap->Targets();
  locked = {Id(middle)};
  selected = {Id(far)};
  EXPECT_EQ(Choose(kWave).id, Id(middle));
  // With two hits to give, the skill takes the second slot's wolf as its target instead of the
  // first's.
  Skill(hero, kWave)->DefaultBallisticData()->hitMaxCount = 2;
  EXPECT_EQ(Choose(kWave).id, Id(far));

  remembered = Id(middle);
  EXPECT_EQ(Choose(kWave, false).id, Id(middle));
  locked.Reset();
  EXPECT_EQ(Choose(kSlash, false).id, Id(near));  // the remembered one is out of the skill's own range
  // The far wolf was of no use to this short skill, and the choice emptied its slot.
  EXPECT_FALSE(selected.IsValid());

  const auto mate = Appear({.id = 9, .kind = RoleType::PLAYER, .at = At(1, 1)});
  mate->characterWrap->SetType(IdentityType::friendPlayer);
  locked = {9};
  // A friend in the slot is passed over by a skill meant for enemies, with and without the search.
  for (const bool automatic : {false, true}) EXPECT_EQ(Choose(kSlash, automatic).id, Id(near));
  locked.Reset();

  middle->ChangeStatus(CharacterStatusType::DIE);
  // A dead target in the slot is passed over as well, unless the rule asks for the dead, as it
  // does below.
  selected = {Id(middle)};
  EXPECT_EQ(Choose(kWave, false).id, Id(near));
  far->ChangeStatus(CharacterStatusType::DIE);
  selected = {Id(far)};
  EXPECT_EQ(Choose(kWave, true, {.ai = SkillSelectAI::dead}).id, Id(far));
  EXPECT_EQ(Choose(kWave).id, Id(near));

  selected = {Id(near)};
  Skill(hero, kWave)->DefaultBallisticData()->onEffectTargetType = IdentityType::friendPlayer;
  EXPECT_EQ(Choose(kWave).id, 9) << "nobody heals whom he fights";
}

TEST_F(TargetChoice, ALashStopsBeforeTheBody) {
  Wolf(0, 5);
  // With a pose event in its act, the skill moves the hero, so the point lies 1 before the wolf at
  // 5.
  Skill(hero, kWave)->actData->poseEventDatas.emplace_back();
  EXPECT_TRUE(Near(Choose(kWave).pos, At(0, 4)));
}

}  // namespace G
