#pragma once

#include "util/Names.h"

namespace G {

struct ItemVO;
struct NewItemPo;

// One piece in the list of what could be worn at a position.
struct EquipInfoVO {
  Row<NewItemPo> itemPo;
  Ptr<ItemVO> itemVo;
  bool IsWare = false;  // it is the worn one
  int power = 0;
  int curPower = 0;  // of the worn one
};

}  // namespace G
