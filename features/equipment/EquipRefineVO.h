#pragma once

#include "util/Names.h"

namespace G {

struct EquipmentAttributeVO;
struct IdNumberVo;
struct ItemVO;
struct NewItemPo;

// The position that the refine page shows.
struct EquipRefineVO {
  int lv = 0;  // the refine level
  int type = 0;
  Ptr<ItemVO> equip;  // none while nothing is worn there

  Row<NewItemPo> ItemPo() const;
  List<Ptr<IdNumberVo>> GetCost() const;
  bool IsMax() const;
};

// The entry that is being washed; as a `Ptr`, the body of "SHOW_EQUIP_WASH".
struct EquipWashVO {
  int idx = 0;  // in the piece's lists of entries
  Ptr<ItemVO> itemVo;
  int _quality = 0;

  int Quality();                        // of the entry; the last known one when it has no row
  EquipmentAttributeVO Washed() const;  // what waits to be kept; key 0 for nothing
  List<Ptr<IdNumberVo>> GetCost() const;
};

}  // namespace G
