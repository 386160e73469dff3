/*
 * Answers what a gem recipe makes, what it takes and how far the bag covers it. Costs are read
 * from the recipe's row and held against the bag anew on each call, so no result is kept. The
 * getters need compseId to name an existing row.
 */
#include "features/equipment/GemComposeVO.h"

#include "config/Entries.h"
#include "config/records/GemComposePo.h"
#include "config/records/NewItemPo.h"
#include "features/items/ItemProxy.h"

namespace G {

Row<GemComposePo> GemComposeVO::GetComposePo() const { return Find<GemComposePo>(compseId); }

int GemComposeVO::GetItemId() const { return GetComposePo()->makeItem; }

Row<NewItemPo> GemComposeVO::GetItemPo() const { return Find<NewItemPo>(GetItemId()); }

std::string GemComposeVO::GetName() const { return GetItemPo()->name().Text(); }

int GemComposeVO::GetCostGemId() const { return ReadEntry<IdNumberVo>(GetComposePo()->gemItem).id; }

int GemComposeVO::GetCostGemNum() const { return ReadEntry<IdNumberVo>(GetComposePo()->gemItem).num; }

int GemComposeVO::GetCostItemId() const { return ReadEntry<IdNumberVo>(GetComposePo()->costItem).id; }

int GemComposeVO::GetCostItemNum() const { return ReadEntry<IdNumberVo>(GetComposePo()->costItem).num; }

int GemComposeVO::GetItemNumById(int itemId) { return ItemProxy::Instance()->GetParcelItemNumByID(itemId); }

int GemComposeVO::IsCostEnoughNumber(bool addSelf) const {
  const int gems = GetCostGemNum(), material = GetCostItemNum();
  if (gems < 1) return 0;
  // With 3 gems a time, 8 owned and addSelf set, (8 + 1) / 3 = 3 times; if it also takes 2 of a
  // material and 5 are owned, that limits it to 2.
  const int times = (GetCostGemOwnNum() + (addSelf ? 1 : 0)) / gems;
  return material < 1 ? times : std::min(times, GetCostItemOwnNum() / material);
}

IdNumberVo GemComposeVO::GetWillCostList() const {
  const int gems = GetCostGemNum() - GetCostGemOwnNum(), material = GetCostItemNum() - GetCostItemOwnNum();
  // When both lack, the count is the material's: 2 gems and 4 of the material short answer Both
  // with 4.
  if (material > 0) return {gems > 0 ? GemShortage::Both : GemShortage::Material, material};
  if (gems > 0) return {GemShortage::Gems, gems};
  return {GemShortage::None, 0};
}

}  // namespace G
