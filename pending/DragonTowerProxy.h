/*
 * Keeps tower progress and bonus counters in one shared instance, built on first use.
 */
#pragma once

namespace G {

class DragonTowerProxy {
 public:
  static DragonTowerProxy& Instance() {
    static DragonTowerProxy tower;
    return tower;
  }
  bool IsDragonTowerOpen() const { return true; }
  int NowFinishTower = 0;
  int BonusNeiLi = 0, BonusMoney = 0, BonusMaxNeiLi = 0;
};

}  // namespace G
