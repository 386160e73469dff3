#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Base of buttons that show that they are pressed, and fire in every frame while held longer than the threshold.
class PressEventTrigger : public Component {
 public:
  float durationThreshold = 0;  // seconds
  Event<> onLongPress;

  void setDuration(float duration) { durationThreshold = duration; }

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
  void Disabled() override { isPointerDown = false; }  // the release would never come
  bool PointerEvent(PointerKind kind, PointerData& data) override;

  virtual void Pressed() = 0;
  virtual void Released() = 0;
  void SetOwnScale(float scale) const;

 private:
  bool isPointerDown = false;
  float timePressStarted = 0;
};

class LongPressEventTrigger : public PressEventTrigger {
 public:
  LongPressEventTrigger() { durationThreshold = 0.1f; }
  Event<> onLeave, onStart;

 protected:
  void Fields(Binder& b) override;
  void Disabled() override;
  void Pressed() override;
  void Released() override;

 private:
  bool held_ = false;
};

// Shrinks what it holds.
class ButtonPressEventTrigger : public PressEventTrigger {
 protected:
  void Pressed() override { SetChildScale(0.9f); }
  void Released() override;

 private:
  void SetChildScale(float scale) const;
};

class ButtonPressEventParentTrigger : public PressEventTrigger {
 protected:
  void Pressed() override { SetOwnScale(1.05f); }
  void Released() override;
};

class ButtonPressEventParentShrinkTrigger : public ButtonPressEventParentTrigger {
 protected:
  void Pressed() override { SetOwnScale(0.9f); }
};

class BtnShrinkTrigger : public PressEventTrigger {
 public:
  Event<> onPointerUp;

 protected:
  void Fields(Binder& b) override;
  void Pressed() override { SetOwnScale(0.95f); }
  void Released() override;
};

// Gives way towards its corner of the screen: 1 top left, 2 top right, 3 bottom right, 4 bottom left.
class BtnInCornerPress : public PressEventTrigger {
 public:
  int corner = 0;
  float moveX = 2, moveY = 2;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Pressed() override;
  void Released() override;

 private:
  Vector2 startPos;
};

}  // namespace G
