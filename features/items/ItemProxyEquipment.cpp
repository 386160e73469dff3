/*
 * Answers questions about equipment, gems and soul stones from the lists that ItemProxy keeps, and
 * fills in the attributes of heirlooms. The heirloom table is indexed on first use by item, combat
 * style and level, and each record filed in the store passes through getCJBItemVo.
 */
#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/ChuanjiabaoPo.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "util/Lists.h"

namespace G {

bool ItemProxy::getRoleEquipById(int id) const {
  return std::ranges::any_of(*getRoleEquip(), [=](const auto& item) { return item->itemId == id; });
}

Ptr<ItemVO> ItemProxy::getRoleEquipByType(int type) const {
  return FirstWhere(*getRoleEquip(), [=](const auto& item) { return item->subType == type; });
}

ItemList ItemProxy::getParcelEquip() const {
  return GetparcelItemListByType(static_cast<int>(CommonEnum::ParcelType::Equipment));
}

ItemList ItemProxy::getSoulStonList(int position) const {
  return InBag(
      [=](const ItemVO& item) { return item.type == CommonEnum::ItemType::SoulStone && item.subType == position; });
}

ItemList ItemProxy::getParcelCanUseGemstone(int gemType) const {
  constexpr int kHighestLevel = 15;
  return InBag([=](const ItemVO& item) {
    if (item.subType != CommonEnum::PropSubType::gemstone) return false;
    const auto gem = Find<NewItemPo>(item.itemId);
    // Levels up to and including 15 pass, whatever the colour asked for.
    return gem->gemLv <= kHighestLevel && (gemType == 0 || gem->gemType == gemType);
  });
}

bool ItemProxy::PowerUp(const Ptr<ItemVO>& itemvo) const {
  const auto po = Find<NewItemPo>(itemvo->itemId);
  if (!po || po->type != CommonEnum::ItemType::Equipment) return false;
  if (!PowerProxy::IsOfOwnClan(*po)) return false;
  const auto worn = getRoleEquipByType(po->subType);
  // An empty position counts as an improvement, equal power doesn't.
  return !worn || PowerProxy::getEquipmentPower(worn) < PowerProxy::getEquipmentPower(itemvo);
}

int ItemProxy::HeirloomLevel() {
  constexpr int kHighestLevel = 60;
  // A role of level 75 gets the attributes of level 60.
  return std::min(MyRole().level, kHighestLevel);
}

bool ItemProxy::getCJBItemVo(const Ptr<ItemVO>& vo) {
  const auto skills = SkillProxy::Instance();
  if (!vo || !skills) return false;
  if (heirlooms_.empty()) initCJB();
  // Style and level are read at the time of the call, so a record keeps its attributes until it is
  // passed in again.
  const int style = skills->genreSkillsVO->curGenreId;
  const auto found = heirlooms_.find({vo->itemId, style, HeirloomLevel()});
  if (found == heirlooms_.end()) return false;

  const auto attributes = [](Cell column) {
    ItemVO::Attributes list;
    for (const auto& [key, value] : ReadEntries<IdNumberVo>(column)) list.push_back({key, value});
    return list;
  };
  // Overwrites the lists of the record passed in, which everyone holding it sees.
  vo->equipmentAttrList = attributes(found->second->attr1);
  vo->equipmentRecastAttrList = attributes(found->second->attr2);
  return true;
}

void ItemProxy::initCJB() {
  // If two rows share a key, the first one stays.
  for (const auto row : All<ChuanjiabaoPo>()) heirlooms_.try_emplace({row->equipId, row->liuPai, row->lv}, row);
}

}  // namespace G
