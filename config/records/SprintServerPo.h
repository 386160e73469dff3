/*
 * Holds one open-server ranking with its reward steps laid out flat instead of in lists.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per open-server ranking.
struct SprintServerPo {
  static constexpr char ASSET_NAME[] = "SprintServer";

  int id = 0, type = 0, name = 0, openTime = 0, lastTime = 0;
  Cell rank1;
  int rankCondition1 = 0;
  Cell rankAward1, rank2;
  int rankCondition2 = 0;
  Cell rankAward2, rank3;
  int rankCondition3 = 0;
  Cell rankAward3;
  int condition1 = 0;
  Cell award1;
  int condition2 = 0;
  Cell award2;
  int condition3 = 0;
  Cell award3, url, iconId;

  // Three groups of rank, rankCondition and rankAward come first, then three pairs of condition
  // and award. Adding a step means extending the field list and this call at the same place.
  void Load(const F::Cells* row) {
    ReadRow(row, id, type, name, openTime, lastTime, rank1, rankCondition1, rankAward1, rank2, rankCondition2,
            rankAward2, rank3, rankCondition3, rankAward3, condition1, award1, condition2, award2, condition3, award3,
            url, iconId);
  }
};

}  // namespace G
