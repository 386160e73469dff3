#pragma once

#include "features/circle/PersonalInfoVO.h"
#include "net/wire/ByteArray.h"

namespace Message {

// What the game server tells of the friends' circle: profiles, gifts and medals.
class CircleMessage {
 public:
  static void GetCircleData(G::ByteArray& command);
  static void getGiftInfo(G::ByteArray& command);
  static void GetReceiveGiftRecord(G::ByteArray& command);
  static void CircleNew(G::ByteArray&);

 private:
  static Ptr<G::PersonalInfoVO> ReadProfile(G::ByteArray& command);
  static std::vector<G::SplitVO> ReadPairs(G::ByteArray& command);
  static void Place(const std::vector<G::SplitVO>& pairs, std::vector<G::SplitVO>& positions);
};

}  // namespace Message
