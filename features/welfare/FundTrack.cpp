/*
 * Serves two funds from one config table: it picks the rows of a kind, sends the info and take
 * requests, and starts the purchase of a product.
 */
#include "features/welfare/FundTrack.h"

#include "config/StaticGroup.h"
#include "config/records/MutualFundPo.h"
#include "config/records/RechargePo.h"
#include "features/recharge/RechargeProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"

namespace G {

std::vector<Row<MutualFundPo>> FundTrack::RowsOf(Kind kind) {
  return Where(All<MutualFundPo>(), [kind](const auto& row) { return row->Typa == kind; });
}

void FundTrack::RequestInfo(Kind kind) { Request(ProtocolIn::CMD_FOUND_INFO, static_cast<int>(kind)); }

void FundTrack::RequestTake(int id) { Request(ProtocolIn::CMD_FOUND_AWARD_GET, id); }

void FundTrack::Buy(int productKey) {
  const auto product = RechargeProxy::getRechargePoByKeyId(productKey);
  // The cooldown is kept by product id, not by key, hence the lookup. A key without a product
  // skips this check and goes on to the purchase call.
  if (product && RechargeProxy::Instance()->isInPayCD(product->id)) return Tip(21800610);
  RechargeProxy::buyProductByKeyId(productKey);
}

}  // namespace G
