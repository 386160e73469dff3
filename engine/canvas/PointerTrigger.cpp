/*
 * Runs the callbacks listed for the kind of a pointer event and answers whether there were any.
 */
#include "engine/canvas/PointerTrigger.h"

#include "engine/core/Output.h"

namespace engine {

bool PointerTrigger::PointerEvent(PointerKind kind, PointerData& data) {
  bool handled = false;
  const auto now = entries;  // a callback may replace the list
  for (const Entry& entry : now) {
    // An entry without a callback doesn't count as handling, so the event can still go to the
    // nodes above.
    if (entry.kind != kind || !entry.act) continue;
    handled = true;
    Guard("pointer trigger", [&] { entry.act(data); });
  }
  return handled;
}

}  // namespace engine
