#pragma once

#include "util/Names.h"

namespace G {

class CircleProxy {
 public:
  static inline std::string circleUrl;
  static std::string press(const std::string& inputBytes) { return inputBytes; }
};

}  // namespace G
