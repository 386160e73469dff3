#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// What the server tells of the parkour.
class ParkourMessage {
 public:
  static void ParkourInfo(G::ByteArray& command);
  static void ParkourStart(G::ByteArray& command);
  static void ParkourNext(G::ByteArray&) {}  // the next report brings the new state
};

}  // namespace Message
