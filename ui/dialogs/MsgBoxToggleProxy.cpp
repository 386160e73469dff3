/*
 * Keeps the data of one question at a time: ShowMsgBox stores it first and notifies last, so a
 * listener can already read it here.
 */
#include "ui/dialogs/MsgBoxToggleProxy.h"

#include "ui/OwnNotes.h"

namespace G {

void MsgBoxToggleProxy::ShowMsgBox(const Str& text, std::function<void()> ok, std::function<void()> cancel,
                                   std::function<void(bool)> toggleChange, bool defaultToggleValue) {
  msg = text;
  actionOk = std::move(ok);
  actionCancel = std::move(cancel);
  actionToggleChange = std::move(toggleChange);
  toggleValue = defaultToggleValue;
  ++asked;
  SendNotification(NotificationConstant::SHOW_MSG_BOX_TOGGLE_VIEW);
}

void MsgBoxToggleProxy::ResetAll() {
  actionOk = actionCancel = {};
  actionToggleChange = {};
  msg = "";
  toggleValue = false;
}

void MsgBoxToggleProxy::ChangeToggleValue(bool value) {
  toggleValue = value;
  // Calls a copy, so the callback may reset or replace actionToggleChange while it runs.
  if (const auto act = actionToggleChange) act(value);
}

}  // namespace G
