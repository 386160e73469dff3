#pragma once

#include "config/Record.h"

namespace G {

// One row per arena event.
struct AreanEventPo {
  static constexpr char ASSET_NAME[] = "AreanEvent";

  int id = 0, DescripId = 0, Rate = 0, Type = 0, Param1 = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, DescripId, Rate, Type, Param1); }

  LOCAL_TEXT(Descrip, DescripId)
};

}  // namespace G
