#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of the lucky wheel.
class LuckyRoundTableMessage {
 public:
  static void CMD_LUCKYWHEEL_INFO(G::ByteArray& command);
  static void CMD_LUCKYWHEEL_START(G::ByteArray& command);
};

}  // namespace Message
