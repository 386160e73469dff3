/*
 * Opens a window on SHOW_ACTIVATION_ARTIFACT whose buttons either close it or lead on to the first
 * recharge.
 */
#include "features/equipment/artifact/ActivationArtifactMediator.h"

#include "features/equipment/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "ui/Widgets.h"

namespace G {

// The paths name nodes of the template, so renaming a button there has to be matched here.
void ActivationArtifactView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(btnActivation, "BtnActivation");
}

ActivationArtifactMediator::ActivationArtifactMediator() : WindowMediator("ActivationArtifactMediator") {
  On(NotificationConstant::SHOW_ACTIVATION_ARTIFACT, &ActivationArtifactMediator::Show);
}

void ActivationArtifactMediator::Show() {
  view.Open({.path = ActivationArtifactView::kTemplate, .animation = true},
            [this](ActivationArtifactView& window, bool) {
              Click(window.btnClose, [this] { view.Close(); });
              Click(window.btnActivation, [this] {
                // The note goes out before Close, so the recharge window is asked for while this
                // one is still open.
                SendNotification(NotificationConstant::FIRSTRECHARGEVIEWOPEN);
                view.Close();
              });
            });
}

}  // namespace G
