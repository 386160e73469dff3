/*
 * Runs the form for writing to the game masters, with four texts, a submit and a cancel button.
 * The view does the work itself, so the settings page and the assistant's panel share it; the page
 * binds the buttons on adoption, the panel when it starts. The mediator clears the form when the
 * server's answer is announced.
 */
#include "gm/settings/RelationGMMediator.h"

#include "engine/widgets/TextInput.h"
#include "framework/Facade.h"
#include "gm/OwnNotes.h"
#include "hud/HudNotes.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Widgets.h"

namespace G {

void RelationGMView::BindButtons() {
  Click(btnSubmit, [this] { Submit(); });
  // Cancelling empties the fields but leaves the form open.
  Click(btnCancel, [this] { ReflushGMView(); });
  if (btnAssistant) Click(btnAssistant, [] { Facade::SendNotification(NotificationConstant::ELFVIEW_OPEN); });
}

void RelationGMView::Submit() const {
  for (const auto& input : inputList()) {
    // All four fields are required; the first empty one stops the sending with a tip.
    if (input->GetText().empty()) return Tip(21800878);
  }
  ElfProxy::SendRequest(inputTitle->GetText(), inputDescribe->GetText(), inputName->GetText(), inputPhone->GetText());
}

void RelationGMView::ReflushGMView() const {
  for (const auto& input : inputList()) input->SetText("");
}

void RelationGMView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(inputTitle, "Input/Input_title");
  b.Part(inputDescribe, "Input/Input_describe");
  b.Part(inputName, "Input/Input_name");
  b.Part(inputPhone, "Input/Input_phone");
  b.Part(btnSubmit, "Btn_submit");
  b.Part(btnCancel, "Btn_cancel");
  // May be missing from the template, hence the test in BindButtons.
  b.PartIfAny(btnAssistant, "Btn_assistant");
}

RelationGMMediator::RelationGMMediator() : WindowMediator("RELATIONGM_MEDIATOR") {
  On(NotificationConstant::SHOW_RELATIONGM_VIEW, &RelationGMMediator::Show);
  On(NotificationConstant::REFLUSHGMDATA, &RelationGMMediator::Answered, When::Live);
}

void RelationGMMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) view->BindButtons();
}

}  // namespace G
