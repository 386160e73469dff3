#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
class TeamPet;
struct PetSlotLocked;

struct PetUnlockPosView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetUnlockPosView";

  Ref<ExtendImage> imgResource;
  Ref<Text> txtNumber;
  Ref<Button> btnConfirm, btnCancel, btnClose;

  void Fields(Binder& b) override;
};

// Asks whether a slot of the battle team is worth its price.
class PetUnlockPosMediator : public WindowMediator<PetUnlockPosView> {
 public:
  PetUnlockPosMediator();

 private:
  void Show(const PetSlotLocked& locked);
  void Confirm(const TeamPet& slot, int position);
  void Close() { view.Close(); }
};

}  // namespace G
