/*
 * Offers the way to the money tree in a window, or goes there directly once the player has ticked
 * the toggle. The toggle writes _isShowTips through Save, Show reads it before opening anything,
 * and Reset clears it.
 */
#include "ui/dialogs/NeedTipsMediator.h"

#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/OwnNotes.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/PopTips.h"
#include "ui/input/PointerClickListener.h"

namespace G {

void NeedTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(toggleSave, "ShowToggle");
  b.Part(btnGo, "GoButton");
  b.Part(btnCancel, "CancelButton");
  b.Part(btnClose, "Title/CloseButton");
}

NeedTipsMediator::NeedTipsMediator() : WindowMediator("NEED_TIPS_MEDIATOR") {
  On(NotificationConstant::SHOW_NEED_TIPS_VIEW, &NeedTipsMediator::Show);
  On(NotificationConstant::HIDE_NEED_TIPS_VIEW, &NeedTipsMediator::Hide);
  DataModelManager::RegisterDataModel(this);
}

void NeedTipsMediator::Show() {
  if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_MONEYTREE)) {
    return PopTips::ShowPopTips("摇钱树尚未开放");
  }
  if (_isShowTips) return Go();
  view.Open({.path = NeedTipsView::kTemplate, .history = true}, [this](NeedTipsView& v, bool fresh) {
    // Handlers are attached to a fresh view only; attaching them again on a view that is reused
    // would run each of them twice for a click.
    if (fresh) {
      Click(v.btnGo, [this] { Go(); });
      Click(v.btnCancel, [this] { Hide(); });
      Click(v.btnClose, [this] { Hide(); });
      v.toggleSave->changed.Add(this, &NeedTipsMediator::Save);
    }
    // A reused view may still show an earlier choice, so the toggle follows the flag on every
    // opening.
    v.toggleSave->SetOn(_isShowTips);
  });
}

void NeedTipsMediator::Hide() { view.Close(false); }

void NeedTipsMediator::Go() {
  Hide();
  SendNotification(NotificationConstant::SHOW_FULI_VIEW, 1);
}

}  // namespace G
