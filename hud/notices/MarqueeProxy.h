#pragma once

#include "framework/ModelProxy.h"

namespace G {

class ByteArray;

// Puts the server's notices on the loudspeaker bar.
class MarqueeProxy : public ModelProxy {
 public:
  MarqueeProxy() : ModelProxy("MarqueeProxy") {}
  void Reset() override {}

  static void ResposeMarqueemsg(const std::string& content);
};

}  // namespace G

namespace Message {

// Notices of the server: for the loudspeaker bar, and for a channel of the chat.
struct MarqueeMessage {
  static void Marquee_msg(G::ByteArray& command);
  static void Send_msg_notice(G::ByteArray& command);
};

}  // namespace Message
