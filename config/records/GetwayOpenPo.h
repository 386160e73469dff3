#pragma once

#include "config/Record.h"

namespace G {

// One row per item source.
struct GetwayOpenPo {
  static constexpr char ASSET_NAME[] = "GetwayOpen";

  int id = 0, name = 0, openId = 0, isBuy = 0;
  Cell pic;
  int jumpInterface = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, name, openId, isBuy, pic, jumpInterface); }
};

}  // namespace G
