/*
 * Declares stateless handlers for the duel messages, each of which takes the packet it reads from
 * and passes the result on to CompeteProxy.
 */
#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of duels.
class CompeteMessage {
 public:
  static void CMD_CHALLENGE_SET(G::ByteArray& command);
  static void CMD_CHALLENGE_INVITE(G::ByteArray& command);
  static void CMD_CHALLENGE_ACCEPT(G::ByteArray& command);
  static void CMD_CHALLENGE_RESULT(G::ByteArray& command);
  static void CMD_CHALLENGE_STATUS(G::ByteArray& command);
  static void CMD_CHALLENGE_CLEARINVITE(G::ByteArray& command);
};

}  // namespace Message
