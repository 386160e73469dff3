#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of the rewards of the first recharge.
class FirstRechargeMessage {
 public:
  static void AWARDDATA(G::ByteArray& command);
  static void CMD_PAYAWARD_AWARDTYPE(G::ByteArray& command);  // the answer to a claim
};

}  // namespace Message
