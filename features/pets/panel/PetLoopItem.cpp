/*
 * Draws one pet as a cell of a list and passes a click on to the page that owns the list. A cell
 * can be filled again with another pet, so `ScrollCellContent` sets each part anew, whether the
 * pet is owned or not. The chosen pet isn't stored in the cell: `SelectedId` and `Choose` go to
 * the mediator of the page, and the battle list differs mainly in overriding these two.
 */
#include "features/pets/panel/PetLoopItem.h"

#include "engine/widgets/LoopList.h"
#include "features/pets/PetAttributeMediator.h"
#include "features/pets/PlayerPet.h"
#include "features/pets/team/PetBattleMediator.h"
#include "features/pets/widgets/PetLook.h"
#include "ui/Widgets.h"
#include "ui/widgets/Star.h"

namespace G {

void PetLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(button, "");
  b.Part(BeSelected, "BeSelect");
  b.Part(BeSelectedActive, "ActiveSelect");
  b.Part(imgQuality, "Quality");
  b.Part(imgHead, "HeadBg/imgHead");
  b.Part(qualityCircle, "HeadBg/Quality");
  b.Part(lvBg, "HeadBg/LvBg");
  b.Part(activeObjects, "ActiveObject");
  b.Part(txtRank, "ActiveObject/Rank/Text");
  b.Part(stars, "ActiveObject/Stars");
  b.Part(txtPower, "ActiveObject/txtPower");
  b.Part(txtLevel, "ActiveObject/txtLevel");
  b.Part(imgInBattle, "ActiveObject/InBattle");
  b.Part(imgLeader, "ActiveObject/Leader");
  b.Part(txtName, "txtName");
  b.Part(mask, "Mask");
  b.Part(canUnlock, "Mask/CanActive");
  b.Part(redPoint, "RedPoint");
}

void PetLoopItem::Created() {
  // Set once per cell. It reads `petId` when clicked, so it stays right after the cell has been
  // refilled.
  Click(button, [this] { Choose(); });
}

void PetLoopItem::ScrollCellContent(const List<Any>& content) {
  const auto own = content.at(1).As<Ptr<PlayerPet>>();
  petId = own->pet->id;
  // Kept for `UpdateSelected`, which also runs without any content at hand.
  isActive = own->IsOwned();
  Node().SetName(std::to_string(petId));
  PetLook::Frame(imgQuality, *own->pet);
  PetLook::Head(imgHead, qualityCircle, *own->pet);

  txtName->SetText(own->name());
  activeObjects->SetActive(isActive);
  lvBg->SetActive(isActive);
  imgInBattle->SetActive(own->status() == PetStatus::InBattle);
  imgLeader->SetActive(own->status() == PetStatus::Leader);
  txtRank->SetText(std::to_string(own->rank));
  txtLevel->SetText(PetLook::Level(own->level));
  txtPower->SetText(std::to_string(own->power));
  stars->SetStar(own->star);

  mask->SetActive(!isActive);
  canUnlock->SetActive(own->CanUnlock());
  redPoint->SetActive(own->IsRedPoint());
  // Comes last because it compares the id and the ownership stored above.
  UpdateSelected();
}

void PetLoopItem::UpdateSelected(const LoopList& list) {
  // Moves the marks without refilling the cells.
  for (const auto& cell : list.Cells()) cell->Get<PetLoopItem>()->UpdateSelected();
}

void PetLoopItem::UpdateSelected() {
  const bool selected = petId == SelectedId();
  BeSelected->SetActive(selected);
  // A chosen pet that isn't owned gets the first mark only; an owned one gets both.
  BeSelectedActive->SetActive(selected && isActive);
}

int PetLoopItem::SelectedId() const { return PetAttributeMediator::Instance()->selectedPetIndex; }

void PetLoopItem::Choose() const { PetAttributeMediator::Instance()->switchPet(petId); }

void PetLoopItemBattle::ScrollCellContent(const List<Any>& content) {
  PetLoopItem::ScrollCellContent(content);
  // Has to follow the base call, which may just have switched the point on.
  redPoint->SetActive(false);
}

int PetLoopItemBattle::SelectedId() const { return PetBattleMediator::Instance()->selectedPetIndex; }

void PetLoopItemBattle::Choose() const { PetBattleMediator::Instance()->switchPet(petId); }

}  // namespace G
