/*
 * Reads a guild position's power values and its maxNum as plain ints, and ties its name to nameId.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per guild position.
struct GuildPowerPo {
  static constexpr char ASSET_NAME[] = "GuildPower";

  int id = 0, nameId = 0, fixedPower = 0, initPower = 0, optionalPower = 0, maxNum = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, nameId, fixedPower, initPower, optionalPower, maxNum); }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
