/*
 * Find returns an empty row for any id, so callers must check it.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct SchoolPo {
  Str name() const { return {}; }
};

template <class T>
Row<T> Find(int /*id*/) {
  return {};
}

}  // namespace G
