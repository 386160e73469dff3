#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// The server's legacy commands about items and their cells.
struct ItemMessage {
  static void UnlockBag(G::ByteArray& command);
  static void WareHouseUnlockCell(G::ByteArray& command);
  static void GetItem(G::ByteArray& command);
  static void UserItemResponse(G::ByteArray& command);
  static void ItemAuto(G::ByteArray& command);
  static void ComposeItem(G::ByteArray& command);
  static void CMD_ITEM_REFRESH(G::ByteArray& command);
  // A role begins or ends to meditate in the bot area.
  static void CMD_ITEM_EFFECT_QINGYIJIU(G::ByteArray& command);

 private:
  static void ReadCells(G::ByteArray& command, int& cells, int& openCount, int openedText);
  static void ShowMeditation(std::int64_t roleId, bool entered);
};

}  // namespace Message
