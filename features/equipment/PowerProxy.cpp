/*
 * Reckons combat power from attributes: each value is multiplied by the weight its attribute has
 * for a clan, and the products are summed. PowerOf does this for one attribute and the role's own
 * clan, getAttrPower for a whole list and a given clan. getEquipmentPower gathers a piece's own
 * attributes and what its position adds into one list and hands that to getAttrPower; getWornPower
 * and isEquipBetter build on it. getPlayerPower follows another formula, with factors from config
 * tables. No result is kept here, so each call works from the current proxies and tables.
 */
#include "features/equipment/PowerProxy.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/AffinagePo.h"
#include "config/records/BackAtbPo.h"
#include "config/records/EquipEntryPo.h"
#include "config/records/EquipPowerPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/RoleStepAtbPo.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/GemProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/AdvancedViewProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Numbers.h"

namespace G {

bool PowerProxy::IsOfOwnClan(const NewItemPo& po) { return po.career == 0 || po.career == MyRole().clan; }

// Fractions are added up before the single conversion to int: with weights of 0.5 and values 3 and
// 5 the sum is 1.5 + 2.5 = 4.
int PowerProxy::getAttrPower(const ItemVO::Attributes& attrList, int clanId) {
  float power = 0;
  for (const auto& attribute : attrList) {
    power += RoleAttributeType::GetRate(attribute.attrKey, clanId) * static_cast<float>(attribute.attrValue);
  }
  return ToInt(power);
}

float PowerProxy::PowerOf(int attribute, int value) {
  return RoleAttributeType::GetRate(attribute, MyRole().clan) * static_cast<float>(value);
}

float PowerProxy::getHandbookPower(const OrderedMap<int, int>& useValue) {
  float power = 0;
  for (const auto& [attribute, value] : useValue) power += PowerOf(attribute, value);
  return power;
}

int PowerProxy::getTotalGemPower() {
  float power = 0;
  for (const auto& fill : GemProxy::Instance()->listFill()) {
    for (const auto& slot : fill->FilledSlots()) {
      if (slot->IsEquip())
        power += PowerOf(slot->GemInfo->GetAttrType(slot->type), slot->GemInfo->GetAttrValue(slot->type));
    }
  }
  return ToInt(Round(power));
}

float PowerProxy::AdvancePower() {
  float power = 0;
  for (const auto& stage : EmberFacade::Proxy<AdvancedViewProxy>()->List_Data) {
    for (const auto& row : stage.mOldAttr) {
      const auto [attribute, value] = ReadEntry<IdNumberVo>(row->atbExp);
      power += PowerOf(attribute, value);
    }
  }
  return power;
}

bool PowerProxy::CheckEquipment(const ItemVO& item) {
  if (item.type == CommonEnum::ItemType::Equipment) return true;
  DebugUtil::log(Format("该道具不是装备 ID：{0}", item.itemId), DebugUtil::INFO);
  return false;
}

// The gems of a position are of one colour, so they count as one attribute: that of the last.
EquipmentAttributeVO PowerProxy::GemsAt(int position) {
  const auto fill = GemProxy::Instance()->GetGemFillVO(position);
  if (!fill) return {};
  EquipmentAttributeVO gems{.attrValue = fill->GetTotalValue()};
  for (const auto& slot : fill->FilledSlots()) {
    if (const int attribute = slot->GemInfo->GetAttrType(position)) gems.attrKey = attribute;
  }
  return gems;
}

int PowerProxy::getEquipmentPower(const Ptr<ItemVO>& itemVo) {
  if (!CheckEquipment(*itemVo)) return 0;
  ItemProxy::Instance()->getCJBItemVo(itemVo);  // an heirloom grows with the role
  const int position = Find<NewItemPo>(itemVo->itemId)->subType;
  const auto enhancement = EquipProxy::Instance().GetEquipPowerVO(position);
  const auto level = enhancement ? enhancement->getPo() : nullptr;
  const float share = level ? static_cast<float>(level->percentAtb) / kWhole : 0;

  // The enhancement bonus is appended to this list while the loop reads the item's own, so no
  // bonus feeds on another. With percentAtb 1500 the share is 0.15, and a base value of 250 adds
  // floor(37.5) = 37.
  ItemVO::Attributes all = itemVo->equipmentAttrList;
  for (const auto& base : itemVo->equipmentAttrList) {
    all.push_back({base.attrKey, ToInt(std::floor(share * static_cast<float>(base.attrValue)))});
  }
  for (const auto& entry : itemVo->equipEntryList) {
    // An empty place has no row, and another player's link may name any entry.
    if (const auto row = Find<EquipEntryPo>(entry.attrKey)) all.push_back({row->attribute, entry.attrValue});
  }
  all.push_back(GemsAt(position));
  if (enhancement && enhancement->lv > 0) all.push_back({enhancement->GetAttrType(), enhancement->GetAttrValue()});
  return getAttrPower(all, MyRole().clan);
}

int PowerProxy::getWornPower(int position) {
  const auto worn = EquipProxy::GetEquipInUse(position);
  return worn ? getEquipmentPower(worn) : 0;
}

// The comparison is strict, so a piece of equal power is not better. An empty position counts as
// 0, so there a usable piece wins with any positive power.
bool PowerProxy::isEquipBetter(const Ptr<ItemVO>& itemVo) {
  const auto po = Find<NewItemPo>(itemVo->itemId);
  if (po->type != CommonEnum::ItemType::Equipment || MyRole().level < po->useLimitLevel()) return false;
  return IsOfOwnClan(*po) && getEquipmentPower(itemVo) > getWornPower(itemVo->subType);
}

float PowerProxy::Strengthening(int lv) {
  const auto row = Find<EquipPowerPo>(lv);
  return row ? 1 + static_cast<float>(row->percentAtb) / 100 : 1;
}

// The first row with this level decides: a propertyRaise of 500 gives 1 + 500 / 10,000 = 1.05. An
// unlisted level gives 1, which changes nothing.
float PowerProxy::Refining(int refineLv) {
  for (const auto row : All<AffinagePo>()) {
    if (row->affinageLevel == refineLv) return 1 + static_cast<float>(row->propertyRaise) / kWhole;
  }
  return 1;
}

// Refining and enhancement act on the base alone, strengthening on base and recast, and none of
// them on gems or inscriptions. Say refined is 1.05, enhanced 1.1 and strengthened 1.2: a base
// power of 200 becomes 277.2, recast 50 becomes 60, and with gems 30 and inscriptions 10 the sum
// is 377.2.
int PowerProxy::getPlayerPower(const Ptr<ItemVO>& itemVo) {
  if (!CheckEquipment(*itemVo)) return 0;
  const float strengthened = getNetstrengthen(), refined = Refining(itemVo->refineLv);
  const float enhanced = itemVo->enhance != 0 ? 1.1f : 1;
  float base = 0, recast = 0, inscribed = 0;
  for (const auto& each : itemVo->equipmentAttrList) base += refined * PowerOf(each.attrKey, each.attrValue);
  for (const auto& each : itemVo->equipmentRecastAttrList) {
    // A recast key is the id of a BackAtbPo row; the attribute to weigh is that row's atbId.
    recast += PowerOf(Find<BackAtbPo>(each.attrKey)->atbId, each.attrValue);
  }
  for (const auto& each : itemVo->equipmentInscriptionAttrList) inscribed += PowerOf(each.attrKey, each.attrValue);
  const auto gems = GemsAt(Find<NewItemPo>(itemVo->itemId)->subType);
  return ToInt(inscribed +
               (strengthened * recast + (strengthened * (enhanced * base) + PowerOf(gems.attrKey, gems.attrValue))));
}

}  // namespace G
