#pragma once

namespace Message {

// What the server tells of the MingGuang battlefield.
class MingGuangMessage {
 public:
  static void Bind();
};

}  // namespace Message
