/*
 * Unpacks a batch of stages from a server command into AdvancedViewProxy and sends one
 * notification after the last, so its listeners find the whole batch stored.
 */
#include "features/role/AdvancedMessage.h"

#include "config/records/RoleStepAtbPo.h"
#include "features/role/AdvancedViewProxy.h"
#include "features/role/OwnNotes.h"
#include "framework/Facade.h"
#include "util/Text.h"

namespace Message {

void AdvancedMessage::CMD_INTEGRAL_SHOP_BUY(G::ByteArray& command) {
  const auto stages = G::Facade::Proxy<G::AdvancedViewProxy>();
  for (int left = command.ReadShort(); left > 0; --left) {
    // Braced initializers run from left to right, so these reads must keep the order of the bytes:
    // number, count, then the two lists.
    stages->PutStage({.mStage = command.ReadByte(),
                      .mCount = command.ReadVarint32(),
                      .mOldAttr = ReadEntries(command),
                      .mTempAttr = ReadEntries(command)});
  }
  G::NoteSender::SendNotification(G::NotificationConstant::ADVANCED_CMD_STAGE_INFO);
}

std::vector<Row<G::RoleStepAtbPo>> AdvancedMessage::ReadEntries(G::ByteArray& command) {
  std::vector<Row<G::RoleStepAtbPo>> entries;
  for (const int id : G::text::Ints(command.ReadString(), ',', G::text::Bad::Skip)) {
    // An id without a row is dropped, so a list can be shorter than the ids sent.
    if (const auto entry = G::Find<G::RoleStepAtbPo>(id)) entries.push_back(entry);
  }
  return entries;
}

}  // namespace Message
