/*
 * Carries a rule as thirteen integers, with no raw cells and no text lookup.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per AI rule.
struct AiPo {
  static constexpr char ASSET_NAME[] = "Ai";

  int id = 0, conditionType = 0, conditionParam = 0, count = 0, preCd = 0, aiCd = 0, eventType = 0, eventParam = 0,
      eventParam2 = 0, eventParam3 = 0, eventParam4 = 0, targetType = 0, priority = 0;

  // Swapping two names here still compiles, since they share one type, and would silently exchange
  // their values.
  void Load(const F::Cells* row) {
    ReadRow(row, id, conditionType, conditionParam, count, preCd, aiCd, eventType, eventParam, eventParam2, eventParam3,
            eventParam4, targetType, priority);
  }
};

}  // namespace G
