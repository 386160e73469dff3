#pragma once

#include "config/Record.h"

namespace G {

// One row per level of the money charm.
struct ZhaocaijinbaoPo {
  static constexpr char ASSET_NAME[] = "Zhaocaijinbao";

  int id = 0, name = 0, openSever = 0;
  Cell openType;
  int openNum = 0, time = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, name, openSever, openType, openNum, time); }
};

}  // namespace G
