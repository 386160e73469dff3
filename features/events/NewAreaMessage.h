#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// What the server tells of the events of its first days.
class NewAreaMessage {
 public:
  static void OnResponseAreaActivitys(G::ByteArray& command);
  static void OnResponseLuckyDraw(G::ByteArray& command);
  static void OnResponseGetRewrad(G::ByteArray& command);
  static void investFundBuy(G::ByteArray& command);
  static void OnResponseVIPINFO(G::ByteArray&) {}
  static void OnResponseVIPBuy(G::ByteArray&) {}
  static void OnResponse7RankInfo(G::ByteArray& command);
  static void OnResponse7RankReward(G::ByteArray&) {}  // the next ranking brings the new state
};

}  // namespace Message
