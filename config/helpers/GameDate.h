#pragma once

#include "config/helpers/GameApp.h"
#include "util/Span.h"

namespace G {

inline constexpr std::int64_t kDawn = 5 * span::kHour * 1000;  // when the game's day begins

// The date of the game's day.
inline DateTime GameDate(DateTime moment = GameApp::getDateTime()) { return (moment + -kDawn).Midnight(); }

}  // namespace G
