/*
 * Shares one XiuWei counter, zero at start, across the program.
 */
#pragma once

namespace G {

class JingMaiProxy {
 public:
  static JingMaiProxy& Instance() {
    static JingMaiProxy instance;
    return instance;
  }
  int XiuWei = 0;
};

}  // namespace G
