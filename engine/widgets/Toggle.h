#pragma once

#include "engine/widgets/Control.h"

namespace engine {

class ToggleGroup;

// On or off. In a group at most one is on.
class Toggle : public Control {
 public:
  Event<bool> changed;
  Ref<Graphic> check;  // shown while on

  bool IsOn() const { return on_; }
  // Raises `changed` when it does, even on a hidden or disabled toggle. In a group the others go off first.
  virtual void SetOn(bool on);
  void SetQuietly(bool on);

  const Ref<ToggleGroup>& Group() const { return group_; }
  void SetGroup(const Ref<ToggleGroup>& group);

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  void Show();
  void TurnOthersOff();

  bool on_ = false;
  Ref<ToggleGroup> group_;
};

}  // namespace engine
