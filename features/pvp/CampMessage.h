#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of the camps.
class CampMessage {
 public:
  static void Ignore(G::ByteArray&) {}  // answers that no window shows
  static void GetFullAndRecommend(G::ByteArray& command);
  static void GetEnterResult(G::ByteArray& command);
  static void OnResponseCampPvpScore(G::ByteArray& command);
  static void OnResponseCampDieLost(G::ByteArray& command);
};

}  // namespace Message
