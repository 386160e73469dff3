#pragma once

#include "config/helpers/ShownName.h"
#include "ui/dialogs/TipByCode.h"

namespace G {

// From the fourth kill in a row on; the longest streaks share a text.
inline void TipKillStreak(int kills, const std::string& killer) {
  constexpr int kLongest = 8;
  TipByCode(std::min(kills, kLongest),
            {{4, 22500047}, {5, 22500048}, {6, 22500049}, {7, 22500050}, {kLongest, 22500051}}, ShownName(killer));
}

}  // namespace G
