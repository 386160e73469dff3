/*
 * Shows the recharge ranking of the day: rank rewards, goods on sale, the player's own payment and
 * rank, and the end time. Both lists take RotateTodayPayRankPo rows of the current rotation and
 * differ in the award type passed to Fill. Show draws from stored data straight after sending its
 * request; later notifications redraw the standing or the goods alone, and EachMinute is given
 * ShowPlan to renew what depends on the rotation.
 */
#include "features/events/rotating/RotateTodayPayRankMediator.h"

#include "config/Entries.h"
#include "config/records/RotateTodayPayRankPo.h"
#include "engine/widgets/LoopList.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/RotateTodayPayRankProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/EachMinute.h"
#include "util/Numbers.h"

namespace G {

void RotateTodayRankItem::ScrollCellContent(const List<Any>& obj) {
  const auto band = obj.at(1).As<Row<RotateTodayPayRankPo>>();
  ShowBand(band->rank, band->needNum, band->reward);
}

void RotateTodayBuyItem::ScrollCellContent(const List<Any>& obj) {
  const auto goods = obj.at(1).As<Row<RotateTodayPayRankPo>>();
  ShowGoods(goods->reward, goods->oldPrice, goods->price);
  ShowDiscount(DiscountOf(*goods));
  ShowStock(LeftOf(*goods));
  // MayBuy is handed over as a callback, so funds and stock are judged when it is called and not
  // when the row is filled.
  Sell([goods] { return MayBuy(*goods); }, [id = goods->id] { RotateActivityProxy::ReqC2SRotateTodayPayBuy(id); });
}

// The price in tenths of the old one: 60 instead of 200 gives 3. The factor 10.0 keeps the
// division from being an integer one, and an old price of 0 gives no value instead of a division
// by zero.
std::optional<int> RotateTodayBuyItem::DiscountOf(const RotateTodayPayRankPo& goods) {
  const int old = ReadEntry<IdNumberVo>(goods.oldPrice).num;
  if (old == 0) return {};
  return ToInt(Round(10.0 * ReadEntry<IdNumberVo>(goods.price).num / old));
}

// For goods needNum is the purchase limit: 5 with 2 bought leaves 3.
int RotateTodayBuyItem::LeftOf(const RotateTodayPayRankPo& goods) {
  return goods.needNum - RotateActivityProxy::Instance().GetRotateTodayPayBuyCount(goods.id);
}

// Missing funds are reported by a tip naming the item; goods that have run out are refused without
// one.
bool RotateTodayBuyItem::MayBuy(const RotateTodayPayRankPo& goods) {
  const auto price = ReadEntry<IdNumberVo>(goods.price);
  if (CUtils::IsHaveResourcePointCount(price)) return LeftOf(goods) > 0;
  Tip(24000301, CUtils::GetItemName(price.id));
  return false;
}

void RotateTodayPayRankView::Fields(Binder& b) {
  PayRankPage::Fields(b);
  b.Part(endTime, "TxtBg1");
  b.Rows<RotateTodayRankItem>(ScrollViewRank, "ScrollViewRank");
  b.Rows<RotateTodayBuyItem>(ScrollViewBuy, "ScrollViewBuy");
}

RotateTodayPayRankMediator::RotateTodayPayRankMediator() : WindowMediator("RotateTodayPayRankMediator") {
  using Me = RotateTodayPayRankMediator;
  On(NotificationConstant::SHOW_ROTATE_TODAY_PAY_RANK_VIEW, &Me::Show);
  On(NotificationConstant::HIDE_ROTATE_TODAY_PAY_RANK_VIEW, &Me::Hide);
  On(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_VIEW, &Me::ShowStanding, When::Live);
  On(NotificationConstant::UPDATE_ROTATE_TODAY_PAY_RANK_BUY, &Me::ShowGoods, When::Live);
}

void RotateTodayPayRankMediator::Fill(const Ref<LoopList>& list, int awardType) {
  constexpr int kPlan = 1;
  const int rotation = RotateActivityProxy::GetCurrentRotate(kPlan);
  list->SetRows(RotateTodayPayRankProxy::Instance().GetListRotateTodayPayRankPo(rotation, awardType));
  list->RefreshCells();
}

void RotateTodayPayRankMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  view->Prepare(NotificationConstant::SHOW_ROTATE_TODAY_PAY_RANK_LIST);
  RotateActivityProxy::ReqC2SRotateTodayPayNowMsg();
  ShowStanding();
  ShowPlan();
  EachMinute(MediatorName(), view, [this] { ShowPlan(); });
}

// Each day has its own.
void RotateTodayPayRankMediator::ShowPlan() {
  Localize(view->endTime, 70002054, RotateActivityProxy::Instance().EndTime(RotateKind::TodayPay));
  Fill(view->ScrollViewRank, RotateTodayPayRankProxy::kRankRewards);
  ShowGoods();
}

void RotateTodayPayRankMediator::ShowStanding() {
  const auto& model = RotateActivityProxy::Instance();
  view->ShowStanding(model.rotateTodayPay, model.rotateTodayRank);
}

void RotateTodayPayRankMediator::ShowGoods() { Fill(view->ScrollViewBuy, RotateTodayPayRankProxy::kGoods); }

}  // namespace G
