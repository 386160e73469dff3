/*
 * Keeps the state of the daily recharge event: whether it has ended, its period, the amount paid
 * and the purchase counts. A state from the server replaces all of this and asks for the ranking,
 * whose arrival refreshes the windows; a purchase changes one count and refreshes at once. The
 * period's row leads to two separate numbers, one for the rank bands and one for the shop.
 */
#include "features/recharge/RechargeTodayProxy.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/records/TodayPayPeriodPo.h"
#include "config/records/TodayPayRankPo.h"
#include "config/records/TodayPayShopPo.h"
#include "features/pvp/NewRankProxy.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeTodayRankProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "net/messages/Recharge.h"
#include "ui/helpers/CUtils.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

void RechargeTodayProxy::Init() {
  On(&RechargeTodayProxy::RecvS2CTodayPayMsg);
  On(&RechargeTodayProxy::RecvS2CTodayPayBuy);
}

int RechargeTodayProxy::GetCountDown() {
  // (22 * 60 + 0) * 60 = 79200. At 21:59:30 in Beijing the countdown gives 30, and from 22:00 to
  // midnight it stays at 0.
  constexpr int kEnd = (TIME_END_HOUR * 60 + TIME_END_MIN) * 60;  // seconds of the day
  const double now = static_cast<double>(GameApp::getDateTimeBeijing().OfDay()) / 1000;
  return std::max(ToInt(Round(kEnd - now)), 0);
}

int RechargeTodayProxy::RankPeriod() const {
  const auto period = Find<TodayPayPeriodPo>(period_);
  return period ? period->rankPeriod : 0;
}

std::vector<Row<TodayPayRankPo>> RechargeTodayProxy::ListRechageTodayRank() const {
  return Where(All<TodayPayRankPo>(), [ranks = RankPeriod()](const auto& band) { return band->period == ranks; });
}

std::vector<Row<TodayPayShopPo>> RechargeTodayProxy::ListRechageTodayShop() const {
  const auto period = Find<TodayPayPeriodPo>(period_);
  auto offers =
      Where(All<TodayPayShopPo>(), [&](const auto& offer) { return period && offer->period == period->shopPeriod; });
  // False sorts before true, so offers still on sale lead, each group by id: of 1, 2 and 3 with 1
  // sold out, the order is 2, 3, 1.
  std::ranges::sort(offers, {}, [this](const auto& offer) { return std::pair(IsSoldOut(*offer), offer->id); });
  return offers;
}

int RechargeTodayProxy::GetTodayBuyCount(int shopId) const { return ValueOr(_dicTodayPayBuy, shopId); }

bool RechargeTodayProxy::IsSoldOut(const TodayPayShopPo& offer) const {
  return GetTodayBuyCount(offer.id) >= offer.maxNum;
}

bool RechargeTodayProxy::IsCanBuy(int id, bool isTip) {
  // The id has to be that of an existing offer, as its row is read straight away.
  const auto price = ReadEntry<IdNumberVo>(Find<TodayPayShopPo>(id)->price2);
  if (!isTip) return CUtils::IsHaveResourcePointCount(price);
  const auto tellShort = [] { SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE); };
  // With `isTip` this is more than a question: the purchase request goes along as the callback, so
  // a caller shouldn't send it as well.
  return PayOrPrompt(price.id, price.num, [id] { ReqC2STodayPayBuy(id); }, {.whole = true, .otherCurrency = tellShort});
}

void RechargeTodayProxy::ReqC2STodayPayBuy(int shopId) { Send(msg::C2STodayPayBuy{.shopId = shopId}); }

// The windows follow when the ranking has come.
void RechargeTodayProxy::RecvS2CTodayPayMsg(const msg::S2CTodayPayMsg& state) {
  _isEnd = state.isEnd;
  // After the end, or without a body, a default message stands in, so no period, amount or count
  // of the former state remains.
  const auto today = _isEnd || !state.todayPayMsg ? msg::TodayPayMsg() : *state.todayPayMsg;
  period_ = today.period;
  pay_ = today.pay;
  _dicTodayPayBuy.clear();
  for (const auto& purchase : today.todayPayBuy) _dicTodayPayBuy[purchase.shopId] = purchase.buyCount;
  NewRankProxy::SendFindRankList(RechargeTodayRankProxy::kRankType);
}

void RechargeTodayProxy::RecvS2CTodayPayBuy(const msg::S2CTodayPayBuy& purchase) {
  // The count is taken as the new total and overwrites the old one; it isn't added.
  _dicTodayPayBuy[purchase.todayPayBuy->shopId] = purchase.todayPayBuy->buyCount;
  SendNotification(NotificationConstant::UPDATE_RECHARGE_TODAY_VIEW);
}

}  // namespace G
