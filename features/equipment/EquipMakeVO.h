#pragma once

#include "features/items/ItemVO.h"

namespace G {

struct EquipMakePo;

// The recipes of the table "EquipMake" for one position, and the chosen one.
struct EquipMakeVO {
  int type = 0;  // the position
  int id = 0;
  int targetSlot = 0;

  std::vector<Row<EquipMakePo>> GetListData() const;  // of weapons, only those of the role's clan
  void Init();                                        // chooses the first
  std::vector<Ptr<ItemVO>> GetCostList() const;
  Ptr<ItemVO> GetFinalProduct(int recipeId) const;  // none without such a recipe
};

}  // namespace G
