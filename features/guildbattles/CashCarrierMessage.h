#pragma once

namespace Message {

// What the server tells of the escort carts.
class CashCarrierMessage {
 public:
  static void Bind();
};

}  // namespace Message
