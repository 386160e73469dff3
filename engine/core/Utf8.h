#pragma once

#include <string_view>

namespace engine {

// The character at a place, which moves on behind it. A stray byte counts as a character.
inline char32_t NextCharacter(std::string_view text, std::size_t& at) {
  const auto first = static_cast<unsigned char>(text[at++]);
  const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC0 ? 1 : 0;
  char32_t character = more == 0 ? first : first & (0x3F >> more);
  for (int i = 0; i < more && at < text.size() && (text[at] & 0xC0) == 0x80; ++i) {
    character = character << 6 | (text[at++] & 0x3F);
  }
  return character;
}

// Where the n-th character begins; the end when there are fewer.
inline std::size_t CharacterAt(std::string_view text, int n) {
  std::size_t at = 0;
  for (; n > 0 && at < text.size(); --n) NextCharacter(text, at);
  return at;
}

inline int CountCharacters(std::string_view text) {
  int count = 0;
  for (std::size_t at = 0; at < text.size(); ++count) NextCharacter(text, at);
  return count;
}

}  // namespace engine
