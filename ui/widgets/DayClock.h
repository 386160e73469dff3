#pragma once

#include "util/Names.h"

namespace G {

// Counts days and hours down to 0, for as long as the label is there.
void StartDayClock(const std::string& timer, const Ref<Text>& label, int seconds);

}  // namespace G
