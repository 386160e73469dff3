#pragma once

#include "config/Record.h"

namespace G {

// One row per reward step of the level fund or of the login reward.
struct MutualFundPo {
  static constexpr char ASSET_NAME[] = "MutualFund";

  int id = 0, Typa = 0, Condition = 0, CinfoId = 0;
  Cell icon, ItemID, ItemDrop;

  void Load(const F::Cells* row) { ReadRow(row, id, Typa, Condition, CinfoId, icon, ItemID, ItemDrop); }

  LOCAL_TEXT(Cinfo, CinfoId)
};

}  // namespace G
