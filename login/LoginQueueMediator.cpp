/*
 * Shows the place in the queue in a window of its own, for sign-in without a channel SDK. Each
 * SHOW_LOGIN_QUEUE opens it with the new number, and kLeft or the step to the roles closes it.
 */
#include "login/LoginQueueMediator.h"

#include "engine/widgets/Text.h"
#include "login/OwnNotes.h"
#include "login/channels/HvsdkGameHandler.h"
#include "ui/helpers/Localized.h"

namespace G {

void LoginQueueView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(numText, "NumText");
}

LoginQueueMediator::LoginQueueMediator() : WindowMediator("LOGINQUEUE_MEDIATOR") {
  On(NotificationConstant::SHOW_LOGIN_QUEUE, &LoginQueueMediator::Show);
  On(NotificationConstant::ENTER_SELECT_OR_CREATE_ROLE_UI, &LoginQueueMediator::Hide);
}

std::string LoginQueueMediator::PositionText(int position) {
  // Also used by EnterGameMediator, so both windows word the position alike.
  return Localized(21800991) + std::to_string(position) + Localized(21800992);
}

void LoginQueueMediator::Show(int num) {
  if (HvsdkGameHandler::Sdk) return;  // the window with the enter button shows it
  if (num == kLeft) return Hide();
  view.Open({.path = LoginQueueView::kTemplate, .layer = CanvasLayerOption::Loading},
            [num](LoginQueueView& v, bool) { v.numText->SetText(PositionText(num)); });
}

}  // namespace G
