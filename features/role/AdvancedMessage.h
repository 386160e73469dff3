#pragma once

#include "net/wire/ByteArray.h"

namespace G {
struct RoleStepAtbPo;
}

namespace Message {

class AdvancedMessage {
 public:
  static void CMD_INTEGRAL_SHOP_BUY(G::ByteArray& command);  // stages that came or changed

 private:
  static std::vector<Row<G::RoleStepAtbPo>> ReadEntries(G::ByteArray& command);
};

}  // namespace Message
