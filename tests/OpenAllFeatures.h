/*
 * Hands `OpenFeatures` each id from the first constant to the last, both ends included, hence the
 * `+ 1`.
 */
#pragma once

#include <numeric>

#include "tests/OpenFeature.h"

inline void OpenAllFeatures() {
  constexpr int kFirst = G::OpenSystemType::OPEN_SYSTEM_DRAGON_TOWER,
                kLast = G::OpenSystemType::OPEN_SYSTEM_ROTATE_ACTIVITY_OPEN;
  std::vector<int> features(kLast - kFirst + 1);
  std::iota(features.begin(), features.end(), kFirst);
  OpenFeatures(features);
}
