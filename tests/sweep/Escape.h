#pragma once

#include "standin/Sight.h"

namespace G::sweep {

// The back key takes away the window in front, or first what that has opened over itself, and asks the server for
// nothing but a refusal.
class Escape {
 public:
  using Test = std::function<bool()>;
  using Wait = std::function<bool(const Test& reached, float seconds)>;

  // What is wrong, empty when all is well.
  static std::string Press(const sight::Node& window, const Wait& wait);
};

}  // namespace G::sweep
