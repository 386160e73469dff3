#pragma once

#include "config/Record.h"

namespace G {

// One row per guild welfare red packet.
struct RedPacketPo {
  static constexpr char ASSET_NAME[] = "RedPacket";

  int id = 0, RequireItem = 0, AwardNameId = 0;
  Cell AwardItem;
  int AwardNum = 0, AwardIcon = 0, TimeLimit = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, RequireItem, AwardNameId, AwardItem, AwardNum, AwardIcon, TimeLimit);
  }

  LOCAL_TEXT(AwardName, AwardNameId)
};

}  // namespace G
