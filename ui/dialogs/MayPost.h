#pragma once

#include <string_view>

namespace G {

// Whether a text of the player may go out to others; else a tip tells what is wrong with it.
bool MayPost(std::string_view text, int most, int emptyTip, int forbiddenTip);

}  // namespace G
