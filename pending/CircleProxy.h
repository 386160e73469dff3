#pragma once

#include "util/Names.h"

namespace G {

class CircleProxy {
 public:
  static inline std::string circleUrl;
};

}  // namespace G
