/*
 * Decodes the server's dragon gate messages and hands the values to DragonProxy, which stores them
 * or notifies the views. The fields carry no names, so each handler must read them in exactly the
 * order and width in which they were sent.
 */
#include "features/sidedungeons/DragonMessage.h"

#include "features/sidedungeons/DragonProxy.h"

namespace Message {

using G::DragonProxy;

void DragonMessage::DragonChallenge(G::ByteArray& command) {
  DragonProxy::ResponseDragonChallenge(command.ReadVarint32());
}

void DragonMessage::DragonEnterGate(G::ByteArray& command) {
  // Read into a local first, because C++ doesn't fix the order in which function arguments are
  // evaluated.
  const int result = command.ReadByte();
  DragonProxy::Instance()->ResponseDragonEnterGate(result, command.ReadVarint32());
}

void DragonMessage::DragonSelectOne(G::ByteArray& command) {
  // Inside braces the reads run from left to right, so they can fill the struct directly; ordinary
  // call arguments would not promise that.
  DragonProxy::Instance()->ResponseDragonSelectOne({command.ReadLong(), command.ReadVarint32(), command.ReadByte()});
}

void DragonMessage::DragonGetLast(G::ByteArray& command) {
  DragonProxy::Instance()->ResponseDragonGetLast(
      {command.ReadVarint32(), command.ReadVarint32(), command.ReadVarint32(), command.ReadVarint32()});
}

void DragonMessage::DragonGetTeamProgress(G::ByteArray& command) {
  // A leading byte gives the number of members, and that many records follow. Zero gives an empty
  // list, which the proxy treats as no gate cleared.
  std::vector<G::DragonGetTeamProgressVO> members(command.ReadByte());
  for (auto& member : members) member = {command.ReadLong(), command.ReadVarint32(), command.ReadVarint32()};
  DragonProxy::Instance()->ResponseDragonGetTeamProgress(std::move(members));
}

void DragonMessage::DragonGetFirstTeamInfo(G::ByteArray& command) {
  DragonProxy::Instance()->ResponseDragonGetFirstTeamInfo({command.ReadVarint32(), command.ReadString()});
}

void DragonMessage::DragonDropInfo(G::ByteArray& command) {
  DragonProxy::Instance()->ResponseDragonDropInfo({command.ReadLong(), command.ReadString()});
}

void DragonMessage::DragonBossHpInfo(G::ByteArray& command) {
  DragonProxy::Instance()->ResponseDragonBossHpInfo({command.ReadVarint32(), command.ReadShort()});
}

void DragonMessage::DragonAlert(G::ByteArray& command) {
  // The type has to leave the buffer before the string, hence the local.
  const int type = command.ReadByte();
  DragonProxy::ResponseDragonAlert(type, command.ReadString());
}

}  // namespace Message
