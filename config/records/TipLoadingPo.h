#pragma once

#include "config/Record.h"

namespace G {

// Tips of the loading screen.
struct TipLoadingPo {
  static constexpr char ASSET_NAME[] = "TipLoading";

  int id = 0, tipId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, tipId); }

  LOCAL_TEXT(tip, tipId)
};

}  // namespace G
