#pragma once

namespace G {
class ByteArray;
struct ChengZhangRengWuVo;
}  // namespace G

namespace Message {

// What the server tells of the growth tasks. Only the report of the boxes is written in varints.
class ChengZhangMessage {
 public:
  static void CMD_SUBSTASKS_INFO(G::ByteArray& command);
  static void CMD_GET_TASKREWARD(G::ByteArray& command);
  static void CMD_FINISH_TASK(G::ByteArray& command);
  static void CMD_FINISH_TASK_ONE(G::ByteArray& command);
  static void CMD_REWADBOX_INFO(G::ByteArray& command);

 private:
  static G::ChengZhangRengWuVo ReadTask(G::ByteArray& command);
};

}  // namespace Message
