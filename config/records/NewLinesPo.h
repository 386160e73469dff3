/*
 * Keeps a spoken line with its speaker, sound and placement; Load fills the numbers and cells,
 * while the texts stay behind ids that the two LOCAL_TEXT entries at the end name.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per spoken line.
struct NewLinesPo {
  static constexpr char ASSET_NAME[] = "NewLines";

  int id = 0, eventId = 0, linesType = 0;
  Cell npcIcon;
  int npcNameId = 0, textOrder = 0, linesId = 0;
  Cell voice, position, rotation, scale;
  int duringSec = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, eventId, linesType, npcIcon, npcNameId, textOrder, linesId, voice, position, rotation, scale,
            duringSec);
  }

  LOCAL_TEXT(npcName, npcNameId)
  LOCAL_TEXT(lines, linesId)
};

}  // namespace G
