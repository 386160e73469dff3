#pragma once

#include "config/Record.h"

namespace G {

// One row per loading-screen tip.
struct LoadingWordPo {
  static constexpr char ASSET_NAME[] = "LoadingWord";

  int id = 0, needLv = 0, tips = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, needLv, tips); }
};

}  // namespace G
