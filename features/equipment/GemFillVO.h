#pragma once

#include <map>

#include "util/Names.h"

namespace G {

struct GemComposePo;
struct IdNumberVo;
struct NewItemPo;

// What a slot holds, or a gem of the bag that is offered for one.
struct GemInfoVO {
  // The values of `gemId` that are no gem.
  static constexpr int kNotUnlocked = 0, kEmpty = 1;

  int id = 0;  // of an offered gem: its place among the gems of the bag
  int gemId = 0;
  bool isSelect = false;

  Row<NewItemPo> GetGemPo() const;
  int GetGemLv() const;                    // 0 without a row
  Row<GemComposePo> GetComposePo() const;  // the recipe that raises it, or none

  // What it gives at a position; zeros where it gives nothing.
  int GetAttrType(int position) const;
  int GetAttrValue(int position) const;
  std::string GetAttrDes(int position) const;

 private:
  IdNumberVo AttrAt(int position) const;
};

// One gem slot of a position. It opens with a floor of the dragon cave, whatever the server says is in it.
struct GemSlotVO {
  int slotId = 0;
  int type = 0;            // the position
  Ptr<GemInfoVO> GemInfo;  // none until the server has told

  void SetGemInfo(int gemId);
  void ClearGemInfo() { GemInfo = nullptr; }

  Row<NewItemPo> Gem() const;  // none unless one is inlaid

  int GetSlotOpenDragonCaveLevel() const;
  bool IsOpen() const;
  bool IsLock() const { return !IsOpen(); }
  bool IsUnlock() const;  // open, and waiting to be unlocked
  bool IsEmpty() const;
  bool IsFillIn() const;
  bool IsEquip() const;  // a piece is worn at its position
  bool IsReplace() const;
  bool IsLevelUp() const;
  bool IsSlotRedPointShow() const;
};

// The gem slots of one position, of the player or of another role.
struct GemFillVO {
  static constexpr int GEM_NUM = 5;

  int type = 0;  // the position
  std::map<int, Ptr<GemSlotVO>> slots;
  int focusSlot = 0;

  void InitSlot();
  // A slot that doesn't exist is none, and is not changed.
  Ptr<GemSlotVO> GetSlot(int slot) const;
  Ptr<GemSlotVO> GetFocuseSlot() const { return GetSlot(focusSlot); }
  void SetSlot(int slot, int gemId);
  void ClearSlot(int slot);

  std::vector<Ptr<GemSlotVO>> FilledSlots() const;
  std::string GetAttrType() const;
  int GetGemAttrType() const;  // of the last gem, or 0
  int GetTotalValue() const;

  // What an item's link carries of it.
  void Fields(auto& f) {
    f("type", type);
    f("focusSlot", focusSlot);
  }
};

}  // namespace G
