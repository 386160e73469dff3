#pragma once

#include <string>
#include <string_view>

namespace G {

// Whole texts of bytes in the gzip format.
class Gzip {
 public:
  static constexpr std::size_t kMostUnpacked = 32 << 20;

  static std::string press(std::string_view inputBytes);
  // Raises on what is no whole stream, or unpacks to more than `kMostUnpacked`.
  static std::string DecomPress(std::string_view inputBytes);
};

}  // namespace G
