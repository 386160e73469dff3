/*
 * Decodes the server's short record of one player and passes it, or the news that the role is
 * gone, to RoleOperationProxy.
 */
#include "features/friends/RoleOperationMessage.h"

#include "features/friends/FriendVO.h"
#include "features/friends/RoleOperationProxy.h"

namespace Message {

void RoleOperationMessage::LoadAllFriendData(G::ByteArray& command) {
  constexpr int kExists = 1;
  const auto fv = New<G::FriendVO>(G::FriendVO{.id = command.ReadLong()});
  // The ID comes before this flag and is read in both cases; a role that is gone has its ID alone
  // passed on.
  if (command.ReadVarint32() != kExists) return G::RoleOperationProxy::ReceiveDeleteInfo(fv->id);
  // The reads must stay in wire order, since each one starts where the last ended.
  fv->name = command.ReadString();
  fv->camp = command.ReadVarint32();
  fv->clan = command.ReadVarint32();
  fv->lv = command.ReadVarint32();
  fv->team = command.ReadString();
  fv->isOnline = command.ReadVarint32();
  fv->sex = command.ReadVarint32();
  fv->guildId = command.ReadLong();
  fv->friendly = command.ReadVarint32();
  fv->decoPhotoId = command.ReadVarint32();
  fv->decoPopId = command.ReadVarint32();
  G::RoleOperationProxy::Instance()->ReceivePlayerInfo(fv);
}

}  // namespace Message
