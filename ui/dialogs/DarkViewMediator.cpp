#include "ui/dialogs/DarkViewMediator.h"

#include "ui/UiNotes.h"

namespace G {

DarkViewMediator::DarkViewMediator() : WindowMediator("DarkViewMediator") {
  On(NotificationConstant::SHOW_DARKVIEW, &DarkViewMediator::Show);
  On(NotificationConstant::CLOSE_DARKVIEW, &DarkViewMediator::Close);
}

// At once: the scene changes within this frame.
void DarkViewMediator::Show() { view.Adopt(UIManager::ShowUI({.path = DarkView::kTemplate})); }

}  // namespace G
