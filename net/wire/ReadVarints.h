#pragma once

#include "net/wire/ByteArray.h"

namespace G {

// Reads varints in a row, into numbers and into containers of them, which have their size already.
void ReadVarints(ByteArray& bytes, auto&... fields) {
  const auto read = [&]<class T>(T& field) {
    if constexpr (std::same_as<T, int>) {
      field = bytes.ReadVarint32();
    } else {
      for (int& value : field) value = bytes.ReadVarint32();
    }
  };
  (read(fields), ...);
}

}  // namespace G
