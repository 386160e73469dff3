#pragma once

#include "util/Names.h"

namespace G {

// A player's level on its round plate.
void ShowTeamLevel(const Ref<Text>& label, const Ref<Image>& plate, int level, bool nativeSize = false);

}  // namespace G
