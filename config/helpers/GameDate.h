#pragma once

#include "config/helpers/GameApp.h"
#include "util/Span.h"

namespace G {

// The date of the game's day, which begins at five in the morning.
inline DateTime GameDate() {
  constexpr std::int64_t kBegins = 5 * span::kHour * 1000;
  return (GameApp::getDateTime() + -kBegins).Midnight();
}

}  // namespace G
