#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// The server's ranking by legacy command.
class RankMessage {
 public:
  static void GetRankList(G::ByteArray& command);
};

}  // namespace Message
