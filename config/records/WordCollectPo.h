#pragma once

#include "config/Record.h"

namespace G {

// One row per set of words to collect.
struct WordCollectPo {
  static constexpr char ASSET_NAME[] = "WordCollect";

  int id = 0, period = 0, openTime = 0, closeTime = 0;
  Cell itemId1, itemId2, itemId3, itemId4, itemId5, reward;
  int count = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, period, openTime, closeTime, itemId1, itemId2, itemId3, itemId4, itemId5, reward, count);
  }
};

}  // namespace G
