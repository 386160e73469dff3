#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// The legacy results of what is done with gems: a byte each.
struct GemMessage {
  static void SetGem(G::ByteArray& command);
  static void RemoveGem(G::ByteArray& command);
  static void ComposeGem(G::ByteArray& command);
  static void QuickComposeGem(G::ByteArray& command);
  static void GemIdxUnlock(G::ByteArray& command);
};

}  // namespace Message
