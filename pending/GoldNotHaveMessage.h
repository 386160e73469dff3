#pragma once

#include <functional>

namespace G {

// The body of "HANDLER_GOLD_NOT_HAVE", as a `Ptr`.
struct GoldNotHaveMessage {
  int GoldNeedNum = 0;
  std::function<void()> ActionBuy, ActionNotHave;
  bool IsShow = false;
};

}  // namespace G
