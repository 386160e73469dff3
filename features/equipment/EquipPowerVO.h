#pragma once

#include "util/Cell.h"
#include "util/Names.h"

namespace G {

struct EquipPowerPo;
struct ItemVO;

// Positions of equipment count from 1.
inline constexpr int kEquipPositions = 8;
constexpr bool IsEquipPosition(int type) { return type >= 1 && type <= kEquipPositions; }
constexpr int NameOfPosition(int type) { return 22500685 + type; }  // a text

// How far a position is enhanced. The level stays when another piece is put on.
struct EquipPowerVO {
  int type = 0;
  int lv = 0;

  static int GetMaxLv();
  Row<EquipPowerPo> getPo() const;
  Ptr<ItemVO> GetEquip() const;

  // What the next level costs.
  Cell GetCostItem() const;
  int GetCostCount() const;
  int GetCostItem(int index) const;
  int GetCostItemNum(int index) const;
  int GetOwnItemNum(int index) const;

  // The position's own attribute.
  Cell GetAttrStr() const;
  int GetAttrType() const;  // at level 0, the one that it will get
  int GetAttrValue() const;
  int GetAttrNext() const;  // 0 at the highest level

  // The reward that some positions add.
  bool HaveExtra() const;
  int GetExtraType() const;
  int GetExtra() const;
  int GetTotalAttrValue() const { return GetAttrValue() + GetExtra(); }
};

// A level that the server has sent and the enhance page has yet to play back.
struct TempEquipPowerVO {
  TempEquipPowerVO(int pos, int lv);

  std::pair<int, int> power;  // position and level
  int type;                   // the position's turn in the playback, from 1
};

}  // namespace G
