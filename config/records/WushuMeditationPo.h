#pragma once

#include "config/Record.h"

namespace G {

// One row per subject of meditation.
struct WushuMeditationPo {
  static constexpr char ASSET_NAME[] = "WushuMeditation";

  int id = 0, itemId = 0, identificationCode = 0;
  Cell basicValue, passiveSkill, upValue, decomposition;

  void Load(const F::Cells* row) {
    ReadRow(row, id, itemId, identificationCode, basicValue, passiveSkill, upValue, decomposition);
  }
};

}  // namespace G
