#pragma once

#include <string_view>

namespace G::sweep {

// What the look finds and nobody has mended yet, by the folder of the window. Whoever mends one takes its line out.
inline constexpr std::string_view kKnownFaults[] = {
    // features/pvp
    "TigerDragonView/Award1Button takes",
};

}  // namespace G::sweep
