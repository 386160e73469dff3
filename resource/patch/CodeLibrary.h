#pragma once

#include "util/Names.h"

namespace G {

// The part of the client's own code that the content server renews. The host loads it at the next start.
class CodeLibrary {
 public:
  static constexpr char Name[] = "GameLogic.dll";

  static bool IsStored(std::uint32_t crc);
  // The signature is a line with the library's version number, and behind it what the build's key has signed: that line
  // and the bytes. Raises unless it fits, the bytes have the checksum, and no later version was ever taken: nobody on
  // the line can bring back code whose holes are known. The old library stays until the new one is complete.
  static void Store(std::string_view bytes, std::string_view signature, std::uint32_t crc);

 private:
  static std::string Path();
  static std::string VersionPath() { return Path() + ".version"; }
  static int Version();  // the latest one that this device has had
};

}  // namespace G
