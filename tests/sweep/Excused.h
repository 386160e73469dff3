#pragma once

#include <algorithm>
#include <span>
#include <string_view>

namespace G::sweep {

// What looks like a fault and is none, for all whose paths begin so.
struct Excused {
  std::string_view path, why;

  static bool Has(std::span<const Excused> all, std::string_view path) {
    return std::ranges::any_of(all, [path](const Excused& one) { return path.starts_with(one.path); });
  }
};

}  // namespace G::sweep
