#pragma once

#include "config/Record.h"

namespace G {

// One row per achievement in martial arts.
struct WuXueAchievementPo {
  static constexpr char ASSET_NAME[] = "WuXueAchievement";

  int id = 0, type = 0, para = 0, level = 0;
  Cell attribute;

  void Load(const F::Cells* row) { ReadRow(row, id, type, para, level, attribute); }
};

}  // namespace G
