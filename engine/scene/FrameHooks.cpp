/*
 * Keeps, for each frame hook, a list of the components that override it, sorted by age, and calls
 * them in that order. Join sends a component to the lists its class names, or first to a waiting
 * list if its Started hook is still to come; Start empties that list. The frame functions each
 * walk one or more lists. Each call goes through Run, so a hook that throws is reported and the
 * walk goes on to the next component. All of it shares one static HookLists.
 */
#include "engine/scene/FrameHooks.h"

#include "engine/core/Output.h"
#include "engine/device/Gui.h"
#include "engine/motion/Animator.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"

namespace engine {

// Entries that leave during the walk become holes, those that join wait for the next one.
class HookList {
 public:
  // Goes to joined_ and not to entries_, which a running walk may be reading.
  void Join(Component& component, std::uint32_t age) { joined_.push_back({age, &component}); }
  void Leave(const Component& component, std::uint32_t age) {
    const auto same = [&](const Entry& entry) { return entry.component == &component; };
    if (std::erase_if(joined_, same) > 0) return;
    // The search goes by age alone, so it relies on no two entries sharing one. A hole keeps its
    // age and so doesn't break the order.
    const auto at = std::lower_bound(entries_.begin(), entries_.end(), Entry{age, nullptr});
    if (at != entries_.end() && same(*at)) {
      at->component = nullptr;
      holes_ = true;
    }
  }
  template <class Hook>
  void Walk(const char* name, Hook&& hook) {
    // Holes go before the merge: a component that left and joined again with the same age would
    // otherwise lie beside its own hole, and Leave could stop at the hole.
    if (holes_) {
      std::erase_if(entries_, [](const Entry& entry) { return !entry.component; });
      holes_ = false;
    }
    if (!joined_.empty()) {
      // Only the new tail is sorted, then merged: ages 1, 4, 9 joined by 7, 3 become 1, 4, 9, 3, 7
      // and then 1, 3, 4, 7, 9.
      const auto old = static_cast<std::ptrdiff_t>(entries_.size());
      entries_.insert(entries_.end(), joined_.begin(), joined_.end());
      joined_.clear();
      std::sort(entries_.begin() + old, entries_.end());
      std::inplace_merge(entries_.begin(), entries_.begin() + old, entries_.end());
    }
    for (std::size_t i = 0; i < entries_.size(); ++i) {
      FetchAhead(i);
      // Read at its turn, so a component that an earlier hook took out is passed over.
      if (Component* component = entries_[i].component) FrameHooks::Run(*component, name, [&] { hook(*component); });
    }
  }
  void Clear() { *this = {}; }

 private:
  struct Entry {
    std::uint32_t age;
    Component* component;
    friend bool operator<(const Entry& a, const Entry& b) { return a.age < b.age; }
  };

  // A crowd doesn't fit the processor's cache, so its members are sent for while others run: first a component, then
  // what that one points to.
  void FetchAhead(std::size_t running) const {
    // While entry 4 runs, 6 is sent for; while 5 runs, 6 is read to reach its node.
    if (const Component* later = At(running + 2)) Fetch(later);
    if (const Component* next = At(running + 1)) {
      __builtin_prefetch(next->LifeOf());
      Fetch(&next->Node());
    }
  }
  static void Fetch(const void* object) {
    constexpr int kCacheLine = 64, kLines = 6;
    for (int line = 0; line < kLines; ++line) __builtin_prefetch(static_cast<const char*>(object) + line * kCacheLine);
  }
  const Component* At(std::size_t i) const { return i < entries_.size() ? entries_[i].component : nullptr; }

  std::vector<Entry> entries_, joined_;
  bool holes_ = false;
};

struct HookLists {
  static constexpr std::size_t kCount = 8;  // one for each bit below Started
  std::array<HookList, kCount> lists;
  std::vector<Ref<Component>> waiting;  // for their start

  template <class Act>
  void Each(std::uint16_t hooks, Act act) {
    for (std::size_t i = 0; i < kCount; ++i) {
      // Hooks of binary 101 reach lists 0 and 2. Bits from 8 up have no list.
      if (hooks >> i & 1) act(lists[i]);
    }
  }
  template <class Hook>
  void Walk(ClassInfo::Hook hook, const char* name, Hook act) {
    // The hook must be a single bit below 8 places: a value of 4 picks list 2, while 0 would point
    // outside the array.
    lists[static_cast<std::size_t>(std::countr_zero(static_cast<unsigned>(hook)))].Walk(name, act);
  }
};

static HookLists hookLists;

void FrameHooks::Join(Component& component) {
  const auto hooks = component.Class().hooks;
  if (!component.started_ && hooks & ClassInfo::Started) {
    hookLists.waiting.emplace_back(&component);  // no frame before its start
  } else {
    hookLists.Each(hooks, [&](HookList& list) { list.Join(component, component.age_); });
  }
}

// The waiting list stays as it is: Start drops those that are no longer live.
void FrameHooks::Leave(Component& component) {
  hookLists.Each(component.Class().hooks, [&](HookList& list) { list.Leave(component, component.age_); });
}

void FrameHooks::Start() {
  auto& waiting = hookLists.waiting;
  for (std::size_t i = 0; i < waiting.size(); ++i) {
    // Copied, and reached by index, because Started may add to the list and move it. Those added
    // are started in this same call.
    const Ref<Component> component = waiting[i];
    if (!component || !component->live_ || component->started_) continue;
    // Set before Join, which would otherwise send it back to the waiting list.
    component->started_ = true;
    // Joined before its hook runs, so that a component which switches itself off in Started can be
    // taken out again.
    Join(*component);
    Run(*component, "Started", [&] { component->Started(); });
  }
  waiting.clear();
}

void FrameHooks::FixedFrame() {
  hookLists.Walk(ClassInfo::FixedFrame, "FixedFrame", [](Component& component) { component.FixedFrame(); });
}
void FrameHooks::Frame() {
  hookLists.Walk(ClassInfo::Frame, "Frame", [](Component& component) { component.Frame(); });
}
void FrameHooks::Animate() {
  hookLists.Walk(ClassInfo::Animate, "Animate", [](Component& component) { component.Animate(); });
  hookLists.Walk(ClassInfo::LookAtPass, "LookAtPass", [](Component& component) {
    if (!component.Node().Get<Animator>()) return;
    for (const int layer : {0, 1}) component.LookAtPass(layer);
  });
}
void FrameHooks::LateFrame() {
  hookLists.Walk(ClassInfo::LateFrame, "LateFrame", [](Component& component) { component.LateFrame(); });
}
void FrameHooks::Draw() {
  hookLists.Walk(ClassInfo::WillDraw, "WillDraw", [](Component& component) {
    for (const auto& camera : Camera::All()) {
      // Called once for each camera that sees the layer: layer 5 tests bit 5 of the mask. Liveness
      // is asked anew each time, as the call for an earlier camera may have ended it.
      if (component.IsLive() && camera->cullingMask >> (component.Node().Layer() & 31) & 1) component.WillDraw(camera);
    }
  });
  hookLists.Walk(ClassInfo::DrawPass, "DrawPass", [](Component& component) { component.DrawPass(); });
  Gui::Begin();
  hookLists.Walk(ClassInfo::DebugGui, "DebugGui", [](Component& component) { component.DebugGui(); });
}
void FrameHooks::Clear() { hookLists = {}; }

void FrameHooks::Report(const Component& component, const char* hook) noexcept {
  Output::Catch(std::string(hook) + " of " + Describe(component));
}

std::string Describe(const Component& component) {
  std::string path;
  // Climbs from the node to its root and puts each name in front.
  for (const SceneNode* node = &component.Node(); node; node = node->Parent().Memory()) {
    path = node->Name() + (path.empty() ? "" : "/") + path;
  }
  return component.Class().name + " on " + path;
}

}  // namespace engine
