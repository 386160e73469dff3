/*
 * Loads a trial floor as four leading columns followed by five blocks of the same six: powerLv,
 * guardId, guardHp, monsterNum, expAward and otherAward.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per floor of the experience trial.
struct ExpChallengePo {
  static constexpr char ASSET_NAME[] = "ExpChallenge";

  int id = 0, challengeLv = 0, dungeonId = 0, playerLv = 0, powerLv1 = 0, guardId1 = 0, guardHp1 = 0, monsterNum1 = 0,
      expAward1 = 0;
  Cell otherAward1;
  int powerLv2 = 0, guardId2 = 0, guardHp2 = 0, monsterNum2 = 0, expAward2 = 0;
  Cell otherAward2;
  int powerLv3 = 0, guardId3 = 0, guardHp3 = 0, monsterNum3 = 0, expAward3 = 0;
  Cell otherAward3;
  int powerLv4 = 0, guardId4 = 0, guardHp4 = 0, monsterNum4 = 0, expAward4 = 0;
  Cell otherAward4;
  int powerLv5 = 0, guardId5 = 0, guardHp5 = 0, monsterNum5 = 0, expAward5 = 0;
  Cell otherAward5;

  void Load(const F::Cells* row) {
    // Counting id as 1, block n starts at column 5 + 6 * (n - 1), so powerLv3 is 17 and
    // otherAward3 is 22. A column added to one block shifts the start of the blocks after it.
    ReadRow(row, id, challengeLv, dungeonId, playerLv, powerLv1, guardId1, guardHp1, monsterNum1, expAward1,
            otherAward1, powerLv2, guardId2, guardHp2, monsterNum2, expAward2, otherAward2, powerLv3, guardId3,
            guardHp3, monsterNum3, expAward3, otherAward3, powerLv4, guardId4, guardHp4, monsterNum4, expAward4,
            otherAward4, powerLv5, guardId5, guardHp5, monsterNum5, expAward5, otherAward5);
  }
};

}  // namespace G
