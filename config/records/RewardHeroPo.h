/*
 * Carries one companion reward from its config row, with conditionmin and conditionmax as plain
 * numbers and cinfo as text found through cinfoId.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per companion reward.
struct RewardHeroPo {
  static constexpr char ASSET_NAME[] = "RewardHero";

  int id = 0, conditionmin = 0, conditionmax = 0, cinfoId = 0;
  Cell itemId;
  int gameId = 0, mailId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, conditionmin, conditionmax, cinfoId, itemId, gameId, mailId); }

  LOCAL_TEXT(cinfo, cinfoId)
};

}  // namespace G
