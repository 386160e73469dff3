/*
 * Draws one refined entry of a piece: its name in the colour of its quality, the value against its
 * cap as text and as a bar, any gain, and a red dot when it can be washed. EquipProxy supplies the
 * cap for the tier and the answer for the dot.
 */
#include "features/equipment/forge/EquipEntryItem.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/EquipEntryPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "util/DebugUtil.h"

namespace G {

void EquipEntryItem::Fields(Binder& b) {
  b.Part(txtEntryName, "EntryName");
  b.Part(txtAttrName, "AttrName");
  b.Part(txtAttrValue, "AttrValue");
  b.Part(imgValue, "Slider/Value");
  b.Part(txtAttrUp, "AttrUp");
  b.PartIfAny(btnWash, "BtnWash");
  b.PartIfAny(redPoint, "BtnWash/RedPoint");
  b.PartIfAny(effectRoot, "EffectRoot");
}

void EquipEntryItem::SetEntry(int position, const EquipmentAttributeVO& entry, int tier, int previousValue) const {
  // Key 0 names no entry, so the row is left untouched before any lookup.
  if (entry.attrKey == 0) return;
  const auto row = Find<EquipEntryPo>(entry.attrKey);
  const int cap = EquipProxy::EntryCap(entry, tier);
  txtEntryName->SetText(ColorUtil::GetColorStringByQuality(
      RoleAttributeType::GetRoleAttributeNameByTypeId(row->attribute), row->quality));
  txtAttrName->SetText("");
  txtAttrValue->SetText(Format("{0}/{1}", entry.attrValue, cap));
  if (RoleAttributeType::GetRoleAttributeIsPercentByTypeId(row->attribute)) {
    DebugUtil::log(Format("entry {0} raises a percentage", entry.attrKey), DebugUtil::ERROR);
  }
  imgValue->SetSprite("NewEquip", Format("zbxt_xuetiao{0}", row->quality), false, Image::Type::Filled);
  // 45 of 60 fills 0.75 of the bar; a cap of 0 shows it full and avoids the division.
  imgValue->SetFillAmount(cap > 0 ? static_cast<float>(entry.attrValue) / static_cast<float>(cap) : 1);

  // Going from 30 to 45 shows 15 and plays the effect; an equal or lower value shows neither.
  const bool gained = previousValue > 0 && entry.attrValue > previousValue;
  ShowPart(txtAttrUp, gained);
  if (gained) {
    txtAttrUp->SetText(std::to_string(entry.attrValue - previousValue));
    UiEffect(effectRoot, "equip_jl01", {}, true);
  }
  ShowPart(redPoint, EquipProxy::Instance().CanEntryWash(position, entry));
}

}  // namespace G
