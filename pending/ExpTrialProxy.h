/*
 * Shared trial state; the star maximum sits in an unnamed struct and starts at zero.
 */
#pragma once

namespace G {

class ExpTrialProxy {
 public:
  static ExpTrialProxy& Instance() {
    static ExpTrialProxy instance;
    return instance;
  }
  bool RedPoint() const { return false; }
  struct {
    int maxStar = 0;
  } expShilianCurInfo;
};

}  // namespace G
