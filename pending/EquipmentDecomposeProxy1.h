/*
 * Accepts a list of new equipment and an automatic value, and keeps neither.
 */
#pragma once

#include "framework/GameProxy.h"

namespace G {

struct ItemVO;

class EquipmentDecomposeProxy1 : public GameProxy {
 public:
  void GetNewEquip(const List<Ptr<ItemVO>>& /*listItemVo*/) {}
  void S2CCmdItemAuto(int /*autoValue*/) {}
};

}  // namespace G
