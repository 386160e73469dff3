/*
 * Applies the server's personality messages to the values and buffs of XingGeProxy, then notifies
 * listeners. Values arrive either whole or as changes to add, and buff flags either as a full list
 * of ids or one unlock at a time.
 */
#include "features/role/XingGeMessage.h"

#include "features/role/OwnNotes.h"
#include "features/role/XingGeProxy.h"
#include "framework/Facade.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace Message {

using G::ByteArray;
using G::Facade;
using G::NoteSender;
using G::XingGeBuffVO;
using G::XingGeProxy;
namespace NotificationConstant = G::NotificationConstant;

void XingGeMessage::XingeGeInfo(ByteArray& command) {
  // The message carries no count: one number is read for each row of the table, in kind order.
  for (int& value : Facade::Proxy<XingGeProxy>()->XingGeData()) value = command.ReadVarint32();
  NoteSender::SendNotification(NotificationConstant::UPDATE_XINGGEINFO);
}

void XingGeMessage::XingGeChange(ByteArray& command) {
  auto& values = Facade::Proxy<XingGeProxy>()->XingGeData();
  for (int kind = 1; kind <= std::ssize(values); ++kind) {
    // Kinds that did not change are sent as 0 and must still be read. A value of 5 with a change
    // of -2 becomes 3, and the notification carries -2 and the kind.
    const int change = command.ReadVarint32();
    if (change == 0) continue;
    G::At1(values, kind) += change;
    NoteSender::SendNotification(NotificationConstant::CHANGE_XINGGE, change, std::to_string(kind));
  }
  NoteSender::SendNotification(NotificationConstant::UPDATE_XINGGE_VALUE);
}

void XingGeMessage::UseBuffer(ByteArray& command) { FlagListed(command, &XingGeBuffVO::isEquip); }

void XingGeMessage::AllBuffer(ByteArray& command) { FlagListed(command, &XingGeBuffVO::isActivity); }

void XingGeMessage::AddBuffer(ByteArray& command) {
  if (const auto buff = Facade::Proxy<XingGeProxy>()->FindBuff(command.ReadVarint32())) {
    // An unknown id unlocks nothing, yet the general update below is still sent.
    buff->isActivity = true;
    NoteSender::SendNotification(NotificationConstant::UNLOCK_NEW_BUFF, buff);
  }
  NoteSender::SendNotification(NotificationConstant::UPDATE_XINGGEBUFF);
}

// The whole list is read first, so that an unreadable one leaves the flags as they were.
void XingGeMessage::FlagListed(ByteArray& command, bool XingGeBuffVO::*flag) {
  const std::string listed = command.ReadString();
  // A blank list is valid and clears the flag of every buff, as does absence from the list for a
  // single one.
  const auto ids = G::text::IsBlank(listed) ? std::vector<int>() : G::text::Ints(listed, ',');
  for (const auto& buff : Facade::Proxy<XingGeProxy>()->XingGeBuffList()) {
    (*buff).*flag = std::ranges::count(ids, buff->id) > 0;
  }
  NoteSender::SendNotification(NotificationConstant::UPDATE_XINGGEBUFF);
}

}  // namespace Message
