#pragma once

#include <cstdint>
#include <functional>

namespace G {

// The body of "HANDLER_GOLD_NOT_HAVE", as a `Ptr`.
struct GoldNotHaveMessage {
  int GoldNeedNum = 0;                  // to be exchanged
  std::function<void()> ActionBuy;      // after the exchange
  std::function<void()> ActionNotHave;  // when the player goes to recharge instead
  bool IsShow = true;                   // else it is decided without a window
};

// What a purchase does besides when its currency is short.
struct PayRule {
  bool asks = true;                      // before gold is exchanged
  bool whole = false;                    // offers the whole cost in exchange, not what is missing
  std::function<void()> leftToRecharge;  // from the gold prompt
  std::function<void()> withJadePrompt;
  std::function<void()> otherCurrency;  // has no prompt
};

// True when the player holds the cost. Else missing gold is offered in exchange, after which `retry` runs, and missing
// silver leads to the recharge page.
bool PayOrPrompt(int point, std::int64_t cost, std::function<void()> retry, const PayRule& rule = {});

}  // namespace G
