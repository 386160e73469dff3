/*
 * Holds a plate as a map from part type to part and derives its sets from the parts' levels. Parts
 * that share a level above 0 form a set once there are two of them, and EquipProxy turns the size
 * of the set into a tier and its attributes. No result is stored, so the answers follow SetPart at
 * once, at the price of counting anew in each call.
 */
#include "features/equipment/EquipGroupVO.h"

#include <algorithm>

#include "features/equipment/EquipProxy.h"

namespace G {

Row<MingPanLevelPo> EquipGroupPartVO::GetPo(int level) const { return EquipProxy::GetMingPanLevelPo(groupType, level); }

List<Ptr<IdNumberVo>> EquipGroupPartVO::GetCost() const { return EquipProxy::GetMingPanCost(groupType, partType, lv); }

std::string EquipGroupPartVO::GetPartName() const { return EquipProxy::GetPartNameByType(partType); }

std::string EquipGroupAttr::GetAttrTypeName() const { return EquipProxy::GetAttrTypeName(type); }

void EquipGroupVO::IniPart() {
  // Creates the eight parts at level 0. groupType has to be set before, because it is copied into
  // them.
  for (int part = EquipGroupPartType::Kai; part <= EquipGroupPartType::Surprise; ++part) SetPart(groupType, part, 0);
}

void EquipGroupVO::SetPart(int group, int partType, int lv) {
  if (!GetPart(partType)) _dicPart.Add(partType, New<EquipGroupPartVO>());
  *GetPart(partType) = {group, partType, lv};
}

Ptr<EquipGroupPartVO> EquipGroupVO::GetPart(int partType) const {
  const auto* part = _dicPart.Find(partType);
  return part ? *part : nullptr;
}

std::string EquipGroupVO::GetGroupName() const { return EquipProxy::GetGroupNameByType(groupType); }

OrderedMap<int, int> EquipGroupVO::GetGroup() const {
  OrderedMap<int, int> counts;
  for (const auto& [type, part] : _dicPart) {
    // Parts of one level write the same count again: levels 5, 5, 3 and 0 give 2 for level 5 and 1
    // for level 3.
    if (part->lv != 0) counts.Set(part->lv, static_cast<int>(GroupPartByLv(part->lv).size()));
  }
  return counts;
}

std::map<int, int> EquipGroupVO::GetSortedGroup() const {
  std::map<int, int> counts;
  // Level 0 is counted here too, and the map yields the levels in ascending order.
  for (const auto& [type, part] : _dicPart) ++counts[part->lv];
  return counts;
}

std::vector<int> EquipGroupVO::GroupPartByLv(int lv) const {
  std::vector<int> types;
  for (const auto& [type, part] : _dicPart) {
    if (part->lv == lv) types.push_back(type);
  }
  return types;
}

std::vector<EquipGroupAttr> EquipGroupVO::GetActiveAttr() const {
  std::vector<EquipGroupAttr> sets;
  for (const auto& [lv, count] : GetGroup()) {
    // A part that is alone at its level gives nothing: with levels 4, 4, 4 and 2, there is one set
    // of three.
    if (count < kSmallestSet) continue;
    const int tier = EquipProxy::GetAttrTypeByCount(count);
    sets.push_back({lv, tier, GetAttr(groupType, tier, lv), GroupPartByLv(lv)});
  }
  return sets;
}

std::vector<EquipGroupAttr> EquipGroupVO::GetConfigAttr(const EquipGroupPartVO& part) {
  // A part still at level 0 is shown with the values of level 1.
  const int lv = std::max(part.lv, 1);
  std::vector<EquipGroupAttr> sets;
  for (const int tier : {2, 4, 6, 8}) sets.push_back({lv, tier, GetAttr(part.groupType, tier, lv)});
  return sets;
}

List<Ptr<IdNumberVo>> EquipGroupVO::GetAttr(int group, int attrType, int lv) {
  return EquipProxy::GetGroupAttr(group, attrType, lv);
}

bool EquipGroupVO::IsAttrTypeActive(int type) const {
  return std::ranges::count(GetActiveAttr(), type, &EquipGroupAttr::type) > 0;
}

bool EquipGroupVO::IsAttrTypeActiveByPart(int type, int part) const {
  // Looks at the set that this part belongs to, whereas IsAttrTypeActive accepts any set of the
  // plate.
  return IsPartActive(part) && EquipProxy::GetAttrTypeByCount(GetActiveAttrCount(part)) == type;
}

bool EquipGroupVO::IsPartActiveInSameGroup(int part1, int part2) const {
  // Two active parts of one level are in the same set. The first two tests also make sure that
  // both records exist before they are read.
  return IsPartActive(part1) && IsPartActive(part2) && GetPart(part1)->lv == GetPart(part2)->lv;
}

int EquipGroupVO::GetActiveAttrCount(int part) const {
  const auto record = GetPart(part);
  if (!record || record->lv == 0) return 0;
  const int count = static_cast<int>(GroupPartByLv(record->lv).size());
  return count < kSmallestSet ? 0 : count;
}

int EquipGroupVO::SortAttr(const EquipGroupAttr& a, const EquipGroupAttr& b) const {
  // If a is active and b is not, this is 0 - 1 = -1, which puts a first. Equal states give 0.
  return IsAttrTypeActive(b.type) - IsAttrTypeActive(a.type);
}

int EquipGroupVO::GetSelectGroup() { return EquipProxy::Instance().GetEquipGroup(); }

int EquipGroupVO::GetSelectPart() { return EquipProxy::Instance().GetCurPart(); }

}  // namespace G
