#pragma once

namespace G {

// Of two taps within so many seconds the second isn't meant.
inline constexpr float kDoubleTap = 0.5f;

}  // namespace G
