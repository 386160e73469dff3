#pragma once

#include <string_view>

namespace F {

class FrameworkLog {
 public:
  static void LogError(std::string_view /*message*/) {}
};

}  // namespace F
