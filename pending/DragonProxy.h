/*
 * One shared instance that holds a raid id and takes dragon requests without sending anything.
 */
#pragma once

namespace G {

class DragonProxy {
 public:
  // Points to a static local, so the result is never null and must not be deleted.
  static DragonProxy* Instance() {
    static DragonProxy instance;
    return &instance;
  }
  void RequestDragonBossHpInfo() {}
  void RequestDragonGetTeamProgress() {}
  void RequestDragonChallenge() {}
  void RequestDragonLeaveScene() {}
  int curRaidId = 0;
};

}  // namespace G
