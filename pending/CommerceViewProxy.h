/*
 * Looks up a shop row by item id and gives an empty one for every id.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct CommerceShopPo;

class CommerceViewProxy {
 public:
  static Row<CommerceShopPo> GetPOByItemID(int /*itemid*/) { return {}; }
};

}  // namespace G
