#pragma once

namespace G {
class ByteArray;
}

namespace Message {

// What the server tells of the battle of the hundred riders.
class ActivityHundredMessage {
 public:
  static void baiqiCampInfo(G::ByteArray& command);
  static void baiqiWaveInfo(G::ByteArray& command);
  static void baiqiRaidMonsterInfo(G::ByteArray& command);
  static void baiqiRankInfo(G::ByteArray& command);
  static void baiqiRaidMatch(G::ByteArray& command);
  static void baiqiRaidEmpty(G::ByteArray& command);
  static void baiqiRaidCamp(G::ByteArray& command);
  static void leaveCamp(G::ByteArray& command);
};

}  // namespace Message
