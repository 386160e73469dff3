#pragma once

#include "config/Record.h"

namespace G {

// One row per chat channel.
struct ChatPo {
  static constexpr char ASSET_NAME[] = "Chat";

  int id = 0, chatNameId = 0, interval = 0, lv = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, chatNameId, interval, lv); }

  LOCAL_TEXT(chatName, chatNameId)
};

}  // namespace G
