/*
 * Turns a position and a visible share into the stretch of a handle along its track, and a press
 * or drag there back into a position. SetValue raises `changed` when the held value differs;
 * SetQuietly moves the handle alone.
 */
#include "engine/widgets/ScrollBar.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Binder.h"

namespace engine {

void ScrollBar::Fields(Binder& b) {
  Control::Fields(b);
  b.PartIfAny(handle, "Handle");
  b.Field(handle, "handle");
  b.Field(way, "way");
  b.Field(value_, "value");
  b.Field(size_, "size");
  b.Field(changed, "changed");
}

void ScrollBar::Turned(bool on) {
  if (on) Show();
}

void ScrollBar::SetValue(float value) {
  const float old = value_;
  SetQuietly(value);
  if (value_ != old) changed.Raise(value_);
}

void ScrollBar::SetQuietly(float value) {
  value_ = value > 0 ? std::min(value, 1.0f) : 0;
  Show();
}

void ScrollBar::SetSize(float size) {
  size_ = size > 0 ? std::min(size, 1.0f) : 0;
  Show();
}

void ScrollBar::Show() {
  // The handle has 1 - size_ of the track to travel: value 0.5 and size 0.2 give 0.4 to 0.6.
  const float from = value_ * (1 - size_);
  if (handle) StretchAlong(*handle, way, from, from + size_);
}

bool ScrollBar::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind == PointerKind::Down || kind == PointerKind::Drag) {
    const auto track = handle ? handle->Parent() : RefTo(&Node());
    // A handle that fills the track has nowhere to go, and the division by 1 - size_ below would
    // be one by zero.
    const auto part = IsInteractable() && track && size_ < 1 ? PlaceOnTrack(*track, way, data) : std::nullopt;
    if (part) SetValue((*part - size_ / 2) / (1 - size_));  // the handle's middle goes to the pointer
  }
  const bool pulled = kind == PointerKind::BeginDrag || kind == PointerKind::Drag || kind == PointerKind::EndDrag;
  return Control::PointerEvent(kind, data) || pulled;
}

}  // namespace engine
