#pragma once

#include "config/Record.h"

namespace G {

// One row per equipment that the companion boss lets the player redeem.
struct EquipmentRedemptionPo {
  static constexpr char ASSET_NAME[] = "EquipmentRedemption";

  int id = 0, newItemId = 0, needScore = 0, probability = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, newItemId, needScore, probability); }
};

}  // namespace G
