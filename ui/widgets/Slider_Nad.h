#pragma once

#include "engine/widgets/Slider.h"
#include "util/Names.h"

namespace G {

// Moves only when it is pulled by its handle.
class Slider_Nad : public Slider {
 public:
  std::function<void(const PointerData& data)> onEndDrag;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  bool bDrag = false;
};

}  // namespace G
