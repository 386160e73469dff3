/*
 * Loads an AI opponent's level, troops, power and equipment settings from a table row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per AI opponent of an instance.
struct InstanceAiPo {
  static constexpr char ASSET_NAME[] = "InstanceAi";

  int id = 0, systemId = 0, lv = 0, follow = 0, troopsNumber = 0, power = 0;
  // The one Cell between two runs of ints; it has to keep that place in Load too.
  Cell attribute;
  int equipmentLv = 0, equipmentQuality = 0, equipmentEnchant = 0, equipmentGem = 0, floatingValue = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, systemId, lv, follow, troopsNumber, power, attribute, equipmentLv, equipmentQuality,
            equipmentEnchant, equipmentGem, floatingValue);
  }
};

}  // namespace G
