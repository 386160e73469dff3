#pragma once

namespace engine {

// Encrypts what only this device shall read. The key is made on first use and kept beside the stored data.
class Seal {
 public:
  static std::string Close(std::string_view text);
  static std::string Open(std::string_view sealed);  // raises when it was changed or sealed elsewhere

 private:
  static std::string Key();
};

}  // namespace engine
