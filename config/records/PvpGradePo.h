#pragma once

#include "config/Record.h"

namespace G {

// One row per camp grade of the role.
struct PvpGradePo {
  static constexpr char ASSET_NAME[] = "PvpGrade";

  int id = 0, groupId = 0, nameId = 0, nameId1 = 0, quality = 0, needGradePoint = 0;
  Cell breakAward;

  void Load(const F::Cells* row) { ReadRow(row, id, groupId, nameId, nameId1, quality, needGradePoint, breakAward); }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(name1, nameId1)

  // The name in its quality's colour, or the colour alone.
  static std::string GetQualityColorName(int quality, std::string_view name, bool isColor);
  // "#6e7b83"
  static std::string_view GetGradeQualityColor(int quality);
};

}  // namespace G
