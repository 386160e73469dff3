/*
 * Shows the worn equipment on the role page and opens the list of pieces for a chosen position.
 * The mediator gets its view with the note that RoleAttributeMediator sends, binds the toggles and
 * fills them from ItemProxy and EquipProxy. A choice, whether by click or by note, ends in
 * equipToggleEvent, which marks the cell and asks for the list. A choice made while the equipment
 * is not on screen is kept in _subType until the next Show.
 */
#include "features/role/panel/RoleEquipListMediator.h"

#include "engine/widgets/ToggleGroup.h"
#include "features/bag/BagNotes.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/OwnNotes.h"
#include "features/role/RoleChecks.h"
#include "features/role/RoleNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void RoleEquipItem::Fields(Binder& b) {
  // The empty path stands for the item's own node, which carries the toggle.
  b.Part(equipToggle, "");
  b.Part(itemCell, "Background/ItemIconCell");
  b.Part(txtLv, "Text");
  b.Part(redPoint, "Red");
}

void RoleEquipItem::Show(const Ptr<ItemVO>& piece, int enhanceLevel) const {
  piece ? itemCell->UpdateItemByVo(piece) : itemCell->EmptyItemCell();
  ShowPart(itemCell->imgItemIcon, bool(piece));
  itemCell->imgItemQuality->SetShown(bool(piece));
  itemCell->ShowSelect(equipToggle->IsOn());  // filling has hidden it
  // Level 7 is written as +7; at level 0 the text is emptied and hidden.
  txtLv->SetText(enhanceLevel > 0 ? Format("+{0}", enhanceLevel) : "");
  ShowPart(txtLv, enhanceLevel > 0);
}

void RoleEquipListView::Fields(Binder& b) {
  // The order is the numbering of the positions: the weapon is 1 and the necklace 8. Moving a name
  // would show another position's piece there.
  static constexpr const char* kToggles[] = {"WeaponToggle", "ClothesToggle", "PantsToggle",     "HelmetToggle",
                                             "WristToggle",  "RingToggle",    "AccessoryToggle", "NecklaceToggle"};
  b.Part(group, "");
  for (int i = 0; const char* path : kToggles) b.Part(listItem.at(i++), path);
  b.Part(chuandaiEffect, "ChuandaiEffect");
}

void RoleEquipListView::Created() {
  HideParts(chuandaiEffect);
  // In a shared group, switching one toggle on switches the others off, so one position at most is
  // chosen.
  for (const auto& item : listItem) item->equipToggle->SetGroup(group);
}

void RoleEquipListView::showEffect(int subType) {
  // Hiding first makes the effect start from the beginning when it is still showing at another
  // position.
  HideParts(chuandaiEffect);
  chuandaiEffect->Transform().SetLocalPosition(At1(listItem, subType)->Node().Transform().LocalPosition());
  chuandaiEffect->SetActive(true);
  // The timer belongs to this view, so clearEffect can stop it.
  After(RefTo(this), 1, [this] { HideParts(chuandaiEffect); });
}

RoleEquipListMediator::RoleEquipListMediator() : Mediator("RoleEquipListMediator") {
  namespace N = NotificationConstant;
  using Me = RoleEquipListMediator;
  On(N::ROLE_EQUIPLIST_PANEL_SHOW, &Me::Show);
  On(N::ROLE_EQUIPLIST_PANEL_CLOSE, &Me::Close, When::Live);
  On(N::UPDATE_ROELEQUIPMENT_ITEM, &Me::Refresh, When::Active);
  On(N::UPDATE_PARCEL_ITEM, &Me::Refresh, When::Active);
  On(N::DELETE_ROLEEQUIPMENT_ITEM_SUC, &Me::OnRemoved, When::Active);
  // Heard without a list too, because Choose then stores the position for later.
  On(N::EQUIPMENT_LIST_OPEN_TYPE, &Me::Choose);
  On(N::EQUIPMENT_LIST_CLOSE, &Me::ChooseNone, When::Live);
  On(N::ROLE_EQUIPLIST_PANEL_UPDATE, &Me::ShowPieces, When::Live);
  On(N::EQUIP_UPINFO, &Me::ShowPieces, When::Live);
  DataModelManager::RegisterDataModel(this);
}

void RoleEquipListMediator::Show(const Ref<SceneNode>& list) {
  view = list->Get<RoleEquipListView>();
  if (!view) return;
  for (int position = 1; const auto& item : view->listItem) {
    // The same toggles come here again each time the page shows. Without removing the old
    // handlers, one change would open the list several times.
    item->equipToggle->changed.RemoveAll();
    item->equipToggle->changed.Add([this, position](bool on) { equipToggleEvent(on, position); });
    item->itemCell->onClickAction = [this, position](ItemIconCell&) { Choose(position); };
    ++position;
  }
  Refresh();
  // The stored position is cleared as it is used, so it is chosen once. A 0 matches no item and
  // chooses nothing.
  Choose(std::exchange(_subType, 0));
}

void RoleEquipListMediator::Close() {
  // Has to come before view is dropped, as it stops the effect's timer through it.
  view->clearEffect();
  view = {};
}

void RoleEquipListMediator::ShowPieces() {
  for (int position = 1; const auto& item : view->listItem) {
    const auto enhanced = EquipProxy::Instance().GetEquipPowerVO(position);
    // The position moves on here, after the line above has used it. No enhancement data counts as
    // level 0.
    item->Show(ItemProxy::Instance()->getRoleEquipByType(position++), enhanced ? enhanced->lv : 0);
  }
}

// Also asks for each position whether the player has a better piece, which ShowPieces alone leaves
// out.
void RoleEquipListMediator::Refresh() {
  ShowPieces();
  for (int position = 1; const auto& item : view->listItem)
    item->redPoint->SetActive(RoleChecks::hasBetterEquip(position++));
}

void RoleEquipListMediator::OnRemoved(int position) {
  ShowPieces();
  // The dot of the emptied position lights without asking hasBetterEquip. A position outside the
  // list just redraws the pieces.
  if (const auto item = At1(view->listItem, position, nullptr)) item->redPoint->SetActive(true);
}

void RoleEquipListMediator::Choose(int position) {
  if (!view || !view->Node().ActiveInScene()) {
    _subType = position;
  } else if (const auto item = At1(view->listItem, position, nullptr)) {
    // A toggle that is already on reports no change when set on again, so the event is called by
    // hand to open the list once more.
    item->equipToggle->IsOn() ? equipToggleEvent(true, position) : item->equipToggle->SetOn(true);
  }
}

void RoleEquipListMediator::ChooseNone() {
  // Each toggle that goes off reaches equipToggleEvent, which removes its mark and opens nothing.
  for (const auto& item : view->listItem) item->equipToggle->SetOn(false);
}

void RoleEquipListMediator::equipToggleEvent(bool isOn, int equipType) const {
  At1(view->listItem, equipType)->itemCell->ShowSelect(isOn);
  // RoleAttributeMediator hears this note as well and hides its tips.
  if (isOn) SendNotification(NotificationConstant::EQUIPMENT_LIST_OPEN, equipType);
}

}  // namespace G
