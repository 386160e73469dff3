#pragma once

#include "config/Record.h"

namespace G {

// One row per martial art, by its base id.
struct WuXueSkillPo {
  static constexpr char ASSET_NAME[] = "WuXueSkill";

  int id = 0, subType = 0, baseSkill = 0, career = 0;
  Cell baseAtt, label;
  const F::Cells* resolve = nullptr;

  void Load(const F::Cells* row) { ReadRow(row, id, subType, baseSkill, career, baseAtt, label, resolve); }
};

}  // namespace G
