/*
 * Shows a question with a toggle and reports the answer. The question, its actions and the
 * toggle's value live in the shared proxy, which must be filled before the notification opens the
 * window.
 */
#include "ui/dialogs/MsgBoxToggleMediator.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "ui/OwnNotes.h"
#include "ui/dialogs/MsgBoxToggleProxy.h"
#include "ui/input/PointerClickListener.h"

namespace G {

void MsgBoxToggleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnOk, "BG/BtnOK");
  b.Part(btnCancel, "BG/BtnCancel");
  b.Part(toggle, "BG/Toggle");
  b.Part(txtMsg, "BG/Msg");
  b.Part(btnClose, "BG/CommonTitle/BtnClose/Close");
}

MsgBoxToggleMediator::MsgBoxToggleMediator() : WindowMediator("MsgBoxToggleMediator") {
  On(NotificationConstant::SHOW_MSG_BOX_TOGGLE_VIEW, &MsgBoxToggleMediator::showView);
}

void MsgBoxToggleMediator::showView() {
  view.Open({.path = MsgBoxToggleView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](MsgBoxToggleView& v, bool) {
              auto& question = MsgBoxToggleProxy::Instance();
              v.txtMsg->SetText(question.msg);
              // Listeners of an earlier showing go before the value is set. Otherwise they would
              // pile up with each opening and could hear SetOn as if the player had pressed.
              v.toggle->changed.RemoveAll();
              v.toggle->SetOn(question.toggleValue);
              v.toggle->changed.Add(&question, &MsgBoxToggleProxy::ChangeToggleValue);
              // The action is looked up at the press, not when the window opens.
              Click(v.btnOk, [this] { Answer(MsgBoxToggleProxy::Instance().actionOk); });
              Click(v.btnCancel, [this] { Answer(MsgBoxToggleProxy::Instance().actionCancel); });
              Click(v.btnClose, [this] { Answer(MsgBoxToggleProxy::Instance().actionCancel); });
            });
}

// The action may ask the next question, which then has the window.
void MsgBoxToggleMediator::Answer(const std::function<void()>& action) {
  auto& question = MsgBoxToggleProxy::Instance();
  const int asked = question.asked;
  // Runs a copy, since a following question may overwrite the proxy's action that the reference
  // points to.
  if (const auto act = action) act();
  // A changed count means that the action has asked again; resetting now would wipe the new
  // question and close its window.
  if (question.asked != asked) return;
  question.ResetAll();
  view.Close();
}

}  // namespace G
