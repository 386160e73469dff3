/*
 * Counts and cuts UTF-8 text in UTF-16 units without converting it: a lead byte from 0xF0 up
 * counts two, others one.
 */
#include "util/Utf16.h"

#include <cstdint>

namespace G::u16 {

int Length(std::string_view text) {
  int units = 0;
  for (const unsigned char byte : text) units += ((byte & 0xC0) != 0x80) + (byte >= 0xF0);
  return units;
}

std::string Cut(std::string_view text, int from, int count) {
  const std::int64_t end = std::int64_t{from} + count;
  std::size_t begin = text.size();
  std::size_t i = 0;
  for (std::int64_t unit = 0; i < text.size();) {
    const int units = static_cast<unsigned char>(text[i]) >= 0xF0 ? 2 : 1;
    // A character that would cross the end is left out whole, so no surrogate pair is split.
    if (unit + units > end) break;
    if (unit >= from) begin = std::min(begin, i);
    unit += units;
    do ++i;
    while (i < text.size() && (text[i] & 0xC0) == 0x80);
  }
  return begin < i ? std::string(text.substr(begin, i - begin)) : std::string();
}

}  // namespace G::u16
