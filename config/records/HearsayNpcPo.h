#pragma once

#include "config/Record.h"

namespace G {

// One row per NPC placement of a hearsay.
struct HearsayNpcPo {
  static constexpr char ASSET_NAME[] = "HearsayNpc";

  int id = 0, npcid = 0, disposition = 0, probability = 0;
  Cell position, rotation, scale, hearsayID;

  void Load(const F::Cells* row) {
    ReadRow(row, id, npcid, disposition, probability, position, rotation, scale, hearsayID);
  }
};

}  // namespace G
