#pragma once

namespace Message {

// The replies about hero companions. One that names a hero whom the list lacks changes nothing.
struct TorvinMessage {
  static void Bind();
};

}  // namespace Message
