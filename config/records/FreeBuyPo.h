#pragma once

#include "config/Record.h"

namespace G {

// One row per pack whose price comes back after some days.
struct FreeBuyPo {
  static constexpr char ASSET_NAME[] = "FreeBuy";

  int id = 0, name = 0, career = 0, level = 0;
  Cell titleText;
  int time = 0;
  Cell price;
  int freeDay = 0;
  Cell freePrice, reward;
  int combat = 0, resourceIdType = 0, resourceIdNum = 0;
  Cell position, scale;

  void Load(const F::Cells* row) {
    ReadRow(row, id, name, career, level, titleText, time, price, freeDay, freePrice, reward, combat, resourceIdType,
            resourceIdNum, position, scale);
  }
};

}  // namespace G
