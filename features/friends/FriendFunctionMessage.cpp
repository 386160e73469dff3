/*
 * Decodes the server's messages about friends and passes the results to FriendFunctionProxy or
 * SendGiftsProxy. Bind ties each command to a handler, which reads its fields in wire order, with
 * shared readers for the runs that several messages have in common, and then makes its call on the
 * proxy. The stream moves on with every read, so the order and width of the reads are the message
 * format: one changed read shifts what follows it.
 */
#include "features/friends/FriendFunctionMessage.h"

#include "config/helpers/ShownName.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/gifts/SendGiftsProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "util/Text.h"

namespace Message {

using G::ByteArray;
using G::FriendFunctionProxy;
using G::FriendStatus;
using G::FriendVO;

void FriendFunctionMessage::Bind() {
  using G::CommandManager;
  using G::ProtocolOut;
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_INFO, &LoadAllFriendData);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ATTR, &LoadOneData);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_GROUP_INFO, &LoadGroupInfo);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_GROUP_ATTR, &LoadPerAttr);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, &SearchRoleInfo);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, &GetSearchInfo);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_DEL, &ReceiveDelFri);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_RECOMMEND, &LoadRecommendFri);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_APPLY_NOTIFY, &FriendsNotify);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_IS_HISFRIEND, &ReceiveFriendIsHisfriend);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ITEM_PLUS, &ReceiveFriendItemPlus);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_WISH, &ReceiveRoleWish);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_WISHTYPE, &ReceiveRoleWishType);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_WISH_NOTIFY, &ReceiveRoleWishNotify);
  CommandManager::Bind(ProtocolOut::CMD_FRIEND_ONLINE_STATE_UPDATE, &FriendOnlineStateUpdate);
}

// Relations.

void FriendFunctionMessage::ReadStanding(ByteArray& command, FriendVO& fv) {
  // Sex is a varint here, while ReadLook reads it as a byte and has another order, so the two
  // readers can't stand in for each other.
  fv.name = command.ReadString();
  fv.lv = command.ReadVarint32();
  fv.team = command.ReadString();
  fv.sex = command.ReadVarint32();
  fv.friendly = command.ReadVarint32();
  fv.status = command.ReadVarint32();
  fv.isOnline = command.ReadVarint32();
}

Ptr<FriendVO> FriendFunctionMessage::ReadRelation(ByteArray& command) {
  const auto fv = New<FriendVO>(FriendVO{.id = command.ReadLong()});
  ReadStanding(command, *fv);
  fv->clan = command.ReadVarint32();
  fv->camp = command.ReadVarint32();
  return fv;
}

void FriendFunctionMessage::LoadAllFriendData(ByteArray& command) {
  G::FriendList friends, black;
  for (int left = command.ReadShort(); left > 0; --left) {
    // The record is read whole before its status is judged, so a recent contact is left out
    // without upsetting the next record. Blacklisted roles go to one list, those of any other
    // status to the other.
    const auto fv = ReadRelation(command);
    if (fv->status != FriendStatus::kRecent) (fv->status == FriendStatus::kBlack ? black : friends).push_back(fv);
  }
  FriendFunctionProxy::Instance()->LoadAllFriendData(std::move(friends), std::move(black));
}

void FriendFunctionMessage::LoadOneData(ByteArray& command) {
  FriendFunctionProxy::Instance()->AddOneFriend(ReadRelation(command));
}

void FriendFunctionMessage::LoadGroupInfo(ByteArray& command) {
  G::FriendGroups groups;
  for (int left = command.ReadShort(); left > 0; --left) {
    // Braced initializers run from left to right, so the id is read before the name.
    G::FriendGroupVO group{.id = command.ReadVarint32(), .name = command.ReadString()};
    // The member ids come as one text; pieces that are no number are skipped, so 12,x,15 gives 12
    // and 15.
    G::text::EachPiece(command.ReadString(), ',', [&](std::string_view piece) {
      if (const auto id = G::text::TryLong(piece)) group.FriendsId.push_back(*id);
    });
    groups.push_back(New<G::FriendGroupVO>(std::move(group)));
  }
  FriendFunctionProxy::Instance()->LoadAllGroupData(groups);
}

void FriendFunctionMessage::ReceiveDelFri(ByteArray& command) {
  FriendFunctionProxy::Instance()->DeleteFriend(command.ReadLong());
}

void FriendFunctionMessage::FriendsNotify(ByteArray& command) {
  // With this setting off an application is dropped before anything is read: it enters no list and
  // lights no dot.
  if (!G::Facade::Proxy<G::SettingProxy>()->SettingModel->bBulletScreen_Friend) return;
  const auto friends = FriendFunctionProxy::Instance();
  const auto fv = New<FriendVO>(FriendVO{.clan = command.ReadByte()});
  fv->id = command.ReadLong();
  // Applications of friends and of blacklisted roles end here, before the rest is read; the clan
  // had to be read ahead of the id since it comes first.
  if (friends->CheckIfFriend(fv->id) || friends->CheckIsFriend(fv->id) == G::FriendStatus::kBlack) return;
  ReadStanding(command, *fv);
  fv->power = command.ReadLong();
  friends->HandleFriRequest(fv);
  G::RedPointMgr::SetUpdate(G::RedPointType::FRIEND_MESSAGE, true);
}

void FriendFunctionMessage::FriendOnlineStateUpdate(ByteArray& command) {
  const auto id = command.ReadLong();
  // The player's own id is ignored; for others the state is read as the argument of the call.
  if (id != G::MyRole().roleid) FriendFunctionProxy::Instance()->UpdateFriendOnlineState(id, command.ReadBool());
}

// Searches. The id 0 stands alone, for nobody.

void FriendFunctionMessage::ReadLook(ByteArray& command, FriendVO& fv) {
  fv.name = command.ReadString();
  fv.sex = command.ReadByte();
  fv.camp = command.ReadByte();
  fv.lv = command.ReadVarint32();
  fv.clan = command.ReadVarint32();
}

Ptr<FriendVO> FriendFunctionMessage::ReadFound(ByteArray& command) {
  const auto fv = New<FriendVO>(FriendVO{.id = command.ReadLong()});
  // Nothing further is read after an id of 0, so in a list the next record starts right behind it.
  if (fv->id == 0) return fv;
  ReadLook(command, *fv);
  fv->power = command.ReadLong();
  return fv;
}

void FriendFunctionMessage::SearchRoleInfo(ByteArray& command) {
  // Stays null if nobody was found, which the proxy answers with a tip. No online state is read
  // from this message, so a role that was found is set online.
  Ptr<FriendVO> fv;
  if (const auto id = command.ReadLong(); id != 0) {
    fv = New<FriendVO>(FriendVO{.id = id, .isOnline = 1});
    ReadLook(command, *fv);
    fv->friendly = command.ReadVarint32();
  }
  FriendFunctionProxy::Instance()->AddOneRecentLatelyLinkMan(fv);
}

void FriendFunctionMessage::GetSearchInfo(ByteArray& command) {
  FriendFunctionProxy::ReceiveSearchInfo(ReadFound(command));
}

void FriendFunctionMessage::LoadRecommendFri(ByteArray& command) {
  G::FriendList found;
  for (int left = command.ReadShort(); left > 0; --left) found.push_back(ReadFound(command));
  FriendFunctionProxy::ReceiveRecommendFri(found);
}

// Gifts and wishes.

void FriendFunctionMessage::ReceiveFriendIsHisfriend(ByteArray& command) {
  const auto roleId = command.ReadLong();
  const int result = command.ReadByte();
  if (const auto gifts = G::Facade::Proxy<G::SendGiftsProxy>()) gifts->ReceiveFriendIsHisfriend(roleId, result);
}

void FriendFunctionMessage::ReceiveFriendItemPlus(ByteArray& command) {
  // List initialization fixes the order of the four reads, which plain function arguments would
  // not.
  const G::FriendGiftNum left{command.ReadLong(), command.ReadVarint32(), command.ReadShort(), command.ReadShort()};
  if (const auto gifts = G::Facade::Proxy<G::SendGiftsProxy>()) {
    gifts->ReceiveFriendItemPlus(left.roldId, left.itemId, left.uselimit, left.receiveLimit);
  }
}

void FriendFunctionMessage::ReceiveRoleWish(ByteArray& command) {
  // Here the name precedes the id, while ReceiveRoleWishNotify reads the id first; the braces keep
  // the reads in that order.
  FriendFunctionProxy::Instance()->ReceiveRoleWish(
      {G::ShownName(command.ReadString()), command.ReadLong(), command.ReadVarint32(), command.ReadVarint32()});
}

void FriendFunctionMessage::ReceiveRoleWishType(ByteArray&) { FriendFunctionProxy::Instance()->ReceiveRoleWishType(); }

void FriendFunctionMessage::ReceiveRoleWishNotify(ByteArray& command) {
  FriendFunctionProxy::ReceiveRoleWishNotify(
      {command.ReadLong(), G::ShownName(command.ReadString()), command.ReadVarint32()});
}

}  // namespace Message
