#pragma once

#include <vector>

#include "util/Cell.h"

namespace G {

// The body of "SHOW_QUICK_BUY_VIEW", as a `Ptr`.
struct QuickBuyVO {
  int buyItemId = 0;
  std::vector<int> getWaysId;  // those of its sources that are shops
  int buyNum = 1;
};

// Offers a missing item on the spot when one of its sources "a|b" is a shop.
void getWaysIdByStr(int buyItemId, int buyNum, Cell getWaysIdStr);

}  // namespace G
