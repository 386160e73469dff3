#pragma once

namespace G {

struct GemFillVO {
  static constexpr int GEM_NUM = 5;

  int type = 0;
  int focusSlot = 0;

  static bool IsSlot(int slot) { return slot >= 1 && slot <= GEM_NUM; }
  void InitSlot() { focusSlot = 1; }
  void SetSlot(int /*slot*/, int /*gemId*/) {}
  // What an item's link carries of it.
  void Fields(auto& f) {
    f("type", type);
    f("focusSlot", focusSlot);
  }
};

}  // namespace G
