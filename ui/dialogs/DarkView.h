#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Covers the screen while a story moves the player to another scene.
class DarkView : public BaseUIView {};

}  // namespace G
