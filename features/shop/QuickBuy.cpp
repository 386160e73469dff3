/*
 * Narrows an item's sources to those listed as shops in a system parameter and sends them to the
 * quick-buy window.
 */
#include "features/shop/QuickBuy.h"

#include "config/records/SystemParamPo.h"
#include "features/shop/OwnNotes.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void getWaysIdByStr(int buyItemId, int buyNum, Cell getWaysIdStr) {
  constexpr int kShopSourcesParam = 474;
  const auto shops = text::Ints(Param(kShopSourcesParam), ',', text::Bad::Skip);
  auto ways =
      Where(text::Ints(getWaysIdStr, '|', text::Bad::Skip), [&](int way) { return std::ranges::count(shops, way); });
  // With shops 3,5 and sources "2|5", only 5 is left; with no match nothing is sent.
  if (ways.empty()) return;
  NoteSender::SendNotification(NotificationConstant::SHOW_QUICK_BUY_VIEW,
                               New<QuickBuyVO>(buyItemId, std::move(ways), buyNum));
}

}  // namespace G
