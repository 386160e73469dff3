/*
 * Draws the head of a pet for the summon and exchange views, dimmed while the pet isn't owned, and
 * decides what a click does. SetPet leads to the pet's own page, and SetPetForExchange reuses it
 * but turns the click into a choice by index.
 */
#include "features/pets/summon/PetHeadItem.h"

#include "features/pets/OwnNotes.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PetProxy.h"
#include "features/pets/summon/PetOdds.h"
#include "features/pets/widgets/PetLook.h"
#include "ui/Widgets.h"

namespace G {

void PetHeadItem::Fields(Binder& b) {
  b.Part(btnJump, "HeadBg");
  b.Part(imgQuality, "HeadBg/Quality");
  b.Part(imgQualityHead, "HeadBg/QualityHead");
  b.Part(imgHead, "HeadBg/imgHead");
  b.Part(haveGet, "HeadBg/HaveGet");
  b.PartIfAny(imgSelected, "HeadBg/BeSelect");
  b.PartIfAny(TxtGetOdds, "HeadBg/TxtGetOdds");
}

void PetHeadItem::Jump(int petId) {
  namespace N = NotificationConstant;
  PetAttributeMediator::OpenOn(petId, "unlock");
  // Both views are told to hide, as the head doesn't know which of them it sits in.
  NoteSender::SendNotification(N::HIDE_PET_SUMMON_INFO_VIEW);
  NoteSender::SendNotification(N::HIDE_PET_EXCHANGE_INFO_VIEW);
}

void PetHeadItem::SetPet(int petId, PetSummonType type) {
  const auto own = PetProxy::Instance().playerPets().At(petId);
  PetLook::Frame(imgQuality, *own->pet);
  PetLook::Head(imgHead, imgQualityHead, *own->pet);
  haveGet->SetActive(own->IsOwned());
  imgHead->SetColor(own->IsOwned() ? Color::White : Color{0.5f, 0.5f, 0.5f, 1});
  // Bound through PartIfAny, so a template without this text leaves it unset.
  if (TxtGetOdds) TxtGetOdds->SetText(PetOdds::OfPet(type, own->pet->quality));
  Click(btnJump, [petId] { Jump(petId); });
}

void PetHeadItem::SetPetForExchange(int petId, int index) {
  SetPet(petId, PetSummonType::Normal);
  SetImgOn(false);
  // Must follow SetPet, whose handler for Jump it replaces.
  Click(btnJump,
        [index] { NoteSender::SendNotification(NotificationConstant::CHANGE_EXCHANGE_SELECT_PET_INDEX, index); });
}

void PetHeadItem::SetImgOn(bool isSelected) { ShowPart(imgSelected, isSelected); }

}  // namespace G
