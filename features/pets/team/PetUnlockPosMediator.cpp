/*
 * Shows the price of a locked slot and sends the unlock request once the player confirms. The slot
 * and its number come with the notification, and Confirm tests the slot again at the tap.
 */
#include "features/pets/team/PetUnlockPosMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void PetUnlockPosView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(imgResource, "Bg/layout/img");
  b.Part(txtNumber, "Bg/layout/txtNum");
  b.Part(btnConfirm, "Bg/btnConfirm");
  b.Part(btnCancel, "Bg/btnCancel");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
}

PetUnlockPosMediator::PetUnlockPosMediator() : WindowMediator("PET_UNLOCKPOS_MEDIATOR") {
  On(NotificationConstant::SHOW_PET_UNLOCK_POS, &PetUnlockPosMediator::Show);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &PetUnlockPosMediator::Close);
}

void PetUnlockPosMediator::Show(const PetSlotLocked& locked) {
  view.Open({.path = PetUnlockPosView::kTemplate, .layer = CanvasLayerOption::Window},
            [this, locked](PetUnlockPosView& v, bool) {
              const auto& slot = locked.slot;
              // Bound at every Show, not just for a fresh view, because the handler carries its
              // own copy of the slot and position, and the next call may be about another slot.
              Click(v.btnConfirm, [this, locked] { Confirm(*locked.slot, locked.position); });
              for (const auto& button : {v.btnCancel, v.btnClose}) Click(button, [this] { Close(); });
              ItemIcon(v.imgResource, slot->NeedResourceItemId(), true);
              v.txtNumber->SetText(std::to_string(slot->NeedResourceNumber()));
            });
}

void PetUnlockPosMediator::Confirm(const TeamPet& slot, int position) {
  // A refusal names the needed item in a tip and leaves the window open; only a sent request
  // closes it.
  if (!slot.CanUnlock()) return Tip(24000301, Find<NewItemPo>(slot.NeedResourceItemId())->name());
  PetProxy::SendC2SPetUnlock(position);
  Close();
}

}  // namespace G
