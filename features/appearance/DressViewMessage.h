#pragma once

#include "net/wire/ByteArray.h"

namespace G {
class Character;
}

namespace Message {

// What the server tells of dresses: the player's own, and those that others wear.
class DressViewMessage {
 public:
  static void getAllDress(G::ByteArray&) {}  // the list comes as a message
  static void updateTreasurePoint(G::ByteArray& command);
  static void dressOn(G::ByteArray& command);
  static void dressOff(G::ByteArray& command);
  static void CurrentDressInfo(G::ByteArray& command);
  static void unlockOne(G::ByteArray& command);
  static void BackToIdle(G::ByteArray& command);
  static void UnlockDressSuccess(G::ByteArray& command);

 private:
  struct Look;

  static Ref<G::Character> CharacterOf(std::int64_t roleId);
  static void Dress(G::Character& character, const Look& look);
  static void DressOther(std::int64_t roleId, const Look& look);
  static void DressSelf(std::int64_t roleId, Look look);
};

}  // namespace Message
