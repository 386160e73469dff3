/*
 * Loads the paths, costs, rewards and loss settings of an escort cart scene from a table row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per scene of the guild escort cart.
struct GuildDartsPo {
  static constexpr char ASSET_NAME[] = "GuildDarts";

  int id = 0;
  Cell campNpc;
  int lv = 0;
  Cell dartsList, dartsPro, bluePath, redPath, upCostRmb, upCostCoin;
  int startCD = 0;
  Cell startMoney, rewardCoin, rewardExp, rewardContribute, rewardRandom, lossConditions, lossMonsterList, lossReward;

  void Load(const F::Cells* row) {
    // Only id, lv and startCD are ints. The other fifteen fields are Cells, so a mix-up among them
    // would not show as a type error.
    ReadRow(row, id, campNpc, lv, dartsList, dartsPro, bluePath, redPath, upCostRmb, upCostCoin, startCD, startMoney,
            rewardCoin, rewardExp, rewardContribute, rewardRandom, lossConditions, lossMonsterList, lossReward);
  }
};

}  // namespace G
