#include "features/events/NewAreaMessage.h"
#include "features/events/NewAreaProxy.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterEvents() {
  Provide<NewAreaProxy>();

  using Message::NewAreaMessage;
  CommandManager::Bind(ProtocolOut::CMD_SEVEN_RANK_INFO, &NewAreaMessage::OnResponse7RankInfo);
  CommandManager::Bind(ProtocolOut::CMD_SEVEN_RANK_REWARD, &NewAreaMessage::OnResponse7RankReward);
}

}  // namespace G
