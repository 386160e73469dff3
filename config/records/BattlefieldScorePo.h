/*
 * Loads a score band with its award cells and score changes, and resolves two texts, one for the
 * group and one for the band itself.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per score band of the arena and flag battlefields.
struct BattlefieldScorePo {
  static constexpr char ASSET_NAME[] = "BattlefieldScore";

  int id = 0, groupId = 0, groupNameId = 0, nameId = 0, scoreLimit = 0, scoreUpLimit = 0;
  // Arena and flag awards alternate, week before month; the season pair comes only after the four
  // scores.
  Cell arenaWeekAward, flagBattlefieldWeekAward, arenaMonthAward, flagBattlefieldMonthAward;
  int victoryScore = 0, failScore = 0, flagBattlefieldVictoryScore = 0, flagBattlefieldFailScore = 0;
  Cell arenaSeasonAward, flagBattlefieldSeasonAward;
  int sensonScoreAdjust = 0;

  // An award moved next to its season partner in this list would shift the cells of the fields
  // between.
  void Load(const F::Cells* row) {
    ReadRow(row, id, groupId, groupNameId, nameId, scoreLimit, scoreUpLimit, arenaWeekAward, flagBattlefieldWeekAward,
            arenaMonthAward, flagBattlefieldMonthAward, victoryScore, failScore, flagBattlefieldVictoryScore,
            flagBattlefieldFailScore, arenaSeasonAward, flagBattlefieldSeasonAward, sensonScoreAdjust);
  }

  LOCAL_TEXT(groupName, groupNameId)
  LOCAL_TEXT(name, nameId)
};

}  // namespace G
