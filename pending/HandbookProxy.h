/*
 * Shares illustration levels by key in an ordered map. The level and use-value lookups return
 * empty results, so callers must cope with an absent row and with a map that has no entries.
 */
#pragma once

#include "util/Cell.h"
#include "util/OrderedMap.h"

namespace G {

struct IllustratedHandbookLevelPo;

struct RoleIllustrationVo {
  int lv = 0;
};

class HandbookProxy {
 public:
  static HandbookProxy& Instance() {
    static HandbookProxy instance;
    return instance;
  }
  OrderedMap<int, Ptr<RoleIllustrationVo>> dictHandbook;
  Row<IllustratedHandbookLevelPo> getHandbookLevelPo(int /*type*/, int /*level*/) { return {}; }
  static OrderedMap<int, int> getUseValue(Cell /*useValue*/) { return {}; }
  bool IsShowRed(int /*type*/) const { return false; }
};

}  // namespace G
