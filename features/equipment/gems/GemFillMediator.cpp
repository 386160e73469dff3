/*
 * Runs the gem page: a list of equipment positions, a circle of sockets for the chosen one, and a
 * side panel that offers gems or tells how a locked slot opens. The position on show is held in
 * GemProxy as `CurGemFill`; EquipOnClick sets it, and the view and its cells read it back, so it
 * has to be set before they draw. A click on a socket picks one request from the slot's state and
 * draws nothing but the side panel. The sockets are redrawn later, when the notes about slots or
 * items arrive.
 */
#include "features/equipment/gems/GemFillMediator.h"

#include "config/records/DragonCavePo.h"
#include "features/bag/ComposeProxy.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/equipment/EquipPowerVO.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/equipment/gems/GemItems.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleAttributeType.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void GemFillView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.EachChild(listEquip, "Scroll View/Viewport/Content", kEquipPositions);
  b.Part(circle, "Circle");
  // Slots are numbered from 1, so slot 1 sits at index 0 and the list is read through At1.
  b.Parts(sockets, "Circle/Gem{0}", 1, GemFillVO::GEM_NUM);
  b.Part(typeIcon, "Circle/TypeIcon");
  b.Part(tranTotalAttr, "Circle/TotalAttr");
  b.Part(txtTotalAttr, "Circle/TotalAttr/TotalAttrText");
  b.Part(PowerRoot, "PowerBg/ZhanLi");
  b.Part(effectRoot, "effectRoot");
  b.Part(gemObj, "Gem");
  b.Part(btnCompose, "Gem/GemSelect/BtnCompose");
  b.PartIfAny(btnRecipes, "Gem/GemSelect/BtnRecipes");
  b.Rows<GemSelectItem>(loopList, "Gem/GemSelect/Content/listContainer/List");
  b.Part(dragonCaveObj, "DragonCave");
  b.Part(txtCondition, "DragonCave/DragonCave/txtCondition");
  b.Part(btnGoto, "DragonCave/DragonCave/BtnGoto");
}

void GemFillView::Created() {
  BaseUIView::Created();
  circle->Transform().SetLocalPosition({});
}

// Goes by the node's name and not by its place among the children, so renaming an entry in the
// template breaks the lookup. The number may stand anywhere in the name, and the first match wins.
Ref<GemFillItem> GemFillView::EntryOf(int position) const {
  return FirstWhere(listEquip, [number = std::to_string(position)](const auto& entry) {
    return entry->Node().Name().find(number) != std::string::npos;
  });
}

// Each entry compares itself with `CurGemFill` to light its selection, so that must be set before
// this runs.
void GemFillView::SetBtnData() const {
  for (const auto& vo : GemProxy::Instance()->listFill()) EntryOf(vo->type)->setData(*vo);
}

void GemFillView::SetData(const GemFillVO& vo, bool withEffect) const {
  typeIcon->SetSprite("GemIcon", Format("RoleEquipIcon{0}", vo.type));
  tranTotalAttr->SetActive(vo.GetTotalValue() > 0);
  txtTotalAttr->SetText(
      Format("{0}+{1}", RoleAttributeType::GetRoleAttributeNameByTypeId(vo.GetGemAttrType()), vo.GetTotalValue()));
  SceneNodeUtil::CreateBattlePowerAlignCenter(PowerRoot, PowerProxy::getTotalGemPower(), -1);
  // Only the slot last acted on gets the burst. With focusSlot 3 and withEffect true, socket 3
  // plays it and any other filled socket goes straight to its steady glow.
  for (const auto& [number, slot] : vo.slots)
    At1(sockets, number)->SetSlot(*slot, withEffect && number == vo.focusSlot);
  // Builds the list anew, so a choice made by the player goes back to the first gem.
  GemSelectItem::Offer(loopList, vo.type);
}

void GemFillView::updateDisplayPanel(const GemSlotVO& slot) const {
  gemObj->SetActive(slot.IsOpen());
  dragonCaveObj->SetActive(slot.IsLock());
  if (slot.IsOpen()) return;
  // The floor may have no record; its name is then left blank and the rest of the sentence still
  // shows.
  const auto floor = G::Find<DragonCavePo>(slot.GetSlotOpenDragonCaveLevel());
  txtCondition->SetText(
      Format(KLocalization::GetLocalString("通关试练之地\n{0}解锁"), floor ? Localized(floor->nameId) : ""));
}

GemFillMediator::GemFillMediator() : WindowMediator("GemFillMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_GEM_FILL, &GemFillMediator::ShowView);
  On(N::CLOSE_GEM_FILL, &GemFillMediator::Close);
  // These two handlers use the view and `CurGemFill` without a check, hence `When::Live`.
  On(N::SLOT_STATE_CHANGE, &GemFillMediator::OnSlotsChanged, When::Live);
  On(N::GET_ITEM_NAD, &GemFillMediator::OnItemsChanged, When::Live);
}

void GemFillMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) BindControls();
  UiEffect(view->effectRoot, "Q_Gem_03");
  // Set before EquipOnClick, which reads it to decide which slot's panel to show.
  selecedSlotIdx = 1;
  EquipOnClick(1);
}

void GemFillMediator::BindControls() {
  for (int position = 1; position <= kEquipPositions; ++position) {
    const auto entry = view->EntryOf(position);
    Click(entry->btnClick, [this, position] { EquipOnClick(position); });
    // The icon has a click action of its own, so it is given the same handler as the button around
    // it.
    entry->itemCell->onClickAction = [this, position](ItemIconCell&) { EquipOnClick(position); };
  }
  for (int number = 1; number <= GemFillVO::GEM_NUM; ++number) {
    Click(At1(view->sockets, number)->button, [this, number] { SlotOnClick(number); });
  }
  Click(view->btnCompose, [] {
    // The position is read at the time of the click, so the button follows the selection without
    // being bound again. The tab is the gem type plus one: type 2 opens tab 3.
    ComposeProxy::Instance().JumpComposeByTab(GemProxy::GetGemType(GemProxy::Instance()->CurGemFill->type) + 1);
  });
  Click(view->btnRecipes, [] { SendNotification(NotificationConstant::SHOW_GEM_COMPOSE); });
  Click(view->btnGoto, GoToDragonCave);
}

void GemFillMediator::SetData(bool withEffect) {
  const auto shown = GemProxy::Instance()->CurGemFill;
  view->SetData(*shown, withEffect);
  view->updateDisplayPanel(*shown->GetSlot(selecedSlotIdx));
  view->SetBtnData();
}

// A change in the bag alters which gems fit and what a press would do, but not what is inlaid. So
// this refreshes less than SetData does.
void GemFillMediator::OnItemsChanged() {
  const auto model = GemProxy::Instance();
  GemSelectItem::Offer(view->loopList, model->CurGemFill->type);
  // ShowState instead of SetSlot, which would start the glow of each filled socket again.
  for (const auto& [number, slot] : model->CurGemFill->slots) At1(view->sockets, number)->ShowState(*slot);
  view->SetBtnData();
  RedPointMgr::SetUpdate(RedPointType::GEM_LV_UP, model->CanGemCompose());
}

void GemFillMediator::EquipOnClick(int position) {
  const auto model = GemProxy::Instance();
  model->CurGemFill = model->GetGemFillVO(position);
  // The slot number carries over from one position to the next. If slot 4 was selected and is
  // locked here, the selection falls back to slot 1.
  if (model->CurGemFill->GetSlot(selecedSlotIdx)->IsLock()) selecedSlotIdx = 1;
  SetData(false);
}

// A locked slot only changes the side panel: it becomes the selected slot but not the focused one.
// For others focusSlot is set before the request goes out, because the redraw that follows
// SLOT_STATE_CHANGE uses it to place the burst.
void GemFillMediator::SlotOnClick(int number) {
  const auto model = GemProxy::Instance();
  const auto slot = model->CurGemFill->GetSlot(number);
  selecedSlotIdx = number;
  view->updateDisplayPanel(*slot);
  if (slot->IsLock()) return;
  model->CurGemFill->focusSlot = number;
  // The order of these tests matters. A slot whose gem can be replaced or raised is filled as
  // well, so removal has to come last or it would hide the other two. GemSocket::StateOf also puts
  // replacing before raising, which keeps the label and the action in step.
  if (slot->IsEmpty() || slot->IsReplace()) return model->InlayChosenGem(*slot);
  if (slot->IsLevelUp()) return GemProxy::RequestGemCompose(slot->type, number);
  if (slot->IsFillIn()) return GemProxy::RequestGemUnFill(slot->type, number);
  GemProxy::SendGemUnlock(slot->type, number);  // the server has said nothing of it yet
}

void GemFillMediator::GoToDragonCave() {
  if (DragonTowerProxy::Instance().IsDragonTowerOpen())
    return SendNotification(NotificationConstant::SHOW_DRAGON_TOWER_VIEW);
  PopTips::ShowPopTips(KLocalization::GetLocalString("功能尚未开放"));
}

}  // namespace G
