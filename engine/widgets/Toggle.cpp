/*
 * Keeps an on/off state that a click or a call changes, and fades the check mark to match. SetOn
 * is the full path: it clears the others of the group, stores the state and then tells the
 * listeners. SetQuietly only stores and shows, so it neither raises `changed` nor touches the
 * group.
 */
#include "engine/widgets/Toggle.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/ToggleGroup.h"

namespace engine {

void Toggle::Fields(Binder& b) {
  Control::Fields(b);
  b.Field(on_, "isOn");
  b.Field(check, "check");
  b.Field(group_, "group");
  b.Field(changed, "changed");
  // Reached by every way of making a toggle, so that hidden ones belong to their group too.
  if (group_) group_->Join(*this);
}

void Toggle::Turned(bool on) {
  if (on) Show();
}

void Toggle::Show() {
  if (check) check->CrossFade(on_ ? 1 : 0, 0);
}

void Toggle::SetGroup(const Ref<ToggleGroup>& group) {
  if (group_ == group) return;
  if (group_) group_->Leave(*this);
  group_ = group;
  if (!group_) return;
  group_->Join(*this);
  if (on_) TurnOthersOff();
}

void Toggle::TurnOthersOff() {
  if (!group_) return;
  // Toggles() hands out a copy, so a listener that joins or leaves the group during SetOn does not
  // disturb this loop.
  for (const auto& other : group_->Toggles()) {
    if (other && other.Get() != this && other->IsOn()) other->SetOn(false);
  }
}

void Toggle::SetOn(bool on) {
  if (on == on_) return;
  if (on) TurnOthersOff();
  if (on == on_) return;  // a listener of the others was faster
  SetQuietly(on);
  changed.Raise(on);
}

void Toggle::SetQuietly(bool on) {
  on_ = on;
  Show();
}

bool Toggle::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind == PointerKind::Click && IsInteractable()) {
    // Only clicks are held back here; SetOn(false) from code still switches the last one off.
    const bool last = on_ && group_ && !group_->allowOff;
    if (!last) SetOn(!on_);
  }
  return Control::PointerEvent(kind, data);
}

}  // namespace engine
