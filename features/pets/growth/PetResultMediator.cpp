/*
 * Opens the window that celebrates a pet and fills it from the model. The notification carries the
 * pet's id and the kind of change; the id finds the pet, and the kind picks the title. Tips are
 * held before the view opens and let go again when the window has closed.
 */
#include "features/pets/growth/PetResultMediator.h"

#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/widgets/PetLook.h"
#include "features/pets/widgets/PetModelView.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/widgets/Star.h"

namespace G {

void PetResultView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(unlockSuccess, "unlockSuccess");
  b.Part(starUpSuccess, "starUpSuccess");
  b.Part(txtName, "Name/Text");
  b.Part(imgQuality, "bgQuality/imgQuality");
  b.Part(txtPower, "bgPower/txtPower");
  b.Part(stars, "Stars");
  b.Part(modelView, "PetModelMask/PetModelView");
  b.Part(btnClose, "btnClose");
}

PetResultMediator::PetResultMediator() : WindowMediator("PET_RESULT_MEDIATOR") {
  On(NotificationConstant::SHOW_PET_RESULT, &PetResultMediator::Show);
}

void PetResultMediator::Show(const List<int>& petAndKind) {
  const int petId = petAndKind.at(0);
  // Any kind but `Activated` ends up under the title for a new star.
  const bool activated = PetRefresh{petAndKind.at(1)} == PetRefresh::Activated;
  HoldGainTips(CommonTipsType::OPenMeridian);
  view.Open({.path = PetResultView::kTemplate, .history = true}, [=, this](PetResultView& v, bool) {
    Click(v.btnClose, [this] { view.Close(); });
    Fill(petId, activated);
  });
}

// A title that comes with the pet waits until that was seen.
void PetResultMediator::HoldGainTips(CommonTipsType next) {
  SendNotification(NotificationConstant::SHOW_COMMON_TIPS_VIEW, next,
                   std::to_string(static_cast<int>(CommonTipsType::Normalize)));
}

void PetResultMediator::Fill(int petId, bool activated) {
  constexpr float kModelDelay = 0.3f;
  // Used without a check, so the pet must be in the model before the notification is sent.
  const auto own = PetProxy::Instance().playerPets().At(petId);
  view->unlockSuccess->SetActive(activated);
  view->starUpSuccess->SetActive(!activated);
  view->txtName->SetText(own->pet->name);
  PetLook::Frame(view->imgQuality, *own->pet);
  view->txtPower->SetText(std::to_string(own->power));
  view->stars->SetStar(own->star);
  // The texts are there at once and the model follows after the delay. The callback keeps just the
  // id.
  view->Later(kModelDelay, [this, petId] { view->modelView->SetPetView(petId, PetLook::kRenderGroup, false); });
}

}  // namespace G
