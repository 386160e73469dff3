/*
 * Keeps an open-server gift with its pictures, price and reward; the price is a number, but the
 * reward stays an unparsed cell.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per open-server gift.
struct OpenServerGiftPo {
  static constexpr char ASSET_NAME[] = "OpenServerGift";

  int id = 0;
  Cell pic, picText, pagePic, pageText;
  int price = 0, fightingCapacity = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, pic, picText, pagePic, pageText, price, fightingCapacity, reward); }
};

}  // namespace G
