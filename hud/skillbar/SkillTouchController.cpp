/*
 * Turns presses, drags and releases on a skill button into onMoveStart, onMove and onMoveEnd, for
 * skills that are aimed with a stick and for those that are just pressed. The group lets one
 * button at a time take part. canUseSkill is also set from outside and may change during a press,
 * so begun remembers whether a start was announced that needs an end. Release and resetController
 * both finish in Rest, which returns the stick, the flags and the tip to their idle state.
 */
#include "hud/skillbar/SkillTouchController.h"

#include "config/define/MsgType.h"
#include "config/records/SystemParamPo.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "framework/MessagerMgr.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void SkillTouchGroup::addTouchController(const Ref<SkillTouchController>& controller) {
  // A controller is listed once, however often it is added.
  if (std::ranges::count(listTouchController, controller) == 0) listTouchController.push_back(controller);
}

bool SkillTouchGroup::isOtherTouchActive(const SkillTouchController& me) const {
  return std::ranges::any_of(listTouchController,
                             [&](const auto& other) { return other && other.Get() != &me && other->pointerDown(); });
}

void SkillTouchController::Fields(Binder& b) {
  b.Part(touch, "Touch");
  b.Part(thumb, "Thumb");
  b.Part(touchActive, "TouchActive");
  b.Part(touchCancel, "TouchCancel");
}

void SkillTouchController::Created() {
  const auto slot = Node().Parent();
  icon = slot->Find("Image");
  // The cancel spot is looked up next to the slots, so the buttons under one parent share it. A
  // group is needed somewhere above the slot, as it is used unchecked below.
  cancel = slot->Parent()->Find("CancelSkill");
  group = slot->Above<SkillTouchGroup>();
  group->addTouchController(this);
}

void SkillTouchController::Enabled() {
  const MsgHandler handler(this, &SkillTouchController::OnReset);
  // Taking the handler off first keeps a button that is enabled again from being registered twice.
  MessagerMgr::getInstance().delMessageLister(this, MsgType::SKILL_TOUCH_RESET, handler);
  MessagerMgr::getInstance().addMessageLister(this, MsgType::SKILL_TOUCH_RESET, handler);
}

void SkillTouchController::Frame() {
  // The tip is raised once per press, after the finger has been held long enough.
  if (!isPointerDown || skillTipsShowInvoked) return;
  skillTipShowCD += Clock::DeltaTime();
  if (skillTipShowCD >= ShowTipTime()) invokeSkillTips(true);
}

bool SkillTouchController::PointerEvent(PointerKind kind, PointerData& data) {
  switch (kind) {
    case PointerKind::Down:
      Press(data.position);
      return true;
    case PointerKind::Drag:
      Drag(data.position);
      return true;
    case PointerKind::Up:
      Release(data.position);
      return true;
    default:
      return false;
  }
}

void SkillTouchController::Press(Vector2 finger) {
  reset = false;
  if (group->isOtherTouchActive(*this)) return;
  // This is set before the lock is checked, so holding a locked button still brings up its tip.
  isPointerDown = true;
  if (!canUseSkill) return;
  // The last sibling is drawn on top, so the stick isn't covered by neighbouring buttons.
  Node().Parent()->ToLast();
  isCancel = false;
  initialAnchor = Place(touch->Node());
  if (IsAimed()) ShowStick(true);
  // In a jump no start is announced and begun stays false.
  if (const auto hero = SceneController::CurrentHero(); hero && hero->IsJump()) return;
  begun = true;
  onMoveStart.Raise();
  MoveThumb(finger);
}

void SkillTouchController::Drag(Vector2 finger) {
  constexpr float kCancelRadius = 30;
  if (reset || !canUseSkill || group->isOtherTouchActive(*this)) return;
  if (!IsAimed()) {
    // A skill without aim reports only leaving the icon and coming back. At 40 from its centre
    // each drag raises a cancel, the first one back at 20 raises false, and further ones inside
    // are silent.
    const bool wasOff = std::exchange(isCancel, IsOffIcon(finger));
    if (isCancel || wasOff) onMove.Raise({}, isCancel);
    return;
  }
  isCancel = Distance(OnCanvas(finger), Place(*cancel)) <= kCancelRadius;
  ShowPart(touchCancel, isCancel);
  ShowPart(touch, !isCancel);
  MoveThumb(finger);
  // The direction is the thumb's offset from the centre of the stick, already limited in length by
  // MoveThumb.
  onMove.Raise(thumb->Transform().LocalPosition() - touch->Node().Transform().LocalPosition(), isCancel);
}

void SkillTouchController::Release(Vector2 finger) {
  // After a reset the gesture has already been called off and put to rest, so its release must not
  // end it a second time.
  if (reset) return;
  isPointerDown = false;
  if (!canUseSkill) {
    if (begun) CallOff();  // it has been locked meanwhile
  } else if (!group->isOtherTouchActive(*this)) {
    const bool slidOff = !IsAimed() && IsOffIcon(finger);
    // The finger may have left the icon without a last drag, so the cancel is sent as a move
    // before the end.
    if (slidOff) onMove.Raise({}, true);
    onMoveEnd.Raise(slidOff || isCancel);
  }
  Rest();
}

void SkillTouchController::resetController() {
  // Only a held button reacts. The reset flag then makes the rest of this gesture pass unheard
  // until the next press clears it.
  if (!std::exchange(isPointerDown, false)) return;
  reset = canUseSkill = true;
  CallOff();
  Rest();
}

// Whoever casts goes by the last move.
void SkillTouchController::CallOff() {
  onMove.Raise({}, true);
  onMoveEnd.Raise(true);
}

void SkillTouchController::Rest() {
  if (thumb) thumb->Transform().SetLocalPosition({});
  ShowStick(false);
  if (const auto scene = SceneController::Instance()) scene->rayIsMove = false;
  isCancel = begun = false;
  invokeSkillTips(false);
}

bool SkillTouchController::IsOffIcon(Vector2 finger) const {
  constexpr float kIconRadius = 36;
  return Distance(OnCanvas(finger), Place(*icon)) >= kIconRadius;
}

Vector2 SkillTouchController::Place(const SceneNode& node) { return node.Transform().Position(); }

Vector2 SkillTouchController::OnCanvas(Vector2 finger) {
  return UIManager::uiCamera()->ScreenToWorld({finger.x, finger.y, 0});
}

void SkillTouchController::MoveThumb(Vector2 finger) const {
  constexpr float kOuterRadius = 85;
  // The thumb follows the finger up to 85 from where the stick stood at the press: a finger 100
  // away puts it at 85 in the same direction.
  thumb->Transform().SetLocalPosition(ClampLength(OnCanvas(finger) - initialAnchor, kOuterRadius));
}

void SkillTouchController::ShowStick(bool shown) const {
  ShowPart(touch, shown);
  for (const auto& part : {thumb, touchActive}) ShowPart(part, shown);
  // While another button is held the shared cancel spot is left alone, or this one would hide it
  // from under that finger.
  if (!group || !group->isOtherTouchActive(*this)) ShowPart(cancel, shown);  // all buttons share it
  HideParts(touchCancel);
  if (touch) touch->CrossFade(1, 0.1f);
}

float SkillTouchController::ShowTipTime() {
  constexpr int kParam = 603;
  return text::Float(Param(kParam), 0);
}

void SkillTouchController::invokeSkillTips(bool value) {
  skillTipsShowInvoked = value;
  // Ending the tip also restarts the waiting time for the next press.
  if (!value) skillTipShowCD = 0;
  onSkillTipsShow.Raise(value);
}

}  // namespace G
