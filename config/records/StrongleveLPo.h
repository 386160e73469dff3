/*
 * Keeps a role level and its power figures as plain numbers from one table row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per role level.
struct StrongleveLPo {
  static constexpr char ASSET_NAME[] = "StrongleveL";

  int id = 0, level = 0, power = 0, jinengPower = 0, waigongPower = 0, neigongPower = 0, zhuangbeiPower = 0,
      chongwuPower = 0, baoshiPower = 0, zuoqiPower = 0, xinfaPower = 0, shizhuangPower = 0, wushiPower = 0,
      xuancaiPower = 0;

  void Load(const F::Cells* row) {
    // All members are int, so two arguments swapped here would still compile and put values in the
    // wrong members.
    ReadRow(row, id, level, power, jinengPower, waigongPower, neigongPower, zhuangbeiPower, chongwuPower, baoshiPower,
            zuoqiPower, xinfaPower, shizhuangPower, wushiPower, xuancaiPower);
  }
};

}  // namespace G
