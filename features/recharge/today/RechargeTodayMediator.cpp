/*
 * Runs a page with a limited daily sale, a ranking's reward bands and a countdown. Show adopts the
 * page, writes the fixed texts and starts a repeating timer, then Update fills the lists and the
 * player's standing. Later update notes repeat only that fill. Hide merely lets go of the page,
 * and the next tick removes the timer.
 */
#include "features/recharge/today/RechargeTodayMediator.h"

#include "config/records/TodayPayRankPo.h"
#include "config/records/TodayPayShopPo.h"
#include "engine/widgets/LoopList.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "features/recharge/RechargeTodayRankProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/TimerMgr.h"

namespace G {

void RechargeTodayBuyItemView::ScrollCellContent(const List<Any>& obj) {
  const auto po = obj.at(1).As<Row<TodayPayShopPo>>();
  ShowGoods(po->itemId, po->price1, po->price2);
  ShowDiscount(po->discount);
  // The stock is what the player may still buy today: a maxNum of 5 with 2 bought leaves 3.
  ShowStock(po->maxNum - RechargeTodayProxy::Instance().GetTodayBuyCount(po->id));
  // The check and the request are handed over as two functions that hold only the id, so neither
  // depends on what this row shows later.
  Sell([id = po->id] { return RechargeTodayProxy::IsCanBuy(id, true); },
       [id = po->id] { RechargeTodayProxy::ReqC2STodayPayBuy(id); });
}

void RechargeTodayRewardItemView::ScrollCellContent(const List<Any>& obj) {
  const auto band = obj.at(1).As<Row<TodayPayRankPo>>();
  ShowBand(band->rank, band->needNum, band->reward);
}

void RechargeTodayView::Fields(Binder& b) {
  PayRankPage::Fields(b);
  b.Part(txtHours, "TxtBg1");
  b.Part(txtCountDown, "TxtCountDown");
  b.Rows<RechargeTodayRewardItemView>(rewards, "ScrollViewReward");
  b.Rows<RechargeTodayBuyItemView>(offers, "ScrollViewBuy");
}

RechargeTodayMediator::RechargeTodayMediator() : WindowMediator("RechargeTodayMediator") {
  On(NotificationConstant::SHOW_RECHARGE_TODAY_VIEW, &RechargeTodayMediator::Show);
  On(NotificationConstant::UPDATE_RECHARGE_TODAY_VIEW, &RechargeTodayMediator::Update, When::Live);
  On(NotificationConstant::HIDE_RECHARGE_TODAY_VIEW, &RechargeTodayMediator::Hide);
}

void RechargeTodayMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  Init();
  Update();
}

void RechargeTodayMediator::Init() {
  using Model = RechargeTodayProxy;
  // The closing minute is padded to two digits, so 5 reads 05, while the opening minute is a fixed
  // 00.
  Localize(view->txtHours, 19911326, Model::TIME_START_HOUR, "00", Model::TIME_END_HOUR,
           Format("{0:00}", Model::TIME_END_MIN));
  view->Prepare(NotificationConstant::SHOW_RECHARGE_TODAY_RANK_LIST);
  TimerMgr::Instance()->CreateTimerByTime(
      kTimer, [this] { UpdateEverySecondTimer(); }, 1, 0);
}

void RechargeTodayMediator::Update() {
  const auto& model = RechargeTodayProxy::Instance();
  view->offers->SetRows(model.ListRechageTodayShop());
  view->offers->RefreshCells();
  view->rewards->SetRows(model.ListRechageTodayRank());
  view->rewards->RefreshCells();
  // Draws the countdown at once, so it doesn't stay blank until the first tick.
  UpdateEverySecondTimer();
  view->ShowStanding(model.Pay(), RechargeTodayRankProxy::Instance().OwnRank());
}

void RechargeTodayMediator::UpdateEverySecondTimer() {
  // This test has to come first, since a tick can arrive after Hide has emptied the view.
  if (!view) return TimerMgr::Instance()->RemoveTimer(kTimer);
  const int left = RechargeTodayProxy::GetCountDown();
  view->txtCountDown->SetText(left < 1 ? Localized(40400005) : CUtils::GetTimeDesBySecond(left));
}

}  // namespace G
