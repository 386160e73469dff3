#pragma once

#include "config/Record.h"

namespace G {

// One row per poem with a gap.
struct PoetryBlankPo {
  static constexpr char ASSET_NAME[] = "PoetryBlank";

  int id = 0, poetryId = 0;
  Cell blankVerse, sortVerse;
  int poetryType = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, poetryId, blankVerse, sortVerse, poetryType); }

  LOCAL_TEXT(poetry, poetryId)
};

}  // namespace G
