/*
 * Shared equipment state: earlier items by key, a temporary list of enhancing powers and the
 * current enhancing type. GetEquipPowerVO returns an empty pointer, so callers test it before
 * reading.
 */
#pragma once

#include "framework/GameProxy.h"

namespace G {

struct ItemVO;

// With no default constructor, an entry cannot exist without its position and level: (3, 20) gives
// power.first 3 and power.second 20.
struct TempEquipPowerVO {
  TempEquipPowerVO(int pos, int lv) : power(pos, lv) {}

  std::pair<int, int> power;
  int type = 0;  // the position's place in the order of enhancing
};

struct EquipPowerVO {
  int type = 0, lv = 0;
  int GetAttrType() const { return 0; }
  int GetAttrValue() const { return 0; }
};

class EquipProxy : public GameProxy {
 public:
  static EquipProxy& Instance() {
    static EquipProxy instance;
    return instance;
  }
  static bool IsMyEquip(const Ptr<ItemVO>& /*item*/) { return false; }
  static std::string GetAttr(int /*type*/, int /*lv*/) { return ""; }
  Ptr<EquipPowerVO> GetEquipPowerVO(int /*type*/) { return {}; }
  void RequestGroupInfo() {}
  void UpdateRedPoint() {}
  void UpdateRedPoint(int /*itemId*/) {}
  void UpdateGroupRedPoint() {}

  std::map<int, Ptr<ItemVO>> oldItemVo;
  std::vector<TempEquipPowerVO> tempEquipPower;
  int equipUpType = 0;
};

}  // namespace G
