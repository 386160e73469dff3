#pragma once

#include <algorithm>
#include <string>

namespace engine {

// Only our own texts hold tags. In a text from outside (of the line, a web server, a stored file, the keys) another
// sign stands for each "<" as long as it is in the client: it looks the same and opens no tag, whatever sentence of
// ours the text is put into. All that reads texts in or writes them out changes the sign.
struct PlainText {
  static constexpr char kLess = '\x7f';  // a byte that nobody types

  static std::string In(std::string text) {
    std::ranges::replace(text, '<', kLess);
    return text;
  }
  static std::string Out(std::string text) {
    std::ranges::replace(text, kLess, '<');
    return text;
  }
};

}  // namespace engine
