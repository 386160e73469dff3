/*
 * Draws the page of one plate from an EquipGroupVO: its eight sectors, the sets in force, and the
 * panel for the selected part. The selection is kept by EquipGroupVO and not by the page; sectors
 * and panel both read it from there, so after it changes SetData has to run again. No clicks are
 * handled here. SectorAt only turns a point into a sector number for the code that does.
 */
#include "features/equipment/plates/EquipGroup.h"

#include <numbers>

#include "config/helpers/ColorUtil.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

static std::string PlateLevelText(int lv) { return std::to_string(lv) + KLocalization::GetLocalString("阶").Text(); }

void EquipGroupPart::Fields(Binder& b) {
  b.Part(imgLv, "");
  b.Part(txtName, "TxtName");
  b.Part(txtLv, "LvBg/TxtLv");
  b.Part(select, "Select");
}

void EquipGroupPart::SetData(const EquipGroupVO& group) {
  // Nodes are named from 0 and parts count from 1, so the node named "2" shows part 3. If the
  // group has no such part, the sector keeps what it showed.
  data = group.GetPart(text::Int(Node().Name(), 0) + 1);
  if (!data) return;
  // The zero is part of the pattern, not padding: level 3 gives "bagua_lv03", and level 10 would
  // give "bagua_lv010".
  ShowSprite(imgLv, "EquipGroupPart", Format("bagua_lv0{0}", data->lv));
  txtName->SetText(data->GetPartName());
  txtLv->SetText(std::to_string(data->lv) + Localized(21800770));
  select->SetActive(data->partType == EquipGroupVO::GetSelectPart());
}

// The number of labels bound in Fields decides how many attributes are shown, so the set must have
// at least that many; `at` throws otherwise. An empty colour leaves the text in the label's own
// colour.
void EquipGroupRow::Show(const EquipGroupAttr& set, std::string_view colour) const {
  const auto show = [colour](const Ref<Text>& label, const std::string& text) {
    label->SetText(colour.empty() ? text : ColorUtil::buildColor(text, colour));
  };
  show(txtTier, set.GetAttrTypeName());
  for (int i = 0; i < std::ssize(names); ++i) {
    show(names.at(i), RoleAttributeType::GetRoleAttributeNameByTypeId(set.attr.at(i)->id));
    show(values.at(i), Format("+{0}", set.attr.at(i)->num));
  }
}

void EquipGroupActiveRow::Fields(Binder& b) {
  // The node names run crosswise to the fields: TxtType takes the plate level, and TxtLv the name
  // of the tier.
  b.Part(txtLevel, "TxtType");
  b.Part(txtTier, "TxtLv");
  b.Parts(names, "TxtAttr{0}", 1, 2);
  b.Parts(values, "TxtAttr{0}/Value", 1, 2);
}

void EquipGroupTierRow::Fields(Binder& b) {
  b.Part(txtTier, "TxtName");
  b.Parts(names, "TxtAttr{0}", 1, 2);
  b.Parts(values, "TxtAttr{0}/TxtValue", 1, 2);
}

void EquipGroup::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // The order of these names fixes the index of each plate, and SetData counts the types from Ren
  // in the same order. Changing one without the other lights the wrong plate.
  for (int i = 0; const std::string name : {"Ren", "Di", "Tian"}) {
    Plate& plate = plates.at(i++);
    const std::string button = "Left/Btn" + name;
    b.Part(plate.button, button);
    b.Part(plate.on[0], "Center/" + name);
    b.Part(plate.on[1], Format("Center/{0}BG", name));
    b.Part(plate.on[2], button + "/BGOn");
    b.Part(plate.on[3], button + "/On");
    b.Part(plate.off[0], button + "/BGOff");
    b.Part(plate.off[1], button + "/Off");
  }
  b.EachChild(listItem, "Center/Zero", kParts);
  b.Part(txtGroup, "Center/NameBG/TxtGroup");
  b.Part(btnPan, "Center/BtnPan");
  b.Part(activeAttrContent, "Right/Scroll View/Viewport/Content");
  b.Part(activeAttrTemplate, "Right/AttrTemplate");
  b.Part(txtTips, "Right/TxtTips");

  b.Part(upgrade, "Upgrade");
  b.Part(btnDetach, "Upgrade/BtnDetach");
  b.Part(btnUpgrade, "Upgrade/BtnUpgrade");
  b.Part(btnClose, "Upgrade/BtnClose");
  b.Part(itemCellTemplate, "Upgrade/ItemCell");
  b.Part(costContent, "Upgrade/CostContent");
  b.Part(txtPartName, "Upgrade/TxtName");
  b.Part(txtPartState, "Upgrade/TxtName/Text");
  b.Part(txtPartLv, "Upgrade/TxtLv");
  b.Part(txtPartDes, "Upgrade/TxtDes");
  b.Parts(partNames, "Upgrade/{0}", 1, kParts);
  b.Part(imgQuality, "Upgrade/Quality");
  b.Part(attrContent, "Upgrade/Scroll View/Viewport/Content");
  // Lies at the root of the page, unlike the rest of the panel, which is under Upgrade.
  b.Part(attrTemplate, "AttrTemplate");
}

void EquipGroup::SetData(const EquipGroupVO& group) const {
  txtGroup->SetText(group.GetGroupName());
  for (const auto& sector : listItem) sector->SetData(group);
  for (int type = EquipGroupType::Ren; const Plate& plate : plates) {
    const bool shown = type++ == group.groupType;
    for (const auto& node : plate.on) node->SetActive(shown);
    for (const auto& node : plate.off) node->SetActive(!shown);
  }
  ShowActiveSets(group);
  const auto part = group.GetPart(EquipGroupVO::GetSelectPart());
  // The selected part is used without a check, so the group must contain it.
  ShowPartToRaise(group, *part);
  ShowSetsOf(group, *part);
}

// Takes a point relative to the centre and counts sectors from 0. Within about 38.7 units of the
// centre, the root of 1500, there is none. Half a sector is taken off before rounding up, so each
// sector is centred on a multiple of 45 degrees. The point (0, 100) has the angle 90 + 180 = 270;
// 270 / 45 - 0.5 = 5.5 rounds up to 6. The point (-100, 0) gives 360 degrees and so 8, which the
// remainder turns into 0, the same sector as just past the seam.
std::optional<int> EquipGroup::SectorAt(Vector2 point) {
  constexpr float kMiddleSquared = 1500, kSectorDegrees = 45;
  if (point.x * point.x + point.y * point.y <= kMiddleSquared) return {};
  const float angle = std::atan2(point.y, point.x) * 180 / std::numbers::pi_v<float> + 180;
  return ToInt(std::ceil(angle / kSectorDegrees - 0.5f)) % kParts;
}

void EquipGroup::ShowActiveSets(const EquipGroupVO& group) const {
  auto sets = group.GetActiveAttr();
  // The sort is stable, so sets that compare equal keep the order in which the group gave them.
  StableSort(sets, EquipGroupVO::SortActiveAttr);
  FillRows(activeAttrContent, RefTo(&activeAttrTemplate->Node()), static_cast<int>(sets.size()),
           [&](SceneNode& node, int i) {
             const auto row = node.Get<EquipGroupActiveRow>();
             row->txtLevel->SetText(PlateLevelText(sets.at(i).lv));
             row->Show(sets.at(i));
           });
  ShowPart(txtTips, sets.empty());
}

void EquipGroup::ShowPartToRaise(const EquipGroupVO& group, const EquipGroupPartVO& part) const {
  const auto cost = part.GetCost();
  // A part may have no cost; the row count is then 0 and no cells are shown.
  FillRows(costContent, RefTo(&itemCellTemplate->Node()), cost ? static_cast<int>(cost.size()) : 0,
           [&](SceneNode& cell, int i) { cell.Get<ItemCell>()->SetItemCell(cost.at(i)->id, cost.at(i)->num); });
  txtPartName->SetText(part.GetPartName());
  ShowPart(txtPartState, part.lv < 1);
  // A part at level 0 is described by level 1, the first it can reach, while the level label below
  // shows the real 0. The colour here belongs to the localised text, so a change to `kActive` does
  // not reach it.
  txtPartDes->SetText(Format(KLocalization::GetLocalString("{0}阶命盘(<color=#2B9F1BFF>{1}</color>/{2})"),
                             std::max(part.lv, 1), group.GetActiveAttrCount(part.partType), kParts));
  txtPartLv->SetText(PlateLevelText(part.lv));
  ShowSprite(imgQuality, "EquipGroupQuality", Format("bagua_tips_lv0{0}", part.lv));
}

// Lights the names of the parts that are active in the same group as the selected one, then lists
// the sets for its level. The order comes from the group's own SortAttr, so the same part can list
// its sets differently in another group.
void EquipGroup::ShowSetsOf(const EquipGroupVO& group, const EquipGroupPartVO& part) const {
  for (int other = 1; other <= kParts; ++other) {
    const bool together = group.IsPartActiveInSameGroup(part.partType, other);
    At1(partNames, other)
        ->SetText(ColorUtil::buildColor(EquipProxy::GetPartNameByType(other), together ? kActive : kInactive));
  }
  auto tiers = EquipGroupVO::GetConfigAttr(part);
  StableSort(tiers, [&](const auto& a, const auto& b) { return group.SortAttr(a, b); });
  FillRows(attrContent, RefTo(&attrTemplate->Node()), static_cast<int>(tiers.size()), [&](SceneNode& row, int i) {
    const bool active = group.IsAttrTypeActiveByPart(tiers.at(i).type, part.partType);
    row.Get<EquipGroupTierRow>()->Show(tiers.at(i), active ? kActive : kInactive);
  });
}

}  // namespace G
