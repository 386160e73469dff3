#pragma once

#include "config/Record.h"

namespace G {

// Maps of the Earth-Fiend and Heavenly-Star event.
struct DiShaTianGangPo {
  static constexpr char ASSET_NAME[] = "DiShaTianGang";

  int id = 0, mapId = 0;
  Cell npcIdSs, npcIdFe;

  void Load(const F::Cells* row) { ReadRow(row, id, mapId, npcIdSs, npcIdFe); }
};

}  // namespace G
