/*
 * One shared instance with two public flags, both false at first; entering and sending do nothing.
 */
#pragma once

namespace G {

class DeathFightProxy {
 public:
  // A fixed answer that does not read the flags below.
  static bool IsDeathFighting() { return false; }
  static DeathFightProxy& Instance() {
    static DeathFightProxy instance;
    return instance;
  }
  void EnterDeathFight() {}
  void SendC2STrailMsg() {}
  bool IsInDeathFight = false;
  bool IsExitingDeathFight = false;
};

}  // namespace G
