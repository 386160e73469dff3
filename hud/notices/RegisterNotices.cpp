/*
 * Wires up the notices: it provides their mediators and proxies, registers their views and binds
 * two server commands to the marquee handlers.
 */
#include "framework/Provide.h"
#include "hud/notices/ArtsDynamicPromptMediator.h"
#include "hud/notices/MainHintAlertMediator.h"
#include "hud/notices/MarqueeProxy.h"
#include "hud/notices/PMDTips.h"
#include "hud/notices/PhoneInforProxy.h"
#include "hud/notices/SystemBroadcastViewMediator.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"

namespace G {

void RegisterNotices() {
  Provide<ArtsDynamicPromptMediator>();
  Provide<MainHintAlertMediator>();
  Provide<MarqueeProxy>();
  Provide<PhoneInforProxy>();
  Provide<SystemBroadcastViewMediator>();

  // Views are registered under the constants by which they are opened later, such as
  // `PMDTips::kPath` in `ShowPopTips`, so a changed path needs changing in one place only.
  Register<ArtsDynamicPromptView>({ArtsDynamicPromptView::kPath});
  Register<MainHintAlert>({MainHintAlert::kPath});
  Register<PMDTips>({PMDTips::kPath});
  RegisterWindow<SystemBroadcastView>(SystemBroadcastView::kTemplate, {.atOnce = true});

  CommandManager::Bind(ProtocolOut::CMD_MARQUEE_MSG, &Message::MarqueeMessage::Marquee_msg);
  CommandManager::Bind(ProtocolOut::CMD_SEND_MSG_NOTICE, &Message::MarqueeMessage::Send_msg_notice);
}

}  // namespace G
