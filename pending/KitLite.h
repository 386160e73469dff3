/*
 * Formats a level as plain decimal digits, so 15 becomes "15".
 */
#pragma once

#include "util/Names.h"

namespace G {

struct KitLite {
  static std::string GetLevelString(int level, bool /*isShowLevel*/) { return std::to_string(level); }
};

}  // namespace G
