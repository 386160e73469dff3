#pragma once

#include "net/wire/ByteArray.h"

namespace G {
struct XingGeBuffVO;
}

namespace Message {

// What the server tells of the role's personality and its buffs.
class XingGeMessage {
 public:
  static void XingeGeInfo(G::ByteArray& command);
  static void XingGeChange(G::ByteArray& command);
  static void UseBuffer(G::ByteArray& command);  // all that are worn
  static void AllBuffer(G::ByteArray& command);  // all that are unlocked
  static void AddBuffer(G::ByteArray& command);

 private:
  static void FlagListed(G::ByteArray& command, bool G::XingGeBuffVO::*flag);
};

}  // namespace Message
