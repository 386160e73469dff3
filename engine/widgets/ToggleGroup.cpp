/*
 * Keeps the list of toggles that belong together and finds the one that is on. Toggle calls Join
 * and Leave, and turns the others off itself through Toggles(). Entries whose reference has gone
 * empty are skipped when reading and swept out at the next Join.
 */
#include "engine/widgets/ToggleGroup.h"

#include "engine/scene/Binder.h"
#include "engine/widgets/Toggle.h"

namespace engine {

void ToggleGroup::Fields(Binder& b) { b.Field(allowOff, "allowOff"); }

void ToggleGroup::Join(Toggle& toggle) {
  std::erase_if(toggles_, [](const Ref<Toggle>& known) { return !known; });
  const Ref<Toggle> joined(&toggle);
  // Joining twice keeps one entry, so Toggle::Fields may call Join again.
  if (std::find(toggles_.begin(), toggles_.end(), joined) == toggles_.end()) toggles_.push_back(joined);
}

void ToggleGroup::Leave(const Toggle& toggle) {
  std::erase_if(toggles_, [&](const Ref<Toggle>& known) { return known.Get() == &toggle; });
}

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
  std::vector<Ref<Toggle>> alive;
  std::copy_if(toggles_.begin(), toggles_.end(), std::back_inserter(alive), [](const auto& one) { return bool(one); });
  return alive;
}

Ref<Toggle> ToggleGroup::On() const {
  for (const auto& toggle : toggles_) {
    if (toggle && toggle->IsOn()) return toggle;
  }
  return {};
}

void ToggleGroup::SetAllOff() {
  // Works on a copy, since a listener may change the list.
  for (const auto& toggle : Toggles()) {
    if (toggle) toggle->SetOn(false);
  }
}

}  // namespace engine
