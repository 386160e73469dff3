#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// The legacy results of enhancing all at once and of making.
struct MakeViewMessage {
  static void OnResponseOneKeyReinforce(G::ByteArray& command);
  static void CMD_INTEGRAL_SHOP_BUY(G::ByteArray& command);
};

}  // namespace Message
