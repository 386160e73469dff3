#pragma once

#include "config/Record.h"

namespace G {

// One row per wing dress.
struct FlyingEffectPo {
  static constexpr char ASSET_NAME[] = "FlyingEffect";

  int id = 0, first = 0, second = 0, third = 0, fourth = 0, trail1 = 0, fifth = 0, trail2 = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, first, second, third, fourth, trail1, fifth, trail2); }
};

}  // namespace G
