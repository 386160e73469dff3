/*
 * Sets up reviving: it provides the mediator and proxy, registers the window under its path and
 * binds the two server commands to `ReviveMessage`.
 */
#include "framework/Provide.h"
#include "hud/revive/ReviveMediator.h"
#include "hud/revive/ReviveProxy.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterRevive() {
  Provide<ReviveMediator>();
  Provide<ReviveProxy>();
  Register<ReviveView>({ReviveView::kPath});

  CommandManager::Bind(ProtocolOut::CMD_ROLE_REVIVE_INFO, &Message::ReviveMessage::ReceiveReviveInfo);
  CommandManager::Bind(ProtocolOut::CMD_ROLE_REVIVE_RESULT, &Message::ReviveMessage::ReceiveResult);
}

}  // namespace G
