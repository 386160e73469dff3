#pragma once

#include "engine/Component.h"
#include "engine/PointerEvent.h"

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
