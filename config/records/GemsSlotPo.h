#pragma once

#include "config/Record.h"

namespace G {

// One row per equipment position.
struct GemsSlotPo {
  static constexpr char ASSET_NAME[] = "GemsSlot";

  int id = 0, positionId = 0, firstGem = 0, secondGem = 0, thirdGem = 0, fourthGem = 0, fifthGem = 0;
  Cell Icon;

  void Load(const F::Cells* row) {
    ReadRow(row, id, positionId, firstGem, secondGem, thirdGem, fourthGem, fifthGem, Icon);
  }

  LOCAL_TEXT(position, positionId)

  // The level that opens a slot, counted from 0.
  int getSlotLevel(int index) const {
    const int levels[] = {firstGem, secondGem, thirdGem, fourthGem, fifthGem};
    return index >= 0 && index < 5 ? levels[index] : 0;
  }
};

}  // namespace G
