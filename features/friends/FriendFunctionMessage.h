/*
 * Declares the handlers that Bind registers for the friend commands and the readers they share.
 * Everything is static, so no state is kept here between messages; what a message tells lives on
 * in the proxies.
 */
#pragma once

#include "features/friends/FriendVO.h"
#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells about friends, groups, applications, gifts and wishes.
class FriendFunctionMessage {
 public:
  static void Bind();

 private:
  static void LoadAllFriendData(G::ByteArray& command);
  static void LoadOneData(G::ByteArray& command);
  static void LoadGroupInfo(G::ByteArray& command);
  static void LoadPerAttr(G::ByteArray&) {}
  static void SearchRoleInfo(G::ByteArray& command);
  static void GetSearchInfo(G::ByteArray& command);
  static void ReceiveDelFri(G::ByteArray& command);
  static void LoadRecommendFri(G::ByteArray& command);
  static void FriendsNotify(G::ByteArray& command);
  static void FriendOnlineStateUpdate(G::ByteArray& command);
  static void ReceiveFriendIsHisfriend(G::ByteArray& command);
  static void ReceiveFriendItemPlus(G::ByteArray& command);
  static void ReceiveRoleWish(G::ByteArray& command);
  static void ReceiveRoleWishType(G::ByteArray& command);
  static void ReceiveRoleWishNotify(G::ByteArray& command);

  // The readers return or fill a role and leave the stream behind its last field, so the caller
  // can go on reading there; ReadFound stops after an id of 0.
  static Ptr<G::FriendVO> ReadRelation(G::ByteArray& command);
  static void ReadStanding(G::ByteArray& command, G::FriendVO& fv);
  static Ptr<G::FriendVO> ReadFound(G::ByteArray& command);
  static void ReadLook(G::ByteArray& command, G::FriendVO& fv);
};

}  // namespace Message
