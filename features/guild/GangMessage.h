#pragma once

namespace G {
class ByteArray;
}

namespace Message {

struct GangMessage {
  static void GuildReceiveJoinInvitation(G::ByteArray& command);
};

struct GangActivityMessage {
  static void GetBonFireData(G::ByteArray&) {}  // nothing in it is shown
};

}  // namespace Message
