/*
 * Keeps the registry of component classes and takes each component through its life. Create binds
 * the parts and runs Created once; Settle compares live_ with what the flags and the node say, and
 * on a change joins or leaves the frame and runs Enabled or Disabled; Leave takes the component
 * out for good. Delayed calls and calls by name find their operation through ClassInfo, which
 * reads it from Fields.
 */
#include "engine/scene/Component.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Calls.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/SceneNode.h"
#include "engine/scene/TemplateFile.h"

namespace engine {

static std::unordered_map<std::string, const ClassInfo*>& ClassesByName() {
  // Made on the first call, so a registration during static initialisation finds it ready in
  // whatever order the files come.
  static std::unordered_map<std::string, const ClassInfo*> classes;
  return classes;
}

void RegisterClass(ClassInfo& info, std::string_view name, std::vector<std::string> templates, const char* file) {
  const auto [at, added] = ClassesByName().emplace(name, &info);
  // Registering the same class again under its name is allowed; only a second class of that name
  // is a fault.
  if (!added && at->second != &info) throw Fault("two component classes named " + std::string(name));
  info.name = name;
  for (auto& path : templates) TemplateFile::Claim(std::move(path), info, file);
}

const ClassInfo* FindClass(std::string_view name) {
  const auto found = ClassesByName().find(std::string(name));
  return found == ClassesByName().end() ? nullptr : found->second;
}

bool ClassInfo::Covers(const Component& component) const {
  const std::size_t number = component.class_->number_;
  // Classes are numbered as their infos are made, so the table may be older than this class. Sized
  // to count_ it fits every number given so far, and new entries start as Unknown.
  if (number >= covered_.size()) covered_.resize(count_);
  Covered& known = covered_[number];
  if (known == Covered::Unknown) known = is(component) ? Covered::Yes : Covered::No;
  return known == Covered::Yes;
}

// The first component asked stands for its whole class: the operations its Fields declares are
// kept for all later lookups. The list isn't changed afterwards, so the pointers returned stay
// valid.
const Operation* ClassInfo::Find(Component& any, std::string_view operation) const {
  if (!read_) {
    Binder binder(any, Binder::Mode::Operations);
    binder.operations_ = &operations_;
    binder.Run();
    read_ = true;
  }
  const auto found = std::find_if(operations_.begin(), operations_.end(),
                                  [&](const Operation& known) { return known.name == operation; });
  return found == operations_.end() ? nullptr : &*found;
}

void Component::SetEnabled(bool on) {
  enabled_ = on;
  Settle();
}

void Component::Create() {
  if (created_ || !Alive() || !node_->ActiveInScene()) return;
  // Set before the hook, so that Created can't set off a second creation.
  created_ = true;
  // Parts that are missing at this point are logged, not made.
  Binder::BindParts(*this, false, true);
  FrameHooks::Run(*this, "Created", [this] { Created(); });
}

void Component::Settle() {
  if (!Alive()) return;
  // Comes before the test for a change, so routines end with the node's activity even on a
  // component that wasn't live. Switching off just the component leaves them running.
  if (!node_->ActiveInScene()) StopRoutines();
  const bool live = created_ && enabled_ && node_->ActiveInScene();
  if (live == live_) return;
  // Set before the hooks: IsLive already gives the new answer inside them, and a hook that calls
  // SetEnabled is compared with the new state.
  live_ = live;
  if (class_->widget) FrameHooks::Run(*this, "Turned", [&] { static_cast<Widget&>(*this).Turn(live); });
  if (live) {
    FrameHooks::Join(*this);
    FrameHooks::Run(*this, "Enabled", [this] { Enabled(); });
  } else {
    FrameHooks::Leave(*this);
    FrameHooks::Run(*this, "Disabled", [this] { Disabled(); });
  }
}

void Component::Leave() {
  EndLife();
  if (live_) {
    FrameHooks::Leave(*this);
    // Disabled isn't run here, but a live widget must still be turned off to balance the arranger
    // count of its box.
    if (class_->widget) FrameHooks::Run(*this, "Turned", [this] { static_cast<Widget&>(*this).Turn(false); });
  }
  StopRoutines();
  Calls::Stop(*this, {});
}

UiRect& Widget::Box() const { return *Node().Rect(); }

void Widget::Turn(bool on) {
  // Counts the live widgets that arrange this box. Arranges must answer the same on both turns, or
  // the count drifts.
  if (Arranges()) Box().arrangers_ += on ? 1 : -1;
  Layout::Touch(Node());
  Turned(on);
}

RoutineHandle Component::StartRoutine(Routine routine) { return Routines::Start(*this, std::move(routine)); }
void Component::StopRoutine(const RoutineHandle& routine) { Routines::Stop(routine); }
void Component::StopRoutines() {
  if (routines_ > 0) Routines::StopAll(*this);
}

void Component::CallLater(std::string_view operation, float seconds) {
  Calls::Add(*this, operation, seconds, std::nullopt);
}
void Component::CallEvery(std::string_view operation, float first, float interval) {
  Calls::Add(*this, operation, first, interval);
}
bool Component::IsCalling(std::string_view operation) const { return Calls::Has(*this, operation); }
void Component::StopCalls(std::string_view operation) { Calls::Stop(*this, operation); }

// The result tells only whether the name was found. Arguments left out reach the operation as
// empty values. CallLater and CallEvery, in contrast, throw on an unknown name.
bool Component::Call(std::string_view operation, std::span<const Any> args) {
  const Operation* found = class_->Find(*this, operation);
  if (found) found->call(*this, args);
  return found != nullptr;
}

}  // namespace engine
