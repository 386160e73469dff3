/*
 * Loads a boss entry's entry conditions, costs, awards and display data from a table row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per boss entry of the boss trials.
struct MartialArtBossPo {
  static constexpr char ASSET_NAME[] = "MartialArtBoss";

  int id = 0, type = 0, bossId = 0, dungeonId = 0;
  Cell needLv, needCost;
  int vipLv = 0, tabs = 0;
  Cell itemAward, martialArtAwardShow, itemAwardShow, specItemAwardShow;
  int reliveTime = 0, inspirationType = 0;
  Cell kfzbAward, ceysRobot;
  int guildBox = 0, desc = 0;
  // itemAwardShow1 is a column of its own near the end of the row, not a neighbour of
  // itemAwardShow, so the two must not be grouped in Load.
  Cell itemAwardShow1, bossImg, modelParameter;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, bossId, dungeonId, needLv, needCost, vipLv, tabs, itemAward, martialArtAwardShow,
            itemAwardShow, specItemAwardShow, reliveTime, inspirationType, kfzbAward, ceysRobot, guildBox, desc,
            itemAwardShow1, bossImg, modelParameter);
  }
};

}  // namespace G
