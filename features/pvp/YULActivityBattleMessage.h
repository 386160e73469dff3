#pragma once

namespace Message {

// What the server tells of the activity arena, the MingGuang battlefield and the peach robbery.
class YULActivityBattleMessage {
 public:
  static void Bind();
};

}  // namespace Message
