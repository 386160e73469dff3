/*
 * Shares the current chance id and end timer, both zero until set.
 */
#pragma once

namespace G {

class LuckyChanceProxy {
 public:
  static LuckyChanceProxy& Instance() {
    static LuckyChanceProxy instance;
    return instance;
  }
  void SendOpenLuckyChance() {}
  int luckyChanceId = 0;
  int endTimer = 0;
};

}  // namespace G
