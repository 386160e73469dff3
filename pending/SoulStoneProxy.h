/*
 * Answers two questions about an item's soul stones: the increase factor, which is 1, and whether
 * a suit affix is set.
 */
#pragma once

#include "features/items/ItemVO.h"

namespace G {

class SoulStoneProxy {
 public:
  static float getIncrease(const Ptr<ItemVO>& /*itemvo*/) { return 1; }
  // Reads through vo without a test, so it must not be empty. A list of 0, 0, 12 gives true; 0, 0
  // or an empty list gives false.
  static bool HaveSuitAffix(const Ptr<ItemVO>& vo) {
    return std::ranges::any_of(vo->soulStoneSuitAffixList, [](int affix) { return affix > 0; });
  }
};

}  // namespace G
