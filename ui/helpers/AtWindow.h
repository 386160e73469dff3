#pragma once

namespace G {

// Whether the player is at a window: what comes by itself would lie on it.
bool IsAtWindow();

}  // namespace G
