#pragma once

#include "config/Record.h"

namespace G {

// One row per grade of the life-and-death trial.
struct TrailGradePo {
  static constexpr char ASSET_NAME[] = "TrailGrade";

  int id = 0;
  Cell name, icon;
  int gradeType = 0;
  Cell value, seasonReward;

  void Load(const F::Cells* row) { ReadRow(row, id, name, icon, gradeType, value, seasonReward); }
};

}  // namespace G
