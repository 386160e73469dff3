#pragma once

#include "util/Names.h"

namespace G {

// Counts a race's days and hours down to 0, for as long as the label is there.
void StartRaceClock(const std::string& timer, const Ref<Text>& label, int seconds);

}  // namespace G
