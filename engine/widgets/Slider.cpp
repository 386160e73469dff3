/*
 * Keeps a number within a range and shows it by the place of a handle and the length of a fill. A
 * press or drag gives a share of the track, which SetNormalized turns into a value for SetValue;
 * that one raises `changed` after the new value is stored and shown.
 */
#include "engine/widgets/Slider.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Binder.h"

namespace engine {

void Slider::Fields(Binder& b) {
  Control::Fields(b);
  b.PartIfAny(handle, "Handle");
  b.PartIfAny(fill, "Fill");
  b.Field(handle, "handle");
  b.Field(fill, "fill");
  b.Field(way, "way");
  b.Field(min_, "min");
  b.Field(max_, "max");
  b.Field(whole_, "wholeNumbers");
  b.Field(value_, "value");
  b.Field(changed, "changed");
  value_ = Held(value_);  // hidden ones are read too
}

void Slider::Turned(bool on) {
  if (on) SetQuietly(value_);
}

float Slider::Held(float value) const {
  if (whole_) value = std::round(value);
  // With the ends the wrong way round the first one wins: a range of 5 to 2 holds at 5.
  return value > min_ ? std::min(value, std::max(min_, max_)) : min_;  // also for a number that is none
}

void Slider::SetValue(float value) {
  // Held before it is compared, so that pulling on past an end counts as no change and raises
  // nothing.
  value = Held(value);
  if (value == value_) return;
  SetQuietly(value);
  changed.Raise(value_);
}

void Slider::SetQuietly(float value) {
  value_ = Held(value);
  Show();
}

float Slider::Normalized() const { return max_ > min_ ? (value_ - min_) / (max_ - min_) : 0; }
void Slider::SetNormalized(float part) { SetValue(min_ + (max_ - min_) * part); }

void Slider::SetRange(float min, float max) {
  min_ = min;
  max_ = max;
  SetValue(value_);
  // An unchanged value returns early from SetValue, yet its place may differ: 5 is half of 0 to 10
  // but a quarter of 0 to 20.
  Show();
}

void Slider::SetWholeNumbers(bool whole) {
  whole_ = whole;
  SetValue(value_);
}

void Slider::Show() {
  if (handle) StretchAlong(*handle, way, Normalized(), Normalized());
  if (fill) StretchAlong(*fill, way, 0, Normalized());
}

bool Slider::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind == PointerKind::Down || kind == PointerKind::Drag) {
    const auto track = handle ? handle->Parent() : RefTo(&Node());
    // Without a handle, and with nobody who listens, it is a bar that only shows something.
    const bool usable = IsInteractable() && (handle || !changed.Empty());
    const auto part = usable && track ? PlaceOnTrack(*track, way, data) : std::nullopt;
    if (part) SetNormalized(*part);
  }
  const bool pulled = kind == PointerKind::BeginDrag || kind == PointerKind::Drag || kind == PointerKind::EndDrag;
  return Control::PointerEvent(kind, data) || pulled;
}

}  // namespace engine
