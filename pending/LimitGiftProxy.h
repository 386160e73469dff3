/*
 * Shares a list of message numbers and an end timer in one instance.
 */
#pragma once

#include <vector>

namespace G {

class LimitGiftProxy {
 public:
  static LimitGiftProxy& Instance() {
    static LimitGiftProxy instance;
    return instance;
  }
  std::vector<int> InfoMsgs;
  int endTimer = 0;
};

}  // namespace G
