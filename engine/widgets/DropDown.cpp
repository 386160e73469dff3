#include "engine/widgets/DropDown.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/Text.h"

namespace engine {

void DropDown::Fields(Binder& b) {
  Control::Fields(b);
  b.PartIfAny(caption, "Label");
  b.Field(caption, "caption");
  b.Field(options_, "options");
  b.Field(value_, "value");
  b.Field(changed, "changed");
}

int DropDown::Held(int value) const { return std::clamp(value, 0, std::max(static_cast<int>(options_.size()) - 1, 0)); }

void DropDown::SetOptions(std::vector<std::string> options) {
  options_ = std::move(options);
  SetQuietly(value_);
}

void DropDown::SetValue(int value) {
  const int old = value_;
  SetQuietly(value);
  if (value_ != old) changed.Raise(value_);
}

void DropDown::SetQuietly(int value) {
  value_ = Held(value);
  if (caption) caption->SetText(options_.empty() ? "" : options_.at(static_cast<std::size_t>(value_)));
}

}  // namespace engine
