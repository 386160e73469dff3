/*
 * Holds a refining row whose cost is a nested list, not a plain cell.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per refining level.
struct AffinagePo {
  static constexpr char ASSET_NAME[] = "Affinage";

  int id = 0, affinageLevel = 0, needLevel = 0;
  Cell affinageResult;
  int propertyRaise = 0;
  // Null until Load; the record has no destructor that would free it.
  const F::Cells* cost = nullptr;
  int itemQuality = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, affinageLevel, needLevel, affinageResult, propertyRaise, cost, itemQuality);
  }

  // Looked up by the row's own id.
  LOCAL_TEXT(name, id)
};

}  // namespace G
