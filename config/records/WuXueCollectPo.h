#pragma once

#include "config/Record.h"

namespace G {

// One row per task of the collection event.
struct WuXueCollectPo {
  static constexpr char ASSET_NAME[] = "WuXueCollect";

  int id = 0, period = 0, taskId = 0;
  Cell urlName, url;

  void Load(const F::Cells* row) { ReadRow(row, id, period, taskId, urlName, url); }
};

}  // namespace G
