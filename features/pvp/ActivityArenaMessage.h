#pragma once

namespace Message {

// What the server tells of the activity arena.
class ActivityArenaMessage {
 public:
  static void Bind();
};

}  // namespace Message
