#pragma once

#include "util/Names.h"

namespace G {
class ByteArray;
struct OperateListData;
}  // namespace G

namespace Message {

// What the server tells of the operators' activities. A command is read whole before it changes anything.
class OperateMessage {
 public:
  static void dynoperatingActivityList(G::ByteArray& command);
  static void dynoperatingActivityInfo(G::ByteArray& command);
  static void CMD_DYNOPERATING_GET_AWARD(G::ByteArray& command);

 private:
  static G::OperateListData ReadActivity(G::ByteArray& command);
};

}  // namespace Message
