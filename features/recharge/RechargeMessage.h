#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of orders and of all that the role has paid for.
class RechargeMessage {
 public:
  static void ORDERCREATE(G::ByteArray& command);
  static void ORDERNOTIFY(G::ByteArray& command);
  static void RechargedTemids(G::ByteArray& command);
  static void RechargedGifts(G::ByteArray& command);
};

}  // namespace Message
