#pragma once

namespace Message {

// What the server tells of the guild's bonfire.
class FactionBonfireMessage {
 public:
  static void Bind();
};

}  // namespace Message
