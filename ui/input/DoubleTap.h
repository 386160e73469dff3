#pragma once

namespace G {

// Of two taps within so many seconds the second isn't meant.
inline constexpr float kDoubleTap = 0.5f;
// Whoever pauses so long has seen what came under his finger.
inline constexpr float kToLook = 0.6f;

}  // namespace G
