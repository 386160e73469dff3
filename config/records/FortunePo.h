/*
 * Stores a fortune's id and quality as ints and its award and two drop-group columns as cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per fortune.
struct FortunePo {
  static constexpr char ASSET_NAME[] = "Fortune";

  int id = 0, quality = 0;
  Cell award, groupDropPreview, groupDrop;

  void Load(const F::Cells* row) { ReadRow(row, id, quality, award, groupDropPreview, groupDrop); }
};

}  // namespace G
