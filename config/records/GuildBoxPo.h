#pragma once

#include "config/Record.h"

namespace G {

// One row per kind of guild treasure box.
struct GuildBoxPo {
  static constexpr char ASSET_NAME[] = "GuildBox";

  int id = 0, name = 0, desc = 0, type = 0, conditionParam = 0, boxIcon = 0, boxQuality = 0;
  Cell award;
  int lifeTime = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, name, desc, type, conditionParam, boxIcon, boxQuality, award, lifeTime);
  }
};

}  // namespace G
