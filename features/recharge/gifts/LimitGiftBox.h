#pragma once

#include <functional>

#include "util/Cell.h"

namespace G {

// The dialog boxes of the limited gifts. With `ok` one can be cancelled.
void ShowLimitGiftBox(const Str& text, int okTitle, std::function<void()> ok = {});

}  // namespace G
