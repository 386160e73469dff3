#pragma once

#include <algorithm>
#include <string_view>

namespace G {

// Cuts off the first line; it may end with a line feed, a carriage return or both.
inline std::string_view TakeLine(std::string_view& text) {
  const std::size_t end = std::min(text.find_first_of("\r\n"), text.size());
  const std::string_view line = text.substr(0, end);
  text.remove_prefix(end);
  text.remove_prefix(text.starts_with("\r\n") ? 2 : text.empty() ? 0 : 1);
  return line;
}

}  // namespace G
