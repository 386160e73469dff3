#pragma once

#include "config/Record.h"

namespace G {

// One row per title given for a band of a ranking list.
struct RankTitlePo {
  static constexpr char ASSET_NAME[] = "RankTitle";

  int id = 0, rankId = 0, minGainValue = 0, maxGainValue = 0, titleId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, rankId, minGainValue, maxGainValue, titleId); }
};

}  // namespace G
