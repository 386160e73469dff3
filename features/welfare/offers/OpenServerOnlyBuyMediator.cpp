/*
 * Fills each entry with the offer for the current server day and the entry's position, and sends
 * the purchase when its button is clicked. Showing the page and a notified update both go through
 * UpdateView, which redraws all entries. Positions have to be set before that, because the offer
 * is looked up by them.
 */
#include "features/welfare/offers/OpenServerOnlyBuyMediator.h"

#include "config/helpers/GameApp.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"

namespace G {

void OpenServerOnlyBuyItem::Fields(Binder& b) {
  b.Part(txtName, "NameText");
  b.Part(itemCell, "ItemCell");
  b.Part(btnBuy, "BuyButton");
  b.Part(txtBuy, "BuyButton/Text");
  b.Part(iconOldPrice, "OldPriceIcon");
  b.Part(txtOldPrice, "OldPriceText");
  b.Part(iconPrice, "BuyButton/PriceIcon");
  b.Part(txtPrice, "BuyButton/PriceText");
}

void OpenServerOnlyBuyItem::SteDay(int day) {
  const auto offer = OpenServerOnlyBuyProxy::Instance().OfferOf(day, _pos);
  // Returns before the node is activated, so the entry stays as it was.
  if (!offer) return;
  Node().SetActive(true);
  itemCell->UpdateItemCell2(offer->item.id, offer->item.num);
  txtName->SetText(CUtils::GetItemName(offer->item.id));
  ItemIcon(iconOldPrice, offer->oldPrice.id, true);
  txtOldPrice->SetText(std::to_string(offer->oldPrice.num));
  ItemIcon(iconPrice, offer->price.id, true);
  txtPrice->SetText(std::to_string(offer->price.num));
  // The button holds either the price with its icon or the bought text, so these three parts are
  // set together from the same flag.
  ShowPart(iconPrice, !offer->bought);
  ShowPart(txtPrice, !offer->bought);
  ShowPart(txtBuy, offer->bought);
  SetDisabled(btnBuy, offer->bought);
  // The handler keeps the day drawn here, so a click asks for the offer on display even if the
  // server day has moved on since.
  Click(btnBuy, [=, this] { OnBuyClick(day, *offer); });
}

void OpenServerOnlyBuyItem::OnBuyClick(int day, const OpenServerOnlyBuyProxy::Offer& offer) const {
  if (offer.bought) return Tip(19910114);
  if (CUtils::IsHaveResourcePointCount(offer.price)) {
    // Only the day and the position go out; item and price are not part of the request.
    return OpenServerOnlyBuyProxy::SendC2SBuyOpenServerOnlyBuy(day, _pos);
  }
  PopTips::ShowPopTips(CUtils::GetItemName(offer.price.id) + Localized(21800301));
  // The tip names whichever currency is short, but only a lack of SILVERINGOT also brings up the
  // further notice.
  if (offer.price.id == ResourcePointType::SILVERINGOT) {
    NoteSender::SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
  }
}

void OpenServerOnlyBuyView::Fields(Binder& b) {
  OpenServerOfferView::Fields(b);
  b.Parts(listItem, "Content/BuyItem{0}", 1, OpenServerOnlyBuyProxy::kOffers);
}

void OpenServerOnlyBuyView::Created() {
  OpenServerOfferView::Created();
  // Positions run from 1 to kOffers, in the order of the parts.
  for (int pos = 0; const auto& entry : listItem) entry->SetPos(++pos);
}

OpenServerOnlyBuyMediator::OpenServerOnlyBuyMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_OPENSERVERONLYBUY_VIEW, &OpenServerOnlyBuyMediator::ShowView);
  On(NotificationConstant::HIDE_OPENSERVERONLYBUY_VIEW, &OpenServerOnlyBuyMediator::HideView);
  On(NotificationConstant::UPDATE_OPENSERVERONLYBUY_VIEW, &OpenServerOnlyBuyMediator::UpdateView, When::Live);
}

void OpenServerOnlyBuyMediator::ShowView(const Ref<SceneNode>& page) {
  view.Adopt(page);
  UpdateView();
}

void OpenServerOnlyBuyMediator::UpdateView() {
  // The server day is read at each update, so the first update after a change of day draws the new
  // offers.
  for (const auto& entry : view->listItem) entry->SteDay(GameApp::serverDayAt0);
}

}  // namespace G
