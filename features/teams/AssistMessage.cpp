/*
 * Reads two commands about help from the byte stream. The list of records goes whole to
 * AssistProxy, and a request for help goes out as a note.
 */
#include "features/teams/AssistMessage.h"

#include "config/StaticGroup.h"
#include "config/records/AssistPo.h"
#include "features/teams/AssistProxy.h"
#include "features/teams/OwnNotes.h"
#include "net/wire/ByteArray.h"

namespace Message {

void AssistMessage::getAssistList(G::ByteArray& command) {
  G::AssistProxy::Assists assists;
  // A count of 0 skips the loop, but putData still runs and replaces the earlier records with
  // none.
  for (int left = command.ReadVarint32(); left > 0; --left) {
    // Braces evaluate their initialisers from left to right, so the order of these fields is the
    // order of the bytes. Designated initialisers must also follow the declaration, which ties the
    // order of members in AssistVO to the command; AssistRequestVO below is bound in the same way.
    assists.push_back(G::New<G::AssistVO>(G::AssistVO{.assistantId = command.ReadVarint32(),
                                                      .roleId = command.ReadLong(),
                                                      .exp = command.ReadVarint32(),
                                                      .justExp = command.ReadVarint32(),
                                                      .targetRoleId = command.ReadLong()}));
  }
  G::AssistProxy::Instance()->putData(std::move(assists));
}

void AssistMessage::getRequestAssit(G::ByteArray& command) {
  const auto request = G::New<G::AssistRequestVO>(G::AssistRequestVO{.targetRoleId = command.ReadLong(),
                                                                     .level = command.ReadVarint32(),
                                                                     .name = command.ReadString(),
                                                                     .clan = command.ReadVarint32(),
                                                                     .gender = command.ReadVarint32(),
                                                                     .assistantId = command.ReadVarint32()});
  // The row is not part of the command. It can be looked up only now, as assistantId is read last.
  request->po = G::Find<G::AssistPo>(request->assistantId);
  G::NoteSender::SendNotification(G::NotificationConstant::OPEN_ASSIST_REQUEST, request);
}

}  // namespace Message
