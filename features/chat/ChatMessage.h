#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// Lines of other players, and the server's broadcasts.
struct ChatMessage {
  static void gmChat(G::ByteArray& command);  // a line of any channel
  static void receivePrivateChat(G::ByteArray& command);
  static void digTreasureBroadcast(G::ByteArray& command);
  static void receiveSystemMessage(G::ByteArray& command);  // a gift
  static void tianGangBroad(G::ByteArray& command);
  static void equipMakeBroad(G::ByteArray& command);
};

}  // namespace Message
