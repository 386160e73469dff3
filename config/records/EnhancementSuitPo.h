#pragma once

#include "config/Record.h"

namespace G {

// Steps of the bonus for a total enhancement level, in rising order.
struct EnhancementSuitPo {
  int id = 0, needTarget = 0;
  Cell percentAtb;

  void Load(const F::Cells* row) { ReadRow(row, id, needTarget, percentAtb); }
};

struct EquipmentEnhancementSuitPo : EnhancementSuitPo {
  static constexpr char ASSET_NAME[] = "EquipmentEnhancementSuit";
};

struct SkillEnhancementSuitPo : EnhancementSuitPo {
  static constexpr char ASSET_NAME[] = "SkillEnhancementSuit";
};

}  // namespace G
