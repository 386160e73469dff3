/*
 * Loads the tower's monster level, score change and experience as ints, and its three kinds of
 * award as unparsed cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// Awards of the endless tower.
struct LimitlessTowerAwardPo {
  static constexpr char ASSET_NAME[] = "LimitlessTowerAward";

  int id = 0, monsterLv = 0, monsterScoreChange = 0, exp = 0;
  Cell randomAward, addAward, firstAward;

  void Load(const F::Cells* row) {
    ReadRow(row, id, monsterLv, monsterScoreChange, exp, randomAward, addAward, firstAward);
  }
};

}  // namespace G
