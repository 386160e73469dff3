#pragma once

namespace engine {

class Base64 {
 public:
  static std::string Encode(std::string_view bytes);
  static std::string Decode(std::string_view text);  // raises Format
};

}  // namespace engine
