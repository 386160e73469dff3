/*
 * Holds one revive option read from a config row, with its display name looked up through nameId.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per way to revive.
struct RelivePo {
  static constexpr char ASSET_NAME[] = "Relive";

  int id = 0, type = 0, reliveType = 0, reliveMap = 0;
  Cell relivePosition;
  int time = 0, manual = 0, automatic = 0, color = 0, nameId = 0, reliveHp = 0, reliveBuffId = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, reliveType, reliveMap, relivePosition, time, manual, automatic, color, nameId, reliveHp,
            reliveBuffId);
  }

  // Works from nameId, which is 0 until Load has run.
  LOCAL_TEXT(name, nameId)
};

}  // namespace G
