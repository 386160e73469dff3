#pragma once

#include "config/Record.h"

namespace G {

// One row per combination of meditation.
struct WushuMeditationComposePo {
  static constexpr char ASSET_NAME[] = "WushuMeditationCompose";

  int id = 0, function = 0, type = 0, makeItem = 0;
  Cell costItem, material1, material2;

  void Load(const F::Cells* row) { ReadRow(row, id, function, type, makeItem, costItem, material1, material2); }
};

}  // namespace G
