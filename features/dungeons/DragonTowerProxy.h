#pragma once

#include "framework/GameFacade.h"
#include "framework/GameProxy.h"

namespace msg {
struct S2CDragonCave;
}

namespace G {

struct DragonCavePo;

// How high the player has climbed in the dragon cave, and what that floor grants.
class DragonTowerProxy : public GameProxy, public IDataModel {
 public:
  static DragonTowerProxy& Instance() { return Module<DragonTowerProxy>(); }
  void Init() override;
  void Reset() override;

  int BonusNeiLi = 0, BonusMoney = 0;  // added to what channelling yields
  int BonusMaxNeiLi = 0;
  bool isHaveReward = false;  // the daily one

  int NowFinishTower() const { return nowFinishTower; }  // the highest floor cleared, or 0
  void SetNowFinishTower(int floor);
  // The one to fight next; the top floor once that is cleared.
  Row<DragonCavePo> NowFloorPo() const;
  static bool IsDragonTowerOpen() { return true; }

  static void SendC2SDragonCave();  // claims the daily reward

 private:
  void ResponseS2CDragonCave(const msg::S2CDragonCave& cave);
  bool HasMissedEnd(int cleared) const;

  int nowFinishTower = 0;
};

}  // namespace G
