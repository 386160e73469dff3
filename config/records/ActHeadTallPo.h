#pragma once

#include "config/Record.h"

namespace G {

// The height of the bar over a character, for each job and action.
struct ActHeadTallPo {
  static constexpr char ASSET_NAME[] = "ActHeadTall";

  int id = 0, job = 0, actType = 0, tall = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, job, actType, tall); }
};

}  // namespace G
