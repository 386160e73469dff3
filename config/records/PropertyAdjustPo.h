/*
 * Shares one row layout among three tables: the base holds the fields and Load, and each derived
 * type adds just its own ASSET_NAME, so a change to the base alters all three.
 */
#pragma once

#include "config/Record.h"

namespace G {

// Adjustments of properties.
struct PropertyAdjustPo {
  int id = 0;
  Cell propertyAdjust;

  void Load(const F::Cells* row) { ReadRow(row, id, propertyAdjust); }
};

struct AiPropertyPo : PropertyAdjustPo {
  static constexpr char ASSET_NAME[] = "AiProperty";
};

struct AishengsitaiPo : PropertyAdjustPo {
  static constexpr char ASSET_NAME[] = "Aishengsitai";
};

struct MonsterPropertyPo : PropertyAdjustPo {
  static constexpr char ASSET_NAME[] = "MonsterProperty";
};

}  // namespace G
