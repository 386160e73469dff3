/*
 * Declares the handlers for the dragon gate messages. They are static and keep no state between
 * calls, so each can be bound to its command as a plain function pointer.
 */
#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

struct DragonMessage {
  static void DragonChallenge(G::ByteArray& command);
  static void DragonEnterGate(G::ByteArray& command);
  static void DragonSelectOne(G::ByteArray& command);
  static void DragonGetLast(G::ByteArray& command);
  static void DragonGetTeamProgress(G::ByteArray& command);
  static void DragonGetFirstTeamInfo(G::ByteArray& command);
  static void DragonDropInfo(G::ByteArray& command);
  static void DragonBossHpInfo(G::ByteArray& command);
  static void DragonAlert(G::ByteArray& command);
};

}  // namespace Message
