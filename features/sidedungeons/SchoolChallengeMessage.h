/*
 * Handlers for the server's school challenge messages, each reading on from the current position.
 */
#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

struct SchoolChallengeMessage {
  static void InitSchoolChallengeInfo(G::ByteArray& command);
  static void GetReward(G::ByteArray& command);
};

}  // namespace Message
