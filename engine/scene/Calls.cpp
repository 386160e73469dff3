/*
 * Keeps one list of timed calls for all components and makes the due ones in Step. Add looks the
 * operation up once; Stop merely clears the target, because Step may be walking the list, and Step
 * erases such entries at its end. The targets are plain pointers, so a component has to be taken
 * out before it is gone, as Component::Leave does.
 */
#include "engine/scene/Calls.h"

#include "engine/core/Census.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Component.h"
#include "engine/scene/FrameHooks.h"

namespace engine {

struct PendingCall {
  Component* target;  // none: made or stopped
  const Operation* operation;
  double due;
  double interval;  // 0: once
  int frame;        // in which it was asked for
  [[no_unique_address]] Census::Entry<Census::Timers> counted;
};

static std::vector<PendingCall> pendingCalls;

void Calls::Add(Component& target, std::string_view operation, float first, std::optional<float> interval) {
  const Operation* found = target.Class().Find(target, operation);
  if (!found) throw Fault("no operation " + std::string(operation) + " in " + target.Class().name);
  // A negative delay counts as 0, and a missing or negative interval becomes 0, which means once.
  pendingCalls.push_back({&target, found, Clock::Time() + std::max(first, 0.0f), std::max(interval.value_or(0), 0.0f),
                          Clock::FrameCount()});
}

bool Calls::Has(const Component& target, std::string_view operation) {
  return std::any_of(pendingCalls.begin(), pendingCalls.end(), [&](const PendingCall& call) {
    return call.target == &target && (operation.empty() || call.operation->name == operation);
  });
}

void Calls::Stop(const Component& target, std::string_view operation) {
  for (PendingCall& call : pendingCalls) {
    if (call.target == &target && (operation.empty() || call.operation->name == operation)) call.target = nullptr;
  }
}

void Calls::Step() {
  const double now = Clock::Time() + 1e-5;
  // Calls added during the walk lie beyond this count. Those asked for earlier in the same frame
  // are held back by the frame test below.
  const std::size_t count = pendingCalls.size();
  for (std::size_t i = 0; i < count; ++i) {
    // A long frame makes a repeating call as often as it fell due. The list may grow under the call.
    while (pendingCalls[i].target && pendingCalls[i].due <= now && pendingCalls[i].frame != Clock::FrameCount()) {
      // A copy, since the operation may add calls and so move the list.
      const PendingCall call = pendingCalls[i];
      if (call.interval > 0) {
        // Moved on before the call, so a Stop from within it holds. With interval 0.5, due 1.0 and
        // now 2.1 the call is made for 1.0, 1.5 and 2.0, and 2.5 remains.
        pendingCalls[i].due += call.interval;
      } else {
        pendingCalls[i].target = nullptr;
      }
      FrameHooks::Run(*call.target, "delayed call", [&] { call.operation->call(*call.target, {}); });
    }
  }
  std::erase_if(pendingCalls, [](const PendingCall& call) { return !call.target; });
}

void Calls::Clear() { pendingCalls.clear(); }

}  // namespace engine
