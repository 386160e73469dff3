#pragma once

#include "config/Record.h"

namespace G {

// One row per step of the rage track.
struct AngerSystemPo {
  static constexpr char ASSET_NAME[] = "AngerSystem";

  int id = 0, rank = 0, rankName = 0;
  Cell rankIcon;
  int point = 0;
  Cell attribute, cost;
  int skillEffect1 = 0, skillEffect2 = 0, skillEffect3 = 0, skillEffect4 = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, rank, rankName, rankIcon, point, attribute, cost, skillEffect1, skillEffect2, skillEffect3,
            skillEffect4);
  }
};

}  // namespace G
