/*
 * Sends the query for one player and turns the decoded answer into a notification, adding the type
 * that was kept from the request.
 */
#include "features/friends/RoleOperationProxy.h"

#include "features/friends/FriendVO.h"
#include "features/friends/OwnNotes.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

Ref<RoleOperationProxy> RoleOperationProxy::Instance() { return Facade::Proxy<RoleOperationProxy>(); }

void RoleOperationProxy::SendToGetPlayerInfo(std::int64_t playerId, std::string type) {
  // The type is not sent to the server; it waits here until ReceivePlayerInfo attaches it, so it
  // must be stored with each request.
  m_type = std::move(type);
  Request(ProtocolIn::CMD_ROLE_MINI_INFO_QUERY, playerId);
}

void RoleOperationProxy::ReceivePlayerInfo(const Ptr<FriendVO>& fv) const {
  SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_RECEIVE_PLAYER_INFO, fv, m_type);
}

void RoleOperationProxy::ReceiveDeleteInfo(std::int64_t id) {
  SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_ROLE_HAS_DELETED, id);
}

}  // namespace G
