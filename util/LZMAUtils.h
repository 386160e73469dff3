#pragma once

#include <cstddef>
#include <iosfwd>

namespace G {

// Files of the stand-alone LZMA format.
class LZMAUtils {
 public:
  // From where `input` stands to its end. Raises when it is damaged or doesn't tell its size, and writes nothing then.
  static void DecompressLZMA(std::istream& input, std::ostream& output);
  // The lengths go in as what there is and come out as what was used. Answers 0 when all of `dest` was filled.
  static int LzmaUncompress(char* dest, std::size_t& destLen, const char* src, std::size_t& srcLen, const char* props,
                            std::size_t propsLen);
};

}  // namespace G
