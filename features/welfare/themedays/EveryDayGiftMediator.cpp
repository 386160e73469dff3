/*
 * Shows the theme day's gifts on a page node that the show notification hands over. Show adopts
 * the node, starts the shared countdown and fills the cards from EveryDayGiftProxy; later
 * notifications fill them again, and Hide stops the countdown and lets the node go.
 */
#include "features/welfare/themedays/EveryDayGiftMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/SevenDayThemeGiftPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/themedays/ThemeDayClock.h"
#include "ui/Widgets.h"

namespace G {

void EveryDayGiftItemView::UpdateItem(EveryDayGiftProxy::Gift& gift) {
  // Until the server's data for the gift is there, the card keeps the look it had.
  if (!gift.IsHaveServerData()) return;
  // The buy handler holds a reference to the gift, not a copy, so the gift must stay where it is
  // in the proxy for as long as the card can be clicked.
  Show({.price = gift.Po()->price,
        .forMoney = gift.GiftType() == EveryDayGiftProxy::Gift::Paid::Money,
        .rewards = StringUtil::GetIdNumberVoList(gift.Po()->itemId),
        .state = gift.IsBuyNull() ? 1 : 0,
        .canBuy = gift.IsCanBuy(false),
        .free = gift.IsFree(),
        .buy = [&gift] { gift.OnClickBtnBuy(); }});
}

void EveryDayGiftView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtCountDown, "TxtCountDown");
  b.EachChild(EveryDayGiftItems, "EveryDayGiftItems", 3);
}

EveryDayGiftMediator::EveryDayGiftMediator() : WindowMediator("EveryDayGiftMediator") {
  // The one handler without When::Live, because it is what gives the mediator its view; the others
  // work on a view that is already there.
  On(NotificationConstant::SHOW_EVERY_DAY_GIFT_VIEW, &EveryDayGiftMediator::Show);
  On(NotificationConstant::UPDATE_EVERY_DAY_GIFT_VIEW, &EveryDayGiftMediator::Update, When::Live);
  On(NotificationConstant::HIDE_EVERY_DAY_GIFT_VIEW, &EveryDayGiftMediator::Hide, When::Live);
  On(NotificationConstant::UPDATE_RESOURCE_POINT, &EveryDayGiftMediator::PointChanged, When::Live);
}

void EveryDayGiftMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  ThemeDayClock::Start(view->TxtCountDown);
  Update();
}

void EveryDayGiftMediator::Hide() {
  ThemeDayClock::Stop();
  view.Adopt({});
}

void EveryDayGiftMediator::Update() {
  // Gifts and cards are paired by position. There must be a card for each gift, since at() throws
  // past the last one.
  for (int i = 0; auto& gift : EveryDayGiftProxy::Instance().gifts) view->EveryDayGiftItems.at(i++)->UpdateItem(gift);
}

void EveryDayGiftMediator::PointChanged(int pointId) {
  if (pointId == ResourcePointType::SILVERINGOT || pointId == ResourcePointType::GOLDINGOT) Update();
}

}  // namespace G
