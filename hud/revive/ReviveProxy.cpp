/*
 * Keeps what the server last said of the revive counts and passes its verdict on a revive to the
 * rest of the client as notifications. ReviveMessage decodes the server's messages and hands the
 * numbers to the proxy.
 */
#include "hud/revive/ReviveProxy.h"

#include "features/activities/YULActivityProxy.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "world/WorldNotes.h"

namespace G {

void ReviveProxy::Reset() {
  ReceiveNums(kUnknown, kUnknown, kUnknown);
  killer.reset();
  m_roleDied = false;
}

void ReviveProxy::ReceiveNums(int freeNum, int reviveNum, int itemNum) {
  m_freeNum = freeNum;
  m_reviveNum = reviveNum;
  m_itemNum = itemNum;
}

void ReviveProxy::SendToRevive(int way) { Request(ProtocolIn::CMD_ROLE_REVIVE_INFO, way); }

void ReviveProxy::DoRoleRevive(int isRevive) {
  // With a result other than 1 no notification goes out, so nothing is closed or resumed from
  // here.
  if (isRevive != 1) return;
  if (YULActivityProxy::Instance()->isOpenGangWarsFinal) {
    SendNotification(NotificationConstant::GANG_WARS_FINAL_CLOSE_REVIVE_INFO);
  }
  SendNotification(NotificationConstant::ROLE_REVIVE, false, "1");
  SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
}

}  // namespace G

namespace Message {

void ReviveMessage::ReceiveReviveInfo(G::ByteArray& command) {
  // Declarators are evaluated from left to right, so the reads keep the order of the message; as
  // arguments of one call they could run in any order.
  const int freeNum = command.ReadVarint32(), reviveNum = command.ReadVarint32(), itemNum = command.ReadVarint32();
  G::ReviveProxy::Instance()->ReceiveNums(freeNum, reviveNum, itemNum);
}

void ReviveMessage::ReceiveResult(G::ByteArray& command) { G::ReviveProxy::DoRoleRevive(command.ReadVarint32()); }

}  // namespace Message
