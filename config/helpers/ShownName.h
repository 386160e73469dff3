#pragma once

#include "config/helpers/StringUtil.h"
#include "util/Utf16.h"

namespace G {

// Where a row of its own would look like another player's.
inline std::string WithoutBreaks(std::string words) {
  std::ranges::replace_if(
      words, [](unsigned char sign) { return sign < ' '; }, ' ');
  return words;
}

// The name of a player, guild or companion as it is shown to others: in one row, and not endless.
inline std::string ShownName(std::string_view name) {
  constexpr int kLongest = 20;  // "s12.Name" from another server, too
  return WithoutBreaks(StringUtil::StringOutBoxProcess(name, kLongest));
}

// What somebody has written for others, such as a post or a notice: not longer than the longest field lets one type,
// and in rows enough for a poem, but not for a screen of empty ones.
inline std::string ShownWords(std::string_view words, int most = 140) {
  constexpr int kMostRows = 10;
  std::string shown = u16::Cut(words, 0, most);
  int rows = 1;
  std::ranges::replace_if(
      shown, [&](char sign) { return sign == '\n' && ++rows > kMostRows; }, ' ');
  return shown;
}

}  // namespace G
