/*
 * Shows the player's own card and fills it anew at each SEE_PLAYER_EQUIPMENT_SHOW. Open takes
 * name, level, clan and power from MyRole, the looks from ModelVariable and the worn items from
 * EquipProxy. Since the same card can be filled again, each step also has to clear or hide what an
 * earlier showing left behind. Close takes the model's image away before the window goes.
 */
#include "features/friends/card/SeeEquipmentMediator.h"

#include "engine/canvas/LineLayout.h"
#include "features/equipment/EquipProxy.h"
#include "features/friends/OwnNotes.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/images/NumberAtlasUtility.h"
#include "ui/previews/ModelVariable.h"
#include "ui/previews/RoleShowModelView.h"
#include "util/DebugUtil.h"

namespace G {

void SeeEquipmentView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Node/Bg/CommonTitle/BtnClose");
  b.Part(name, "Node/Info/Name");
  b.Part(level, "Node/Info/Lv");
  b.Part(clan, "Node/Info/Clan");
  b.Part(power, "Node/BattlePower");
  b.Part(model, "Node/Node/RoleShowModel");
  b.Part(shadow, "Node/Node/RoleShowModel/ModelObject/Shadows/ShadowsPlane");
  for (std::size_t i = 0; i < slots.size(); ++i) {
    // The name gives the path: index 0 leads to Node/EquipList/RoleEquipList/WeaponToggle, and the
    // item cell lies below it.
    const std::string path = Format("Node/EquipList/RoleEquipList/{0}Toggle", kSlotNames.at(i));
    b.Part(slots.at(i).equipToggle, path);
    b.Part(slots.at(i).itemCell, path + "/Background/ItemIconCell");
  }
}

void SeeEquipmentView::ShowPower(std::int64_t totalPower) const {
  // The old digits go first, or a second opening would add a number beside them. A power of zero
  // or less leaves the place empty.
  SceneNodeUtility::removeAllChild(power);
  if (totalPower <= 0) return;
  const auto digits = NumberAtlasUtility::GetAssembledNumber("numberOld", {}, "power", totalPower);
  digits->Get<RowLayout>()->alignment = TextAnchor::MiddleLeft;
  // With the pivot in the middle of the left edge, a longer number grows to the right and its
  // start stays in place.
  digits->Rect()->SetPivot({0, 0.5f});
  setParent(digits, power);
}

void SeeEquipmentView::ShowModel() const {
  auto looks = ModelVariable::OfHero();
  // Without a hero the rest of the card still appears; only the model and its shadow are left as
  // they were.
  if (!looks) return DebugUtil::log("Character is null!!", DebugUtil::INFO);
  looks->Source = "SeeEquipmentView";
  model->showRoleModal(New<ModelVariable>(*looks));
  ShowPart(model, true);
  ShowPart(shadow, true);
}

void SeeEquipmentView::ShowEquipment() const {
  int position = 0;
  for (const auto& [toggle, cell] : slots) {
    // Positions count from 1, so slots[0], the weapon, asks for position 1 and slots[7], the
    // necklace, for position 8.
    const auto worn = EquipProxy::GetEquipInUse(++position);
    toggle->SetEnabled(false);
    ShowPart(cell, bool(worn));
    // The hidden cell keeps its former item and handler, which can't be reached until an item is
    // worn there again.
    if (!worn) continue;
    cell->UpdateItemByVo(worn);
    cell->onClickAction = [worn](ItemIconCell&) { PropTip::Show(worn); };
  }
}

SeeEquipmentMediator::SeeEquipmentMediator() : WindowMediator("SeeEquipmentMediator") {
  On(NotificationConstant::SEE_PLAYER_EQUIPMENT_SHOW, &SeeEquipmentMediator::Open);
}

void SeeEquipmentMediator::Open() {
  view.Open({.path = SeeEquipmentView::kTemplate}, [this](SeeEquipmentView& card, bool fresh) {
    // The model's panel is set up once for each fresh window, and before ShowModel uses it below.
    if (fresh) card.model->InitPanel();
    Click(card.btnClose, [this] { Close(); });
    const auto& role = MyRole();
    card.name->SetText(role.name());
    card.level->SetText(KitLite::GetLevelString(role.level, true));
    card.clan->SetSprite("Clan", Format("clan_{0}", role.clan), true);
    card.ShowPower(role.totalPower);
    card.ShowModel();
    card.ShowEquipment();
  });
}

void SeeEquipmentMediator::Close() {
  // This needs the view, so it must come before the window is closed.
  view->model->hideModelRawImage();
  view.Close();
}

}  // namespace G
