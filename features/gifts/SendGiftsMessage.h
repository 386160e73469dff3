#pragma once

namespace G {
class ByteArray;
}

namespace Message {

struct SendGiftsMessage {
  // Somebody has sent the player a popularity gift.
  static void FriendsNotify(G::ByteArray& command);
};

}  // namespace Message
