/*
 * Decodes the server's messages about its age, its level and bonus experience, and passes them on
 * as notifications. The age is kept in ServerDays, which two of the messages update, and the level
 * in GameApp; both are stored before the notifications, so that listeners can read them.
 */
#include "features/role/ExpAddMessage.h"

#include "config/helpers/GameApp.h"
#include "features/chat/ChatProxy.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "framework/Facade.h"

namespace Message {

using G::ByteArray;
using G::NoteSender;
namespace NotificationConstant = G::NotificationConstant;

void ExpAddMessage::ResponseOpenDay(ByteArray& command) {
  // The larger value wins: with 12 stored, a message of 10 changes nothing, though the
  // notification still goes out.
  ServerDays = std::max(ServerDays, command.ReadVarint32());
  NoteSender::SendNotification(NotificationConstant::SERVER_DAY_UPDATE);
}

void ExpAddMessage::ReceiveAddReduceServerLv(ByteArray& command) {
  const auto server = New<G::ServerLevelVO>();
  server->days = command.ReadShort();
  server->lv = command.ReadShort();
  server->addRate = command.ReadByte();
  ServerDays = std::max(ServerDays, server->days);
  G::GameApp::serverLv = server->lv;
  NoteSender::SendNotification(NotificationConstant::EXP_ADDREDUCE_SERVERLV, server);
  NoteSender::SendNotification(NotificationConstant::SERVER_DAY_UPDATE);
  // A rate below 1 means no bonus, so the world buff is taken away; otherwise it is added with the
  // new rate.
  if (server->addRate < 1) {
    G::RoleInfoProxy::Instance()->delWorldBuff();
  } else {
    G::RoleInfoProxy::Instance()->addWorldBuff(server->addRate);
  }
}

void ExpAddMessage::ReceiveAddReduceTip(ByteArray& command) {
  const auto gain = New<G::ExpGainVO>();
  // The order of the pointers is the order of the numbers in the message.
  for (int* field : {&gain->total, &gain->serverLvAddValue, &gain->doubleAddValue}) *field = command.ReadVarint32();
  NoteSender::SendNotification(NotificationConstant::EXP_ADDREDUCE_TIP, gain);
  G::ChatProxy::Instance()->receiveExtraExp(gain->total, gain->serverLvAddValue, gain->doubleAddValue);
}

}  // namespace Message
