#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// What the server tells of the events of its first days.
class NewAreaMessage {
 public:
  static void OnResponse7RankInfo(G::ByteArray& command);
  static void OnResponse7RankReward(G::ByteArray&) {}  // the next ranking brings the new state
};

}  // namespace Message
