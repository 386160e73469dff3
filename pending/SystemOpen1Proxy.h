/*
 * Instance returns the address of a local static, so it is never null and must not be deleted.
 */
#pragma once

#include "util/Names.h"

namespace G {

class SystemOpen1Proxy {
 public:
  static SystemOpen1Proxy* Instance() {
    static SystemOpen1Proxy instance;
    return &instance;
  }
  void S2CUpdateTakeRewardList(const Str& /*str*/) {}
};

}  // namespace G
