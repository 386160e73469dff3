#pragma once

#include "features/equipment/EquipPowerVO.h"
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

// What is shown of one worn position.
struct EquipVo {
  explicit EquipVo(int position) : m_EquipType(IsEquipPosition(position) ? position : -1) {}
  void SetData(int id) { m_EquipID = id; }

  int m_EquipID = -1;
  int m_EquipType;  // -1 for what is no position
  int m_EquipLv = 0;
};

struct RoleEquipmentVO {
  EquipVo m_Weapon{1}, m_Breastplate{2}, m_Leggings{3}, m_Helmets{4}, m_Glove{5}, m_Ring{6}, m_Earrings{7},
      m_Necklace{8};
};

}  // namespace G
