#pragma once

#include "config/Record.h"

namespace G {

// One row per goods of the star-coin shop.
struct StarCoinShopPo {
  static constexpr char ASSET_NAME[] = "StarCoinShop";

  int id = 0, type = 0, resourceId = 0;
  Cell imageBig, unlockCondition1, unlockCondition2, unlockCondition3;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, resourceId, imageBig, unlockCondition1, unlockCondition2, unlockCondition3);
  }
};

}  // namespace G
