#pragma once

#include "config/Record.h"

namespace G {

// One row per decoration of the photo mode.
struct DecoratePo {
  static constexpr char ASSET_NAME[] = "Decorate";

  int id = 0, menu = 0, type = 0;
  Cell icon, effect;
  int shownameId = 0;
  Cell colorP, colorW, words, position, size, trueP;

  void Load(const F::Cells* row) {
    ReadRow(row, id, menu, type, icon, effect, shownameId, colorP, colorW, words, position, size, trueP);
  }

  LOCAL_TEXT(showname, shownameId)
};

}  // namespace G
