/*
 * Ranks item qualities from 1 to 9, so 0 is no quality and an array indexed by them needs ten
 * places.
 */
#pragma once

namespace G {

// Qualities of items, by their colours.
struct QualityType {
  static constexpr int QUALITY_WHITE = 1;
  static constexpr int QUALITY_GREEN = 2;
  static constexpr int QUALITY_BLUE = 3;
  static constexpr int QUALITY_PURPLE = 4;
  static constexpr int QUALITY_ORANGE = 5;
  static constexpr int QUALITY_RED = 6;
  static constexpr int QUALITY_COLOR = 7;
  static constexpr int QUALITY_MONTH = 8;
  static constexpr int QUALITY_SUN = 9;
};

}  // namespace G
