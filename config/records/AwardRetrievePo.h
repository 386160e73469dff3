#pragma once

#include "config/Record.h"

namespace G {

// One row per level band of an activity whose missed rewards can be found back.
struct AwardRetrievePo {
  static constexpr char ASSET_NAME[] = "AwardRetrieve";

  int id = 0, systemId = 0, type = 0, minLevel = 0, maxLevel = 0;
  Cell itemRetrieveAward, itemId;
  int maxNum = 0, retrieveType = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, systemId, type, minLevel, maxLevel, itemRetrieveAward, itemId, maxNum, retrieveType);
  }
};

}  // namespace G
