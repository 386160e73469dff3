#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Tells when its node is selected.
class SelectTrigger : public Component {
 public:
  Event<> onSelect;

 protected:
  bool PointerEvent(PointerKind kind, PointerData&) override {
    if (kind != PointerKind::Select) return false;
    onSelect.Raise();
    return true;
  }
};

}  // namespace G
