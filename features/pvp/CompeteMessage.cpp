/*
 * Unpacks the server's duel messages and hands the values to CompeteProxy, keeping nothing itself.
 * Each handler reads its fields straight from the packet, so the order of the reads has to match
 * the order in which the server wrote them.
 */
#include "features/pvp/CompeteMessage.h"

#include "config/helpers/ShownName.h"
#include "features/pvp/CompeteProxy.h"

namespace Message {

void CompeteMessage::CMD_CHALLENGE_SET(G::ByteArray& command) {
  G::CompeteProxy::responseCompeteSetState(static_cast<G::CompeteState>(command.ReadVarint32()));
}

void CompeteMessage::CMD_CHALLENGE_INVITE(G::ByteArray& command) {
  // Members in a braced initialiser are evaluated from left to right, so these four reads follow
  // the packet. Moving a member in CompeteInviteInfo would force a new order here and misread the
  // message.
  const G::CompeteInviteInfo info{.inviteId = command.ReadLong(),
                                  .name = G::ShownName(command.ReadString()),
                                  .lv = command.ReadInt(),
                                  .clan = command.ReadInt()};
  G::CompeteProxy::Instance()->responseCompeteInvite(engine::New<G::CompeteInviteInfo>(info));
}

void CompeteMessage::CMD_CHALLENGE_ACCEPT(G::ByteArray& command) {
  G::CompeteProxy::responseCompeteAccept(G::ShownName(command.ReadString()));
}

void CompeteMessage::CMD_CHALLENGE_RESULT(G::ByteArray& command) {
  G::CompeteProxy::responseCompeteResult(static_cast<G::CompeteResultState>(command.ReadByte()));
}

void CompeteMessage::CMD_CHALLENGE_STATUS(G::ByteArray& command) {
  constexpr int kCountDown = 0, kFight = 1, kEnd = 2;
  // The seconds left are read for a countdown alone; a status other than these three is ignored.
  switch (command.ReadByte()) {
    case kCountDown:
      return G::CompeteProxy::competeCount(command.ReadVarint32());
    case kFight:
      return G::CompeteProxy::competeStart();
    case kEnd:
      return G::CompeteProxy::competeEnd();
  }
}

void CompeteMessage::CMD_CHALLENGE_CLEARINVITE(G::ByteArray&) { G::CompeteProxy::responseClearAllInvite(); }

}  // namespace Message
