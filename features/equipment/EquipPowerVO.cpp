/*
 * Answers what a position's level costs and gives by reading the cells that EquipProxy picks for
 * it. The cells are parsed anew in each call, so the answers follow type and lv, and a temporary
 * object can ask about another level.
 */
#include "features/equipment/EquipPowerVO.h"

#include "config/Entries.h"
#include "config/records/EquipPowerPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/items/ItemProxy.h"
#include "util/IdNumberVo.h"
#include "util/Lists.h"

namespace G {

// Levels are row ids that start at 0, so 101 rows make 100 the highest level.
int EquipPowerVO::GetMaxLv() { return static_cast<int>(All<EquipPowerPo>().size()) - 1; }

Row<EquipPowerPo> EquipPowerVO::getPo() const { return Find<EquipPowerPo>(lv); }

Ptr<ItemVO> EquipPowerVO::GetEquip() const { return EquipProxy::GetEquipInUse(type); }

Cell EquipPowerVO::GetCostItem() const { return EquipProxy::GetCost(type, lv); }

int EquipPowerVO::GetCostCount() const { return static_cast<int>(ReadEntries<IdNumberVo>(GetCostItem()).size()); }

// The index counts from 0 and must be below GetCostCount(), since at() throws beyond the end.
int EquipPowerVO::GetCostItem(int index) const { return ReadEntries<IdNumberVo>(GetCostItem()).at(index).id; }

int EquipPowerVO::GetCostItemNum(int index) const { return ReadEntries<IdNumberVo>(GetCostItem()).at(index).num; }

int EquipPowerVO::GetOwnItemNum(int index) const {
  return ItemProxy::Instance()->GetParcelItemNumByID(GetCostItem(index));
}

Cell EquipPowerVO::GetAttrStr() const { return EquipProxy::GetAttr(type, lv); }

int EquipPowerVO::GetAttrType() const {
  // Just the type is borrowed from level 1 when the cell is empty. GetAttrValue still reads the
  // cell of the current level.
  return ReadEntry<IdNumberVo>(GetAttrStr().Empty() ? EquipProxy::GetAttr(type, 1) : GetAttrStr()).id;
}

int EquipPowerVO::GetAttrValue() const { return ReadEntry<IdNumberVo>(GetAttrStr()).num; }

// At level 5, a temporary for level 6 reads the value.
int EquipPowerVO::GetAttrNext() const { return lv < GetMaxLv() ? EquipPowerVO{type, lv + 1}.GetAttrValue() : 0; }

bool EquipPowerVO::HaveExtra() const { return EquipProxy::HaveExtra(type); }

int EquipPowerVO::GetExtraType() const { return ReadEntry<IdNumberVo>(EquipProxy::GetExtra(type, lv)).id; }

int EquipPowerVO::GetExtra() const { return ReadEntry<IdNumberVo>(EquipProxy::GetExtra(type, lv)).num; }

TempEquipPowerVO::TempEquipPowerVO(int pos, int lv) : power(pos, lv) {
  // Indexed by position, with the turn as the value: position 4 holds 1 and comes first, position
  // 7 is second and position 6 last. A position outside 1 to 8 gets turn 0.
  static constexpr std::array kTurns{6, 3, 5, 1, 7, 8, 2, 4};
  type = At1(kTurns, pos, 0);
}

}  // namespace G
