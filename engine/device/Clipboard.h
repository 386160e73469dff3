#pragma once

#include <string>
#include <string_view>

namespace engine {

// What was copied: with a window that of the desktop, else the client's own.
class Clipboard {
 public:
  static std::string Text();
  static void SetText(std::string_view text);
};

}  // namespace engine
