/*
 * Hooks the mail feature into the game: its mediators and proxy, its views and list cell, its red
 * point and its button on the main screen. The button only sends MAIL_VIEW_OPEN. MailMediator
 * answers by opening the frame and sends MAIL_OPEN, on which NewMailMediator puts the mailbox
 * inside.
 */
#include "features/mail/MailNotes.h"
#include "features/mail/NewMailProxy.h"
#include "features/mail/mailbox/MailMediator.h"
#include "features/mail/mailbox/NewMailMediator.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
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

  // `lit` reads the proxy's flag whenever it is called. SetIsRed calls UpdatePoint with this same
  // id when the flag changes, and the button below names it as its dot.
  AddRedPoint({.id = RedPointType::MAIL_UNREAD, .feature = OpenSystemType::OPEN_SYSTEM_FRIEND_MAIL, .lit = [] {
                 return NewMailProxy::Instance().IsRed();
               }});

  Register<MailCellLoopItem>();
  Register<MailFunctionView>({MailFunctionView::kTemplate});
  Register<MailView>({MailView::kTemplate});

  namespace N = NotificationConstant;
  AddEntry({.strip = EntryStrip::Screen,
            .button = "CenterBottom/BtnMail",
            .press = Sends(N::MAIL_VIEW_OPEN),
            .sound = "ui_baitan",
            .feature = OpenSystemType::OPEN_SYSTEM_FRIEND_MAIL,
            .shows = HasChatBar,
            .dot = RedPointType::MAIL_UNREAD});
}

}  // namespace G
