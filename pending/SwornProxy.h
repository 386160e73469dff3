#pragma once

#include <cstdint>

namespace G {

struct SwornProxy {
  static bool IsSworn(std::int64_t /*roleid*/) { return false; }
};

}  // namespace G
