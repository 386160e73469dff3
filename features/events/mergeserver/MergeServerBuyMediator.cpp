/*
 * Lists discounted goods and asks the server for a purchase. Each offer joins a message, which
 * tells how many were bought, with a config record that holds the goods, both prices and the
 * limit. The item draws all of that in setData, and a click goes through OnAward, which compares
 * the balance with the price before anything is sent.
 */
#include "features/events/mergeserver/MergeServerBuyMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/HefuPowerTankRewardPo.h"
#include "config/records/NewItemPo.h"
#include "features/events/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "features/items/widgets/RewardCells.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void MergeServerBuyItem::Fields(Binder& b) {
  b.Part(txtName, "NameText");
  b.Part(txtOldPrice, "OldPriceText/Value");
  b.Part(iconOldPrice, "OldPriceText/Icon");
  b.Part(txtNowPrice, "NowPriceText/Value");
  b.Part(iconNowPrice, "NowPriceText/Icon");
  b.Part(txtLeft, "LeftText/Value");
  b.Part(btnBuy, "BuyButton");
  b.Part(itemCell1, "ItemCell1");
}

void MergeServerBuyItem::setData(const msg::HefuBuyMsg& offer) {
  const auto po = Find<HefuPowerTankRewardPo>(offer.baseId);
  const auto prices = ReadEntries<Reward>(po->oldNowPrice);
  // The field has to hold two entries in this order, old price first. Each names its own item, so
  // the two icons may differ.
  const Reward oldPrice = prices.at(0), nowPrice = prices.at(1);
  ItemIcon(iconOldPrice, oldPrice.itemId, true);
  ItemIcon(iconNowPrice, nowPrice.itemId, true);
  txtOldPrice->SetText(std::to_string(oldPrice.itemNum));
  txtNowPrice->SetText(std::to_string(nowPrice.itemNum));
  // The record's value is the limit on purchases: with a limit of 5 and 3 bought, 2 are left, and
  // at 5 bought the offer is sold out.
  txtLeft->SetText(std::to_string(po->value - offer.buyCount));

  const bool soldOut = offer.buyCount >= po->value;
  btnBuy->interactable = !soldOut;
  SetDisabled(btnBuy, soldOut);
  // The price is captured by value, as the local one is gone when the click comes.
  ClickEnabled(btnBuy, [this, po, nowPrice] { OnAward(po->id, nowPrice); });
  ShowGoods(ReadEntry<Reward>(po->itemId));
}

void MergeServerBuyItem::ShowGoods(const Reward& goods) const {
  const auto item = Find<NewItemPo>(goods.itemId);
  itemCell1->UpdateItemCell2(goods.itemId, goods.itemNum);
  // Goods without an item record get an empty name, which also clears the name of an earlier
  // offer.
  txtName->SetText(item ? ColorUtil::GetColorStringByQualityWhite(item->name().Text(), item->quality) : "");
}

void MergeServerBuyItem::OnAward(int id, const Reward& price) {
  // The balance is read at the click, not when the offer was drawn. Exactly the price is enough;
  // with less, a tip is shown and no request goes out.
  if (ResourcePointProxy::Instance()->getPoint(price.itemId) < price.itemNum) return Tip(21701016);
  MergeServerProxy::C2SHefuBuyAward(id);
}

void MergeServerBuyView::Fields(Binder& b) {
  MergeServerPageView::Fields(b);
  b.Part(buyItem, "BuyItem");
}

MergeServerBuyMediator::MergeServerBuyMediator()
    : MergeServerPageMediator({.name = "MERGESERVER_BUY_MEDIATOR",
                               .show = NotificationConstant::SHOW_MERGESERVER_BUY_VIEW,
                               .hide = NotificationConstant::HIDE_MERGESERVER_BUY_VIEW,
                               .update = NotificationConstant::UPDATE_MERGESERVER_BUY_VIEW,
                               .activity = MergeServerActivityType::PowerRank}) {}

}  // namespace G
