/*
 * Builds message boxes with localized buttons and shows them in three ways: at once, tied to the
 * current scene, or queued through the invitation proxy.
 */
#include "ui/dialogs/AskFirst.h"

#include "ui/dialogs/InvitationProxy.h"
#include "ui/helpers/Localized.h"

namespace G {

BoxSpec OkCancelBox(const Str& title, const Str& text, std::function<void()> ok) {
  return {.title = title,
          .msg = text,
          .okAction = std::move(ok),
          .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
          .okTitle = Localized(21800089),
          .cancleTitle = Localized(21800006)};
}

void AskFirst(const Str& title, const Str& text, std::function<void()> ok, MessageBoxStyleType style) {
  BoxSpec box = OkCancelBox(title, text, std::move(ok));
  box.stypeType = style;
  MessageBox::Show(box);
}

static std::weak_ptr<std::function<void()>> askedHere;  // kept by the box while it is open

void AskHere(BoxSpec box) {
  const auto ok = std::make_shared<std::function<void()>>(std::move(box.okAction));
  askedHere = ok;
  // Copies of the box share this pointer through the capture. Without it, askedHere would expire
  // as soon as this function returned.
  box.okAction = [ok] { (*ok)(); };
  MessageBox::Show(box);
}

void LeaveQuestions() {
  if (!askedHere.expired()) MessageBox::Hide();
}

// The same action serves the button and the timeout, so a press and ten seconds of silence lead to
// the same result, with the countdown on the OK button.
BoxSpec GoOnBox(const Str& text, const std::function<void()>& ok) {
  BoxSpec box = OkCancelBox("", text, ok);
  box.timeoutAction = ok;
  box.remainTime = 10;
  box.timeoutShowOk = true;
  box.invites = true;
  return box;
}

void AskOrGoOn(const Str& text, const std::function<void()>& ok, std::function<bool()> stillHolds) {
  InvitationProxy::Instance()->Ask(InvitationKind::GoOn, GoOnBox(text, ok), std::move(stillHolds));
}

}  // namespace G
