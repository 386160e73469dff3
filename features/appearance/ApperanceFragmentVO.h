#pragma once

#include "features/appearance/LevelUpAttribute.h"

namespace G {

struct NewItemPo;

// One slot of fragments: the item that raises it, and how far it has come.
struct ApperanceFragmentVO {
  Row<NewItemPo> itemPo;
  int itemCount = 0;
  int useLimit = 0, useCount = 0;
  std::vector<LevelUpAttribute> levelUpAttributes;  // of the next use; at the limit, of the last

  bool CanUse() const { return useCount < useLimit && itemCount > 0; }
};

}  // namespace G
