/*
 * Reads the recipes for a position from the table and derives the cost and product of one of them.
 * The lookups by id search just the rows of GetListData, so an id of another position, or of
 * another clan's weapon, finds no cost and no product.
 */
#include "features/equipment/EquipMakeVO.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/EquipMakePo.h"
#include "features/role/RoleInfoProxy.h"
#include "util/Lists.h"

namespace G {

std::vector<Row<EquipMakePo>> EquipMakeVO::GetListData() const {
  const bool byClan = type == static_cast<int>(CommonEnum::EquipmentSubType::arms);
  return Where(All<EquipMakePo>(),
               [&](const auto& row) { return row->equipType == type && (!byClan || row->career == MyRole().clan); });
}

void EquipMakeVO::Init() {
  // Without any recipe, the id keeps its value.
  if (const auto recipes = GetListData(); !recipes.empty()) id = recipes.front()->id;
}

std::vector<Ptr<ItemVO>> EquipMakeVO::GetCostList() const {
  std::vector<Ptr<ItemVO>> cost;
  for (const auto& row : GetListData()) {
    if (row->id != id) continue;
    // The entries of both columns are joined in this order. An item named in both appears twice
    // and is not summed up.
    for (const Cell& column : {row->costItems, row->powerMakeCost}) {
      for (const auto& [itemId, num] : ReadEntries<IdNumberVo>(column)) {
        cost.push_back(New<ItemVO>(ItemVO{.itemId = itemId, .num = num}));
      }
    }
  }
  return cost;
}

Ptr<ItemVO> EquipMakeVO::GetFinalProduct(int recipeId) const {
  const auto row = FirstWhere(GetListData(), [=](const auto& recipe) { return recipe->id == recipeId; });
  // The first number of the column is the item: "205|1" gives itemId 205. The fallback is 0 where
  // there is no number.
  return row ? New<ItemVO>(ItemVO{.itemId = At1(text::Ints(row->awardItems, '|', text::Bad::Zero), 1, 0)}) : nullptr;
}

}  // namespace G
