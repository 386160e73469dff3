/*
 * One shared instance, built on first use. Power reads as 0 for every type.
 */
#pragma once

namespace G {

class StrongerProxy {
 public:
  static StrongerProxy& Instance() {
    static StrongerProxy instance;
    return instance;
  }
  long GetPowerByType(int /*type*/) const { return 0; }
  void RequestPower(int /*type*/) {}
  void RequestAllPower() {}
};

}  // namespace G
