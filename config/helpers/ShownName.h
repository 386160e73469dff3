#pragma once

#include "config/helpers/StringUtil.h"

namespace G {

// The name of a player, guild or companion as it is shown to others: in one row, and not endless.
inline std::string ShownName(std::string_view name) {
  constexpr int kLongest = 20;  // "s12.Name" from another server, too
  std::string shown = StringUtil::StringOutBoxProcess(name, kLongest);
  std::ranges::replace_if(
      shown, [](unsigned char sign) { return sign < ' '; }, ' ');
  return shown;
}

}  // namespace G
