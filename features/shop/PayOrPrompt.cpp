/*
 * Compares a cost with what the player holds of one currency and, if it falls short, picks the
 * prompt by currency. Nothing is spent here.
 */
#include "features/shop/PayOrPrompt.h"

#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/ShopNotes.h"
#include "util/Numbers.h"

namespace G {

bool PayOrPrompt(int point, std::int64_t cost, std::function<void()> retry, const PayRule& rule) {
  namespace N = NotificationConstant;
  // With a cost of 500 and 320 held, 180 is missing; zero or less means the cost is covered.
  const std::int64_t missing = cost - ResourcePointProxy::Instance()->getPoint(point);
  if (missing <= 0) return true;
  if (point == ResourcePointType::GOLDINGOT) {
    NoteSender::SendNotification(N::HANDLER_GOLD_NOT_HAVE,
                                 New<GoldNotHaveMessage>(ToInt(static_cast<double>(rule.whole ? cost : missing)),
                                                         std::move(retry), rule.leftToRecharge, rule.asks));
  } else if (point == ResourcePointType::SILVERINGOT) {
    // The rule's own step runs before the jade note is sent; `retry` is dropped here, as only the
    // gold message carries it.
    if (rule.withJadePrompt) rule.withJadePrompt();
    NoteSender::SendNotification(N::SHOW_INSUFFICIENT_JADE);
  } else if (rule.otherCurrency) {
    rule.otherCurrency();
  }
  return false;
}

}  // namespace G
