#pragma once

#include "ui/BaseUIView.h"

namespace G {

// Darkens what lies behind a window.
class DarkView : public BaseUIView {};

}  // namespace G
