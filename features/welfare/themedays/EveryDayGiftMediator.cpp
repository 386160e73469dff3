#include "features/welfare/themedays/EveryDayGiftMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/RechargePo.h"
#include "config/records/SevenDayThemeGiftPo.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/RechargeProxy.h"
#include "features/welfare/themedays/ThemeDayClock.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/UIUtils.h"

namespace G {

void EveryDayGiftItemView::Fields(Binder& b) {
  b.Part(GridReward, "GridReward");
  b.Part(TxtPrice, "TxtPrice");
  b.Parts(gobjStates, "State{0}", 0, 1);
  b.Part(BtnBuy, "State0/BtnBuy");
  b.Part(GobjRedPoint, "State0/RedPoint");
  b.Part(TxtNull, "State1/TxtNull");
}

void EveryDayGiftItemView::UpdateItem(EveryDayGiftProxy::Gift& gift) const {
  if (!gift.IsHaveServerData()) return;
  TxtPrice->SetText(PriceOf(gift));
  UIUtils::SetItemsByListIdNumber(StringUtil::GetIdNumberVoList(gift.Po()->itemId), GridReward, 1);
  CUtils::SetGobjStates(gobjStates, gift.IsBuyNull() ? 1 : 0);
  CUtils::SetGray(RefTo(&BtnBuy->Node()), !gift.IsCanBuy(false));
  GobjRedPoint->SetActive(gift.IsFree());
  Click(BtnBuy, [&gift] { gift.OnClickBtnBuy(); });
}

std::string EveryDayGiftItemView::PriceOf(const EveryDayGiftProxy::Gift& gift) {
  if (gift.GiftType() != EveryDayGiftProxy::Gift::Paid::Money) return std::to_string(gift.Po()->price);
  const auto product = RechargeProxy::getRechargePoByKeyId(gift.Po()->price);
  return product ? std::string(product->price.Text()) : "";
}

void EveryDayGiftView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtCountDown, "TxtCountDown");
  b.EachChild(EveryDayGiftItems, "EveryDayGiftItems", 3);
}

EveryDayGiftMediator::EveryDayGiftMediator() : WindowMediator("EveryDayGiftMediator") {
  On(NotificationConstant::SHOW_EVERY_DAY_GIFT_VIEW, &EveryDayGiftMediator::Show);
  On(NotificationConstant::UPDATE_EVERY_DAY_GIFT_VIEW, &EveryDayGiftMediator::Update, When::Live);
  On(NotificationConstant::HIDE_EVERY_DAY_GIFT_VIEW, &EveryDayGiftMediator::Hide, When::Live);
  On(NotificationConstant::UPDATE_RESOURCE_POINT, &EveryDayGiftMediator::PointChanged, When::Live);
}

void EveryDayGiftMediator::Show(const Any& page) {
  view.Adopt(page);
  ThemeDayClock::Start(view->TxtCountDown);
  Update();
}

void EveryDayGiftMediator::Hide() {
  ThemeDayClock::Stop();
  view.Adopt({});
}

void EveryDayGiftMediator::Update() {
  for (int i = 0; auto& gift : EveryDayGiftProxy::Instance().gifts) view->EveryDayGiftItems.at(i++)->UpdateItem(gift);
}

void EveryDayGiftMediator::PointChanged(int pointId) {
  if (pointId == ResourcePointType::SILVERINGOT || pointId == ResourcePointType::GOLDINGOT) Update();
}

}  // namespace G
