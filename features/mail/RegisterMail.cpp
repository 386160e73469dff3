#include "features/mail/NewMailProxy.h"
#include "features/mail/mailbox/MailMediator.h"
#include "features/mail/mailbox/NewMailMediator.h"
#include "framework/Provide.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/Widgets.h"

namespace G {

void RegisterMail() {
  Provide<MailMediator>();
  Provide<NewMailMediator>();
  Provide<NewMailProxy>();

  // The old commands say nothing that `NewMailProxy` doesn't hear.
  for (const int old : {ProtocolOut::CMD_MAIL_INFO, ProtocolOut::CMD_MAIL_DEL}) {
    CommandManager::Bind(old, [](ByteArray&) {});
  }

  RedPointChecker::Add(RedPointType::MAIL_UNREAD, [] { return NewMailProxy::Instance().IsRed(); });

  Register<MailCellLoopItem>();
  Register<MailFunctionView>({MailFunctionView::kTemplate});
  Register<MailView>({MailView::kTemplate});
}

}  // namespace G
