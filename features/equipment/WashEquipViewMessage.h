#pragma once

#include "util/Names.h"

namespace G {
class ByteArray;
}

namespace Message {

// The legacy results of washing and recasting, which are only passed on. Recasting shares both notifications.
class WashEquipViewMessage {
 public:
  static void CMD_EQUIP_REMAKE(G::ByteArray& command);
  static void CMD_EQUIP_REMAKE_SAVE(G::ByteArray& command);

 private:
  static void PassOn(G::ByteArray& command, const G::NoteName<engine::List<int>>& notification);
};

}  // namespace Message
