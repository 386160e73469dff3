#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Covers the screen while a story moves the player to another scene.
struct DarkView : BaseUIView {
  static constexpr char kTemplate[] = "UI/DarkView/DarkView";
};

}  // namespace G
