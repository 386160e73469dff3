#pragma once

#include "util/OrderedMap.h"

namespace G {

struct GemFillVO;
struct NewItemPo;

// One attribute of an item.
struct EquipmentAttributeVO {
  int attrKey = 0;  // in lists of entries: the entry's id
  int attrValue = 0;
  int mul = 0;  // the grade of a recast attribute or of a soul stone's, 1 or 2

  void Fields(auto& f) {
    f("attrKey", attrKey);
    f("attrValue", attrValue);
    f("mul", mul);
  }
  friend bool operator==(const EquipmentAttributeVO&, const EquipmentAttributeVO&) = default;
};

// One stack in one slot. A new version from the server is a new record: who holds the old one sees no change.
struct ItemVO {
  using Attributes = std::vector<EquipmentAttributeVO>;

  int index = 0;  // the slot, whose range tells the container; of an equipment position, the position
  int itemId = 0;
  int num = 0;
  int bind = 0;
  int enhance = 0;
  int type = 0, packTab = 0, subType = 0;  // as in the item's row
  int locked = 0;
  int sellDttm = 0;     // the end of its time in server seconds, or 0
  bool select = false;  // picked in a window
  int equipSlotLv = 0;
  int star = 0;

  Attributes equipmentAttrList;
  int equipEntryCopyCount = 0;
  Attributes equipEntryList;
  Attributes equipEntryTempList;  // washed, but not yet kept
  Attributes equipmentClearAttrList;
  Attributes equipmentRecastAttrList, equipmentRecastTempAttrList;
  Attributes equipmentInscriptionAttrList;
  Ptr<GemFillVO> equipmentGems;  // only of an equipment position
  OrderedMap<int, int> equipmentInscriptionAttrMap;
  int recastCount = 0, clearCount = 0;
  int inscriptionItemId = 0;
  int speId = 0;
  int refineLv = 0;

  int IsColorStone = 0;
  Attributes soulStoneAttrList, soulStoneHAttrList;
  Attributes soulStoneClearAttrList, soulStoneClearHAttrList;
  std::vector<int> soulStoneSuitAffixList, soulStoneAttrIdList;

  bool isBind() const { return bind == 1; }
};

using ItemList = List<Ptr<ItemVO>>;

// The wish to use an item; as a `Ptr`, the body of "SEND_USER_ITEM".
struct UserItemVo {
  int itemID = 0;
  int userCount = 0;
  int index = 0;  // negative: the first slot that holds the item
};

struct ItemAndCount {
  Row<NewItemPo> po;
  int count = 0;
};

// One row of an event's rewards.
struct ItemDataPo {
  int index = 0;
  std::string par1, par2, par3, singleDes;
  std::vector<ItemAndCount> rewardList;
};

// How far the player has come in such a row.
struct ItemDataVo {
  std::string par1, par2;
};

}  // namespace G
