/*
 * Shares one flag for whether the bonfire is on, false at start.
 */
#pragma once

namespace G {

class FactionBonfireProxy {
 public:
  static FactionBonfireProxy& Instance() {
    static FactionBonfireProxy instance;
    return instance;
  }
  bool IsIng = false;
  void SendToOpenBonFire() {}
};

}  // namespace G
