/*
 * Lists the decorations that have a price, compares the price with the player's essence and asks
 * the server for the purchase. The request doesn't check the balance itself; IsCanBuy does that as
 * a separate call. The reply's content isn't read: it only tells the view to refresh.
 */
#include "features/appearance/DecorateExchangeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/DecoPo.h"
#include "features/appearance/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "net/messages/Appearance.h"
#include "ui/dialogs/TipUtils.h"
#include "util/Lists.h"

namespace G {

void DecorateExchangeProxy::Init() { On(&DecorateExchangeProxy::OnBought); }

std::vector<Row<DecoPo>> DecorateExchangeProxy::ListDecoPo() {
  return Where(All<DecoPo>(), [](Row<DecoPo> deco) { return deco->pay > 0; });
}

int DecorateExchangeProxy::Essence() {
  return ResourcePointProxy::Instance()->getPoint(ResourcePointType::DECORATE_ESSENCE);
}

// Widened before multiplying: 50,000 times 50,000 is 2,500,000,000, more than a 32-bit int holds.
std::int64_t DecorateExchangeProxy::Price(const DecoPo& deco, int buyNum) { return std::int64_t{deco.pay} * buyNum; }

bool DecorateExchangeProxy::IsCanBuy(const DecoPo& deco, int buyNum, bool isTip) {
  const bool enough = Essence() >= Price(deco, buyNum);
  // The tip is optional so that a view can ask silently.
  if (!enough && isTip) TipUtils::ShowItemDontShort(ResourcePointType::DECORATE_ESSENCE);
  return enough;
}

void DecorateExchangeProxy::ReqC2SBuyDeco(int decoId, int count) {
  Send(msg::C2SBuyDeco{.decoId = decoId, .count = count});
}

void DecorateExchangeProxy::OnBought(const msg::S2CBuyDeco&) {
  SendNotification(NotificationConstant::UPDATE_DECORATE_EXCHANGE_VIEW);
}

}  // namespace G
