/*
 * Models the gem slots of one type. A slot exists only once it has been put in the map, so GetSlot
 * returns null for a number not yet set, even a valid one.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct GemInfoVO {
  int gemId = 0;
};

struct GemSlotVO {
  int slotId = 0, type = 0;
  Ptr<GemInfoVO> GemInfo;

  bool IsLock() const { return false; }
  // A slot with no GemInfo, or with a gemId of 0 or 1, counts as empty; 2 is the lowest id that
  // fills it.
  bool IsFillIn() const { return GemInfo && GemInfo->gemId > 1; }
};

struct GemFillVO {
  static constexpr int GEM_NUM = 5;

  int type = 0;
  std::map<int, Ptr<GemSlotVO>> slots;
  int focusSlot = 0;

  // Slots are numbered from 1, so 1 to 5 pass while 0 and 6 fail.
  static bool IsSlot(int slot) { return slot >= 1 && slot <= GEM_NUM; }
  void InitSlot() { focusSlot = 1; }
  Ptr<GemSlotVO> GetSlot(int slot) const { return slots.contains(slot) ? slots.at(slot) : nullptr; }
  // Replaces the whole slot object, so a pointer taken earlier from GetSlot still shows the old
  // gem.
  void SetSlot(int slot, int gemId) { slots[slot] = New<GemSlotVO>(slot, type, New<GemInfoVO>(gemId)); }
  // What an item's link carries of it.
  void Fields(auto& f) {
    f("type", type);
    f("focusSlot", focusSlot);
  }
};

}  // namespace G
