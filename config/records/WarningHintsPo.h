/*
 * Holds a battle warning as five whole numbers; hintsLines gives the text that hintsLinesId stands
 * for.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per battle warning.
struct WarningHintsPo {
  static constexpr char ASSET_NAME[] = "WarningHints";

  int id = 0, warningType = 0, hintsType = 0, hintsLinesId = 0, hintsTime = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, warningType, hintsType, hintsLinesId, hintsTime); }

  LOCAL_TEXT(hintsLines, hintsLinesId)
};

}  // namespace G
