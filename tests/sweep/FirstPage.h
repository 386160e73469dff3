#pragma once

#include <functional>

#include "standin/Sight.h"

namespace G::sweep {

// The page on which a window opens has its tab there, too: else there is nothing but a frame, or nobody comes back to
// it.
class FirstPage {
 public:
  // Empty when all is well. `press` waits until the page has come.
  static std::string Lack(const sight::Node& window, const std::function<void(const sight::Node& tab)>& press);

 private:
  static std::vector<std::string> PagesOf(const sight::Node& window);
};

}  // namespace G::sweep
