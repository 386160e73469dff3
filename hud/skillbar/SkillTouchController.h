#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class SkillTouchController;
struct MsgArgs;

// Lets one button of the skill bar be worked at a time.
class SkillTouchGroup : public Component {
 public:
  void addTouchController(const Ref<SkillTouchController>& controller);
  bool isOtherTouchActive(const SkillTouchController& me) const;

 private:
  std::vector<Ref<SkillTouchController>> listTouchController;
};

// Makes a small stick of a finger on a slot of the skill bar: press, drag to aim, release. It knows nothing of skills.
// Its parent is the slot; the slots lie beside the cancel area, under the group.
class SkillTouchController : public Component {
 public:
  static constexpr int kTap = 3;  // as `skillType`: no stick, and a finger that leaves the icon calls it off

  bool canUseSkill = true;  // else a press only shows the tips
  int skillType = kTap;
  Event<> onMoveStart;
  Event<Vector2, bool> onMove;  // the thumb's offset, and whether it calls the cast off
  Event<bool> onMoveEnd;        // the same question
  Event<bool> onSkillTipsShow;

  bool pointerDown() const { return isPointerDown; }
  void resetController();  // ends a press; the release is then ignored

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  void Frame() override;
  void Disabled() override { resetController(); }
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void OnReset(const Any& /*sender*/, const Ptr<MsgArgs>& /*args*/) { resetController(); }
  void Press(Vector2 finger);
  void Drag(Vector2 finger);
  void Release(Vector2 finger);
  void CallOff();
  void Rest();

  bool IsAimed() const { return skillType != kTap; }
  bool IsOffIcon(Vector2 finger) const;
  // All lengths are those of the canvas, whatever the size of the screen.
  static Vector2 Place(const SceneNode& node);
  static Vector2 OnCanvas(Vector2 finger);
  void MoveThumb(Vector2 finger) const;
  void ShowStick(bool shown) const;
  static float ShowTipTime();
  void invokeSkillTips(bool value);

  Ref<Image> touch;  // the stick's base
  Ref<SceneNode> thumb, touchActive, touchCancel, cancel, icon;
  Ref<SkillTouchGroup> group;

  Vector2 initialAnchor;  // the base, at the press
  bool isPointerDown = false, isCancel = false, reset = false;
  bool begun = false;        // `onMoveStart` was raised
  float skillTipShowCD = 0;  // seconds since the press
  bool skillTipsShowInvoked = false;
};

}  // namespace G
