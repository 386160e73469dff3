/*
 * Supplies the pieces that the equipment pages share: the row of slots, the display of one piece,
 * the rows of values and the list of costs. A page takes the slot group with its own click
 * handler, fills it for its use and marks the chosen position. Positions count from 1 while the
 * vectors count from 0, and the loops here keep the two in step. What is worn and how far a
 * position is enhanced are read afresh from EquipProxy on each fill.
 */
#include "features/equipment/forge/EquipPageParts.h"

#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/Costs.h"
#include "features/items/ItemProxy.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemIconCell.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/IdNumberVo.h"

namespace G {

void EquipSlotItem::Fields(Binder& b) {
  b.Part(btnClick, "");
  b.Part(txtLv, "Text");
  b.Part(itemCell, "ItemIconCell");
  b.Part(select, "Select");
  b.Part(redPoint, "RedPoint");
}

void EquipSlotItem::setData(EquipSlotUse type, int index) {
  const int lv = EquipProxy::Instance().GetEquipPowerVO(index)->lv;
  ShowPart(txtLv, type == EquipSlotUse::Power);
  // Level 0 gives an empty text, level 5 gives "+5".
  txtLv->SetText(lv == 0 ? "" : Format("+{0}", lv));

  const auto worn = EquipProxy::GetEquipInUse(index);
  if (worn) itemCell->UpdateItemByVo(worn);
  // The cell of an empty position is hidden rather than cleared, so it may still hold the piece
  // worn before.
  ShowPart(itemCell, bool(worn));

  // The id depends on the use as well as the position, so it is set anew on each fill, and before
  // the state is computed and drawn from it.
  redPoint->SetPointId(GetRedPointId(type, index));
  RedPointMgr::UpdatePoint(redPoint->PointId);
  redPoint->UpdateState();
}

// Each use has a run of ids, one per position: Refine at position 3 gives EQUIP_REFINE_ARMS + 2.
// The array must keep the order of EquipSlotUse, whose value is its index. An index that is no
// equipment position gives 0.
int EquipSlotItem::GetRedPointId(EquipSlotUse type, int index) {
  using Red = RedPointType;
  static constexpr std::array kOfArms{Red::EQUIP_POWER_ARMS, Red::EQUIP_REFINE_ARMS, Red::EQUIP_QUALITYUP_ARMS,
                                      Red::EQUIP_LEVELUP_ARMS};
  return IsEquipPosition(index) ? kOfArms.at(static_cast<int>(type)) + index - 1 : 0;
}

Ref<EquipSlotGroup> EquipSlotGroup::Take(const Ref<SceneNode>& node, const std::function<void(int)>& pick) {
  const auto group = node->Get<EquipSlotGroup>();
  group->Node().SetActive(true);
  for (int position = 1; const auto& slot : group->listItem) {
    // The position is captured by value because the counter moves on; by reference, the handlers
    // would not keep their own position. Button and item cell share this one handler, so a touch
    // on either picks the slot.
    const auto choose = [=] { pick(position); };
    Click(slot->btnClick, choose);
    slot->itemCell->onClickAction = [=](ItemIconCell&) { choose(); };
    ++position;
  }
  return group;
}

void EquipSlotGroup::Fields(Binder& b) { b.Parts(listItem, "{0}", 1, kEquipPositions); }

void EquipSlotGroup::Fill(EquipSlotUse type) const {
  for (int position = 1; const auto& slot : listItem) slot->setData(type, position++);
}

// A position outside the list, such as 0, clears every mark.
void EquipSlotGroup::Mark(int position) const {
  for (int own = 1; const auto& slot : listItem) slot->select->SetActive(own++ == position);
}

void EquipTarget::Fields(Binder& b) {
  b.Part(cell, "ItemIconCell");
  b.Part(name, "Name");
  b.Part(power, "Power");
}

void EquipTarget::Show(const Ptr<ItemVO>& piece) const {
  // The handler is set again on each call because it holds the piece it was made for; an old one
  // would open the tip of the previous piece.
  cell->onClickAction = [piece](ItemIconCell&) {
    if (piece) PropTip::Show(piece);
  };
  ShowPart(power, bool(piece));
  if (!piece) {
    cell->EmptyItemCell();
    return Localize(name, 70002778);
  }
  cell->UpdateItemByVo(piece);
  const auto po = Find<NewItemPo>(piece->itemId);
  name->SetText(ColorUtil::GetColorStringByQuality(KitLite::GetItemName(po, piece), po->quality));
  power->SetText(Localized(22500662) + std::to_string(PowerProxy::getEquipmentPower(piece)));
}

void EquipAttrUpItem::Fields(Binder& b) {
  b.Part(txtName, "Name");
  b.Part(txtNow, "Group/Attr1");
  b.Part(txtNext, "Group/Attr2");
}

void EquipAttrUpItem::Fill(const std::vector<Ref<EquipAttrUpItem>>& rows, const std::vector<Texts>& texts) {
  FillCells(rows, static_cast<int>(texts.size()), [&](EquipAttrUpItem& row, int i) {
    const auto& [name, now, next] = texts.at(i);
    row.txtName->SetText(name);
    row.txtNow->SetText(now);
    row.txtNext->SetText(next);
    // An empty next value is how a caller says that nothing higher exists.
    ShowPart(row.txtNext, !next.empty());
  });
}

// Fills one cell per cost entry, comparing what the bag holds with what is needed.
void ShowEquipCost(const std::vector<Ref<ItemIconCell>>& cells, const List<Ptr<IdNumberVo>>& cost) {
  static constexpr std::string_view kEnough = "FFFFFFFF", kLacking = "C70C19FF";
  FillCells(cells, static_cast<int>(cost.size()), [&](ItemIconCell& cell, int i) {
    const auto [id, need] = *cost.at(i);
    const int have = ItemProxy::Instance()->GetParcelItemNumByID(id);
    cell.UpdateItemById(id, 0);
    // Having exactly the needed amount counts as enough. With 50 owned and 80 needed, a resource
    // shows "80" in the lacking colour, while other items pass both numbers on to CostText.
    cell.txtItemCount->SetText(cell.itemPo && cell.itemPo->type == CommonEnum::ItemType::Resource
                                   ? ColorUtil::ColorText(have < need ? kLacking : kEnough, std::to_string(need))
                                   : CostText(have, need, kEnough, kLacking));
    // The cell was filled with a count of 0, so its count text is switched on here explicitly.
    ShowPart(cell.txtItemCount, true);
  });
}

}  // namespace G
