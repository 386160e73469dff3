/*
 * Declares the handlers that RegisterActivities() binds to commands, and the record for one box of
 * RecvBoxInfo(). The handlers are static and share one signature, so their addresses can be bound
 * without an object; each takes its fields from the message by reference.
 */
#pragma once

namespace G {

class ByteArray;

// A box that opens after a time.
struct RecvBoxInfoData {
  // RecvBoxInfo() fills these by position, in the order they are sent, so reordering them would
  // mix up the values.
  int idx = 0, boxID = 0, time = 0;
};

}  // namespace G

namespace Message {

// The server's commands for the activity hall.
class YULActivityMessage {
 public:
  static void RecvActivityOpen(G::ByteArray& command);
  static void RecvActivityClose(G::ByteArray& command);
  static void RecvActivityNumber(G::ByteArray& command);
  static void activityFinish(G::ByteArray& command);

  static void RecvPlayerLivePoint(G::ByteArray& command);
  static void RecvPlayerLiveBoxGet(G::ByteArray& command);
  static void BoxGetResult(G::ByteArray& command);
  static void RecvBoxInfo(G::ByteArray& command);
  static void SendGetBox(G::ByteArray& command);
  static void updateLevelRewards(G::ByteArray& command);

  static void ResponseBossInfo(G::ByteArray& command);
  static void ResponseBossHPInfo(G::ByteArray& command);
  static void ResponseBossBoxInfo(G::ByteArray& command);
  static void BoxError(G::ByteArray& command);
  static void bossReflush(G::ByteArray& command);
  static void OnResponseWorldBossNianOpenState(G::ByteArray& command);

 private:
  static void TellItsFeature(int act, bool open);
};

}  // namespace Message
