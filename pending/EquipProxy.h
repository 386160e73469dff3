#pragma once

#include "framework/GameProxy.h"

namespace G {

struct ItemVO;

struct TempEquipPowerVO {
  TempEquipPowerVO(int pos, int lv) : power(pos, lv) {}

  std::pair<int, int> power;
  int type = 0;  // the position's place in the order of enhancing
};

class EquipProxy : public GameProxy {
 public:
  static EquipProxy& Instance() {
    static EquipProxy instance;
    return instance;
  }
  void RequestGroupInfo() {}
  void UpdateRedPoint() {}
  void UpdateRedPoint(int /*itemId*/) {}
  void UpdateGroupRedPoint() {}

  std::map<int, Ptr<ItemVO>> oldItemVo;
  std::vector<TempEquipPowerVO> tempEquipPower;
  int equipUpType = 0;
};

}  // namespace G
