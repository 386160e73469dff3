/*
 * Finds an item in the shop behind a way id and answers what a buyer needs to know: price, limit,
 * funds, and what to say when they fall short. The constructor looks up the way, then the item's
 * config row in that shop, and sets shop only if it found goods for the item. The other methods
 * branch on that shop, so an offer left at None has nothing to sell.
 */
#include "features/shop/quickbuy/QuickBuyOffer.h"

#include "config/StaticGroup.h"
#include "config/records/CommerceShopPo.h"
#include "config/records/RmbShopPo.h"
#include "config/records/ScoreShopPo.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/CommerceViewProxy.h"
#include "features/shop/CurrencyExchangeProxy.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/ShopViewProxy.h"
#include "features/shop/StoreProxy.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

// The ids of the score ways are also the tab numbers in ScoreShopPo. A text id left out is 0, and
// without the money text TellShortage opens the prompt instead.
const std::vector<QuickBuyOffer::Way> QuickBuyOffer::kWays{
    {1, Shop::Score, 21800933, 21801082, 21801081},
    {2, Shop::Score, 21800934, 21801084, 21801083},
    {3, Shop::Score, 21800935, 21801086, 21801085},
    {4, Shop::Score, 21800936, 21801088, 21801087},
    {5, Shop::Score, 21800937, 21801090, 21801089},
    {6, Shop::Commerce, 21801080, 21801092, 21801091},
    {7, Shop::Commerce, 21800757},
    {kGoldMall, Shop::Mall, 21800939, 21800494},
    {13, Shop::Score, 21800945},
    {kJadeMall, Shop::Mall, 21800940, 21800493},
};

QuickBuyOffer::QuickBuyOffer(int itemId, int wayId)
    : wayId(wayId), way_(FirstWhere(kWays, [wayId](const Way& way) { return way.id == wayId; })) {
  if (way_.shop == Shop::Commerce) {
    const auto row = CommerceViewProxy::GetPOByItemID(itemId);
    if (!row) return;
    goods = ShopGoods::Of(*row);
    // Only a price above 0 replaces the one from the config.
    if (const int today = CommerceViewProxy::Instance()->GetDataByID(row->id).m_iPrice; today > 0) goods.price = today;
  } else if (way_.shop == Shop::Mall) {
    // The mall may sell one item for either currency, so the currency is part of the search.
    const int point = wayId == kGoldMall ? ResourcePointType::GOLDINGOT : ResourcePointType::JADE;
    const auto row =
        FirstWhere(All<RmbShopPo>(), [=](auto po) { return po->itemId == itemId && po->resourceType == point; });
    if (row) goods = ShopGoods::Of(*row);
  } else {
    FindScoreGoods(itemId);
  }
  if (goods.itemId == itemId) shop = way_.shop;
}

void QuickBuyOffer::FindScoreGoods(int itemId) {
  constexpr int kAnyScoreShop = 15;  // only shows the currency
  const auto row = FirstWhere(All<ScoreShopPo>(), [=, this](auto po) {
    return po->itemId == itemId && (wayId == kAnyScoreShop || po->tab == wayId);
  });
  // No entry of kWays has this id, so shop stays None and only the currency is kept.
  if (row && wayId == kAnyScoreShop) goods.resourceType = row->resourceType;
  if (!row || way_.shop != Shop::Score) return;
  goods = ShopGoods::Of(*row);
  // Goods without a limit leave needTotalValue at 0 and so ask for no earned total.
  if (goods.limitType != ShopGoods::kUnlimited) needTotalValue = row->needTotalValue;
}

std::string QuickBuyOffer::Name() const { return way_.nameId == 0 ? "" : Localized(way_.nameId); }

int QuickBuyOffer::Left() const {
  if (shop == Shop::Mall) return StoreProxy::Instance()->GetResidueNum(goods.id);
  // Without a limit, the one-time maximum stands in for what is left. For a score shop, a limit of
  // 10 with 4 bought leaves 6.
  if (goods.limitType == ShopGoods::kUnlimited) return goods.oneTimeMaxNum;
  if (shop == Shop::Commerce) return CommerceViewProxy::Instance()->GetLeftNumID(true, goods.id);
  return goods.limitNum - ValueOr(ShopViewProxy::Instance()->Dic_BuyNum, goods.id);
}

std::int64_t QuickBuyOffer::Owned() const {
  if (wayId == kJadeMall) return CurrencyExchangeProxy::Held(ExchangeType::SilverToCopper);
  return shop == Shop::None ? 0 : ResourcePointProxy::Instance()->getPoint(goods.resourceType);
}

bool QuickBuyOffer::LacksHistory() const {
  return ResourcePointProxy::Instance()->gethistoricalResourcePoint(goods.resourceType) < needTotalValue;
}

void QuickBuyOffer::TellShortage() const {
  if (way_.lacksMoneyId == 0) return NoteSender::SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);
  if (wayId == kJadeMall) NoteSender::SendNotification(NotificationConstant::SHOW_INSUFFICIENT_JADE);
  // If both are missing, the tip names the earned total rather than the money.
  PopTips::ShowPopTips(Localized(LacksHistory() ? way_.lacksHistoryId : way_.lacksMoneyId) + Localized(21800301));
}

NewShopType QuickBuyOffer::Type() const {
  if (shop == Shop::Mall) return wayId == kGoldMall ? NewShopType::YuanBao : NewShopType::Yubi;
  return shop == Shop::Score ? NewShopType::Score : NewShopType::Money;
}

void QuickBuyOffer::Buy(int count) const {
  if (shop == Shop::Mall) return StoreProxy::RequestStoreDeal(StoreProxy::kRmbShop, goods.id, count);
  NewShopData{Type(), goods}.Buy(count);
}

}  // namespace G
