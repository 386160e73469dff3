#pragma once

#include <array>
#include <map>

#include "config/StaticGroup.h"

namespace G {

// The rows of a table by several of its numbers, indexed on first use. The first row of a key wins.
template <class T, int T::*... Columns>
class TableIndex {
 public:
  using Key = std::array<int, sizeof...(Columns)>;

  Row<T> Find(const Key& key) const {
    if (rows_.empty()) {
      for (const Row<T> row : All<T>()) rows_.try_emplace(Key{(*row).*Columns...}, row);
    }
    const auto found = rows_.find(key);
    return found == rows_.end() ? Row<T>() : found->second;
  }

 private:
  mutable std::map<Key, Row<T>> rows_;
};

}  // namespace G
