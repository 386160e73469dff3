/*
 * Loads an id and its propertyAdjust cell, left unparsed for the reader.
 */
#pragma once

#include "config/Record.h"

namespace G {

struct MonsterPropertyPo {
  static constexpr char ASSET_NAME[] = "MonsterProperty";

  int id = 0;
  Cell propertyAdjust;

  void Load(const F::Cells* row) { ReadRow(row, id, propertyAdjust); }
};

}  // namespace G
