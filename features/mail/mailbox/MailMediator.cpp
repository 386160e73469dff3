#include "features/mail/mailbox/MailMediator.h"

#include "features/mail/MailNotes.h"
#include "features/mail/OwnNotes.h"
#include "ui/Widgets.h"
#include "world/scene/SceneController.h"

namespace G {

namespace {

struct MailTab {
  std::string_view open, close;
  int title;
};
constexpr MailTab kMailTabs[] = {{NotificationConstant::MAIL_OPEN, NotificationConstant::MAIL_CLOSE, 22500611}};

}  // namespace

void MailView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(title, "Tittle");
  b.Part(txtTitle, "Bg/CommonTitle/img_paiziBg/txt_title");
  b.Part(btnClose, "btn_close");
  b.Part(tab, "Tab");
  b.Part(groupNode, "MailViewGroupNode");
}

void MailView::ButtonClickOnClose() {
  if (closeAction) closeAction();
}

MailMediator::MailMediator() : WindowMediator("MailMediator") {
  On(NotificationConstant::MAIL_VIEW_OPEN, &MailMediator::Show);
  On(NotificationConstant::MAIL_VIEW_CLOSE, &MailMediator::ClickOnClose);
}

void MailMediator::Show() {
  if (SceneController::isArenaScene()) return Tip(22500610);
  view.Open({.path = MailView::kTemplate, .history = true, .animation = true}, [this](MailView& v, bool fresh) {
    if (!fresh) return;
    v.closeAction = [this] { ClickOnClose(); };
    Click(v.btnClose, v.closeAction);
    OnClickTabToggle(0, true);
  });
}

void MailMediator::OnClickTabToggle(int index, bool isSelected) {
  if (index < 0 || index >= std::ssize(kMailTabs)) return;
  const MailTab& tab = kMailTabs[index];
  if (!isSelected) return SendNotification(tab.close, false);
  Localize(view->txtTitle, tab.title);
  SendNotification(tab.open);
}

void MailMediator::ClickOnClose() {
  for (const MailTab& tab : kMailTabs) SendNotification(tab.close, true);
  view.Close(true, true);
}

}  // namespace G
