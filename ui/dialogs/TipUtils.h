#pragma once

#include "util/Names.h"

namespace G {

// The tips and questions that many features share.
struct TipUtils {
  static void ShowItemDontShort(int itemId);  // "not enough …"
  static void ShowDoubleSelectedBox(const Str& content, std::function<void()> okAction,
                                    std::function<void()> cancleAction = {});
  // The bag is full: offers to open it where items are broken up.
  static void ShowGoBagResolve();
};

}  // namespace G
