#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// The commands about help between players.
struct AssistMessage {
  static void getAssistList(G::ByteArray& command);
  static void getRequestAssit(G::ByteArray& command);
};

}  // namespace Message
