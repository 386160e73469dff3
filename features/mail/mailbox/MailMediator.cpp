/*
 * Opens and closes the frame window that holds the mailbox. The two windows are tied only by
 * notifications: MAIL_OPEN lets the mailbox settle in groupNode, MAIL_CLOSE lets it go.
 */
#include "features/mail/mailbox/MailMediator.h"

#include "features/mail/MailNotes.h"
#include "features/mail/OwnNotes.h"
#include "ui/Widgets.h"
#include "world/scene/SceneController.h"

namespace G {

void MailView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTitle, "Bg/CommonTitle/img_paiziBg/txt_title");
  b.Part(btnClose, "btn_close");
  b.Part(groupNode, "MailViewGroupNode");
}

void MailView::ButtonClickOnClose() {
  if (closeAction) closeAction();
}

MailMediator::MailMediator() : WindowMediator("MailMediator") {
  On(NotificationConstant::MAIL_VIEW_OPEN, &MailMediator::Show);
  On(NotificationConstant::MAIL_VIEW_CLOSE, &MailMediator::ClickOnClose, When::Live);
}

void MailMediator::Show() {
  if (SceneController::isArenaScene()) return Tip(22500610);
  view.Open({.path = MailView::kTemplate, .history = true, .animation = true}, [this](MailView& v, bool fresh) {
    // A view that isn't fresh keeps its title and click action, and MAIL_OPEN isn't sent again.
    if (!fresh) return;
    Localize(v.txtTitle, 22500611);
    // Set before Click, which is given this same action.
    v.closeAction = [this] { ClickOnClose(); };
    Click(v.btnClose, v.closeAction);
    SendNotification(NotificationConstant::MAIL_OPEN);
  });
}

void MailMediator::ClickOnClose() {
  // The mailbox lies inside this frame, so it is told to close first.
  SendNotification(NotificationConstant::MAIL_CLOSE);
  view.Close(true, true);
}

}  // namespace G
