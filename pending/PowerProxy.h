/*
 * Gives power 0 for every item and never reads the pointer.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct ItemVO;

class PowerProxy {
 public:
  static int getEquipmentPower(const Ptr<ItemVO>& /*itemVo*/) { return 0; }
};

}  // namespace G
