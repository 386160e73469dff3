/*
 * Looks up the costs, caps and entries of the piece being refined or washed, mostly through
 * EquipProxy's static rules, and needs that piece to be set before any call.
 */
#include "features/equipment/EquipRefineVO.h"

#include "config/records/EquipEntryPo.h"
#include "config/records/NewItemPo.h"
#include "features/equipment/EquipProxy.h"

namespace G {

Row<NewItemPo> EquipRefineVO::ItemPo() const { return Find<NewItemPo>(equip->itemId); }

List<Ptr<IdNumberVo>> EquipRefineVO::GetCost() const { return EquipProxy::GetRefineCost(equip->itemId); }

bool EquipRefineVO::IsMax() const { return EquipProxy::IsMaxLv(equip); }

int EquipWashVO::Quality() {
  // Stores what it finds: after an entry of quality 5, one without a row still reads 5.
  if (const auto row = Find<EquipEntryPo>(EquipProxy::EntryAt(itemVo->equipEntryList, idx).attrKey)) {
    _quality = row->quality;
  }
  return _quality;
}

EquipmentAttributeVO EquipWashVO::Washed() const { return EquipProxy::EntryAt(itemVo->equipEntryTempList, idx); }

List<Ptr<IdNumberVo>> EquipWashVO::GetCost() const { return EquipProxy::GetWashCost(itemVo->itemId); }

}  // namespace G
