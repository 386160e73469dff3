#pragma once

#include "features/equipment/EquipPowerVO.h"

namespace G {

// What is shown of one worn position.
struct EquipVo {
  explicit EquipVo(int position) : m_EquipType(IsEquipPosition(position) ? position : -1) {}
  void SetData(int id) { m_EquipID = id; }

  int m_EquipID = -1;
  int m_EquipType;
  int m_EquipLv = 0;
};

struct RoleEquipmentVO {
  EquipVo m_Weapon{1}, m_Breastplate{2}, m_Leggings{3}, m_Helmets{4}, m_Glove{5}, m_Ring{6}, m_Earrings{7},
      m_Necklace{8};
};

}  // namespace G
