#pragma once

#include "config/Record.h"

namespace G {

// One row per gift shown with a recharge product.
struct RechargeGiftPo {
  static constexpr char ASSET_NAME[] = "RechargeGift";

  int id = 0, keyId = 0, nameId = 0;
  Cell rewardPic;
  int career = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, keyId, nameId, rewardPic, career); }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
