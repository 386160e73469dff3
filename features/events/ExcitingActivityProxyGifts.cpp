// The theme gifts.

#include "config/helpers/StringUtil.h"
#include "config/records/RechargePo.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/RechargeProxy.h"
#include "features/shop/PayOrPrompt.h"
#include "net/messages/Events.h"
#include "ui/Widgets.h"
#include "ui/dialogs/TipUtils.h"
#include "ui/helpers/CUtils.h"
#include "util/Lists.h"
#include "util/RunDown.h"

namespace G {

// Null for an id that the last opening didn't list, so callers have to test the result.
Ptr<ExcitingThemeGiftBaseVo> ExcitingActivityProxy::GetThemeGiftVO(int giftId) const {
  return FirstWhere(themeGiftBaseList, [=](const auto& gift) { return gift->id == giftId; });
}

// Empty while the activity is closed. The result is a copy: to change an offer, go through the
// activity's own list, as ActivityBuyThemeGift does.
std::optional<ExcitingThemeGiftOffer> ExcitingActivityProxy::GetThemeGiftMsg(int giftId) const {
  const auto activity = Activity(Type::ThemeGift);
  if (!activity) return {};
  const auto offer = std::ranges::find(activity->themeGiftMsg, giftId, &ExcitingThemeGiftOffer::giftId);
  return offer == activity->themeGiftMsg.end() ? std::nullopt : std::optional(*offer);
}

// 0 also stands for a gift that isn't on offer, so this alone can't tell whether one is.
int ExcitingActivityProxy::ThemeGiftState(int giftId) const {
  const auto offer = GetThemeGiftMsg(giftId);
  return offer ? offer->giftState : 0;
}

bool ExcitingActivityProxy::ThemeGiftIsFree(int giftId) const {
  const auto gift = GetThemeGiftVO(giftId);
  // For a gift sold for money, price holds a product key and not an amount, so it is ruled out
  // before the comparison with 0.
  return gift && gift->type != ExcitingThemeGiftBaseVo::kForMoney && gift->price == 0;
}

// With isTip false this only answers. With true it may also prompt the player and start the
// purchase once paying is possible, so code that merely draws a button should pass false.
bool ExcitingActivityProxy::ThemeGiftIsCanBuy(int giftId, bool isTip) {
  const auto offer = GetThemeGiftMsg(giftId);
  const auto gift = GetThemeGiftVO(giftId);
  if (!offer || !gift || offer->giftState == ExcitingThemeGiftOffer::kBought) return false;
  // A gift for money passes once it is on offer and not bought; its cooldown is checked later, in
  // OrderThemeGift.
  if (!gift->CostsIngots()) return true;
  const bool forGold = gift->type == ExcitingThemeGiftBaseVo::kForGold;
  // Any ingot type other than kForGold is paid in silver.
  const int currency = forGold ? ResourcePointType::GOLDINGOT : ResourcePointType::SILVERINGOT;
  if (!isTip) return CUtils::IsHaveResourcePointCount(currency, gift->price);
  const auto tellShort = [currency] { TipUtils::ShowItemDontShort(currency); };
  // The callback goes back through the request and not straight to Send, so the offer and its
  // state are checked again by then.
  return PayOrPrompt(currency, gift->price, [=, this] { ReqC2SActivityBuyThemeGift(giftId); },
                     {.whole = true, .withJadePrompt = tellShort});
}

bool ExcitingActivityProxy::ThemeGiftRedPoint() const {
  return std::ranges::any_of(themeGiftList, [this](const auto& gift) {
    return ThemeGiftIsFree(gift->id) && ThemeGiftState(gift->id) != ExcitingThemeGiftOffer::kBought;
  });
}

void ExcitingActivityProxy::ReqC2SActivityBuyThemeGift(int giftId) {
  if (!ThemeGiftIsCanBuy(giftId, true)) return;
  // Can't be null here: ThemeGiftIsCanBuy returns false for an unknown gift.
  const auto gift = GetThemeGiftVO(giftId);
  // Ingot gifts are bought by a message to the server, money gifts through a recharge order, for
  // which price is the product key.
  gift->CostsIngots() ? Send(msg::C2SActivityBuyThemeGift{.giftId = giftId}) : OrderThemeGift(gift->price);
}

void ExcitingActivityProxy::OrderThemeGift(int productKey) {
  constexpr int kCooldown = 15;
  // While an order cools down, the player gets the seconds that are left, such as 12, and no
  // second order goes out.
  if (rechargeCD > 0) return Tip(22200077, rechargeCD);
  const auto product = RechargeProxy::getRechargePoByKeyId(productKey);
  // Leaves before the cooldown is set, so a missing product doesn't block the next try.
  if (!product) return PopTips::ShowPopTips(KLocalization::GetLocalString("商品不存在"));
  RechargeProxy::buyProductByRechargetId(product->id);
  // Set before RunDown, which is handed this field to count down.
  rechargeCD = kCooldown;
  RunDown("ExcitingThemeGiftBuyCD", rechargeCD);
}

void ExcitingActivityProxy::FillThemeGifts(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  themeGiftBaseList.clear();
  for (const auto& gift : open.activityThemeGiftBaseMsg) {
    themeGiftBaseList.push_back(
        New<ExcitingThemeGiftBaseVo>(gift.id, gift.type, gift.price, StringUtil::GetIdNumberVoList(gift.itemId)));
  }
  for (const auto& offer : open.activityThemeGiftMsg) activity.themeGiftMsg.push_back({offer.giftId, offer.giftState});
  // Comes last because it matches the offers with the gifts, and both lists have to be filled for
  // that.
  ListThemeGifts(activity);
}

void ExcitingActivityProxy::ListThemeGifts(const ExcitingActivityVo& activity) {
  themeGiftList.clear();
  for (const auto& offer : activity.themeGiftMsg) {
    if (const auto gift = GetThemeGiftVO(offer.giftId)) themeGiftList.push_back(gift);
  }
  // Stable, so gifts of one type keep the order of their offers: types 2, 1, 2 become 1, 2, 2 with
  // the two of type 2 in their old order.
  std::ranges::stable_sort(themeGiftList, {}, [](const auto& gift) { return gift->type; });
}

// The reply may bring the next gift of a type, in place of the one that was bought.
void ExcitingActivityProxy::ActivityBuyThemeGift(const msg::S2CActivityBuyThemeGift& reply) {
  const auto activity = ActivityForReply(Type::ThemeGift, "ThemeGift");
  if (!activity) return;
  const auto typeOf = [this](const ExcitingThemeGiftOffer& offer) {
    const auto gift = GetThemeGiftVO(offer.giftId);
    // A gift that isn't in the base list counts as type 0.
    return gift ? gift->type : 0;
  };
  const ExcitingThemeGiftOffer next{reply.activityThemeGiftMsg->giftId, reply.activityThemeGiftMsg->giftState};
  auto& offers = activity->themeGiftMsg;
  // The same gift again only brings a new state, so it keeps its place.
  if (const auto same = std::ranges::find(offers, next.giftId, &ExcitingThemeGiftOffer::giftId); same != offers.end()) {
    *same = next;
  } else {
    // With gift 11 of type 1 and gift 21 of type 2 on offer, a reply with gift 12 of type 1
    // removes 11 and leaves 21, 12. ListThemeGifts then sorts by type.
    if (const auto former = std::ranges::find(offers, typeOf(next), typeOf); former != offers.end()) {
      offers.erase(former);
    }
    offers.push_back(next);
  }
  // Rebuilt before Changed, because the red point goes by themeGiftList.
  ListThemeGifts(*activity);
  Changed(Type::ThemeGift);
}

}  // namespace G
