/*
 * Puts one look at a time on show: a figure, a figure with wings, or a weapon alone. The methods
 * that show a look call HideModel first, which empties the weapon and switches both previews off,
 * and then turn on just what they need. Wings have no picture of their own here: they appear with
 * the role's figure, and a drag on the role's picture turns them.
 */
#include "features/appearance/widgets/ApperanceModelView.h"

#include "engine/canvas/PointerTrigger.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/TextureImage.h"
#include "features/appearance/ApperanceKind.h"
#include "features/appearance/widgets/DazzleShowModelView.h"
#include "features/appearance/widgets/WeaponShowModelView.h"
#include "ui/helpers/Rows.h"
#include "ui/previews/RoleShowModelView.h"

namespace G {

void ApperanceModelView::Fields(Binder& b) {
  b.Part(role, "ShowModel");
  b.Part(wings, "ShowModel");
  b.Part(weapon, "ShowModel/Weapon");
}

void ApperanceModelView::Created() {
  role->InitPanel();
  weapon->InitPanel();
}

void ApperanceModelView::ShowModel(int dressId, int resourceId, std::string_view type) {
  // A type that matches none of the three leaves the present look standing, since hiding is done
  // by the called method.
  if (type == ApperanceKind::kFashion.Message) showCharacterModel(dressId, resourceId);
  if (type == ApperanceKind::kWeaponDecoration.Message) showWeaponDecorationModel(resourceId);
  if (type == ApperanceKind::kDazzle.Message) showDazzle(resourceId);
}

void ApperanceModelView::showCharacterModel(int dressId, int resourceId) {
  HideModel();
  auto figure = ModelVariable::OfHero();
  // Without a hero the stage stays empty, as the last look is already hidden.
  if (!figure) return;
  figure->ModelAvatar = resourceId;
  figure->bodyDressId = dressId;
  ShowFigure(*figure);
}

void ApperanceModelView::showWeaponDecorationModel(int resourceId) {
  HideModel();
  weapon->SetEnabled(true);
  weapon->modelObj->SetActive(true);
  weapon->InitPanel();
  weapon->showObjectModel(resourceId);
}

void ApperanceModelView::showDazzle(int resourceId) {
  HideModel();
  const auto figure = ModelVariable::OfHero();
  if (!figure) return;
  ShowFigure(*figure);
  ShowWings(resourceId);
}

void ApperanceModelView::ShowMobilModel(int clan, int bodyDressId, int bodyResourceId, int wingResourceId,
                                        int weaponResourceId, int index) {
  constexpr float kApart = 100;
  constexpr int kPlainFace = 1111;
  HideModel();
  // Stages stand 100 apart along x: index 0 is at (0, 100, 0) and index 2 at (200, 100, 0). It is
  // set before ShowFigure calls InitPanel.
  role->initPos = {static_cast<float>(index) * kApart, kApart, 0};
  ShowFigure({.ModelAvatar = bodyResourceId,
              .WeaponAvatar = weaponResourceId,
              .CareerId = clan,
              .bodyDressId = bodyDressId,
              .faceDressId = kPlainFace,
              .id = 1});
  ShowWings(wingResourceId);
}

void ApperanceModelView::HideModel() {
  // This also drops weapon parts still loading, so they can't turn up beside the next look.
  weapon->ClearAllModel();
  HideParts(role->modelObj, role->modelRawImage, weapon->modelObj, wings->modelObj);
  role->SetEnabled(false);
  weapon->SetEnabled(false);
}

// Takes the figure by value, so setting Source leaves the caller's own unchanged.
void ApperanceModelView::ShowFigure(ModelVariable figure) {
  figure.Source = "ApperancelView";
  role->SetEnabled(true);
  role->modelObj->SetActive(true);
  role->InitPanel();
  role->showRoleModal(New<ModelVariable>(std::move(figure)));
}

void ApperanceModelView::ShowWings(int resourceId) {
  wings->modelObj->SetActive(true);
  wings->showObjectModel(resourceId);
  const auto turn = [this](const PointerData& pointer) { wings->OnDragToRat(pointer); };
  // Added to the list, so the entries already on the trigger stay.
  role->modelRawImage->Node().Get<PointerTrigger>()->entries.push_back({PointerKind::Drag, WhenAlive(wings, turn)});
}

}  // namespace G
