#pragma once

#include "config/Record.h"

namespace G {

// One row per dividend step of a guild activity.
struct GuildDividendPo {
  static constexpr char ASSET_NAME[] = "GuildDividend";

  int id = 0, gameSystemId = 0, nameId = 0, lv = 0, descriptionId = 0, taskConditionNum = 0, awardDividend = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, gameSystemId, nameId, lv, descriptionId, taskConditionNum, awardDividend);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(description, descriptionId)
};

}  // namespace G
