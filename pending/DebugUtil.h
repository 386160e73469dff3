#pragma once

#include <string_view>

namespace G {

class DebugUtil {
 public:
  static constexpr int ERROR = 0, WARNING = 1, INFO = 2;
  static void log(std::string_view /*str*/, int /*aType*/) {}
};

}  // namespace G
