/*
 * Builds small attack and action tables from JSON and checks what SkillHelper and SkillItem derive
 * from them: ranges, the place to fire from, the point a shot lands on, the target and the steps
 * of a sung skill. Skill makes its attack table the current one, so lookups by skill id alone see
 * the table of the latest call. Cast plans from the hero at the centre of the yard. The tables
 * hold lengths in hundredths of a unit and times in milliseconds.
 */
#include "hud/HudNotes.h"
#include "tests/Heard.h"
#include "tests/world/characters/CharacterTest.h"
#include "util/Format.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"

namespace G {

class SkillItems : public CharacterTest {
 protected:
  static constexpr int kSkill = 77;
  static constexpr char kStanding[] = R"("ballistic": [{"moveSpeed": 0}])";

  // Heading 90 looks along +x, the way a lash takes when its aim is too near to give a direction.
  SkillItems() { hero->SetYaw(90); }

  // Out of the members of an attack and of an action.
  static Ptr<SkillItem> Skill(const std::string& attack, const std::string& action = R"("actionId": 12)") {
    const Json attacks = Json::Parse(R"({"attacks": [{"skillId": 77, )" + attack + "}]}");
    AttackConfig::SetCurrent(attacks.As<Ptr<AttackConfig>>());
    const auto config = ActionConfig::AddTempCfg();
    Json::Parse(R"({"datas": [{)" + action + "}]}").Read(*config);
    // The index has to be built after Read has filled datas and before the item is looked up by
    // its ids.
    config->BuildIndex();
    return SkillHelper::GetSkillItem({kSkill, config->roleId, config->datas.front()->actionId});
  }

  struct Plan {
    bool possible;
    Vector3 stand, aim;
  };
  // GetActualFirePos writes back through two arguments: stand is where the caster will fire from,
  // and the target's place is replaced by the corrected aim.
  Plan Cast(const Ptr<SkillItem>& skill, Vector3 aim, bool forceChase = false) {
    std::vector<BattleTarget> targets{{.pos = aim}};
    Vector3 stand;
    const bool possible = SkillHelper::GetActualFirePos(*skill, *hero->characterWrap, forceChase, targets, stand, 2);
    return {possible, stand, targets.front().pos};
  }
};

TEST_F(SkillItems, RangesComeFromFlightLashOrAction) {
  constexpr char kFlying[] = R"("ballistic": [{"moveSpeed": 1500, "life": 800}])";
  // Flight gives speed times life, 15 * 0.8 = 12 units, and a lash likewise 20 * 0.3 = 6. In these
  // cases the attack range does not fall below 1.5 nor the search range below 15. The one chasing
  // skill searches 15 beyond its range, 12 + 15 = 27; it needs action 11 here, as a chaseDistance
  // of 11 under action 12 does not chase.
  const struct {
    const char *attack, *action;
    Vector3 ranges;  // plain, to attack, to search
    bool chases = false;
  } cases[] = {
      {kFlying, R"("actionId": 12, "chaseDistance": 10)", {12, 12, 15}},
      {kFlying, R"("actionId": 11, "chaseDistance": 11)", {12, 12, 27}, true},
      {kStanding, R"("actionId": 12, "range": 30)", {0.5f, 1.5f, 15}},
      {kStanding, R"("actionId": 12, "poseEventDatas": [{"lashSpeed": 2000, "lashTime": 300}])", {6, 6, 15}},
      {R"("ballistic": [{"lockTarget": true}])", R"("actionId": 12, "range": 1600, "chaseDistance": 11)", {16, 16, 16}},
      {R"("ballistic": [])", R"("actionId": 12, "chaseDistance": 11)", {0, 1.5f, 15}},
  };
  for (const auto& [attack, action, ranges, chases] : cases) {
    const auto skill = Skill(attack, action);
    EXPECT_TRUE(Near({skill->Range(), skill->AttackRange(), skill->SearchRange()}, ranges)) << attack << action;
    EXPECT_EQ(skill->IsChaseMode(), chases) << attack << action;
  }
  // Called only to put the standing attack into the current table, where the default item is then
  // found.
  Skill(kStanding);
  EXPECT_EQ(SkillHelper::GetDefaultSkillItem(kSkill)->Range(), 0.5f);
  EXPECT_THROW(SkillHelper::GetDefaultSkillItem(kSkill + 1), Fault);
}

TEST_F(SkillItems, TheServerMayNameAnyBallistic) {
  Skill(R"("ballistic": [{}, {"attackeeHitEffect": {"poseEffect": {"lashTime": 9}}}])");
  EXPECT_EQ(SkillHelper::GetAttackeePoseEffect(kSkill, 1)->lashTime, 9);
  // Index 0 exists but has no pose effect, while -1 and 2 lie outside the list; all three give
  // null instead of failing.
  for (const int index : {-1, 0, 2}) EXPECT_FALSE(SkillHelper::GetAttackeePoseEffect(kSkill, index));
  EXPECT_FALSE(SkillHelper::GetAttackeePoseEffect(kSkill + 1, 1));
}

TEST_F(SkillItems, ASingTurnsIntoAKeptSpellUnlessItIsBroken) {
  const Ref<CharacterWrap> caster = hero->characterWrap.Get();
  const auto wolf = Add(RoleType::MONSTER, kWolf);
  Heard bar(NotificationConstant::SET_BOSS_SKILL_STATE);
  const auto shown = [&] {
    std::string steps;
    for (const auto& body : bar.Take<List<float>>())
      steps += Format("{0} {1} {2};", body.at(0), body.at(2), body.at(4));
    return steps;
  };
  // The song takes the delay, 1 second, and the kept spell what interruptArea leaves after it, 1.5
  // - 1 = 0.5.
  constexpr char kChannel[] = R"("interruptArea": 1500, "ballistic": [{"delay": 1000}])";

  Skill(kChannel)->OpenSingSkill(caster);  // which nobody keeps
  Run(0.9f);
  EXPECT_EQ(shown(), "1 1 -1;");
  Run(1);
  EXPECT_EQ(shown(), "2 0.5 -1;");

  const auto skill = Skill(kChannel);
  skill->OpenSingSkill(caster);
  Run(0.6f);
  // Singing again restarts the song. The first would have turned into a kept spell at 1 second,
  // yet no such step is shown before the break at 1.2.
  skill->OpenSingSkill(caster);
  Run(0.6f);
  skill->BreakSkill(wolf->characterWrap.Get(), caster);
  Run(2);
  EXPECT_EQ(shown(), Format("1 1 -1;1 1 -1;3 -1 {0};", wolf->characterVo->id));

  // With interruptArea equal to the delay nothing is left to keep, so only the song is shown. The
  // next skill has no interruptArea and shows nothing.
  Skill(R"("interruptArea": 1000, "ballistic": [{"delay": 1000}])")->OpenSingSkill(caster);
  Skill(R"("ballistic": [{"delay": 500}])")->OpenSingSkill(caster);
  Run(2);
  EXPECT_EQ(shown(), "1 1 -1;");
}

TEST_F(SkillItems, LashesAndChasesMoveTheCaster) {
  const auto lash = [](const std::string& more) {
    return Skill(kStanding, R"("poseEventDatas": [{"lashSpeed": 2000, "lashTime": 300)" + more + "}]");
  };
  const auto dash = lash(""), fullDash = lash(R"(, "stopByExternalPos": false)");
  const auto retreat = lash(R"(, "stopByExternalPos": false, "lashMode": 1)");
  const auto leap = lash(R"(, "canCrossDiffNav": true)"), chase = Skill(kStanding, R"("chaseDistance": 500)");
  // The wall covers z 3 to 5: dashes and chases along z stop at 3, while the leap of 6 units lands
  // behind it.
  Wall(At(0, 4), {2, 2});
  // A dash stops at its aim unless stopByExternalPos is false, when it goes its full 6 units. A
  // chase covers at most 5 and halts 2 short: an aim at 10 gives 5, one at 6 gives 4. An aim at 4
  // sets it off only when forced, and a forced chase at 1.5, already nearer than 2, runs the full
  // 5.
  const struct {
    Ptr<SkillItem> skill;
    Vector3 aim, stand;
    bool forced = false;
  } cases[] = {
      {dash, At(4, 0), At(4, 0)},     {dash, At(9, 0), At(6, 0)},         {fullDash, At(4, 0), At(6, 0)},
      {retreat, At(4, 0), At(-6, 0)}, {fullDash, At(0, -0.2f), At(6, 0)}, {dash, At(0, 9), At(0, 3)},
      {leap, At(0, 9), At(0, 6)},     {chase, At(10, 0), At(5, 0)},       {chase, At(6, 0), At(4, 0)},
      {chase, At(4, 0), At(0, 0)},    {chase, At(4, 0), At(2, 0), true},  {chase, At(1.5f, 0), At(5, 0), true},
      {chase, At(0, 10), At(0, 3)},
  };
  for (const auto& one : cases) {
    EXPECT_TRUE(Near(Cast(one.skill, one.aim, one.forced).stand, one.stand, 0.05f)) << "case " << &one - cases;
  }

  // A dash cannot do without moving and is refused; a chase is still allowed but fires from where
  // the hero stands.
  hero->BatCtrl()->curAbnormalStatus = AbnormalType::notMove;
  EXPECT_FALSE(Cast(dash, At(4, 0)).possible);
  const Plan rooted = Cast(chase, At(10, 0) + Vector3::Up);
  EXPECT_TRUE(rooted.possible && Near(rooted.stand, At(0, 0)) && Near(rooted.aim, At(10, 0)));
}

TEST_F(SkillItems, AShotLandsOnGroundThatItCanReach) {
  const auto area = Skill(kStanding), dart = Skill(R"("ballistic": [{"moveSpeed": 900}])");
  const auto wave = Skill(R"("ballistic": [{"moveSpeed": 900, "crossWall": false}])");
  Wall(At(0, 4), {2, 2});
  Floor(At(-5, 0) + Vector3::Up, {2, 2});
  // The dart passes the wall, the wave stops before it. Beyond the yard the dart loses only its
  // height, whereas the area is drawn back to the edge. Without a ballistic the shot lands 0.01
  // ahead of the hero, although aimed to his side.
  const struct {
    Ptr<SkillItem> skill;
    Vector3 aim, lands;
  } cases[] = {
      {dart, At(-5, 0), At(-5, 0) + Vector3::Up},
      {dart, At(0, 9), At(0, 9)},
      {wave, At(0, 9), At(0, 3)},
      {dart, At(25, 0) + Vector3::Up, At(25, 0)},  // beyond the yard
      {area, At(25, 0), At(19.9f, 0)},
      {Skill(R"("ballistic": [])"), At(0, 0.2f), At(0.01f, 0)},
  };
  for (const auto& one : cases) {
    EXPECT_TRUE(Near(Cast(one.skill, one.aim).aim, one.lands, 0.005f)) << "case " << &one - cases;
  }

  // The middle target is empty and takes over the first one's place, already brought down to the
  // ground.
  std::vector<BattleTarget> targets{{5, At(3, 0) + Vector3::Up}, {}, {6, At(1, 1)}}, nobody;
  Vector3 stand;
  EXPECT_TRUE(SkillHelper::GetActualFirePos(*dart, *hero->characterWrap, false, nobody, stand, 2));
  EXPECT_TRUE(SkillHelper::GetActualFirePos(*dart, *hero->characterWrap, false, targets, stand, 2));
  EXPECT_EQ(targets.at(0).id, 5);
  EXPECT_TRUE(Near(targets.at(1).pos, At(3, 0)));
  EXPECT_TRUE(Near(targets.at(2).pos, At(1, 1)));

  // The search for ground goes upward too: the raised floor is 10 units above this point.
  EXPECT_TRUE(Near(SkillHelper::AdjustNavmeshPos(At(-5, 0) - Vector3::Up * 9, 30), At(-5, 0) + Vector3::Up));
  EXPECT_TRUE(Near(SkillHelper::AdjustNavmeshPos(At(25, 0) + Vector3::Up, 30), At(25, 0)));
}

TEST_F(SkillItems, OnlyARevivalFindsTheDead) {
  const auto fallen = Appear({.id = 9, .kind = RoleType::PLAYER, .at = At(3, 0), .hp = 0});
  fallen->characterWrap->SetType(IdentityType::friendPlayer);
  const auto target = [&](int rule) {
    const auto skill = Skill(R"("ballistic": [{"onEffectTargetType": )" + std::to_string(IdentityType::allPlayer) +
                             R"(, "selectTargetType": )" + std::to_string(rule) + "}]");
    std::vector<BattleTarget> targets(1);
    int remembered = BattleTarget::kNobody;
    SkillHelper::AutoGetTarget(*skill, true, *hero->characterWrap, targets, remembered);
    return targets.front().id;
  };
  // Both rules meet the same body, so the rule alone decides whether it is found.
  constexpr int kNearest = 1, kDead = 10;
  EXPECT_EQ(target(kDead), 9);
  EXPECT_EQ(target(kNearest), BattleTarget::kNobody);
}

}  // namespace G
