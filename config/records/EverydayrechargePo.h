#pragma once

#include "config/Record.h"

namespace G {

// Tiers of the daily recharge and its energy rewards.
struct EverydayrechargePo {
  static constexpr char ASSET_NAME[] = "Everydayrecharge";

  int id = 0, type = 0, price = 0;
  const F::Cells* getNum = nullptr;
  int energy = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, type, price, getNum, energy); }
};

}  // namespace G
