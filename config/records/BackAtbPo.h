#pragma once

#include "config/Record.h"

namespace G {

// One row per washed attribute, of equipment and of soul stones.
struct BackAtbPo {
  static constexpr char ASSET_NAME[] = "BackAtb";

  int id = 0, equipPositon = 0, atbPosition = 0, atbId = 0, atbValueMin = 0, atbValueMax1 = 0, atbValueMax2 = 0,
      atbValueMax3 = 0, atbValueMax4 = 0, atbValueMax5 = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, equipPositon, atbPosition, atbId, atbValueMin, atbValueMax1, atbValueMax2, atbValueMax3,
            atbValueMax4, atbValueMax5);
  }
};

}  // namespace G
