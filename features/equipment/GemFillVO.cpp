/*
 * Works out the state of the gem slots of an equipment position and what the gems in them give.
 * The server's word on a slot is a gemId, in which 0 and 1 stand for no gem; whether the slot is
 * open comes separately, from the tower progress, and the slot's states combine the two. A gem's
 * values are looked up in the item table by position. The tests for replacing and raising go back
 * to GemProxy, which compares with the bag.
 */
#include "features/equipment/GemFillVO.h"

#include "config/Entries.h"
#include "config/records/GemComposePo.h"
#include "config/records/GemsSlotPo.h"
#include "config/records/NewItemPo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/GemProxy.h"
#include "features/role/RoleAttributeType.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

Row<NewItemPo> GemInfoVO::GetGemPo() const { return Find<NewItemPo>(gemId); }

int GemInfoVO::GetGemLv() const {
  const auto gem = GetGemPo();
  return gem ? gem->gemLv : 0;
}

Row<GemComposePo> GemInfoVO::GetComposePo() const {
  // Finds the recipe that takes this gem as its ingredient, not the one that makes it.
  return FirstWhere(GemProxy::Instance()->GetListGemComposePo(),
                    [this](const auto& row) { return ReadEntry<IdNumberVo>(row->gemItem).id == gemId; });
}

IdNumberVo GemInfoVO::AttrAt(int position) const {
  const auto gem = GetGemPo();
  // A gem serves up to two positions, each with an attribute of its own; elsewhere id and value
  // are 0.
  if (gem && position == gem->gemPositon1) return ReadEntry<IdNumberVo>(gem->gemAtb1);
  if (gem && position == gem->gemPositon2) return ReadEntry<IdNumberVo>(gem->gemAtb2);
  return {};
}

int GemInfoVO::GetAttrType(int position) const { return AttrAt(position).id; }

int GemInfoVO::GetAttrValue(int position) const { return AttrAt(position).num; }

std::string GemInfoVO::GetAttrDes(int position) const {
  const auto [attribute, value] = AttrAt(position);
  return Format("{0}:{1}", RoleAttributeType::GetRoleAttributeNameByTypeId(attribute), value);
}

void GemSlotVO::SetGemInfo(int gemId) {
  if (!GemInfo) GemInfo = New<GemInfoVO>();
  GemInfo->gemId = gemId;
}

Row<NewItemPo> GemSlotVO::Gem() const { return IsFillIn() ? GemInfo->GetGemPo() : nullptr; }

int GemSlotVO::GetSlotOpenDragonCaveLevel() const {
  const auto row = Find<GemsSlotPo>(type);
  // Slots count from 1, the levels in the row from 0. A position without a row needs level 0.
  return row ? row->getSlotLevel(slotId - 1) : 0;
}

bool GemSlotVO::IsOpen() const { return DragonTowerProxy::Instance().NowFinishTower() >= GetSlotOpenDragonCaveLevel(); }

bool GemSlotVO::IsUnlock() const { return IsOpen() && (!GemInfo || GemInfo->gemId == GemInfoVO::kNotUnlocked); }

bool GemSlotVO::IsEmpty() const {
  // An open slot told as 0 passes both here and in IsUnlock; one that the server has not told
  // about passes IsUnlock alone.
  return IsOpen() && GemInfo && (GemInfo->gemId == GemInfoVO::kNotUnlocked || GemInfo->gemId == GemInfoVO::kEmpty);
}

// Gem ids start above kEmpty. A gem in a slot that is not open is treated as absent, so it adds
// nothing to FilledSlots or the totals made from it.
bool GemSlotVO::IsFillIn() const { return GemInfo && GemInfo->gemId > GemInfoVO::kEmpty && IsOpen(); }

bool GemSlotVO::IsEquip() const { return bool(EquipProxy::GetEquipInUse(type)); }

bool GemSlotVO::IsReplace() const { return IsFillIn() && GemProxy::Instance()->HaveGemSlotReplace(type, slotId); }

bool GemSlotVO::IsLevelUp() const { return IsFillIn() && GemProxy::Instance()->CanGemSlotLvUp(type, slotId); }

bool GemSlotVO::IsSlotRedPointShow() const {
  return IsUnlock() || (IsEmpty() && GemProxy::Instance()->CanGemEquip(type)) || IsLevelUp() || IsReplace();
}

void GemFillVO::InitSlot() {
  focusSlot = 1;
  for (int slot = 1; slot <= GEM_NUM; ++slot) slots[slot] = New<GemSlotVO>(slot, type);
}

Ptr<GemSlotVO> GemFillVO::GetSlot(int slot) const { return slots.contains(slot) ? slots.at(slot) : nullptr; }

void GemFillVO::SetSlot(int slot, int gemId) {
  if (const auto record = GetSlot(slot)) record->SetGemInfo(gemId);
}

void GemFillVO::ClearSlot(int slot) {
  if (const auto record = GetSlot(slot)) record->ClearGemInfo();
}

std::vector<Ptr<GemSlotVO>> GemFillVO::FilledSlots() const { return Where(ValuesOf(slots), &GemSlotVO::IsFillIn); }

std::string GemFillVO::GetAttrType() const { return RoleAttributeType::GetRoleAttributeNameByTypeId(type); }

int GemFillVO::GetGemAttrType() const {
  const auto filled = FilledSlots();
  // The map is ordered by slot number, so this is the filled slot with the highest number.
  return filled.empty() ? 0 : filled.back()->GemInfo->GetAttrType(type);
}

int GemFillVO::GetTotalValue() const {
  int total = 0;
  for (const auto& slot : FilledSlots()) total += slot->GemInfo->GetAttrValue(type);
  return total;
}

}  // namespace G
