#pragma once

namespace Message {

// What the server tells of the peach robbery.
class PeachRobberyMessage {
 public:
  static void Bind();
};

}  // namespace Message
