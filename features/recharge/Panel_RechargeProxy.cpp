/*
 * Picks the products that the recharge page shows and guards their purchase. The list keeps the
 * rows that pass IsOffered; Buy checks the ticket by the product's key, then hands the row's id to
 * RechargeProxy.
 */
#include "features/recharge/Panel_RechargeProxy.h"

#include "config/StaticGroup.h"
#include "config/define/RechargeKeyType.h"
#include "config/records/RechargePo.h"
#include "config/records/SystemParamPo.h"
#include "features/recharge/RechargeProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

std::vector<Row<RechargePo>> Panel_RechargeProxy::List_Po() { return Where(All<RechargePo>(), &IsOffered); }

bool Panel_RechargeProxy::IsOffered(Row<RechargePo> product) {
  // The two card products also need the business card system to be open; for others isShow and the
  // level decide.
  const bool isCard =
      product->KeyID == RechargeKeyType::LISTED_MONTH_CARD || product->KeyID == RechargeKeyType::LISTED_FOREVER_CARD;
  return product->isShow == 1 && product->openLevel <= MyRole().level &&
         (!isCard || SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_BUSINESS_CARD));
}

void Panel_RechargeProxy::Buy(Row<RechargePo> product) {
  if (HasTicketFor(product->KeyID)) RechargeProxy::buyProductByRechargetId(product->id);
}

// A key outside the configured list needs no ticket. Otherwise its place picks one: 1
// OneYuanTicket, 2 SixYuanTicket, later places TwelveYuanTicket.
bool Panel_RechargeProxy::HasTicketFor(int key) {
  using enum VipSVO::Function;
  constexpr int kTicketKeys = 462;
  constexpr VipSVO::Function kTickets[] = {OneYuanTicket, SixYuanTicket};
  const auto keys = text::Ints(Param(kTicketKeys), '|', text::Bad::Zero);
  const auto found = std::ranges::find(keys, key);
  if (found == keys.end()) return true;
  const int place = static_cast<int>(found - keys.begin()) + 1;
  return VipProxy::Instance()->VipDetect2(At1(kTickets, place, TwelveYuanTicket), true);
}

}  // namespace G
