/*
 * Opens the mask on the UIMask layer at one notification and closes it at another, through the
 * view it has adopted.
 */
#include "ui/dialogs/MaskMediator.h"

#include "ui/UiNotes.h"

namespace G {

MaskMediator::MaskMediator() : WindowMediator("MASK_MEDIATOR") {
  On(NotificationConstant::SHOW_MASK_VIEW, &MaskMediator::Show);
  On(NotificationConstant::HIDE_MASK_VIEW, &MaskMediator::Hide);
}

void MaskMediator::Show() {
  view.Adopt(UIManager::ShowUI({.path = MaskView::kTemplate, .layer = CanvasLayerOption::UIMask}));
}

}  // namespace G
