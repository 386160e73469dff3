#pragma once

#include <map>

#include "net/wire/ByteArray.h"

namespace G {

// The listings of the mall and of the score shops: bought counts by row.
inline std::map<int, int> ReadShopCounts(ByteArray& bytes) {
  std::map<int, int> counts;
  for (int left = bytes.ReadShort(); left > 0; --left) {
    const int id = bytes.ReadVarint32();
    counts[id] = bytes.ReadVarint32();
  }
  return counts;
}

}  // namespace G
