#pragma once

#include "config/Record.h"

namespace G {

// One row per day of a sign-in period.
struct ClockInPo {
  static constexpr char ASSET_NAME[] = "ClockIn";

  int id = 0, period = 0, day = 0;
  Cell condition, dayCondition, careerCondition, monthCondition, size, image;
  int vip = 0, vipCondition = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, period, day, condition, dayCondition, careerCondition, monthCondition, size, image, vip,
            vipCondition);
  }
};

}  // namespace G
