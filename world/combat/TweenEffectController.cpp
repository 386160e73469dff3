/*
 * Animates what pops up in battle and in the interface: damage numbers, buff hints, and item icons
 * that fly to the bag. Each number or hint is placed, made opaque again and set moving by tweens,
 * and the end of its motion hands the node back to its pool. Fades run beside the motion and do
 * not decide when a node is returned. Icons belong to no pool here: they are created for one
 * flight and destroyed after it, and a queue spaces them out.
 */
#include "world/combat/TweenEffectController.h"

#include "config/define/MainUIAddtionType.h"
#include "config/define/RoleType.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/motion/Animator.h"
#include "engine/widgets/Image.h"
#include "features/items/widgets/ItemCell.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"
#include "ui/dialogs/PopTips.h"
#include "util/RandomUtil.h"
#include "world/combat/BuffMgr.h"
#include "world/combat/HurtNumberMgr.h"

namespace G {

void TweenEffectController::doDisplayMove(const Ref<SceneNode>& display, Vector3 startPos, Vector3 endPos, int type,
                                          float time) {
  // Only the sideways place comes from the end position; the height is 150 above the start.
  const Vector3 top{endPos.x, startPos.y + 150, endPos.z};
  display->Transform().SetPosition(startPos);
  switch (type) {
    case RoleType::PLUS:
      return Rise(display, top, time);
    case RoleType::CRIT: {
      constexpr Vector3 kRest = Vector3::One * 0.8f;
      display->Transform().SetLocalScale(kRest);
      // The number jumps to 2.5 within 0.01 seconds, holds until 0.05 and is back at 0.8 by 0.07,
      // while the rise below runs on beside it.
      Sequence()
          .Insert(0, Tween::Scale(display, Vector3::One * 2.5f, 0.01f, {.ease = Ease::OutBack}))
          .Insert(0.05f, Tween::Scale(display, kRest, 0.02f, {.ease = Ease::Linear}));
      return Rise(display, top, time);
    }
    case RoleType::MINUS:
    case RoleType::MINUS_PLAYER:
    case RoleType::PET_MINUS:
    case RoleType::MISS:
      // These types are moved by the animator, so the end position and the time have no effect on
      // them.
      return PlayNumberAsset(display);
  }
}

// The fade ends after 0.5 + 0.5 = 1 second, but the end of the move returns the node, so a time
// under 1 returns it before it has faded out.
void TweenEffectController::Rise(const Ref<SceneNode>& display, Vector3 to, float time) {
  MakeOpaque(display);
  FadeOut(display, 0.5f, 0.5f);
  Tween::Move(display, to, time, {.onComplete = [display] { numberMoveEnd(display); }});
}

void TweenEffectController::PlayNumberAsset(const Ref<SceneNode>& display) {
  // Loaded with the first number and shared by those that follow.
  if (!hpNumber) hpNumber = ResourcesMgr::Load<AnimatorController>("hpNumber");
  display->Add<Animator>()->controller = hpNumber;
  MakeOpaque(display);
  FadeOut(display, 0.43f, 0.5f);
  // There is no tween to report the end, so a delay does. The fade is over at 0.43 + 0.5 = 0.93
  // seconds, just before the node is returned.
  DelayToInvokeDo([display] { numberMoveEnd(display); }, 1);
}

void TweenEffectController::doDisplayMove(const Ref<SceneNode>& numObj, Vector3 startPos, CharacterDamageType hpType) {
  using enum CharacterDamageType;
  numObj->Transform().SetPosition(startPos);
  // Must come before the chosen motion, whose fade has to start from full opacity.
  MakeOpaque(numObj);
  switch (hpType) {
    case Damage:
    case DamageThrough:
    case DamageBlock:
      return DoDamage(numObj);
    case DamageCrit:
      return DoDamageCrit(numObj);
    case SelfDamage:
    case SelfDamageCrit:
    case SelfDamageThrough:
    case SelfDamageBlock:
      return DoSelfDamage(numObj);
    case Cure:
      return DoCure(numObj);
    case Default:
      return;
  }
}

void TweenEffectController::DoDamage(const Ref<SceneNode>& numObj) {
  // The sizes are absolute here: whatever scale the number had, it swells to 1.6 and rests at 0.6.
  Swell(numObj, Vector3::One * 1.6f, Vector3::One * 0.6f);
  Toss(numObj, 65, -35, 0.7f);
}

void TweenEffectController::DoDamageCrit(const Ref<SceneNode>& numObj) {
  // A critical number swells in proportion to its present scale, which is read before the first
  // tween changes it.
  const Vector3 scale = numObj->Transform().LocalScale();
  Swell(numObj, scale * 2.2f, scale * 0.8f);
  Toss(numObj, 80, -40, 1);
}

// The fall takes over in the middle of the rise.
void TweenEffectController::Toss(const Ref<SceneNode>& numObj, float height, float drift, float fallSeconds) {
  // Read before either tween starts, so that both parts are measured from the same place.
  const Vector3 from = numObj->Transform().Position();
  Tween::MoveLocal(numObj, {from.x + 10, from.y + height, 0}, 0.5f);
  // The rise would last until 0.5 seconds, but the fall starts at 0.2. Plain damage is returned
  // after 0.2 + 0.7 = 0.9 seconds and a critical hit after 1.2. The end lies 30 below the start.
  Tween::MoveLocal(numObj, from + Vector3{drift, -30, 0}, fallSeconds,
                   {.ease = Ease::InSine, .delay = 0.2f, .onComplete = [numObj] { numberMoveEnd(numObj); }});
}

// The whole swell takes 0.15 seconds and is over before the fall of Toss begins at 0.2.
void TweenEffectController::Swell(const Ref<SceneNode>& numObj, Vector3 most, Vector3 rest) {
  Sequence()
      .Append(Tween::Scale(numObj, most, 0.05f, {.ease = Ease::OutSine}))
      .Append(Tween::Scale(numObj, rest, 0.1f, {.ease = Ease::InSine}));
}

void TweenEffectController::DoSelfDamage(const Ref<SceneNode>& numObj) {
  // The jump takes 0.15 seconds and the number then hangs for 0.2, so it leaves at 0.35.
  constexpr float kJump = 0.15f, kLeave = kJump + 0.2f;
  const Vector3 from = numObj->Transform().Position();
  // The fade and the last move both run from 0.35 to 1.35 seconds, so the number has just vanished
  // when the sequence returns it.
  FadeOut(numObj, kLeave, 1);
  Sequence({.onComplete = [numObj] { numberMoveEnd(numObj); }})
      .Append(Tween::Jump(numObj, from + Vector3::Up * 100, 2, 1, kJump))
      .Insert(kLeave, Tween::Scale(numObj, numObj->Transform().LocalScale() * 0.8f, 0.5f))
      .Insert(kLeave, Tween::Move(numObj, Axis::Y, from.y + 150, 1));
}

void TweenEffectController::DoCure(const Ref<SceneNode>& numObj) {
  constexpr float kPulse = 0.1f;
  const Vector3 from = numObj->Transform().Position() + Vector3{60, -50, 0}, scale = numObj->Transform().LocalScale();
  // The shifted place has to be set before the sequence runs, since its last move is counted from
  // there.
  numObj->Transform().SetPosition(from);
  // The fade runs from 0.6 to 0.9 seconds, while the sequence returns the node only at 0.2 + 1.2 =
  // 1.4.
  FadeOut(numObj, 2 * kPulse + 0.4f, 0.3f);
  Sequence({.onComplete = [numObj] { numberMoveEnd(numObj); }})
      .Append(Tween::Scale(numObj, scale * 1.3f, kPulse))
      .Append(Tween::Scale(numObj, scale * 0.6f, kPulse))
      .Append(Tween::Move(numObj, from + Vector3{45, 45, 0}, 1.2f));
}

void TweenEffectController::numberMoveEnd(const Ref<SceneNode>& obj) {
  // The node may have been destroyed while its tween or delay was running, and only a living one
  // goes back to the pool.
  if (obj) HurtNumberMgr::poolNumbetInList(obj);
}

void TweenEffectController::doBuffMove(const Ref<SceneNode>& display, Vector3 startPos, Vector3 endPos, int type) {
  static constexpr std::array<Vector2, 4> sides{{{50, 10}, {-50, 10}, {150, -10}, {-150, -10}}};
  display->Transform().SetPosition(startPos);
  if (!BuffHintType::IsKnown(type)) return;
  // Own hints are spread over four sides so that several at once do not cover each other; the rest
  // share the last side, far to the left.
  const Vector2 side = BuffHintType::IsOwn(type) ? sides.at(RandomUtil::getRandomInt(0, 3)) : sides.back();
  // With a side of (50, 10), a start at height 300 and an end at x 400, the hint lands at (450,
  // 310).
  const Vector3 landing{endPos.x + side.x, startPos.y + side.y, endPos.z};

  display->Transform().SetLocalScale(Vector3::One * 0.8f);
  MakeOpaque(display);
  // The fade ends at 1 + 0.5 = 1.5 seconds, together with the path whose end returns the hint.
  FadeOut(display, 1, 0.5f);
  Sequence({.onComplete = [display] { buffMoveEnd(display); }})
      .Append(Tween::Path(display, Arc(startPos, landing, 100), 1.5f, true, 0, {.ease = Ease::InSine}))
      .Insert(0, Tween::Scale(display, Vector3::One * 1.5f, 0.1f, {.ease = Ease::OutBack}))
      .Insert(0.1f, Tween::Scale(display, Vector3::One, 0.1f, {.ease = Ease::Linear}));
}

void TweenEffectController::buffMoveEnd(const Ref<SceneNode>& obj) {
  if (obj) BuffMgr::poolBuffInList(obj);
}

void TweenEffectController::addFlyIconList(int itemId) {
  // An item that PopTips is drawing at the moment gets no icon of its own.
  if (!PopTips::IsBeingDrawn(itemId)) flyIconList.Push(itemId);
}

void TweenEffectController::queueFlyIcon(int itemId) {
  constexpr float kApart = 0.2f;
  playIconFlyEffect(itemId);
  // The entry is reported done after 0.2 seconds, although its icon is under way for 1.1, so
  // several icons can be in the air at once.
  DelayToInvokeDo([this] { flyIconList.Done(); }, kApart);
}

void TweenEffectController::playIconFlyEffect(int itemId) {
  constexpr Vector3 kStart{100, 0, 0}, kCorner{457.7f, 135.2f, 0};  // where there is no bag
  constexpr float kFade = 0.3f, kFlight = 0.5f;
  SceneNode& layer = UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node();
  const auto cell = ItemCell::Create();
  const auto icon = RefTo(&cell->Node());
  cell->UpdateItemCell(itemId);
  icon->Add<engine::FadeGroup>()->blocksTouches = false;  // it crosses the buttons
  icon->SetParent(&layer, false);
  icon->Transform().SetLocalScale(Vector3::One * 0.8f);
  icon->Transform().SetLocalPosition(kStart);
  // Sets a faint start at once, from which the next call fades in. Without it the icon would show
  // at full strength first.
  cell->doFade(0.1f, 0);
  cell->doFade(1, kFade);

  const auto bag = MainUIAddtionType::btnBackPackAnchor;
  // The corner is given in the layer's own coordinates and the path runs in the world's, hence the
  // conversion. A bag replaces x and y only, so the icon keeps the depth of its layer.
  Vector3 end = layer.Transform().ToWorld(kCorner);
  if (bag) end = {bag->Transform().Position().x, bag->Transform().Position().y, end.z};
  // The negative height makes the path sag below the straight line.
  const auto way = Arc(icon->Transform().Position(), end, -30);
  // The wait lets the fade-in finish before the flight. The icon then fades while it shrinks: 0.3
  // + 0.5 + 0.3 = 1.1 seconds until it is destroyed.
  Sequence({.onComplete = [icon] { Destroy(icon); }})
      .Wait(kFade)
      .Append(Tween::Path(icon, way, kFlight))
      .Call([cell] { cell->doFade(0, kFade); })
      .Append(Tween::Scale(icon, Vector3::One * 0.5f, kFade));
}

// Pictures come faded out of their pools.
void TweenEffectController::MakeOpaque(const Ref<SceneNode>& display) {
  for (const auto& image : display->AllBelow<Image>()) image->SetAlpha(1);
}

// Each picture below the node gets its own tween, so a number made of several digits fades as one.
void TweenEffectController::FadeOut(const Ref<SceneNode>& display, float delay, float seconds) {
  for (const auto& image : display->AllBelow<Image>()) Tween::Fade(image, 0, seconds, {.delay = delay});
}

std::vector<Vector3> TweenEffectController::Arc(Vector3 from, Vector3 to, float height) {
  // The middle point is lifted by the height: from (0, 0) to (200, 0) with 100 it is (100, 100).
  // The points are fixed now, so a target that moves later is not followed.
  return {from, (from + to) / 2 + Vector3::Up * height, to};
}

}  // namespace G
