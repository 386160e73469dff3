#include "features/role/AdvancedViewProxy.h"

#include "config/records/RoleStepAtbPo.h"
#include "framework/NotificationConstant.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void AdvancedViewProxy::PutStage(AdvanvedData stage) {
  const int number = stage.mStage;
  if (number < 1) return;
  if (std::ssize(List_Data) < number) {
    List_Data.push_back(std::move(stage));
  } else {
    At1(List_Data, number) = std::move(stage);
  }
}

void AdvancedViewCommond::Execute(const Note& note) {
  static constexpr std::pair<std::string_view, int> requests[] = {
      {NotificationConstant::ADVANCED_CMD_STAGE_ACTIVE, ProtocolIn::CMD_STAGE_ACTIVE},
      {NotificationConstant::ADVANCED_CMD_STAGE_WASH, ProtocolIn::CMD_STAGE_WASH},
      {NotificationConstant::ADVANCED_CMD_STAGE_WASH_SAVE, ProtocolIn::CMD_STAGE_WASH_SAVE},
  };
  for (const auto& [name, command] : requests) {
    if (name == note.name) Request(command, static_cast<std::uint8_t>(note.body.As<int>()));
  }
}

}  // namespace G

namespace Message {

void AdvancedMessage::CMD_INTEGRAL_SHOP_BUY(G::ByteArray& command) {
  const auto stages = G::Facade::Proxy<G::AdvancedViewProxy>();
  for (int left = command.ReadShort(); left > 0; --left) {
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
    if (const auto entry = G::Find<G::RoleStepAtbPo>(id)) entries.push_back(entry);
  }
  return entries;
}

}  // namespace Message
