#pragma once

#include "config/Record.h"

namespace G {

// Rewards of the daily first recharge, on two tracks.
struct EverydayFirstRechargePo {
  static constexpr char ASSET_NAME[] = "EverydayFirstRecharge";

  int id = 0, type = 0, day = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, type, day, reward); }
};

}  // namespace G
