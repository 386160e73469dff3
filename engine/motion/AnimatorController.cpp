/*
 * Keeps the states of an animator under the hash of their names and makes the hooks that ride on
 * them. Read feeds each record to Add, which sorts the events before it stores the state, while
 * Invent makes a controller that answers for states it doesn't hold. Hooks come from a registry by
 * class name.
 */
#include "engine/motion/AnimatorController.h"

namespace engine {

// Built on first use, so a Register that runs during static initialization already finds it.
std::unordered_map<std::string, StateHook::Maker>& StateHook::Makers() {
  static std::unordered_map<std::string, Maker> makers;
  return makers;
}

std::unique_ptr<StateHook> StateHook::Make(const Json& record) {
  const std::string& name = record.At("class").Text();
  const auto maker = Makers().find(name);
  if (maker == Makers().end()) throw Fault("no state hook " + name);
  auto hook = maker->second();
  record.Read(*hook);
  return hook;
}

// Callers tell the two kinds apart, files do not.
Ref<Object> AnimatorController::Read(const Json& record) {
  const Ref<AnimatorController> made = new AnimatorOverrideController;
  for (const auto& [name, state] : record.At("states").Members()) made->Add(name, state.As<AnimatorState>());
  return made;
}

Ref<Object> AnimatorController::Invent() {
  const Ref<AnimatorController> made = new AnimatorOverrideController;
  made->everyState = true;
  return made;
}

void AnimatorController::Sort(AnimatorState& state) {
  const auto earlier = [](const ClipEvent& a, const ClipEvent& b) { return a.time < b.time; };
  // Stable, so events of the same moment keep their order in the asset.
  std::stable_sort(state.events.begin(), state.events.end(), earlier);
}

void AnimatorController::Add(std::string_view name, AnimatorState state) {
  Sort(state);
  // Must precede the insertion, after which states_ is no longer empty.
  if (states_.empty()) first_ = name;
  states_[NameHash(name).value] = std::move(state);
}

const AnimatorState* AnimatorController::Find(NameHash name) const {
  static const AnimatorState madeUp;
  const auto found = states_.find(name.value);
  if (found != states_.end()) return &found->second;
  return everyState ? &madeUp : nullptr;
}

}  // namespace engine
