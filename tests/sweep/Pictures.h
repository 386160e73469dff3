#pragma once

#include <map>
#include <set>

#include "standin/Album.h"

namespace G::sweep {

// Two pictures of each window that a walk opens: soon after it came, and when it held the most.
class Pictures {
 public:
  Pictures(const char* folder, std::string_view feature);

  void Look(const std::set<std::string>& windows);  // after each step

 private:
  struct Window {
    int steps = 0;                   // for which it has been seen
    std::size_t held = 0, most = 0;  // at the first picture, and at the second
  };

  Album album_;
  std::string feature_;
  std::map<std::string, Window> windows_;
};

}  // namespace G::sweep
