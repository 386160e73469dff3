#pragma once

#include "config/Record.h"

namespace G {

// One row per parameter of a battle: a number or a list of rewards.
struct BattleParameterPo {
  int id = 0, type = 0, value = 0;
  Cell itemId;

  void Load(const F::Cells* row) { ReadRow(row, id, type, value, itemId); }
};

struct CampBattlePo : BattleParameterPo {
  static constexpr char ASSET_NAME[] = "CampBattle";
};

// Between the guilds of several servers.
struct CrossServerBattlePo : BattleParameterPo {
  static constexpr char ASSET_NAME[] = "CrossServerBattle";
};

// Between the guilds that signed up.
struct LeagueBattlePo : BattleParameterPo {
  static constexpr char ASSET_NAME[] = "LeagueBattle";
};

}  // namespace G
