#include "features/recharge/today/RechargeTodayMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/TodayPayRankPo.h"
#include "config/records/TodayPayShopPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/OpenRecharge.h"
#include "features/recharge/RechargeTodayProxy.h"
#include "features/recharge/RechargeTodayRankProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/UIUtils.h"
#include "util/TimerMgr.h"

namespace G {

void RechargeTodayBuyItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(itemCell, "ItemCell");
  b.Part(txtName, "TxtName");
  b.Part(imgMoney, "EImgMoney");
  b.Part(txtPrice, "TxtPrice");
  b.Part(imgMoneyNow, "EImgMoneyNow");
  b.Part(txtDiscountPrice, "TxtDiscountPrice");
  b.Part(txtDiscountNum, "TxtDiscountNum");
  b.Part(buyable, "State0");
  b.Part(btnBuy, "State0/BtnBuy");
  b.Part(txtLimitBuyNum, "State0/TxtLimitBuyNum");
  b.Part(soldOut, "State1");
}

void RechargeTodayBuyItemView::ScrollCellContent(const List<Any>& obj) {
  const auto po = obj.at(1).As<Row<TodayPayShopPo>>();
  const auto showPrice = [](Cell column, const Ref<ExtendImage>& currency, const Ref<Text>& amount) {
    const auto price = ReadEntry<IdNumberVo>(column);
    CUtils::SetExtendImageIcon(currency, price.id);
    amount->SetText(std::to_string(price.num));
  };
  const auto item = ReadEntry<IdNumberVo>(po->itemId);
  UIUtils::SetItemCellByIdNumber(itemCell, item);
  txtName->SetText(CUtils::GetItemName(item.id, true));
  showPrice(po->price1, imgMoney, txtPrice);
  showPrice(po->price2, imgMoneyNow, txtDiscountPrice);
  Localize(txtDiscountNum, 40400003, po->discount);

  const auto& model = RechargeTodayProxy::Instance();
  buyable->SetActive(!model.IsSoldOut(*po));
  soldOut->SetActive(model.IsSoldOut(*po));
  Localize(txtLimitBuyNum, 40400004, po->maxNum - model.GetTodayBuyCount(po->id));
  Click(btnBuy, [id = po->id] {
    if (RechargeTodayProxy::IsCanBuy(id, true)) RechargeTodayProxy::ReqC2STodayPayBuy(id);
  });
}

void RechargeTodayRewardItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(txtName, "TxtName");
  b.Part(grid, "Grid");
}

void RechargeTodayRewardItemView::ScrollCellContent(const List<Any>& obj) {
  constexpr int kWinnerQuality = 6;
  const auto band = obj.at(1).As<Row<TodayPayRankPo>>();
  const auto ranks = text::Ints(band->rank, '|', text::Bad::Skip);
  if (ranks.size() < 2) return;
  const int first = ranks.at(0), last = ranks.at(1);
  Localize(txtName, 40400002, first == last ? std::to_string(first) : Localized(40400001, first, last), band->needNum);
  UIUtils::SetItemsByListIdNumber(StringUtil::GetIdNumberVoList(band->reward), grid, 0.8f);
  if (first == 1 && !winnerFrame && grid->ChildCount() > 0) {
    winnerFrame = AddQualityFrame(grid->Child(0), kWinnerQuality, Vector3::One * 1.5f);
  }
  ShowPart(winnerFrame, first == 1);
}

void RechargeTodayView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtHours, "TxtBg1");
  b.Part(txtCountDown, "TxtCountDown");
  b.Rows<RechargeTodayRewardItemView>(rewards, "ScrollViewReward");
  b.Rows<RechargeTodayBuyItemView>(offers, "ScrollViewBuy");
  b.Part(btnRank, "BtnRank");
  b.Part(btnGoRecharge, "BtnGoRecharge");
  b.Part(imgMoney, "EImgMoney");
  b.Part(txtRechargeMoney, "TxtRechargeMoney");
  b.Part(txtRank, "TxtRank");
  b.Part(txtDontExistRank, "TxtDontExistRank");
}

RechargeTodayMediator::RechargeTodayMediator() : WindowMediator("RechargeTodayMediator") {
  On(NotificationConstant::SHOW_RECHARGE_TODAY_VIEW, &RechargeTodayMediator::Show);
  On(NotificationConstant::UPDATE_RECHARGE_TODAY_VIEW, &RechargeTodayMediator::Update, When::Live);
  On(NotificationConstant::HIDE_RECHARGE_TODAY_VIEW, &RechargeTodayMediator::Hide);
}

void RechargeTodayMediator::Show(const Any& page) {
  view.Adopt(page);
  Init();
  Update();
}

void RechargeTodayMediator::Init() {
  using Model = RechargeTodayProxy;
  Localize(view->txtHours, 19911326, Model::TIME_START_HOUR, "00", Model::TIME_END_HOUR,
           Format("{0:00}", Model::TIME_END_MIN));
  Click(view->btnRank, [] { SendNotification(NotificationConstant::SHOW_RECHARGE_TODAY_RANK_LIST); });
  Click(view->btnGoRecharge, [] {
    OpenRecharge();
    SendNotification(NotificationConstant::ELFVIEW_CLOSE);
  });
  view->rewards->SetRows(Model::Instance().ListRechageTodayRank());
  view->rewards->RefreshCells();
  CUtils::SetExtendImageIcon(view->imgMoney, ResourcePointType::SILVERINGOT);
  TimerMgr::Instance()->CreateTimerByTime(
      kTimer, [this] { UpdateEverySecondTimer(); }, 1, 0);
}

void RechargeTodayMediator::Update() {
  const auto& model = RechargeTodayProxy::Instance();
  view->offers->SetRows(model.ListRechageTodayShop());
  view->offers->RefreshCells();
  UpdateEverySecondTimer();
  view->txtRechargeMoney->SetText(std::to_string(model.Pay()));
  const int rank = RechargeTodayRankProxy::Instance().OwnRank();
  view->txtRank->SetText(std::to_string(rank));
  ShowPart(view->txtRank, rank > 0);
  ShowPart(view->txtDontExistRank, rank == 0);
}

void RechargeTodayMediator::UpdateEverySecondTimer() {
  if (!view) return TimerMgr::Instance()->RemoveTimer(kTimer);
  const int left = RechargeTodayProxy::GetCountDown();
  view->txtCountDown->SetText(left < 1 ? Localized(40400005) : CUtils::GetTimeDesBySecond(left));
}

}  // namespace G
