/*
 * Handlers for the hidden realm's messages, static because what they keep lives in
 * ShenYinMiJingProxy; two of them ignore the bytes, as their arrival alone says enough.
 */
#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

struct ShenYinMiJingMessage {
  static void GetMapId(G::ByteArray& command);
  static void GetEnemyCount(G::ByteArray& command);  // a wave begins
  static void GetAllBox(G::ByteArray& command);      // a wave ends
  static void PlayerGetBox(G::ByteArray& command);
  static void CanNotGainBox(G::ByteArray&);
  static void GtAllTheBox(G::ByteArray& command);
  static void CloseRewardPanel(G::ByteArray&);
};

}  // namespace Message
