#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// The server's commands about sworn groups. Only one of them shows anything.
class SwornMessage {
 public:
  static void Bind();

 private:
  static void CMD_SWORN_TITLE_QUALITY(G::ByteArray& command);
};

}  // namespace Message
