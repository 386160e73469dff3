/*
 * Loads a live-point box's type, time, award and required points; its name is available only as
 * nameId.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per live-point box.
struct LivePointBoxPo {
  static constexpr char ASSET_NAME[] = "LivePointBox";

  int id = 0, nameId = 0, resourceType = 0, boxType = 0, time = 0;
  Cell itemAward;
  int needLivePoint = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, nameId, resourceType, boxType, time, itemAward, needLivePoint); }
};

}  // namespace G
