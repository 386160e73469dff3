#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

struct DreamlandMessage {
  static void GetReward(G::ByteArray& command);  // the points of one activity
  static void RandomReward(G::ByteArray& command);
};

}  // namespace Message
