#pragma once

#include <functional>

#include "util/Names.h"

namespace G {

// What fills a window or page as it is shown. Whoever watches can do it once more, and so see what has missed the news.
class Filling {
 public:
  using Fill = std::function<void()>;

  static inline std::function<void(SceneNode& view, const Fill& again)> watch;
};

}  // namespace G
