/*
 * Draws a range circle around the hero and a marker for the aim, and turns the marker's final
 * place into the hero's target. Opening sets the circle's scale, which later drags read as the
 * range; a drag chooses and turns the marker; Update then moves both with the hero. The effects
 * load in the background, so scales are kept beside the nodes and applied again on arrival.
 * Closing hides everything and forgets the skill, after which the indicator serves any skill
 * again.
 */
#include "world/combat/SkillIndicator.h"

#include "engine/assets/Material.h"
#include "engine/space/Camera.h"
#include "engine/space/Renderer.h"
#include "world/Ground.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BattleTarget.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillItem.h"
#include "world/effects/EffectController.h"

namespace G {

SkillIndicator::SkillIndicator(const Ref<SceneNode>& parent) {
  static constexpr std::pair<Kind, const char*> kEffects[] = {{Kind::pointSelecter, "zhixiang_003"},
                                                              {Kind::fanSelecter, "zhixiang_002"},
                                                              {kRangeCircle, "zhixiang_001"},
                                                              {Kind::dirSelecter, "zhixiang_004"}};
  for (const auto& [kind, name] : kEffects) {
    // The effect may arrive after the indicator or its parent is gone. It is destroyed then, as
    // nobody else would hold or hide it.
    const auto arrive = [self = RefTo(this), parent, kind = kind](const Ref<SceneNode>& effect) {
      if (!self || !parent) return Destroy(effect);
      effect->SetParent(parent);
      self->Arrive(kind, effect);
    };
    SceneNodeFactory::createEffect(EffectController::EffectPathFolderOther, name, arrive);
  }
}

void SkillIndicator::Arrive(Kind kind, const Ref<SceneNode>& effect) {
  ShapeOf(kind).node = effect;
  // Looks redundant but isn't: the scale may have been set while there was no node to take it.
  SetScale(kind, ShapeOf(kind).scale);
  Hide(effect);
  const auto renderer = kind == kRangeCircle ? effect->Below<Renderer>() : nullptr;
  if (!renderer) return;
  backgroundCircleMat = &renderer->OwnMaterial();
  // Kept before anything tints the circle, as SetCancelled needs it to undo the red.
  backgroundCircleOrigColor = backgroundCircleMat->ColorOf(kTint);
}

// All four must be there, so one effect that is still loading holds back the others too.
bool SkillIndicator::LoadOk() const {
  return std::ranges::all_of(shapes_, [](const Shape& shape) { return bool(shape.node); });
}

Ref<SceneNode> SkillIndicator::CurIndicator() {
  // Relies on the order of the enumeration: the kinds with a marker lie between none and
  // lockTarget. The circle sits at none and so is not returned as a marker.
  const bool marked = _curIndicatorType > Kind::none && _curIndicatorType < Kind::lockTarget;
  return marked ? ShapeOf(_curIndicatorType).node : nullptr;
}

// Hidden nodes stay active, 100 units below the ground, and the next SetPosition brings them back.
void SkillIndicator::Hide(const Ref<SceneNode>& go) {
  if (go) go->Transform().SetPosition({0, -100, 0});
}

void SkillIndicator::SetScale(Kind kind, Vector3 scale) {
  Shape& shape = ShapeOf(kind);
  shape.scale = scale;
  if (shape.node) shape.node->Transform().SetLocalScale(scale);
}

void SkillIndicator::SetCancelled(bool cancelled) {
  constexpr Color kRed{146 / 255.f, 5 / 255.f, 5 / 255.f, 1};
  hasCancle = cancelled;
  // Before the circle has loaded only the flag changes.
  if (backgroundCircleMat) backgroundCircleMat->Set(kTint, cancelled ? kRed : backgroundCircleOrigColor);
}

void SkillIndicator::Update(Vector3 heroPosition) {
  if (!show || !LoadOk()) return;
  ShapeOf(kRangeCircle).node->Transform().SetPosition(heroPosition);
  // After a cancel the circle goes on following the hero, while the marker must stay where Hide
  // has put it.
  if (const auto marker = CurIndicator(); marker && !hasCancle) marker->Transform().SetPosition(heroPosition + _offset);
}

bool SkillIndicator::Serves(const SkillItem& skill) const { return !skill_ || *skill_ == skill.key; }

void SkillIndicator::OpenRangeIndicator(const SkillItem& skill) {
  skill_ = skill.key;
  // The circle is scaled only when the indicator was closed, so calling this again while it is
  // open leaves the circle alone. The marker below is scaled anew each time.
  if (!std::exchange(show, true)) SetScale(kRangeCircle, Vector3::One * skill.Range());
  const Kind kind = skill.actData ? skill.actData->indicatorType : Kind::none;
  if (kind > Kind::none && kind < Kind::lockTarget) SetScale(kind, MarkerScale(skill));
}

// Needs a skill with an action, which both callers have checked. A given length replaces the
// strip's own and has no effect on the other kinds.
Vector3 SkillIndicator::MarkerScale(const SkillItem& skill, std::optional<float> length) {
  const auto ballistic = skill.DefaultBallisticData();
  const CollidType shape = ballistic ? ballistic->collisionType : CollidType::Point;
  // A missing ballistic counts as a Point and leaves here, which is what allows the dereference
  // below. The test relies on the order of the enumeration from Cube to Fan.
  if (shape < CollidType::Cube || shape > CollidType::Fan) return Vector3::One;
  const Vector3 bound = ballistic->collisionBound * kHundredth;
  const bool cube = shape == CollidType::Cube;
  switch (skill.actData->indicatorType) {
    case Kind::fanSelecter:
      return Vector3::One * bound.x;
    case Kind::dirSelecter:  // the bound of a cylinder is a radius
      // A cylinder with a bound of 150 has a radius of 1.5 and gives a strip 3 metres wide, while
      // a cube's bound is the width already.
      return {shape == CollidType::Cylinder ? 2 * bound.x : bound.x, 1,
              length.value_or(cube ? bound.z : skill.Range())};
    default:
      return {bound.x, 1, cube ? bound.z : bound.x};
  }
}

void SkillIndicator::DragIndicator(const SkillItem& skill, Vector2 thumb) {
  constexpr float kThumbAtRange = 60;
  constexpr float kPointShare = 55 / 85.f;  // keeps the point within the circle at the thumb's farthest
  constexpr float kPointHeight = 0.1f, kShortestStrip = 1;
  if (!skill.actData) return;
  skill_ = skill.key;
  const Kind kind = _curIndicatorType = skill.actData->indicatorType;
  // A drag after a cancel takes the cast up again, which lets Update place the marker once more.
  SetCancelled(false);
  if (kind == Kind::none) return;

  const auto camera = ActBatSysUtils::GetCurCamera();
  const float cameraYaw = camera ? camera->Node().Transform().Euler().y : 0;
  const float range = ShapeOf(kRangeCircle).scale.x;
  // With a range of 8 and the thumb 30 to the right the reach is 4 metres. A point marker then
  // stands 4 * 55 / 85, about 2.6 metres, from the hero.
  const Vector2 reach = thumb / kThumbAtRange * range;
  if (kind == Kind::pointSelecter) {
    // Turning by the camera's yaw makes a push up the screen lead away from the viewer, whatever
    // way the camera looks.
    _offset =
        Quaternion::Euler({0, cameraYaw, 0}) * Vector3{reach.x * kPointShare, kPointHeight, reach.y * kPointShare};
    return;
  }
  // Strips and fans start at the hero, so an offset left by an earlier point marker has to go.
  _offset = {};
  if (const auto marker = CurIndicator()) {
    // The arguments are x before y, so the angle counts from straight up: a thumb at (0, 1) adds 0
    // degrees and one at (1, 0) adds 90.
    marker->Transform().SetEuler({0, cameraYaw + std::atan2(thumb.x, thumb.y) * kDegrees, 0});
  }
  if (kind == Kind::dirSelecter && skill.calcuRange) {
    // A lash that ends where it is aimed gets a strip as long as the thumb's reach, others get the
    // full range. The least length keeps the strip visible when the thumb is near the centre.
    SetScale(kind, MarkerScale(skill, std::max(skill.boundDynamicLength ? Length(reach) : range, kShortestStrip)));
  }
}

void SkillIndicator::CancleIndicator() {
  Hide(CurIndicator());
  SetCancelled(true);
}

void SkillIndicator::GetTarget(CharacterWrap& hero, bool getInputPos) {
  if (show && getInputPos && CurIndicator() && LoadOk()) {
    Update(hero.Trans()->Transform().Position());  // a flick ends before the frame that would place the marker
    // The id 0 together with a point tells the choice of targets that a place is aimed at, not a
    // fighter.
    hero.Targets().at(CharacterWrap::kEnemy).Set(0, AimPoint());
  }
  // Runs on every path, so a call without the aim simply closes the indicator.
  hideIndicator();
}

void SkillIndicator::Close(CharacterWrap& hero, const SkillItem& skill) {
  if (Serves(skill)) GetTarget(hero, false);
}

// Call it only while a marker is current. A point marker is the aim itself; a strip aims at its
// far end, and a fan 1 metre ahead, which gives the direction alone.
Vector3 SkillIndicator::AimPoint() {
  const Transform& marker = CurIndicator()->Transform();
  if (_curIndicatorType == Kind::pointSelecter) return marker.Position();
  const float length = _curIndicatorType == Kind::dirSelecter ? ShapeOf(Kind::dirSelecter).scale.z : 1;
  return marker.Position() + marker.Forward() * length;
}

// Also takes the red off the circle, so that the next opening starts with its own colour.
void SkillIndicator::hideIndicator() {
  _curIndicatorType = Kind::none;
  for (const Shape& shape : shapes_) Hide(shape.node);
  SetCancelled(false);
  show = false;
  skill_.reset();
}

}  // namespace G
