#pragma once

#include <map>
#include <set>

#include "net/wire/ByteArray.h"

namespace G {

// The listings of the mall and of the score shops: bought counts by row.
struct ShopCounts {
  static std::map<int, int> Read(ByteArray& bytes) {
    std::map<int, int> counts;
    for (int left = bytes.ReadShort(); left > 0; --left) {
      const int id = bytes.ReadVarint32();
      counts[id] = bytes.ReadVarint32();
    }
    return counts;
  }

  // Adds those that nobody has bought yet.
  static void Unbought(const std::map<int, int>& counts, std::set<int>& ids) {
    for (const auto& [id, bought] : counts) {
      if (bought == 0) ids.insert(id);
    }
  }
};

}  // namespace G
