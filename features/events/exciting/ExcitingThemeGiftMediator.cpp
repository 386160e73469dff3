/*
 * Fills a page of gift cards from ExcitingActivityProxy and redraws it on an update notice or a
 * change of silver or gold. Show puts the view on the page, writes the period of the activity and
 * hands over to Refresh, which pairs the cards with the gifts by type. Every refresh reads a
 * card's state from the proxy again and gives it a new buy action, so nothing has to be carried
 * over but the id of the last gift.
 */
#include "features/events/exciting/ExcitingThemeGiftMediator.h"

#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void ExcitingThemeGiftItemView::UpdateItem(const ExcitingThemeGiftBaseVo& gift) {
  auto& model = ExcitingActivityProxy::Instance();
  // The exchange stores the new id and yields the old one. The first fill, 0 to 11, notes nothing,
  // and neither does 11 to 11; 11 to 12 does, and the buy action asks gaveWay_ before it sends.
  if (const int last = std::exchange(gift_, gift.id); last != 0 && last != gift.id) gaveWay_.Note();
  Show({.price = gift.price,
        .forMoney = gift.type == ExcitingThemeGiftBaseVo::kForMoney,
        .rewards = gift.rewards,
        .state = model.ThemeGiftState(gift.id),
        .canBuy = model.ThemeGiftIsCanBuy(gift.id, false),
        .free = model.ThemeGiftIsFree(gift.id),
        .buy = [this, &model, id = gift.id] {
          if (!gaveWay_.Refuses()) model.ReqC2SActivityBuyThemeGift(id);
        }});
}

void ExcitingThemeGiftView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtCountDown, "TxtCountDown");
  b.EachChild(EveryDayGiftItems, "EveryDayGiftItems", kGifts);
}

ExcitingThemeGiftMediator::ExcitingThemeGiftMediator() : WindowMediator("ExcitingThemeGiftMediator") {
  On(NotificationConstant::SHOW_EXCITING_THEMEGIFT_VIEW, &ExcitingThemeGiftMediator::Show);
  On(NotificationConstant::UPDATE_EXCITING_THEMEGIFT_VIEW, &ExcitingThemeGiftMediator::Refresh, When::Live);
  On(NotificationConstant::HIDE_EXCITING_THEMEGIFT_VIEW, &ExcitingThemeGiftMediator::Hide);
  On(NotificationConstant::UPDATE_RESOURCE_POINT, &ExcitingThemeGiftMediator::PointChanged, When::Live);
}

void ExcitingThemeGiftMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  if (const auto activity = ExcitingActivityProxy::Instance().Activity(ExcitingActivityType::ThemeGift)) {
    view->TxtCountDown->SetText(activity->Period());
  }
  Refresh();
}

void ExcitingThemeGiftMediator::Refresh() {
  for (int type = 0; const auto& card : view->EveryDayGiftItems) {  // each type has its own
    ++type;
    // Types count from 1, so the first card looks for type 1. A card whose type has no gift is
    // hidden and not updated.
    const auto gift = FirstWhere(ExcitingActivityProxy::Instance().themeGiftList,
                                 [type](const auto& one) { return one->type == type; });
    ShowPart(card, bool(gift));
    if (gift) card->UpdateItem(*gift);
  }
}

void ExcitingThemeGiftMediator::PointChanged(int pointId) {
  if (pointId == ResourcePointType::SILVERINGOT || pointId == ResourcePointType::GOLDINGOT) Refresh();
}

}  // namespace G
