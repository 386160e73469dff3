/*
 * Opens the range indicator for one skill of the hero, drags it and checks the markers, the aim
 * and what is visible. Open writes the kind and the collision shape into the skill first, because
 * the indicator takes its markers from there; dragging comes after. GetTarget then puts the aim
 * into the hero's enemy target. The markers lie below the same scriptlet node as the effects of
 * the fight, and Shape finds them by name.
 */
#include "engine/assets/Material.h"
#include "engine/space/Camera.h"
#include "engine/space/Renderer.h"
#include "tests/world/combat/CastTest.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/SkillIndicator.h"
#include "world/effects/EffectHelper.h"

namespace G {

class RangeIndicator : public CastTest {
 protected:
  using enum SkilllIndicatorType;
  static constexpr int kCircle = 1, kFan = 2, kPoint = 3, kStrip = 4;

  static Ref<SceneNode> Shape(int number) {
    for (const auto& child : ActBatScriptlet::Instance()->Node().Children()) {
      if (child->Name().starts_with("zhixiang_00" + std::to_string(number))) return child;
    }
    return {};
  }
  void Open(SkilllIndicatorType kind, CollidType shape) {
    skill->actData->indicatorType = kind;
    skill->DefaultBallisticData()->collisionType = shape;
    // In hundredths, so the markers below are sized from 3, 2 and 5 units.
    skill->DefaultBallisticData()->collisionBound = {300, 200, 500};
    indicator->OpenRangeIndicator(*skill);
  }
  // From the hero, as the camera sees it.
  Vector3 TakeAim() {
    indicator->GetTarget(*hero->characterWrap, true);
    const float yaw = ActBatSysUtils::GetCurCamera()->Node().Transform().Euler().y;
    const BattleTarget& target = hero->characterWrap->Targets().at(CharacterWrap::kEnemy);
    EXPECT_EQ(target.id, 0);
    // The drag is relative to the camera, so its yaw is turned back out and the expected aims hold
    // for any view.
    return Quaternion::Euler(0, -yaw, 0) * (target.pos - hero->Position());
  }

  const Ptr<SkillIndicator> indicator = ActBatScriptlet::Instance()->indicator;
  const Ptr<SkillItem> skill = Skill(hero, kField);  // of range 8
};

TEST_F(RangeIndicator, MarkersHaveTheShapeOfWhatTheSkillHits) {
  // Strips for fans and cylinders are as long as the range, 8, but a cube's has the cube's own
  // length, 5. The cylinder's 3 is a radius, which makes its strip 6 wide; the point marker is
  // scaled by the 3 itself.
  const struct {
    SkilllIndicatorType kind;
    CollidType shape;
    int marker;
    Vector3 scale;
  } cases[] = {
      {fanSelecter, CollidType::Cube, kFan, {3, 3, 3}},         {fanSelecter, CollidType::Ring, kFan, {1, 1, 1}},
      {dirSelecter, CollidType::Fan, kStrip, {3, 1, 8}},        {dirSelecter, CollidType::Cylinder, kStrip, {6, 1, 8}},
      {dirSelecter, CollidType::Cube, kStrip, {3, 1, 5}},       {pointSelecter, CollidType::Cube, kPoint, {3, 1, 5}},
      {pointSelecter, CollidType::Cylinder, kPoint, {3, 1, 3}}, {lockTarget, CollidType::Cube, kCircle, {8, 8, 8}},
  };
  for (const auto& [kind, shape, marker, scale] : cases) {
    Open(kind, shape);
    EXPECT_TRUE(Near(Shape(marker)->Transform().LocalScale(), scale)) << marker;
  }
}

TEST_F(RangeIndicator, TheCircleOfWhatStrikesAroundTheCasterIsWhatItStrikes) {
  int found = 0;
  for (int school = 1; school <= 6; ++school) {
    for (const auto& action : ActionConfig::GetCfg(school)->datas) {
      for (const BindAttackInfo& art : action->bindAttacks) {
        const SkillItem around({art.bindAttackId, school, action->actionId});
        const auto ballistic = around.DefaultBallisticData();
        if (!around.CastCenterIsCaster() || ballistic->collisionType != CollidType::Cylinder) continue;
        ++found;
        EXPECT_EQ(around.Range(), ballistic->collisionBound.x / 100) << art.bindAttackId;
      }
    }
  }
  // Without this the test would also pass if the filter above let nothing through.
  EXPECT_GT(found, 6);
}

TEST_F(RangeIndicator, TheAimBecomesTheTargetAlsoWithinOneFrame) {
  // A fixed strip reaches the full 8 at a thumb of 30. A dynamic one gives 4 for 30; in proportion
  // 3 would give 0.4, but the aim comes out 1 long.
  const struct {
    SkilllIndicatorType kind;
    bool dynamic;
    Vector2 thumb;
    Vector3 aim;
  } cases[] = {
      {pointSelecter, false, {85, 0}, {7.333f, 0.1f, 0}},
      {fanSelecter, false, {0, -20}, {0, 0, -1}},
      {dirSelecter, false, {-30, 0}, {-8, 0, 0}},
      {dirSelecter, true, {0, 30}, {0, 0, 4}},
      {dirSelecter, true, {3, 0}, {1, 0, 0}},
  };
  skill->calcuRange = true;
  for (const auto& [kind, dynamic, thumb, aim] : cases) {
    skill->boundDynamicLength = dynamic;
    Open(kind, CollidType::Cube);
    indicator->DragIndicator(*skill, thumb);
    // No frame runs between the drag and this call, so the aim must be current without waiting for
    // an update.
    EXPECT_TRUE(Near(TakeAim(), aim, 0.01f));
  }
}

TEST_F(RangeIndicator, CallingOffTintsTheCircleAndHidesTheMarkerUntilTheNextDrag) {
  // Hidden parts still exist but lie no higher than 0, so the height tells what is shown. Red is
  // read from a low green share of the tint.
  const auto look = [&] {
    Settle();
    const bool red = Shape(kCircle)->Below<Renderer>()->OwnMaterial().ColorOf("_TintColor").g < 0.5f;
    return std::tuple(Shape(kCircle)->Transform().Position().y > 0, red, Shape(kPoint)->Transform().Position().y > 0);
  };
  Open(pointSelecter, CollidType::Cube);
  EXPECT_EQ(look(), std::tuple(true, false, false));
  indicator->DragIndicator(*skill, {10, 0});
  EXPECT_EQ(look(), std::tuple(true, false, true));
  indicator->CancleIndicator();
  EXPECT_EQ(look(), std::tuple(true, true, false));
  indicator->DragIndicator(*skill, {10, 0});
  EXPECT_EQ(look(), std::tuple(true, false, true));
  indicator->hideIndicator();
  EXPECT_EQ(look(), std::tuple(false, false, false));
}

TEST_F(RangeIndicator, OnlyTheSkillThatIsAimedTakesTheAim) {
  Wolf(0, 3);
  const auto battle = hero->BatCtrl();
  Open(pointSelecter, CollidType::Cube);
  indicator->DragIndicator(*skill, {10, 0});
  battle->TryRequestBaseAttack();
  battle->TryRequestCastSkill(kWave, false);
  Run(1.5f);
  // The field is still being aimed, so the wave does not get the aim, and neither request above
  // has ended the aiming. Casting the field itself does, and after that the wave is served.
  EXPECT_FALSE(indicator->Serves(*Skill(hero, kWave)));
  battle->TryRequestCastSkill(kField, false);
  EXPECT_TRUE(indicator->Serves(*Skill(hero, kWave)));
}

TEST_F(RangeIndicator, OutlivesTheEffectsOfALongFight) {
  SceneNode& pool = ActBatScriptlet::Instance()->Node();
  // Fills the pool to its limit, each node put in front, so the markers end up behind them all,
  // where the oldest effects lie. The next effect has to make room, and it must not do so at their
  // cost.
  for (int i = 0; i < EffectHelper::MAX_EFFECT_NUM; ++i)
    SceneNode::Make("old", &pool)->Add<EffectNode>()->Node().ToFirst();
  EffectHelper::GetEffectItem0("buff/xuanyun", {}, 1);
  for (const int shape : {kCircle, kFan, kPoint, kStrip}) EXPECT_TRUE(Shape(shape)) << shape;
}

}  // namespace G
