#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

// Gives the pointer events of its node to a list of callbacks.
class PointerTrigger : public Component {
 public:
  struct Entry {
    PointerKind kind;
    std::function<void(PointerData&)> act;
  };
  std::vector<Entry> entries;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace engine
