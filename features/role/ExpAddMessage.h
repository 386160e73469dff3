#pragma once

#include "net/wire/ByteArray.h"

namespace G {

// The body of "EXP_ADDREDUCE_SERVERLV".
struct ServerLevelVO {
  int days = 0, lv = 0;
  int addRate = 0;  // percent
};

// The body of "EXP_ADDREDUCE_TIP": a gain, and the parts that are owed to bonuses.
struct ExpGainVO {
  int total = 0, serverLvAddValue = 0, doubleAddValue = 0;
};

}  // namespace G

namespace Message {

// The age and level of the server, and the experience that they add.
struct ExpAddMessage {
  static inline int ServerDays = 0;  // since it opened; only grows, until the logout

  static void ResponseOpenDay(G::ByteArray& command);
  static void ReceiveAddReduceServerLv(G::ByteArray& command);
  static void ReceiveAddReduceTip(G::ByteArray& command);
};

}  // namespace Message
