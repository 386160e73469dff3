/*
 * Opens the window of the current lucky offer, keeps it up to date and passes on the order. The
 * offer itself lives in LuckyChanceProxy; Show and Renew read it there and both end in Refresh,
 * which fills the view and starts the countdown. shown_ holds the id that was last put on screen,
 * so Renew can tell a new offer from news about the same one.
 */
#include "features/games/luckychance/LuckyChanceMediator.h"

#include "config/StaticGroup.h"
#include "config/records/LuckyChancePo.h"
#include "features/games/GameNotes.h"
#include "features/games/LuckyChanceProxy.h"
#include "ui/Widgets.h"
#include "util/EachSecond.h"

namespace G {

LuckyChanceMediator::LuckyChanceMediator() : WindowMediator("LuckyChanceMediator") {
  On(NotificationConstant::SHOW_LUCKYCHANCE_VIEW, &LuckyChanceMediator::Show);
  On(NotificationConstant::UPDATE_LUCKYCHANCE_INFO, &LuckyChanceMediator::Renew, When::Live);
  On(NotificationConstant::CLOSE_LUCKYCHANCE, &LuckyChanceMediator::OnClose);
}

void LuckyChanceMediator::Show() {
  const auto& offer = LuckyChanceProxy::Instance();
  if (offer.luckyChanceId == 0) return PopTips::ShowPopTips("当前没有江湖奇缘");
  // An end time of 0 is taken to mean that this offer hasn't been opened yet, so the proxy is told
  // before the window comes up.
  if (offer.endTimer == 0) LuckyChanceProxy::SendOpenLuckyChance();
  view.Open({.path = LuckyChanceView::kTemplate, .history = true, .animation = true}, [this](LuckyChanceView& v, bool) {
    for (const auto& button : {v.btnClose, v.btnConsider}) Click(button, [this] { view.Close(); });
    Click(v.btnBuy, Buy);
    Refresh();
  });
}

// The next day's offer is looked at as soon as it comes.
void LuckyChanceMediator::Renew() {
  const auto& offer = LuckyChanceProxy::Instance();
  if (offer.luckyChanceId == 0) return;
  // This has to run before Refresh, which sets shown_ to the new id. Further updates with the same
  // id then don't send the request again, even while endTimer is still 0.
  if (offer.luckyChanceId != shown_ && offer.endTimer == 0) LuckyChanceProxy::SendOpenLuckyChance();
  Refresh();
}

void LuckyChanceMediator::Refresh() {
  shown_ = LuckyChanceProxy::Instance().luckyChanceId;
  const auto po = Find<LuckyChancePo>(LuckyChanceProxy::Instance().luckyChanceId);
  if (!po) return;
  // The time is read from the proxy at each tick, so a later end time is picked up. Returning
  // false ends the ticking, once the window is gone or no time is left.
  EachSecond("LuckyChanceEndTimer", [this] {
    const int left = LuckyChanceProxy::Instance().endTimer;
    if (view) view->ShowTime(left);
    return view && left > 0;
  });
  view->ShowOffer(*po);
}

void LuckyChanceMediator::OnClose(int type) {
  constexpr int kBought = 2;
  // Other types are ignored and leave the window open; only a purchase closes it and is announced.
  if (type != kBought) return;
  view.Close();
  PopTips::ShowPopTips(KLocalization::GetLocalString("江湖机缘购买成功"));
}

void LuckyChanceMediator::Buy() {
  auto& offer = LuckyChanceProxy::Instance();
  if (offer.luckyChanceId == 0) return PopTips::ShowPopTips("本次商品已到期！");
  // While the recharge cooldown runs, the player is told how much of it is left and no second
  // order is made.
  if (offer.rechargeCD > 0) return Tip(22200077, offer.rechargeCD);
  offer.Order();
}

}  // namespace G
