#pragma once

#include "util/Names.h"

namespace G {

// The part of the client's own code that the content server renews. The host loads it at the next start.
class CodeLibrary {
 public:
  static constexpr char Name[] = "GameLogic.dll";

  static bool IsStored(std::uint32_t crc);
  // Raises unless the bytes have the checksum and are signed with the build's key. The old library stays until the new
  // one is complete.
  static void Store(std::string_view bytes, std::string_view signature, std::uint32_t crc);

 private:
  static std::string Path();
};

}  // namespace G
