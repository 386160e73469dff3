/*
 * Works out what a worn piece becomes with its next step, starting from the row of its present
 * item. Stars grow on the same item up to the third; the step after that changes to another item
 * and starts again without stars. A tier step changes the item too but keeps the stars. Ask IsMax
 * first, since most of the other methods read the next item's row and need both a piece and a
 * further step.
 */
#include "features/equipment/EquipUpVO.h"

#include "config/Entries.h"
#include "config/records/EquipBasicPo.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemVO.h"
#include "features/role/RoleInfoProxy.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

Row<NewItemPo> EquipUpVO::ItemPo() const { return itemVo ? Find<G::NewItemPo>(itemVo->itemId) : nullptr; }

Row<EquipBasicPo> EquipUpVO::EquipBasicPo() const { return itemVo ? Find<G::EquipBasicPo>(itemVo->itemId) : nullptr; }

bool EquipUpVO::IsMax() const {
  const auto row = EquipBasicPo();
  if (!row) return true;
  if (type == kLevel) return row->equipId2 == 0;
  if (type != kQuality) return false;
  // Below three stars the step exists if the next star has a bonus; at three it needs an item of
  // higher quality to change to.
  return itemVo->star >= kMostStars ? row->equipId1 == 0 : StarBonus(itemVo->star + 1) == 0;
}

int EquipUpVO::NewItemId() const {
  if (type != kQuality) return EquipBasicPo()->equipId2;
  return itemVo->star >= kMostStars ? EquipBasicPo()->equipId1 : itemVo->itemId;
}

Row<NewItemPo> EquipUpVO::NewItemPo() const { return Find<G::NewItemPo>(NewItemId()); }

Row<EquipBasicPo> EquipUpVO::NewEquipBasicPo() const { return Find<G::EquipBasicPo>(NewItemId()); }

int EquipUpVO::NewStar() const {
  if (type == kLevel) return itemVo->star;
  // 2 stars become 3, and 3 become 0 along with the new quality.
  return type == kQuality ? (itemVo->star + 1) % (kMostStars + 1) : 0;
}

int EquipUpVO::NewQuality() const { return NewItemPo()->quality; }

std::vector<IdNumberVo> EquipUpVO::NewAttrList() const {
  if (IsMax()) return {};
  // A bonus of 1500 makes the factor 1.15, so a value of 101 becomes 116 after rounding down. At 0
  // stars the factor is 1.
  const float factor = static_cast<float>(StarBonus(NewStar())) / 10'000 + 1;
  auto attributes = ReadEntries<IdNumberVo>(NewItemPo()->atbExp);
  for (auto& attribute : attributes) attribute.num = ToInt(std::floor(factor * static_cast<float>(attribute.num)));
  return attributes;
}

// Builds a separate item for display and leaves the worn one as it is. `equipEntryCopyCount` is
// the number of entries gained: 1 when the step leads from three to four, 0 for a star.
Ptr<ItemVO> EquipUpVO::NewItemVo() const {
  const auto po = NewItemPo();
  const auto preview = New<ItemVO>(ItemVO{.index = itemVo->index,
                                          .itemId = po->id,
                                          .num = itemVo->num,
                                          .bind = itemVo->bind,
                                          .type = po->type,
                                          .packTab = po->packTab,
                                          .subType = po->subType,
                                          .sellDttm = itemVo->sellDttm,
                                          .star = NewStar(),
                                          .equipEntryCopyCount = NewEquipBasicPo()->entryNum - EquipBasicPo()->entryNum,
                                          .equipEntryList = itemVo->equipEntryList,
                                          .equipmentGems = itemVo->equipmentGems});
  for (const auto& [id, value] : NewAttrList()) preview->equipmentAttrList.push_back({id, value});
  return preview;
}

bool EquipUpVO::CanWearNew() const { return MyRole().level >= WearLevel(NewEquipBasicPo()->lv); }

int EquipUpVO::StarBonus(int star) const {
  const auto row = EquipBasicPo();
  // Star 0 and stars above three lie outside the list and give 0.
  return At1(std::array{row->attribute1, row->attribute2, row->attribute3}, star, 0);
}

}  // namespace G
